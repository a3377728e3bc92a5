using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>The presents that wait to be taken, and those that were.</summary>
public partial class KvDialogPresentBox : Component
{
    public enum eDIALOG_TYPE { PRESENT_LIST, RECEIVED_HISTORY }

    private const int c_MAX_RECEIVED_NUM = 100;

    private static readonly KvHandover<KvDialogPresentBoxParameter?> s_input = new();

    [Set] public KvDialog thisDialogComponent;
    [Set] public KvScrollListFast presentScrollList;
    [Set] public OpacityGroup scrollListBg;
    [Set] public Text titleText, notingText, historyDescriptionText;
    [Set] public SceneObject empty;
    [Set] public KvButtonFast closeButton, receiveCollectButton, historyButton, filterSortButton, notReceivedButton;

    private KvDialogPresentBoxParameter inputParameter = new();
    private List<KvResponsePresent> filterSortPresentList = [];
    private eDIALOG_TYPE currentDialogType;
    private bool isEndReceiveAction = true;

    public static KvDialogPresentBox? I { get; private set; }

    private List<KvResponsePresent> Waiting => inputParameter.presentList.presents;

    /// <summary>
    /// The filter and order apply to waiting presents alone; the history appears just as the
    /// response listed it.
    /// </summary>
    private List<KvResponsePresent> Shown =>
        currentDialogType == eDIALOG_TYPE.PRESENT_LIST ? filterSortPresentList : inputParameter.presentList.receivedPresents;

    public static void SetInputParameter(KvDialogPresentBoxParameter? pParameter) => s_input.Leave(pParameter);

    internal static void Open(KvDialogPresentBoxParameter parameter)
    {
        // The parameter has to be left before the dialog is requested, because OnCreated takes it
        // from the handover.
        SetInputParameter(parameter);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.PRESENT_BOX);
    }

    /// <summary>Tells the screens with a badge how many presents wait.</summary>
    internal static void UpdateBadges(int count)
    {
        KvUserData.GetUserDataCommon().presentsCount = count;
        KvScreenMyPage.I?.UpdatePresentNewIcon(count);
        KvScreenMarathonEvent.I?.UpdatePresentBoxBadge(count);
        KvScreenDramaOnStageEventTop.I?.UpdatePresentBoxBadge(count);
    }

    protected override void OnCreated()
    {
        I = this;
        // A null parameter makes the box fetch its own list, so it can also be opened without any
        // preparation.
        inputParameter = s_input.Take() ?? new() { requestPresentListApi = true };
        if (!inputParameter.requestPresentListApi) return;
        KvLoadingManager.SetLoadingProcessOnAwake(() => KvAPIManager.ReqAPI<KvResponsePresentList>(eAPITYPE.PRESENT_LIST, response =>
        {
            inputParameter.presentList = response;
            // The answer can arrive after the box was destroyed, and loading is then not ended
            // from here.
            if (!IsDestroyed) KvLoadingManager.EndLoading();
        }, new KvRequestGeneric { user_id = KvUserData.GetUserId() }));
    }

    protected override void OnDestroyed()
    {
        // If a newer box has already set I, the late end of this one must not clear it.
        if (ReferenceEquals(I, this)) I = null;
    }

    protected override void OnStarted()
    {
        thisDialogComponent.SetOnPopDownEnd(() =>
        {
            if (isEndReceiveAction) inputParameter.onCompleted?.Invoke();
        });
        closeButton.OnClickUp(thisDialogComponent.CloseDialog);
        historyButton.OnClickUp(() => UpdateDialogUi(eDIALOG_TYPE.RECEIVED_HISTORY));
        notReceivedButton.OnClickUp(() => UpdateDialogUi(eDIALOG_TYPE.PRESENT_LIST));
        // Works on the filtered list in its shown order, not on all that wait: with 130 presents
        // listed, the first 100 are passed on.
        receiveCollectButton.OnClickUp(() => PrepareReceivedRequest([.. filterSortPresentList.Take(c_MAX_RECEIVED_NUM)]));
        filterSortButton.OnClickUp(() =>
        {
            // The sort dialog gets the unfiltered list, so a wider filter can bring back presents
            // that are hidden now.
            KvDialogPresentBoxSort.SetInputParameter(Waiting, ShowWaiting);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.PRESENT_BOX_FILTER_SORT);
        });

        // Must come before the next call, which filters by the cached conditions.
        if (inputParameter.clearFilterSettings) KvParamCache.ClearPresentBoxFilterCache();
        ShowWaiting(KvDialogPresentBoxSort.FilterSortPresentList(Waiting));
        // Badges count all waiting presents, including those the filter hides.
        UpdateBadges(Waiting.Count);
    }

    public void SetScrollItemData(int index, KvDialogPresentBoxItem row)
    {
        // An index beyond the shown list leaves the row as it was.
        if (Shown.ElementAtOrDefault(index) is not { } present) return;
        row.SetPresentItemData(present, currentDialogType);
        row.OnReceiveClicked(chosen => PrepareReceivedRequest([chosen]));
    }

    private void ShowWaiting(List<KvResponsePresent> presents)
    {
        filterSortPresentList = presents;
        UpdateDialogUi(eDIALOG_TYPE.PRESENT_LIST);
    }

    private void UpdateDialogUi(eDIALOG_TYPE type)
    {
        // Has to be set first, since Shown picks its list by this value.
        currentDialogType = type;
        bool isList = type == eDIALOG_TYPE.PRESENT_LIST, hasRows = Shown.Count > 0;
        receiveCollectButton.Object.Active = historyButton.Object.Active = filterSortButton.Object.Active = isList;
        notReceivedButton.Object.Active = !isList;
        historyDescriptionText.Object.Active = !isList && hasRows;
        receiveCollectButton.SetUsable(hasRows);
        empty.Active = !hasRows;
        titleText.Content = KvLocalizeManager.Format(isList ? c_PRESENTBOX__PRESENTLIST_TITLE : c_PRESENTBOX__RECEIVE_HISTORY);
        notingText.Content = KvLocalizeManager.Format(isList ? c_PRESENTBOX__NON_PRESENT : c_PRESENTBOX__NON_RECEIVED_PRESENT);
        scrollListBg.Alpha = hasRows ? 1 : 0;
        presentScrollList.Rebuild(Shown.Count);
    }
}
