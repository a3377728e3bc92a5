/*
 * Loads a gacha's rates and pictures, then shows one table of them at a time. SetInputParam leaves
 * the ID before the dialog is created, OnCreated requests the answer, LoadPictures turns it into
 * the data set, and OnStarted fills the pool and builds the first view. UpdateScrollView makes a
 * grid for each rate that has cards, but leaves the grids empty; OnLateFrame then has them borrow
 * entries for the slots near the view. Grids, entries and list items reach the current table, the
 * pictures and the pool through the static methods, which go by way of I.
 */
namespace Troupe.Client;

/// <summary>
/// A gacha's rates: of each rarity, and of every card. The cards' entries come from a pool, and stand only where the view is near.
/// </summary>
public partial class KvDialogGashaAvailableIdolFast : Component
{
    private static readonly KvHandover<int> s_gashaId = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast buttonClose;
    [Set] public ScrollView scrollView;
    [Set] public SceneObject content, idolGridParent, idolInfoPool;
    [Set] public KvCenteredList rarityList;
    [Set] public KvDialogGashaAvailableIdolGrid originIdolGrid;
    [Set] public KvDialogGashaAvailableIdolInfo originIdolInfo;
    [Set] public KvDialogGashaAvailableIdolNotice notice;

    /// <summary>By rarity; the frames by element.</summary>
    [Set] public List<Sprite> raritySprites = [], changedRaritySprites = [], frameSprites = [];

    public List<string> rarityNames = [], changedRarityNames = [];

    /// <summary>The entries that the pool begins with.</summary>
    public int idolInfoNum = 15;

    /// <summary>How far above and below the view entries are placed.</summary>
    public int viewportExpandRange;

    private readonly List<KvDialogGashaAvailableIdolGrid> idolGrids = [];
    private readonly Stack<KvDialogGashaAvailableIdolInfo> mbrFreeInfos = [];
    /// <summary>
    /// Filled as the pictures arrive. The keys are the IDs by which OnDestroyed finds what to
    /// unload.
    /// </summary>
    private readonly Dictionary<int, Sprite?> cardSprites = [], categorySprites = [];
    private KvDialogGashaAvailableDataSet gashaAvailableDataSet = null!;
    private float prevContentPos = float.NaN;

    /// <summary>
    /// The static methods use it without a check for null, so they can be called only while a
    /// dialog stands.
    /// </summary>
    public static KvDialogGashaAvailableIdolFast? I { get; private set; }

    /// <summary>
    /// Asked for anew at each use, so that it follows the tabs.
    /// </summary>
    private KvDialogGashaAvailableIdolDataSet Table => gashaAvailableDataSet.GetCurrentAvailableIdolDataSet();

    public static void SetInputParam(int gashaId) => s_gashaId.Leave(gashaId);

    public static KvResponseGashaItemsRarity GetRarity(int index) => I!.Table.GetRarity(index);

    public static KvResponseGashaItemsCard GetGashaCard(int rarity, bool isChanged, int index) =>
        I!.Table.GetGashaCard(rarity, isChanged, index);

    public static string GetRarityName(int rarity, bool isChanged) => (isChanged ? I!.changedRarityNames : I!.rarityNames)[rarity];

    public static Sprite GetRarityIconSprite(int rarity, bool isChanged) =>
        (isChanged ? I!.changedRaritySprites : I!.raritySprites)[rarity];

    public static Sprite GetFrameSprite(KvMasterCard masterCard) => I!.frameSprites[masterCard.FindElement()];

    public static Sprite? GetCardThumbnail(KvMasterCard masterCard) => I!.cardSprites.GetValueOrDefault((int)masterCard.keyId);

    public static Sprite? GetCategoryIconSprite(int categoryId) => I!.categorySprites.GetValueOrDefault(categoryId);

    /// <summary>An empty pool first takes back what has left the view, and grows only when that is not enough.</summary>
    public static KvDialogGashaAvailableIdolInfo PopIdolInfoFromPool()
    {
        var dialog = I!;
        // Entries that scroll out keep their slots until the pool runs dry. With 15 entries in
        // use, the 16th slot to come near makes the grids hand back those out of range, and a copy
        // is made only if there were none.
        if (dialog.mbrFreeInfos.Count == 0)
            foreach (var grid in dialog.idolGrids)
                grid.CollectUnusedItems(dialog.HeightOf(grid), dialog.ViewMin, dialog.viewportExpandRange);
        if (!dialog.mbrFreeInfos.TryPop(out var info)) info = Copy(dialog.originIdolInfo, dialog.idolInfoPool);
        info.Object.Active = true;
        return info;
    }

    /// <summary>
    /// The caller also has to empty the slot that held the entry, as the grid's Collect does, or
    /// the same entry could be used in two places.
    /// </summary>
    public static void PushIdolInfoToPool(KvDialogGashaAvailableIdolInfo info)
    {
        info.Object.Active = false;
        info.Object.SetParent(I!.idolInfoPool);
        I.mbrFreeInfos.Push(info);
    }

