/*
 * Shows an item either as a picture on its own image or through a nested icon for cards, live
 * costumes and memorial items. UpdateItem stores the kind, fills the matching icon or requests a
 * sprite, then switches visibility so that just the fitting part is seen. Nested icons are made on
 * first need and kept for reuse until SetItemSprite destroys them. Pictures may arrive late, so a
 * request number shared by UpdateItem and SetItemSprite decides whether an arriving one is still
 * wanted. The static LoadSprite finds a picture without needing a thumbnail.
 */
namespace Troupe.Client;

/// <summary>The one icon for an item of any kind. It can be reused for items of other kinds.</summary>
public class KvItemThumbnail : Component
{
    private const string c_TEMPLATE_PATH = "Template/ItemThumbnail", c_pMedalImagePathKey = "common_medal_image_path";

    /// <summary>Without one no quantity is shown.</summary>
    [Set] public SceneObject? pfbQuantity;
    [Set] public Image? imgThumbnail;

    /// <summary>Shown for an item without a picture.</summary>
    [Set] public Sprite? spriteForNone;

    /// <summary>
    /// Read by IsCard, IsLiveCostume and IsCustomMemorialItem, which decide what is visible and
    /// whether a quantity may be shown.
    /// </summary>
    private KvDef.eMAJOR_ITEM mbrMajorItemType;
    private KvFaceIcon? mbrFaceIcon;
    private KvLiveCostumeIcon? mbrLiveCostumeIcon;
    private KvCustomMemorialItemIcon? mbrCustomMemorialItemIcon;
    private KvItemQuantityText? mbrTxtQuantity;
    /// <summary>
    /// Number of the latest request. It grows with each UpdateItem and SetItemSprite, and a
    /// callback holding an older number must not paint.
    /// </summary>
    private int mbrRequest;

    // ---- making one --------------------------------------------------------------------------------------

    public static KvItemThumbnail Load(SceneObject pParent) => KvDef.LoadObjectTemplate<KvItemThumbnail>(c_TEMPLATE_PATH, pParent)!;

    public static KvItemThumbnail Load(SceneObject pParent, int sItemId, string pItemType, Action? pCallback = null) =>
        Load(pParent, sItemId, KvDef.SearchItemMajorTypeEnum(pItemType), pCallback);

    /// <summary>
    /// The thumbnail is returned at once, while its picture may still be loading; pCallback tells
    /// when that is over.
    /// </summary>
    public static KvItemThumbnail Load(SceneObject pParent, int sItemId, KvDef.eMAJOR_ITEM eItemType, Action? pCallback = null)
    {
        var thumbnail = Load(pParent);
        thumbnail.UpdateItem(sItemId, eItemType, pCallback);
        return thumbnail;
    }

    public static KvItemThumbnail Load(SceneObject pParent, Sprite? pSprite, Material? material = null)
    {
        var thumbnail = Load(pParent);
        thumbnail.SetItemSprite(pSprite, material);
        return thumbnail;
    }

    // ---- what it shows -----------------------------------------------------------------------------------

    public void UpdateItem(int sItemId, string pItemType, Action? pCallback = null) =>
        UpdateItem(sItemId, KvDef.SearchItemMajorTypeEnum(pItemType), pCallback);

