namespace Troupe.Client;

/// <summary>
/// The news of the house: three lists from the server, and the entries that they lead to. Opening it counts as reading them.
/// </summary>
public class KvDialogAnnouncements : Component
{
    public enum eANNOUNCEMENTS_TAB_TYPE { TYPE_UPDATE, TYPE_CAMPAIGN, TYPE_BUGFIX }

    public const string c_ANNOUNCEMENT_URL = "announcements";
    private const string c_BANNER_LINK_HEADER_BACK = "back";

    private static readonly string[] announcementsUrl = ["announcements", "announcements/campaigns", "announcements/problems"];

    private static readonly KvHandover<long> s_latestCampaignStart = new();
    private static readonly KvHandover<string> s_detailUrl = new("");

    [Set] public KvDialog selfDialog;
    [Set] public KvButtonFast updateTabBtn, eventTabBtn, bugTabBtn, closeBtn;
    [Set] public KvWebViewObject announcementList, detailAnnouncement;

    private eANNOUNCEMENTS_TAB_TYPE currentTabType;
    private long latestCampaignStart;
    private string detailUrl;

    private KvButtonFast[] Tabs => [updateTabBtn, eventTabBtn, bugTabBtn];

    /// <summary>When the latest campaign began: it opens on the campaigns if the player has not seen that one.</summary>
    public static void SetInputParameter(long lLatestCampaignStartAt) => s_latestCampaignStart.Leave(lLatestCampaignStartAt);

    /// <summary>The entry that it opens on, as a path on the server.</summary>
    public static void SetInputParameter(string pDetailUrl) => s_detailUrl.Leave(pDetailUrl);

    /// <summary>The entry that it opens on, by its number.</summary>
    public static void SetInputParameter(int sAnnouncementId) => SetInputParameter($"{c_ANNOUNCEMENT_URL}/{sAnnouncementId}");

    protected override void OnCreated()
    {
        latestCampaignStart = s_latestCampaignStart.Take();
        detailUrl = s_detailUrl.Take();
        KvLoadingManager.SetLoadingProcessOnAwake(() =>
        {
            // A login that is under way already refuses this one; then there is nothing to wait for.
            if (!KvAPIManager.ReqLogin(EndLoading)) EndLoading();
        });
    }

    private void EndLoading()
    {
        if (!IsDestroyed) KvLoadingManager.EndLoading();
    }

    protected override void OnStarted()
    {
        closeBtn.OnClickUp(selfDialog.CloseDialog);
        foreach (var (i, tab) in Tabs.Index()) tab.OnClickUp(() => ShowList((eANNOUNCEMENTS_TAB_TYPE)i));
        announcementList.Init(ReqAnnouncementList);
        detailAnnouncement.Init(ReqAnnouncementDetail);
        selfDialog.SetOnPopDownEnter(() =>
        {
            announcementList.Close();
            detailAnnouncement.Close();
        });
        selfDialog.SetOnPopUpEnd(() =>
        {
            if (detailUrl.Length > 0) ShowDetail(detailUrl);
            else ShowList(currentTabType);
        });

        if (KvDef.CheckIsUpdateCampaignAnnouncement(latestCampaignStart))
        {
            currentTabType = eANNOUNCEMENTS_TAB_TYPE.TYPE_CAMPAIGN;
            KvLocalDataManager.Set(KvDef.KeyCampaignLastAccessedTime, latestCampaignStart);
        }
        ShowTabs(detailUrl.Length == 0);
        KvLocalDataManager.Set(KvDef.KeyAnnounceLastAccessedTime, KvDef.GetCurrentClientTime());
        KvLocalDataManager.Save();
    }

    /// <summary>A link of a list was tapped.</summary>
    private void ReqAnnouncementList(string message)
    {
        if (message.StartsWith(c_ANNOUNCEMENT_URL, StringComparison.Ordinal)) ShowDetail(message);
    }

    /// <summary>A link of an entry was tapped; one that leads nowhere does nothing.</summary>
    private void ReqAnnouncementDetail(string message)
    {
        if (message.StartsWith(c_BANNER_LINK_HEADER_BACK, StringComparison.Ordinal)) ShowList(currentTabType);
        else if (KvBannerLinkFactory.Create(message) is { isValid: true } link)
        {
            link.MakeTransition();
            if (link.callbackType == KvBannerLinkBase.eCALLBACK_TYPE.OPEN_ANNOUNCE_DETAIL) ReqAnnouncementList(link.linkUrl);
            else if (link.callbackType == KvBannerLinkBase.eCALLBACK_TYPE.REQ_DIALOG) selfDialog.CloseDialog();
        }
    }

    private void ShowList(eANNOUNCEMENTS_TAB_TYPE eTab)
    {
        currentTabType = eTab;
        detailAnnouncement.Close();
        ShowTabs(true);
        Open(announcementList, announcementsUrl[(int)eTab]);
    }

    private void ShowDetail(string path)
    {
        announcementList.Close();
        ShowTabs(false);
        Open(detailAnnouncement, path);
    }

    private void ShowTabs(bool areShown)
    {
        foreach (var (i, tab) in Tabs.Index())
        {
            tab.Object.Active = areShown;
            tab.SwitchToggle(i == (int)currentTabType);
        }
    }

    /// <summary>The player's token goes along, so the path is always taken as one on the game's own server.</summary>
    private static void Open(KvWebViewObject view, string path)
    {
        KvAPIDef.AddCustomHeader(view);
        view.Open(KvAPIDef.s_SERVER[(int)KvAPIManager.GetServerType()] + path);
    }
}
