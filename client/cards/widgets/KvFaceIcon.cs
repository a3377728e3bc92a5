namespace Troupe.Client;

/// <summary>
/// A card as a framed picture with its marks, in one of five sizes; it is a button, too. Fill it as often as you like with
/// <see cref="SetCardData"/>, and call <see cref="UnloadSprite"/> when you are done with it.
/// </summary>
public partial class KvFaceIcon : Component
{
    public enum eSIZE { THUMB_XS, S, M, L, THUMB_S }

    private const double c_dHOLD_EVENT_SECONDS = 0.5;
    private const int c_sRARITY_COUNT = 4, c_sELEMENT_COUNT = 3;
    private const float c_fRARITY_IMAGE_SCALE = 0.7f, c_fRARITY_IMAGE_XS_SCALE = 0.6f, c_fFLASH_SECONDS = 2;

    private static readonly Vector2[] iconSize = [new(140, 140), new(228, 288), new(228, 408), new(228, 586), new(228, 228)];

    [Set] public Image imageidol, imageFrame, imageRarity, imageCategory;
    [Set] public List<Sprite> frameList = [], rarityList = [];
    [Set] public KvButtonFast buttonFaceIcon, buttonKizuna;
    [Set] public SceneObject limitBreakIconParent, textParent;

    /// <summary>Only the highest rarity has it.</summary>
    [Set] public SceneObject gleam;

    /// <summary>The mark on an empty icon that invites to fill it.</summary>
    [Set] public SceneObject nonActiveUIPlusImage;

    private readonly KvFlashingIcon flashingIcon = new(c_fFLASH_SECONDS);
    private KvUserCard? userCard;
    private KvMasterCard? masterCard;
    private KvMasterCardCostume? masterCardCostume;
    private KvMasterCardCategories? masterCardCategories;
    private KvFaceIconText? faceIconText;
    private KvLimitBreakIcon? limitBreakIcon;
    private eSIZE currentSize = eSIZE.M;
    private int vocal, dance, visual;
    private bool isGray, isLock, isCenter;

    public static KvFaceIcon LoadFaceIcon(SceneObject pParent, eSIZE eSize)
    {
        var icon = KvDef.LoadObjectTemplate<KvFaceIcon>(eSize == eSIZE.THUMB_XS ? "Prefab/FaceIcon_thumb" : "Prefab/FaceIcon", pParent)!;
        icon.Init(eSize);
        return icon;
    }

    public static KvFaceIcon LoadFaceIcon(eSIZE eSize, SceneObject pParent) =>
        LoadFaceIcon(pParent, Enum.IsDefined(eSize) ? eSize : eSIZE.M);

    public static KvFaceIcon LoadFaceIconL(SceneObject pParent) => LoadFaceIcon(pParent, eSIZE.L);

    public static KvFaceIcon LoadFaceIconM(SceneObject pParent) => LoadFaceIcon(pParent, eSIZE.M);

    public static KvFaceIcon LoadFaceIconS(SceneObject pParent) => LoadFaceIcon(pParent, eSIZE.S);

    public static KvFaceIcon LoadFaceIconThumbS(SceneObject pParent) => LoadFaceIcon(pParent, eSIZE.THUMB_S);

    public static KvFaceIcon LoadFaceIconThumbXS(SceneObject pParent) => LoadFaceIcon(pParent, eSIZE.THUMB_XS);

    /// <summary>The number of a card's frame among its pictures: by rarity, and by element for the lowest one.</summary>
    public static int GetFrameIndex(KvMasterCard pMasterCard) =>
        pMasterCard.rarity == 0 ? pMasterCard.FindElement() : pMasterCard.rarity + c_sELEMENT_COUNT - 1;

    /// <summary>The number of a card's rarity mark; changed cards have marks of their own.</summary>
    public static int GetRarityImageIndex(KvMasterCard pMasterCard, KvUserCard? pUserCard) => pMasterCard.FindElement()
        + c_sELEMENT_COUNT * (pMasterCard.rarity + (pUserCard is { isChanged: true } || pMasterCard.IsChangeOnly() ? c_sRARITY_COUNT : 0));

    protected override void OnFrame() => flashingIcon.Update();

    public void Init(eSIZE eSize)
    {
        currentSize = eSize;
        Object.Size = iconSize[(int)eSize];
        SetRarityIconScale(eSize == eSIZE.THUMB_XS ? c_fRARITY_IMAGE_XS_SCALE : c_fRARITY_IMAGE_SCALE);
        SetSelected(false);
    }

