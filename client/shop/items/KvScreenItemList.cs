/*
 * Lists the player's usable items and can press one item's button on arrival. OnCreated takes a
 * snapshot of the items and asks for their icons, and OnStarted loads the screen's frame, fills
 * the rows and then uses the item left by SetUseItemFlag. Later changes come in through
 * UpdateHoldings or ResetScrollList, which other code reaches through I. The snapshot also records
 * whose sprites to unload at the end.
 */
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The items that the player can use. A row's button leads to where its item is spent.</summary>
public class KvScreenItemList : Component, IShowsHoldings
{
    private static readonly KvHandover<ulong?> s_itemToUse = new();
    private static readonly KvHandover<eSCREENPATHTYPE> s_prevScreen = new(eSCREENPATHTYPE.MENU);

    [Set] public KvScrollList itemScrollList;
    [Set] public SceneObject noPossessionLabel;

    private List<KvUserItem> userItemList = [];
    private ulong? itemToUse;

    /// <summary>
    /// Set only while the screen exists, so callers must allow for null.
    /// </summary>
    public static KvScreenItemList? I { get; private set; }

    public static void SetPrevScreenPath(eSCREENPATHTYPE eScreenType) => s_prevScreen.Leave(eScreenType);

    /// <summary>The item whose button is pressed as soon as the screen has started.</summary>
    public static void SetUseItemFlag(ulong ulUseItemId, bool bFlag) => s_itemToUse.Leave(bFlag ? ulUseItemId : null);

    /// <summary>
    /// Leaves out items without master data, which is why the rest of the class may use
    /// GetMasterItems() without a null check.
    /// </summary>
    private static List<KvUserItem> Usable =>
        KvUserData.GetUserItems().SearchUsableItems().FindAll(item => item.IsExist() && item.GetMasterItems() is not null);

    /// <summary>Shows the list anew; an item that has been used up leaves it.</summary>
    public void ResetScrollList(KvDef.eITEM_CATEGORY eCategory)
    {
        // IsExist is asked again because the snapshot may hold items that have been used up since.
        // They are only left out of the rows, not out of userItemList.
        var shown = userItemList.Where(item => item.IsExist())
            .Where(item => eCategory == KvDef.eITEM_CATEGORY.ALL || item.GetMasterItems()!.category == (int)eCategory)
            .OrderByDescending(item => item.GetMasterItems()!.priority).ToList();
        itemScrollList.Rebuild(shown.Count);
        // Rows and items are matched by position, so the list must first be rebuilt to the same
        // count.
        foreach (var (row, item) in Rows().Zip(shown)) row.UpdateItemUi(item);
        noPossessionLabel.Active = shown.Count == 0;
    }

    public void UpdateHoldings()
    {
        // Union adds newly gained items and keeps the old ones, even if used up, so that
        // OnDestroyed still unloads their sprites.
        userItemList = [.. userItemList.Union(Usable)];
        ResetScrollList(KvDef.eITEM_CATEGORY.ALL);
    }

    protected override void OnCreated()
    {
        I = this;
        itemToUse = s_itemToUse.Take();
        KvLoadCounter.LoadOnAwake(this, loads =>
        {
            userItemList = Usable;
            foreach (var item in userItemList) item.GetMasterItems()!.GetSpriteIcon(loads.Add<Sprite?>());
        });
    }

    protected override void OnStarted()
    {
        // The return screen is read when the button is pressed, not when the screen starts.
        KvUIScreenTitle.Load(Object, c_ITEMLIST__HEADER_TITLE, () =>
            KvUIManager.ReqScreen(s_prevScreen.Peek()), KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(Object, KvDef.eHEADER_TYPE.EVENT, null);
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0005_MYDESK_01, true, 0,
            0.3f);
        KvGlobalMenu.Load(Object, null, null);
        ResetScrollList(KvDef.eITEM_CATEGORY.ALL);
        // Needs the rows filled, as Item is null before that. When no item was asked for,
        // itemToUse is null and equals no id; an id that isn't in the list is passed over too.
        Rows().FirstOrDefault(row => row.Item.id == itemToUse)?.UseItem();
    }

    protected override void OnDestroyed()
    {
        foreach (var item in userItemList) item.GetMasterItems()?.UnloadSprite();
        I = null;
    }

    /// <summary>
    /// A scroll list that gives null counts as having no rows.
    /// </summary>
    private IEnumerable<KvItemListScrollItem> Rows() =>
        (itemScrollList.GetScrollItems() ?? []).Select(row => row.Get<KvItemListScrollItem>()!);
}