    /// <summary>Calls back once the picture is there; at once for cards, live costumes and items for memorials.</summary>
    public void UpdateItem(int sItemId, KvDef.eMAJOR_ITEM eItemType, Action? pCallback = null)
    {
        // Must come before the visibility lines at the end, which ask for the kind just stored.
        UpdateItemType(eItemType);
        // Counted for nested icons, too: if a plain item's picture is pending when a card is set,
        // the number moves from, say, 4 to 5 and the late picture is dropped.
        int asked = ++mbrRequest;
        switch (eItemType)
        {
            case KvDef.eMAJOR_ITEM.CUSTOM_ITEM:
                // The first item of this kind creates the icon with its id; later ones only load
                // another thumbnail into it.
                if (mbrCustomMemorialItemIcon == null) mbrCustomMemorialItemIcon = LoadCustomMemorialItemIcon(sItemId, Object);
                else mbrCustomMemorialItemIcon.LoadThumbnail(sItemId);
                pCallback?.Invoke();
                break;
            case KvDef.eMAJOR_ITEM.LIVE_COSTUME:
                if (mbrLiveCostumeIcon == null) mbrLiveCostumeIcon = KvLiveCostumeIcon.Create(Object, true);
                if (KvMasterManager.GetMasterDataSingle<KvMasterCharacterLiveCostume>(sItemId) is { } costume)
                    mbrLiveCostumeIcon.SetData(costume);
                pCallback?.Invoke();
                break;
            case KvDef.eMAJOR_ITEM.CARD:
                if (mbrFaceIcon == null) mbrFaceIcon = LoadFaceIcon(sItemId, Object);
                else UpdateFaceIcon(mbrFaceIcon, sItemId);
                pCallback?.Invoke();
                break;
            default:
                // pCallback runs even when the picture came too late and was not painted, so a
                // caller that counts finished loads still gets its answer.
                LoadSprite(sItemId, eItemType, sprite =>
                {
                    // The picture of an item that is no longer shown comes too late.
                    if (asked == mbrRequest && this != null) Paint(sprite, null);
                    pCallback?.Invoke();
                });
                break;
        }
        // Runs after the switch, so an icon created just now is covered as well. The nested icons
        // that don't fit are only deactivated, ready for the next item of their kind.
        if (imgThumbnail != null) imgThumbnail.Enabled = !IsCard() && !IsLiveCostume() && !IsCustomMemorialItem();
        Show(mbrFaceIcon, IsCard());
        Show(mbrLiveCostumeIcon, IsLiveCostume());
        Show(mbrCustomMemorialItemIcon, IsCustomMemorialItem());
    }

    /// <summary>
    /// An icon that was never needed is null and is passed over.
    /// </summary>
    private static void Show(Component? icon, bool isShown)
    {
        if (icon != null) icon.Object.Active = isShown;
    }

    /// <summary>A plain picture in place of whatever was shown or is on its way. The material stays when none is given.</summary>
    public void SetItemSprite(Sprite? pSprite, Material? material = null)
    {
        // Makes every picture still on its way outdated, so that it can't overwrite the sprite
        // given here.
        mbrRequest++;
        // A plain kind makes the three checks false, so a quantity can be shown even if a card was
        // here before.
        UpdateItemType(KvDef.eMAJOR_ITEM.ITEM);
        foreach (var icon in (Component?[])[mbrFaceIcon, mbrLiveCostumeIcon, mbrCustomMemorialItemIcon])
            if (icon != null) Destroy(icon.Object);
        // The fields are cleared along with the objects, so the next UpdateItem creates new icons
        // instead of filling destroyed ones.
        mbrFaceIcon = null;
        mbrLiveCostumeIcon = null;
        mbrCustomMemorialItemIcon = null;
        if (imgThumbnail != null) imgThumbnail.Enabled = true;
        Paint(pSprite, material);
    }

    /// <summary>
    /// Both ways to a plain picture end here. A null sprite becomes spriteForNone, and the colour
    /// is reset to white so that the sprite appears untinted.
    /// </summary>
    private void Paint(Sprite? pSprite, Material? material)
    {
        if (imgThumbnail == null) return;
        imgThumbnail.Sprite = pSprite != null ? pSprite : spriteForNone;
        imgThumbnail.Color = Color.White;
        if (material != null) imgThumbnail.Material = material;
    }

    /// <summary>Cards have no quantity.</summary>
    public void SetAndShowQuantity(int sQuantity)
    {
        // Relies on the kind set before, so call this after UpdateItem or SetItemSprite.
        if (IsCard()) return;
        // The text is created from the prefab at the first call and reused afterwards; without a
        // prefab it stays null and nothing happens.
        if (mbrTxtQuantity == null && pfbQuantity != null) mbrTxtQuantity = KvDef.Create<KvItemQuantityText>(pfbQuantity, Object);
        if (mbrTxtQuantity != null) mbrTxtQuantity.SetQuantity(sQuantity);
    }

    public bool IsCard() => mbrMajorItemType == KvDef.eMAJOR_ITEM.CARD;

    public bool IsLiveCostume() => mbrMajorItemType == KvDef.eMAJOR_ITEM.LIVE_COSTUME;

    public bool IsCustomMemorialItem() => mbrMajorItemType == KvDef.eMAJOR_ITEM.CUSTOM_ITEM;

    /// <summary>
    /// Changes the stored kind alone: no picture is loaded and no icon is switched until UpdateItem
    /// runs.
    /// </summary>
    public void UpdateItemType(KvDef.eMAJOR_ITEM eItemType) => mbrMajorItemType = eItemType;

