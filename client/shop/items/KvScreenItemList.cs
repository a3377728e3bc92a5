using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The items that the player can use. A row's button leads to where its item is spent.</summary>
public class KvScreenItemList : Component, IShowsHoldings
{
    private static ulong s_UseItemId;
    private static bool s_UseItemFlag;
    private static eSCREENPATHTYPE s_PrevScreenType = eSCREENPATHTYPE.MENU;

    [Set] public KvScrollList itemScrollList;
    [Set] public SceneObject noPossessionLabel;

    private List<KvUserItem> userItemList = [];

    public static KvScreenItemList? I { get; private set; }

    public static void SetPrevScreenPath(eSCREENPATHTYPE eScreenType) => s_PrevScreenType = eScreenType;

    /// <summary>The item whose button is pressed as soon as the screen has started.</summary>
    public static void SetUseItemFlag(ulong ulUseItemId, bool bFlag) => (s_UseItemId, s_UseItemFlag) = (ulUseItemId, bFlag);

    private static List<KvUserItem> Usable =>
        KvUserData.GetUserItems().SearchUsableItems().FindAll(item => item.IsExist() && item.GetMasterItems() is not null);

    /// <summary>Shows the list anew; an item that has been used up leaves it.</summary>
    public void ResetScrollList(KvDef.eITEM_CATEGORY eCategory)
    {
        var shown = userItemList.Where(item => item.IsExist())
            .Where(item => eCategory == KvDef.eITEM_CATEGORY.ALL || item.GetMasterItems()!.category == (int)eCategory)
            .OrderByDescending(item => item.GetMasterItems()!.priority).ToList();
        itemScrollList.Rebuild(shown.Count);
        foreach (var (row, item) in Rows().Zip(shown)) row.UpdateItemUi(item);
        noPossessionLabel.Active = shown.Count == 0;
    }

    public void UpdateHoldings()
    {
        userItemList = [.. userItemList.Union(Usable)];
        ResetScrollList(KvDef.eITEM_CATEGORY.ALL);
    }

    protected override void OnCreated()
    {
        I = this;
        KvLoadingManager.SetLoadingProcessOnAwake(() =>
        {
            userItemList = Usable;
            int loadedIconCnt = 0;
            KvShopViews.LoadEach(userItemList, (item, done) => item.GetMasterItems()!.GetSpriteIcon(_ =>
            {
                if (IsDestroyed) return;
                KvLoadingManager.SetProgress(++loadedIconCnt, userItemList.Count);
                done();
            }), KvLoadingManager.EndLoading);
        });
    }

    protected override void OnStarted()
    {
        KvUIScreenTitle.Load(Object, c_ITEMLIST__HEADER_TITLE, () =>
            KvUIManager.ReqScreen(s_PrevScreenType), KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(Object, KvDef.eHEADER_TYPE.EVENT, null);
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0005_MYDESK_01, true, 0,
            0.3f);
        KvGlobalMenu.Load(Object, null, null);
        ResetScrollList(KvDef.eITEM_CATEGORY.ALL);
        if (s_UseItemFlag) Rows().FirstOrDefault(row => row.Item.id == s_UseItemId)?.UseItem();
        SetUseItemFlag(0, false);
    }

    protected override void OnDestroyed()
    {
        foreach (var item in userItemList) item.GetMasterItems()?.UnloadSprite();
        I = null;
    }

    private IEnumerable<KvItemListScrollItem> Rows() =>
        (itemScrollList.GetScrollItems() ?? []).Select(row => row.Get<KvItemListScrollItem>()!);
}
