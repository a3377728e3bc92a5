namespace Troupe.Client;

/// <summary>A card as a small framed picture.</summary>
public class KvFaceIcon : Component
{
    public enum eSIZE { THUMB_XS, S, M, L, THUMB_S }

    private const string c_THUMB_TEMPLATE_PATH = "Prefab/FaceIcon_thumb";

    [Set] public Image imageidol;
    [Set] public KvRarityIcon rarityIcon;

    private int shownCardId;

    /// <summary>The number of a card's frame among its pictures: by rarity, and by element for the lowest one.</summary>
    public static int GetFrameIndex(KvMasterCard pMasterCard) => pMasterCard.rarity != 0 ? pMasterCard.rarity + 2 : pMasterCard.FindElement();

    /// <summary>The number of a card's rarity icon; changed cards have icons of their own.</summary>
    public static int GetRarityImageIndex(KvMasterCard pMasterCard, KvUserCard? pUserCard) =>
        pMasterCard.FindElement() + 3 * pMasterCard.rarity + (pUserCard is { isChanged: true } || pMasterCard.IsChangeOnly() ? 12 : 0);

    /// <summary>So far there is only the smallest size.</summary>
    public static KvFaceIcon LoadFaceIcon(SceneObject pParent, eSIZE eSize) =>
        KvDef.LoadObjectTemplate<KvFaceIcon>(c_THUMB_TEMPLATE_PATH, pParent)!;

    public static KvFaceIcon LoadFaceIconThumbXS(SceneObject pParent) => LoadFaceIcon(pParent, eSIZE.THUMB_XS);

    /// <summary>Shows a card that the player need not own.</summary>
    public void CreateAndSetNewCardData(int sMasterCardId, int sLevel)
    {
        shownCardId = sMasterCardId;
        var card = KvMasterManager.GetMasterData<KvMasterCard>().GetValueOrDefault(sMasterCardId);
        imageidol.Enabled = false;
        rarityIcon.imageRarity.Enabled = card is not null;
        if (card is null) return;
        rarityIcon.SetCardData(sMasterCardId, sLevel, card.IsChangeOnly());
        KvItemThumbnail.LoadSprite(sMasterCardId, KvDef.eMAJOR_ITEM.CARD, sprite =>
        {
            if (IsDestroyed || sprite == null || shownCardId != sMasterCardId) return;
            imageidol.Sprite = sprite;
            imageidol.Enabled = true;
        });
    }

    public void SetRarityIconActive(bool bIsActive) => rarityIcon.Object.Active = bIsActive;

    public void SetKizunaButtonActive(bool bIsActive) { }

    public void SetSpecialIcon(bool bIsActive) { }

    public void SetSelected(bool bIsSelected) { }

    public void SetLimitBreakIconActive(bool bIsActive) { }

    public void SetGray(bool bIsGray) { }

    public static KvFaceIcon LoadFaceIconM(SceneObject pParent) => LoadFaceIcon(pParent, eSIZE.M);

    public void SetCardData(KvUserCard pCard, bool bIsCenter, bool bIsLock) => CreateAndSetNewCardData(pCard.cardId, pCard.level);

    public void SetConditionIcon(KvDef.eZORVI_LIVE_CONDITION eCondition) { }

    public void SetOnstageLabelActive(bool bIsActive) { }

    public void SetClickUp(Action callback) { }

    public void SetClickUpSoundON(bool bOn) { }

    public void SetHold(Action callback) { }
}