    // ---- the icons of some kinds -------------------------------------------------------------------------

    public static KvFaceIcon LoadFaceIcon(int sMasterCardId, SceneObject pParent)
    {
        // These switches are set once, at creation. UpdateFaceIcon later replaces just the card
        // data.
        var icon = KvFaceIcon.LoadFaceIconThumbXS(pParent);
        UpdateFaceIcon(icon, sMasterCardId);
        icon.SetRarityIconActive(true);
        icon.SetKizunaButtonActive(false);
        icon.SetSpecialIcon(false);
        icon.SetSelected(false);
        icon.SetLimitBreakIconActive(false);
        icon.SetGray(false);
        return icon;
    }

    public static void UpdateFaceIcon(KvFaceIcon pFaceIcon, int sMasterCardId) => pFaceIcon.CreateAndSetNewCardData(sMasterCardId, 1);

    public static KvCustomMemorialItemIcon LoadCustomMemorialItemIcon(int id, SceneObject pParent) =>
        KvCustomMemorialItemIcon.Create(id, pParent);

    // ---- pictures ----------------------------------------------------------------------------------------

    public static void LoadSprite(int sItemId, string pItemType, Action<Sprite?> cbLoadCompeleted) =>
        LoadSprite(sItemId, KvDef.SearchItemMajorTypeEnum(pItemType), cbLoadCompeleted);

    /// <summary>Hands over the picture of an item; null for one that is in no table.</summary>
    public static void LoadSprite(int sItemId, KvDef.eMAJOR_ITEM eItemType, Action<Sprite?> cbLoadCompeleted)
    {
        // Each branch passes this on to the loader it picks or calls it with null through
        // NoSprite.
        var done = cbLoadCompeleted;
        switch (eItemType)
        {
            case KvDef.eMAJOR_ITEM.CARD:
                Find<KvMasterCard>(card =>
                {
                    // A card that exists only in changed form is pictured in that form, any other
                    // in its unchanged one.
                    var state = card.IsChangeOnly() ? KvDef.eCHANGE_STATE.CHANGE : KvDef.eCHANGE_STATE.NOT_CHANGE;
                    if (KvDef.GetCardCostumeFromMasterCard(card, state) is { } costume) costume.GetSpriteThumbnail(done);
                    else NoSprite();
                });
                break;
            case KvDef.eMAJOR_ITEM.MEDAL:
                // The medal's path comes from the table of constants, so sItemId plays no part
                // here.
                if (KvMasterManager.GetMasterDataConst().TryGetValue(c_pMedalImagePathKey, out var path))
                    KvServiceLocator.GetOrCreateInstance().pSpriteService.RequestSprite(path.value, done);
                else NoSprite();
                break;
            case KvDef.eMAJOR_ITEM.POINT: Find<KvMasterPoints>(x => x.GetSpriteIcon(done)); break;
            case KvDef.eMAJOR_ITEM.SONG: Fetch<KvMasterSong>(x => x.GetSpriteThumbnail(done)); break;
            case KvDef.eMAJOR_ITEM.MEMORIAL_CARD: Fetch<KvMasterMemorialCard>(x => x.RequestRewardImage(done)); break;
            case KvDef.eMAJOR_ITEM.LIVE_COSTUME: Fetch<KvMasterCharacterLiveCostume>(x => x.GetThumbnailSprite(done)); break;
            case KvDef.eMAJOR_ITEM.CUSTOM_ITEM: Fetch<KvMasterMemorialCustomItem>(x => x.GetThumbnailSpriteAsync(done)); break;
            // Every kind without a branch of its own is looked up among the plain items.
            default: Find<KvMasterItems>(x => x.GetSpriteIcon(done)); break;
        }

        void NoSprite() => done(null);

        // For tables read on the spot: a row is used straight away, and NoSprite is handed over
        // for a missing one. The callback can therefore run before LoadSprite returns.
        void Find<T>(Action<T> load) where T : KvMasterData, new()
        {
            if (KvMasterManager.GetMasterDataSingle<T>(sItemId, NoSprite) is { } row) load(row);
        }

        // The counterpart for tables read asynchronously: load receives the row when it is there.
        void Fetch<T>(Action<T> load) where T : KvMasterData, new() =>
            KvMasterManager.GetMasterDataSingleAsync(sItemId, load, NoSprite);
    }
}