    /// <param name="onCompleteLoading">When the picture is in place; at once for no card, and never if another card comes first.</param>
    public void SetCardData(KvUserCard? pUserCard, bool bIsCenter = false, bool bIsLock = false, Action? onCompleteLoading = null)
    {
        flashingIcon.ClearIcon();
        userCard = pUserCard;
        isCenter = bIsCenter;
        isLock = bIsLock;
        masterCard = pUserCard is null ? null : KvMasterManager.GetMasterData<KvMasterCard>().GetValueOrDefault(pUserCard.cardId);
        SwitchToggle(masterCard is not null);
        var showPicture = imageidol.Expect(true, onCompleteLoading);
        if (pUserCard is null || masterCard is null)
        {
            showPicture(null);
            return;
        }
        imageFrame.Sprite = frameList[GetFrameIndex(masterCard)];
        imageRarity.Sprite = rarityList[GetRarityImageIndex(masterCard, pUserCard)];
        gleam.Active = masterCard.rarity == (int)KvDef.eRARITY.SSR;
        pUserCard.GetParam(out vocal, out dance, out visual, KvDef.eCARD_STATUS.STANDARD);
        masterCardCostume = KvDef.GetCardCostumeFromUserCard(pUserCard);
        if (currentSize == eSIZE.THUMB_XS) masterCardCostume.GetSpriteThumbnail(showPicture);
        else masterCardCostume.GetSpriteTanzaku(showPicture);
        masterCardCategories = KvCardMarks.ShowCategory(masterCard, imageCategory, flashingIcon);
        (limitBreakIcon ??= KvLimitBreakIcon.Load(limitBreakIconParent)).SetCardData(pUserCard);
        SetBadge(bIsCenter, 0);
        if (faceIconText != null) faceIconText.SetCardData(this, masterCard, pUserCard);
        SetSpecialIcon(isEventParam);
    }

    /// <summary>Shows a card that the player need not own, in its first costume.</summary>
    public void CreateAndSetNewCardData(int sMasterCardId, int sLevel)
    {
        var costume = KvMasterManager.GetMasterData<KvMasterCardCostume>().Values.Where(row => row.cardId == sMasterCardId)
            .MinBy(row => row.GetCostumeTypeId());
        if (costume is not null) SetCardData(new KvUserCard(sMasterCardId, (int)costume.keyId, 0, false) { level = sLevel });
    }

    public void Reload()
    {
        int badge = positionBadges.FindIndex(mark => mark.Active);
        SetCardData(userCard, isCenter, isLock);
        SetBadge(true, badge);
        SetConditionIcon(liveCondition);
    }

    public void UnloadSprite()
    {
        masterCardCostume?.UnloadFaceIconSprite(currentSize == eSIZE.THUMB_XS);
        masterCardCategories?.Unload();
    }

    public KvUserCard? GetUserCard() => userCard;

    public KvMasterCard? GetMaster() => masterCard;

    public int GetVocal() => vocal;

    public int GetDance() => dance;

    public int GetVisual() => visual;

    public void SetGray(bool bIsGray) => imageidol.Color = (isGray = bIsGray) ? KvFaceIconText.c_GRAY : Color.White;

    public bool IsGray() => isGray;

    public void SetScale(float fScale) => SetScale(new Vector2(fScale));

    public void SetScale(Vector2 vScale) => Object.Scale = new Vector3(vScale, 1);

    // ---- the block of texts ------------------------------------------------------------------------------

    public void ShowText(KvFaceIconText.ePATTERN ePattern)
    {
        if (faceIconText != null && faceIconText.Pattern == ePattern)
        {
            faceIconText.SetActive(true);
            return;
        }
        Destroy(faceIconText?.Object);
        faceIconText = KvFaceIconText.Load(textParent, ePattern);
        faceIconText.SetCardData(this, masterCard, userCard);
        faceIconText.SetSpecialIcon(IsDisplaySpecialIcon());
    }

    public void HideText() => faceIconText?.SetActive(false);

    public void SwitchDisplay() => faceIconText?.SwitchDisplay();

    public void SetGrayText() => faceIconText?.SetGray();

    public void SetWhiteText() => faceIconText?.SetWhite();

    // ---- the button: callbacks add up --------------------------------------------------------------------

    public void SetClickUp(Action callback) => buttonFaceIcon.OnClickUp(callback);

    /// <summary>The bond button is hidden until somebody listens to it.</summary>
    public void SetKizunaClickUp(Action callback)
    {
        buttonKizuna.OnClickUp(callback);
        SetKizunaButtonActive(true);
    }

    public void SetHold(Action callback) => SetFaceIconHold(c_dHOLD_EVENT_SECONDS, callback);

    /// <summary>Not in the tutorial, where nothing may lead off its way.</summary>
    public void SetFaceIconHold(double dSeconds, Action callback)
    {
        if (!KvTutorialManager.IsInTutorial()) buttonFaceIcon.OnHold(dSeconds, callback);
    }

    public void SetClickUpSe(SeCueType eCueId) => buttonFaceIcon.cueId = eCueId;

    public void SetClickUpSoundON(bool bON) => buttonFaceIcon.soundON = bON;

    public void SetButtonEnabled(bool bEnabled) => buttonFaceIcon.SetEnabled(bEnabled);

    /// <summary>Shows the card, or an empty place.</summary>
    public void SwitchToggle(bool bIsOn) => buttonFaceIcon.SwitchToggle(bIsOn);
}
