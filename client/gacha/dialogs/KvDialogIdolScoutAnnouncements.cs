/*
 * Shows a gacha's announcement page, its featured cards, or both, according to the two flags in
 * the input. InputParam must be called before the dialog is requested; OnCreated takes that input
 * and, after a login attempt, requests the features. CbReceived fills the list, picks the first
 * tab and ends the loading. The web page itself is opened by UpdatePage, first when the dialog has
 * popped up and then on a change of tab.
 */
namespace Troupe.Client;

/// <summary>A gacha's page of news and its featured cards: under two tabs where it has both.</summary>
public class KvDialogIdolScoutAnnouncements : Component
{
    public enum eDISPLAY_TYPE { TAB_VIEW, SINGLE_VIEW }

    public enum eANNOUNCEMENTS_TAB_TYPE { TYPE_ANNOUNCE, TYPE_IDOL_DETAIL }

    private const string c_ANNOUNCEMENT_URL = "announcements", c_PARAM_BACKBUTTON_DISABLE = "?disable_back_button=true";
    private const float c_VERTICAL_OFFSET = -23;

    private static readonly KvHandover<KvScreenGashaInputParam> s_input = new(new());

    [Set] public KvDialog selfDialog;
    [Set] public KvButtonFast announceTabButton, idolDetailButton, closeButton;
    [Set] public KvWebViewObject announcementView;
    [Set] public KvScrollList idolDetailList;

    private KvScreenGashaInputParam mbrInput;
    private eANNOUNCEMENTS_TAB_TYPE currentAnnouncementTab;

    /// <summary>
    /// An input without both flags falls to the single view, even one with neither.
    /// </summary>
    private eDISPLAY_TYPE displayType =>
        mbrInput is { hasAnnouncementId: true, hasFeatureItem: true } ? eDISPLAY_TYPE.TAB_VIEW : eDISPLAY_TYPE.SINGLE_VIEW;

    public static void InputParam(KvScreenGashaInputParam inputParam) => s_input.Leave(inputParam);

    protected override void OnCreated()
    {
        mbrInput = s_input.Take();
        KvLoadingManager.SetLoadingProcessOnAwake(() =>
        {
            // A login that is under way already refuses this one; the queue keeps the call behind it.
            if (!KvAPIManager.ReqLogin(RequestFeatures)) RequestFeatures();
        });
    }

    protected override void OnStarted()
    {
        announceTabButton.OnClickUp(() => SwitchTo(eANNOUNCEMENTS_TAB_TYPE.TYPE_ANNOUNCE));
        idolDetailButton.OnClickUp(() => SwitchTo(eANNOUNCEMENTS_TAB_TYPE.TYPE_IDOL_DETAIL));
        closeButton.OnClickUp(selfDialog.CloseDialog);
        selfDialog.SetOnPopUpEnd(UpdatePage);
        selfDialog.SetOnPopDownEnter(announcementView.Close);
    }

    private void RequestFeatures() => KvAPIManager.ReqAPI<KvResponseGashaItemFeature>(KvAPIDef.eAPITYPE.GASHA_ITEMS_FEATURE, CbReceived,
        new KvRequestGashaFeatures { gasha_id = mbrInput.gashaId });

    private void CbReceived(KvResponseGashaItemFeature pResponse)
    {
        // The answer can arrive after the dialog is gone, when its views must not be touched.
        if (IsDestroyed) return;
        // The list items look their card up by index in what KvScreenGasha holds, so this comes
        // before the list is created.
        KvScreenGasha.I!.SetCurrentGashaFeatureCardsId(pResponse);
        announcementView.Init();
        idolDetailList.itemNumPerGroup = pResponse.featuredCardIds.Length;
        idolDetailList.Create(0);
        announceTabButton.Object.Active = idolDetailButton.Object.Active = displayType == eDISPLAY_TYPE.TAB_VIEW;
        // Without tabs the views are shifted: subtracting the offset of -23 adds 23 to y.
        if (displayType == eDISPLAY_TYPE.SINGLE_VIEW)
            foreach (var view in (ReadOnlySpan<SceneObject>)[announcementView.Object, idolDetailList.Object])
                view.LocalPosition -= new Vector3(0, c_VERTICAL_OFFSET, 0);
        ShowTab(mbrInput.hasAnnouncementId ? eANNOUNCEMENTS_TAB_TYPE.TYPE_ANNOUNCE : eANNOUNCEMENTS_TAB_TYPE.TYPE_IDOL_DETAIL);
        KvLoadingManager.EndLoading();
    }

    private void SwitchTo(eANNOUNCEMENTS_TAB_TYPE eTab)
    {
        if (eTab == currentAnnouncementTab) return;
        // UpdatePage reads currentAnnouncementTab, which ShowTab sets, so the two calls cannot be
        // swapped.
        ShowTab(eTab);
        UpdatePage();
    }

    private void ShowTab(eANNOUNCEMENTS_TAB_TYPE eTab)
    {
        currentAnnouncementTab = eTab;
        bool isPage = eTab == eANNOUNCEMENTS_TAB_TYPE.TYPE_ANNOUNCE;
        announcementView.Object.Active = isPage;
        idolDetailList.Object.Parent!.Active = !isPage;
        announceTabButton.SwitchToggle(isPage);
        idolDetailButton.SwitchToggle(!isPage);
    }

    /// <summary>The page is fetched anew whenever its tab comes.</summary>
    private void UpdatePage()
    {
        // Closed first in either case, so the cards' tab leaves no page open and the page's tab
        // starts from a new Init.
        announcementView.Close();
        if (currentAnnouncementTab != eANNOUNCEMENTS_TAB_TYPE.TYPE_ANNOUNCE) return;
        announcementView.Init();
        // The header has to be in place before Open sends the request.
        KvAPIDef.AddCustomHeader(announcementView);
        string server = KvAPIDef.s_SERVER[(int)KvAPIManager.GetServerType()];
        announcementView.Open($"{server}{c_ANNOUNCEMENT_URL}/{mbrInput.announcementId}{c_PARAM_BACKBUTTON_DISABLE}");
    }
}