    /// <summary>
    /// Heights count upward from 0 at the view's top. With a view of 500 and a range of 100, slots
    /// from -600 to 100 get entries.
    /// </summary>
    private float ViewMin => -scrollView.Object.Height - viewportExpandRange;

    protected override void OnCreated()
    {
        I = this;
        var request = new KvRequestGashaItems { gashaID = s_gashaId.Take() };
        // LoadPictures adds the pictures to the same counter that waits for the answer, so both
        // belong to one wait.
        KvLoadCounter.LoadOnAwake(this, loads => KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.GASHA_ITEMS,
            loads.Add<KvResponseGashaItems>(response => LoadPictures(response, loads)), request));
    }

    /// <summary>
    /// Needs the data set from LoadPictures. CreateTabs comes before UpdateScrollView because it
    /// sets the view's height.
    /// </summary>
    protected override void OnStarted()
    {
        buttonClose.OnClickUp(thisDialog.CloseDialog);
        for (int i = 0; i < idolInfoNum; i++) PushIdolInfoToPool(Copy(originIdolInfo, idolInfoPool));
        CreateTabs();
        UpdateScrollView();
    }

    protected override void OnLateFrame()
    {
        if (content.LocalPosition.Y == prevContentPos) return;
        prevContentPos = content.LocalPosition.Y;
        foreach (var grid in idolGrids) grid.UpdateGridItems(HeightOf(grid), ViewMin, viewportExpandRange);
    }

    protected override void OnDestroyed()
    {
        // Another dialog may have put itself here in the meantime, and has to stay.
        if (I == this) I = null;
        foreach (int id in cardSprites.Keys) KvDef.GetMasterCardByCardID(id).GetDefaultCostume()?.UnloadFaceIconSprite(isThumbnail: true);
        foreach (int id in categorySprites.Keys) KvMasterManager.GetMasterDataSingle<KvMasterCardCategories>(id)?.Unload();
    }

    private void LoadPictures(KvResponseGashaItems pResponse, KvLoadCounter pLoads)
    {
        gashaAvailableDataSet = new(pResponse);
        // The same card can be in several tables; Distinct has its picture requested once.
        var cards = pResponse.gashaSteps.SelectMany(step => step.itemTables).SelectMany(table => table.items)
            .Select(entry => KvDef.GetMasterCardByCardID(entry.cardId)).Distinct().ToList();
        // A category with no master data or no icon path is left out. GetCategoryIconSprite then
        // gives null, and the entry hides its icon.
        var categories = cards.Select(card => KvMasterManager.GetMasterDataSingle<KvMasterCardCategories>(card.categoryId))
            .OfType<KvMasterCardCategories>().Where(category => category.iconPath.Length > 0).Distinct().ToList();
        foreach (var card in cards)
            card.GetDefaultCostume()!.GetSpriteThumbnail(pLoads.Add<Sprite?>(sprite => cardSprites[(int)card.keyId] = sprite));
        foreach (var category in categories)
            category.LoadSprite(pLoads.Add<Sprite?>(sprite => categorySprites[(int)category.keyId] = sprite));
    }

    /// <summary>Where a grid's first row begins, seen from the top of the view.</summary>
    private float HeightOf(KvDialogGashaAvailableIdolGrid pGrid)
    {
        float y = -scrollView.Object.Rect.Max.Y;
        // Adds up local positions from the grid's root to just below the view, so gridRoot has to
        // lie under scrollView.Object, with nothing scaled or turned between them.
        for (var at = pGrid.gridRoot; at != scrollView.Object; at = at.Parent!) y += at.LocalPosition.Y;
        return y;
    }

    private void UpdateScrollView()
    {
        foreach (var grid in idolGrids)
        {
            // Borrowed entries are children of the grid and would be destroyed along with it, so
            // they go back to the pool first.
            grid.CollectAllItems();
            DestroyNow(grid.Object);
        }
        idolGrids.Clear();
        rarityList.itemNum = Table.GetRarityProbabilitiesLength();
        rarityList.Create();
        foreach (var rate in Enumerable.Range(0, rarityList.itemNum).Select(Table.GetRarity))
        {
            int cards = Table.GetCardNumSpecifiedRarity(rate.rarity, rate.isChanged);
            // Such a rate still has its row in rarityList. Initialize counts on at least one card.
            if (cards == 0) continue;
            var grid = Copy(originIdolGrid, idolGridParent);
            grid.Object.Active = true;
            grid.Initialize(rate, cards);
            idolGrids.Add(grid);
        }
        notice.SetText(Table.GetInformation());
        scrollView.Stop();
        scrollView.NormalizedPosition = new Vector2(0, 1);
        // The new content may stand just where the old one stood. NaN is unequal to any number, so
        // the next OnLateFrame fills the new grids even then.
        prevContentPos = float.NaN;
    }
}
