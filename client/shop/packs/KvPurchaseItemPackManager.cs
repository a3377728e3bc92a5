/*
 * Holds the packs on sale for the shop page and remembers locally which ones were shown.
 * Initialize fetches and sorts them, then loads their pictures; the scroll list and its rows read
 * the result through I, by index. RefreshItemPackScrollList repeats this and rebuilds the list
 * that registered itself. The static members work on stored ids and need no open page.
 */
using static Troupe.Client.KvAPIDef;

namespace Troupe.Client;

/// <summary>The shop's page of packs, and which of them the player has seen.</summary>
public class KvPurchaseItemPackManager : Component
{
    public class KvViewedItemPackDataStore
    {
        public int[] viewedItemPackIds = [];
    }

    /// <summary>
    /// Stored ids are found under this key, so changing it would make all packs new again.
    /// </summary>
    private const string c_VIEWED_SET_ID_KEY = "VIEWED_ITEM_PACK_DATA_KEY";

    /// <summary>
    /// Starts as an empty response, so that UnloadSprites and HasNewItemSet have something to walk
    /// before the first fetch ends.
    /// </summary>
    private KvResponsePackageProducts responsePackageProducts = new();
    private KvPurchaseItemPackScrollUI? itemPackScroll;

    public static KvPurchaseItemPackManager? I { get; private set; }

    private static int[] Viewed =>
        KvLocalDataManager.LoadUserClassOrNew<KvViewedItemPackDataStore>(c_VIEWED_SET_ID_KEY).viewedItemPackIds;

    /// <summary>
    /// With packs 4, 7 and 9 on sale and 4 and 9 seen, 7 remains and the answer is true.
    /// </summary>
    public static bool HasNewItemSet(KvResponsePackageProducts pResponse) =>
        pResponse.packageProducts.Select(pack => pack.id).Except(Viewed).Any();

    public static bool IsNewItemSetId(int sItemSetId) => !Viewed.Contains(sItemSetId);

    /// <summary>
    /// Writes the old ids and this one back as a whole; a repeated id is not added twice.
    /// </summary>
    public static void RegisterViewItemSet(int sItemSetId) =>
        KvLocalDataManager.SaveUserClass(new KvViewedItemPackDataStore { viewedItemPackIds = [.. Viewed.Union([sItemSetId])] },
            c_VIEWED_SET_ID_KEY);

    public bool HasNewItemSet() => HasNewItemSet(responsePackageProducts);

    /// <summary>Those that are sold out come last.</summary>
    public KvResponsePackageProducts GetResponsePackageProducts() => responsePackageProducts;

    public void RegisterItemPackScrollList(KvPurchaseItemPackScrollUI list) => itemPackScroll = list;

    /// <summary>Fetches the packs and their pictures.</summary>
    public void Initialize(Action pOnFinish) => KvAPIManager.ReqAPI<KvResponsePackageProducts>(eAPITYPE.PACKAGE_PRODUCTS, response =>
    {
        // False sorts before true, and packs of equal state keep the order of the response. Rows
        // find their pack by its position here.
        response.packageProducts = [.. response.packageProducts.OrderBy(pack => pack.IsSoldOut())];
        // Must run before the field is replaced, as it walks the old packs.
        UnloadSprites();
        responsePackageProducts = response;
        KvShopViews.LoadEach(response.packageProducts, (pack, done) => pack.LoadSpriteAll(done), pOnFinish);
    });

    public void RefreshItemPackScrollList(Action onCompleted) => Initialize(() =>
    {
        // The list registers only when it starts, so it may be missing. It is rebuilt once the
        // pictures are loaded, since the rows read them directly.
        if (itemPackScroll != null) itemPackScroll.RefreshItemList();
        onCompleted();
    });

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed()
    {
        UnloadSprites();
        I = null;
    }

    /// <summary>The pictures of the contents belong to the master rows, and go with the screen.</summary>
    private void UnloadSprites()
    {
        foreach (var pack in responsePackageProducts.packageProducts)
        {
            pack.UnloadSprite();
            pack.itemSet.UnloadSprite();
        }
    }
}
