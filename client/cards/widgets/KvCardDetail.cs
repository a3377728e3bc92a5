/*
 * Fills the full-size view of a card from a user card and its character. SetData is the central
 * step: it requests the pictures, chooses frame, colors and background by rarity and element, and
 * renews the limit break icon; SetDataFromMasterCard reaches it with a temporary user card. A
 * loading object stands in for the card until its main picture arrives. Condition, event and added
 * icons share one KvFlashingIcon, which OnFrame keeps running.
 */
namespace Troupe.Client;

/// <summary>A card at its full size: its picture, the idol's name and signature, and its marks.</summary>
public class KvCardDetail : Component
{
    /// <summary>
    /// Rarities below this use the common background and request no signature. It is also the
    /// divisor in GetNameLightIndex.
    /// </summary>
    private const int c_COMMON_BG_RARITY_COUNT = 2;
    private const float c_STATUS_ICON_BLINK_TIME = 2, c_LIMIT_BREAK_ICON_SCALE = 1.5f;

    [Set] public Image cardImage, signImage, idolName, categoryIcon, frame;
    [Set] public KvCommonCardBg bgImage;
    [Set] public KvRarityIcon rarityImage;
    [Set] public Box nameLine, nameLight;
    [Set] public SceneObject conditionImage, marathonSpecialIcon, marathonPointSpecialIcon, limitBerakIconParent, loadingObject, cardObject;
    [Set] public SceneObject gleam;
    [Set] public Text marathonSpecialParam, marathonPointSpecialParam;
    [Set] public List<Sprite> frameList = [];

    /// <summary>By element; by <see cref="GetNameLightIndex"/>.</summary>
    [Set] public List<Color> nameLineList = [], nameLightList = [];

    private readonly KvFlashingIcon mbrFlashingIcon = new(c_STATUS_ICON_BLINK_TIME);
    private KvUserCard? mbrUserCard;
    private KvLimitBreakIcon? mbrLimitBreakIcon;

    public static KvCardDetail Load(SceneObject pParent) => KvDef.LoadObjectTemplate<KvCardDetail>("Prefab/CardDetail", pParent)!;

    /// <summary>
    /// Integer division puts two neighboring rarities on one color: 2 and 3 both give 1, while 4
    /// gives 2.
    /// </summary>
    public static int GetNameLightIndex(KvMasterCard pCard) => pCard.rarity / c_COMMON_BG_RARITY_COUNT;

    /// <summary>
    /// KvFlashingIcon is created here as a plain object, so its time advances through this call.
    /// </summary>
    protected override void OnFrame() => mbrFlashingIcon.Update();

    public void SetData(KvUserCard pUserCard, KvUserCharacter pUserCharacter) => SetData(pUserCard, pUserCharacter.GetMasterCharacter());

    public void SetData(KvUserCard pUserCard, KvMasterCharacter pMasterCharacter)
    {
        // Remembered for SetSpecialIcon, which must therefore come after SetData.
        mbrUserCard = pUserCard;
        var card = pUserCard.GetMasterCard();
        var costume = KvDef.GetCardCostumeFromUserCard(pUserCard);
        // Comes before the picture is requested: if the callback ran at once, a later call would
        // cover the finished card with the loading object again.
        ChangeActiveObject(true);
        cardImage.Object.LocalPosition = new Vector3(costume.positionRight, costume.positionTop, 0);
        costume.GetSpriteFullScreen(cardImage.Expect(true, () => ChangeActiveObject(false)));
        pMasterCharacter.GetSpriteName(card.rarity, idolName.Expect(true), false);
        var showSign = signImage.Expect(true);
        if (card.rarity >= c_COMMON_BG_RARITY_COUNT) pMasterCharacter.GetSpriteSignBasic(showSign, false);
        KvCardMarks.ShowCategory(card, categoryIcon, mbrFlashingIcon);
        rarityImage.SetCardData(pUserCard, false, false);
        // The picture of a higher rarity has a ground of its own.
        bgImage.Object.Active = card.rarity < c_COMMON_BG_RARITY_COUNT;
        if (bgImage.Object.Active) bgImage.SetBg(card, pUserCard.isChanged);
        // frameList must follow the order of GetFrameIndex; an index beyond its end throws.
        frame.Sprite = frameList[KvFaceIcon.GetFrameIndex(card)];
        gleam.Active = card.rarity == (int)KvDef.eRARITY.SSR;
        nameLine.Color = nameLineList[card.FindElement()];
        nameLight.Object.Active = pUserCard.isChanged;
        // Looked up even when the light is off, so nameLightList needs an entry for the index of
        // each rarity shown.
        nameLight.Color = nameLightList[GetNameLightIndex(card)];
        ReloadLimitBreakIcon(pUserCard);
    }

    /// <summary>Shows a card that the player need not own.</summary>
    public void SetDataFromMasterCard(KvMasterCard pMasterCard, KvDef.eCHANGE_STATE costumeState = KvDef.eCHANGE_STATE.NOT_CHANGE,
        bool bIsChanged = false)
    {
        // If the card has no costume for the requested state, the default one is shown, and that
        // one must exist.
        var costume = KvDef.GetCardCostumeFromMasterCard(pMasterCard, costumeState) ?? pMasterCard.GetDefaultCostume()!;
        // Made for display, so that owned and unowned cards take the same path.
        SetData(new KvUserCard((int)pMasterCard.keyId, (int)costume.keyId, 0, bIsChanged), pMasterCard.GetMasterCharacter());
    }

    public void SetConditionIcon(KvDef.eZORVI_LIVE_CONDITION eCondition) =>
        mbrFlashingIcon.Show(conditionImage, eCondition == KvDef.eZORVI_LIVE_CONDITION.GOOD);

    /// <summary>Shows what the running event adds to the card.</summary>
    public void SetSpecialIcon()
    {
        Show(marathonSpecialIcon, marathonSpecialParam, KvEventContainer.I.GetInSessionEventSpecial(mbrUserCard!));
        Show(marathonPointSpecialIcon, marathonPointSpecialParam, KvEventContainer.I.GetInSessionEventPointSpecial(mbrUserCard!));

        void Show(SceneObject icon, Text text, int percent)
        {
            // A share of 15 is written as "15%". At 0 the icon is not asked to show, and the text
            // keeps its former content.
            if (mbrFlashingIcon.Show(icon, percent >= 1)) text.Content = $"{percent}%";
        }
    }

    /// <summary>Lets another mark take turns with the card's own.</summary>
    public void AddIcon(SceneObject pObject) => mbrFlashingIcon.Show(pObject, true);

    public void SetScale(float fScale) => Object.Scale = new Vector3(fScale, fScale, 1);

    public void SetLimitBreakIconActive(bool bIsActive) => limitBerakIconParent.Active = bIsActive;

    public void ReloadLimitBreakIcon(KvUserCard pUserCard)
    {
        // Loaded on first use and kept, so showing another card updates the same icon instead of
        // adding a second under the parent.
        mbrLimitBreakIcon ??= KvLimitBreakIcon.Load(limitBerakIconParent);
        mbrLimitBreakIcon.SetScale(c_LIMIT_BREAK_ICON_SCALE);
        mbrLimitBreakIcon.SetCardData(pUserCard);
    }

    /// <summary>
    /// Switches both objects together, so exactly one of them is active.
    /// </summary>
    public void ChangeActiveObject(bool bIsLoading)
    {
        loadingObject.Active = bIsLoading;
        cardObject.Active = !bIsLoading;
    }
}
