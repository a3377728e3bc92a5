/*
 * Keeps the ticked lives apart from the rows, so that a tick outlasts the row that showed it.
 * Create sets the lives and hands the rows one shared parameter, through which they ask for the
 * live and the tick at their index and report a tap. A tap toggles the live, redraws its row and
 * then tells the owner. An index counts within the lives of the latest Create.
 */
namespace Troupe.Client;

/// <summary>A list of lives, of which any number can be ticked.</summary>
public class KvCommonLiveDataList : Component
{
    private const string c_TEMPLATE_PATH = "Prefab/CommonLiveDataList";

    [Set] public KvScrollListFast scrollList;
    [Set] public ScrollView scrollRect;
    [Set] public SceneObject emptyNotice;

    /// <summary>
    /// Holds lives, not indexes. Select adds a live only if it is missing, so a single Remove
    /// unticks it.
    /// </summary>
    private readonly List<KvMasterLive> mbrSelectedLives = [];
    private KvMasterLive[] mbrLivesCache = [];
    private Action<int>? mbrOnListItemClicked;

    private List<KvCommonLiveDataListItem> Rows => scrollList.GetScrollItems()?.ConvertAll(x => x.Get<KvCommonLiveDataListItem>()!) ?? [];

    public static KvCommonLiveDataList LoadAndCreate(KvCommonLiveDataListParam pParam)
    {
        var list = KvDef.LoadObjectTemplate<KvCommonLiveDataList>(c_TEMPLATE_PATH, pParam.pParent)!;
        list.Create(pParam);
        return list;
    }

    /// <summary>Shows other rows, none of them ticked.</summary>
    public void Create(KvCommonLiveDataListParam pParam)
    {
        mbrSelectedLives.Clear();
        mbrLivesCache = pParam.pMasterLives;
        mbrOnListItemClicked = pParam.pOnListItemClicked;
        Object.SetParent(pParam.pParent);
        emptyNotice.Active = mbrLivesCache.Length == 0;
        scrollList.itemNumPerGroup = mbrLivesCache.Length;
        scrollList.Create(0);
        // Initialize draws the row at once through these callbacks, so the lives and the cleared
        // ticks must be in place before this.
        var ofRows = new KvCommonLiveDataListItemParam(index => mbrLivesCache[index], IsSelected, CbOnListItemClicked);
        Rows.ForEach(row => row.Initialize(ofRows));
        if (pParam.pPopupDialog == null || Get<KvScrollStopperForPopUp>() != null) return;
        var stopper = Object.Add<KvScrollStopperForPopUp>();
        stopper.dialog = pParam.pPopupDialog;
        stopper.scrollRect = scrollRect;
    }

    public bool IsSelected(int sIndex) => mbrSelectedLives.Contains(mbrLivesCache[sIndex]);

    /// <summary>In the order in which they were ticked.</summary>
    public KvMasterLive[] GetSelectedLives() => [.. mbrSelectedLives];

    /// <summary>Null while no row shows the index.</summary>
    public KvCommonLiveDataListItem? FindListItem(int sIndex) => Rows.Find(row => row.scrollItem.itemIndex == sIndex);

    public void Select(int sIndex)
    {
        if (!IsSelected(sIndex)) mbrSelectedLives.Add(mbrLivesCache[sIndex]);
        // A live that no row shows is ticked all the same; its row reads the tick when it comes to
        // that index.
        FindListItem(sIndex)?.RefreshCheckBoxUI();
    }

    public void Deselect(int sIndex)
    {
        mbrSelectedLives.Remove(mbrLivesCache[sIndex]);
        FindListItem(sIndex)?.RefreshCheckBoxUI();
    }

    public void SelectAll()
    {
        for (int i = 0; i < mbrLivesCache.Length; i++) Select(i);
    }

    public void DeselectAll()
    {
        for (int i = 0; i < mbrLivesCache.Length; i++) Deselect(i);
    }

    private void CbOnListItemClicked(int sIndex)
    {
        if (IsSelected(sIndex)) Deselect(sIndex);
        else Select(sIndex);
        // Comes after the toggle, so the owner already finds the change in GetSelectedLives.
        // Select and Deselect alone do not call it.
        mbrOnListItemClicked?.Invoke(sIndex);
    }
}
