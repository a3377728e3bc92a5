using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The missions, a tab for each kind. The tab and the way back that an opener sets hold for one visit.</summary>
public sealed class KvScreenMission : Component
{
    /// <summary>
    /// The numeric values index missions, tabs and switchList, and UpdateButtonNewIcon relies on
    /// LIMITED coming after the three before it, so a new order must be carried through all of
    /// these. The names are part of the stored keys, as in DAILY_LAST_ACCESS: renaming one loses
    /// its last look.
    /// </summary>
    public enum eMISSION_TYPE { DAILY, WEEKLY, NORMAL, LIMITED, BEGINNER, COMEBACK }

    private const string NamespaceMission = "MISSION", c_COLOR_TAG_FORMAT = "<color={0}>{1}</color>";

    private static readonly KvHandover<eMISSION_TYPE> s_missionType = new();
    private static readonly KvHandover<eSCREENPATHTYPE> s_returnScreen = new(eSCREENPATHTYPE.MY_PAGE);

    [Set] public KvSwitchList switchList;

    /// <summary>In the order of <see cref="eMISSION_TYPE"/>.</summary>
    [Set] public KvMissionTab[] tabs = [];

    [Set] public Text achievedNumeratorText, achievedDenominatorText;

    /// <summary>
    /// Empty until OnMissions has run, so ListOf fails with an index error before that.
    /// </summary>
    private List<KvResponseUserMission>[] missions = [];
    private List<KvDescriptionSet>? beginnerMissionDescriptionSets, comebackMissionDescriptionSets;
    private eMISSION_TYPE currentType;
    private eSCREENPATHTYPE returnScreen;

    public static KvScreenMission? I { get; private set; }

    /// <summary>
    /// Call it before the screen is opened, as the value is taken once, in OnCreated.
    /// </summary>
    public static void SetInitialType(eMISSION_TYPE type) => s_missionType.Leave(type);

    public static void SetReturnScreen(eSCREENPATHTYPE screen) => s_returnScreen.Leave(screen);

    /// <summary>Missions of some kind have begun since the player last looked at that kind.</summary>
    public static bool HasUnconfirmedMission(KvResponseMyDeskMissions pResMyDeskMissions) =>
        LastLook(eMISSION_TYPE.DAILY) < pResMyDeskMissions.dailyLatestStartAt
        || LastLook(eMISSION_TYPE.WEEKLY) < pResMyDeskMissions.weeklyLatestStartAt
        || LastLook(eMISSION_TYPE.NORMAL) < pResMyDeskMissions.regularLatestStartAt
        || LastLook(eMISSION_TYPE.LIMITED) < pResMyDeskMissions.eventLatestStartAt;

    /// <summary>
    /// Moves the last look to the present client time. Missions of this kind that started up to
    /// then stop being new, in CheckIsNew as well as in HasUnconfirmedMission.
    /// </summary>
    public static void SaveCurrentTime(eMISSION_TYPE type)
    {
        KvLocalDataManager.Set(KeyOf(type), KvDef.GetCurrentClientTime(), NamespaceMission);
        KvLocalDataManager.Save(NamespaceMission);
    }

    /// <param name="bAddColorTag">The last day is red.</param>
    public static string CreateRemainingTimeString(long lEndAt, bool bAddColorTag)
    {
        var left = KvDef.RemainingTime(lEndAt);
        // This returns before the colour is applied, so only times under one day can be red: 2
        // days 5 hours stays plain, while 3 hours 20 minutes gets the tag if asked for.
        if (left.Days > 0) return KvLocalizeManager.Format(c_MISSION__LIMIT_DAY_HOUR, left.Days, left.Hours);
        // Under an hour only minutes are given, and a negative number of minutes, for a period
        // that is over, is raised to 0.
        string text = left.Hours > 0 ? KvLocalizeManager.Format(c_MISSION__LIMIT_HOUR_MINUTES, left.Hours, left.Minutes)
            : KvLocalizeManager.Format(c_PRESENTBOX__RECEIVED_LIMIT_MINUTES, Math.Max(0, left.Minutes));
        return bAddColorTag ? string.Format(c_COLOR_TAG_FORMAT, KvShopViews.c_WARNING_COLOR, text) : text;
    }

    /// <summary>Whether the mission began after the last look at its tab; for an index below 0, whether any did.</summary>
    public bool CheckIsNew(eMISSION_TYPE type, int index) => index < 0
        ? ListOf(type).Exists(mission => mission.startAt > LastLook(type))
        : ListOf(type).ElementAtOrDefault(index)?.startAt > LastLook(type);

    /// <summary>
    /// The index of -1 asks for any new mission in the list. BEGINNER and COMEBACK lie above
    /// LIMITED and so never get a balloon.
    /// </summary>
    public void UpdateButtonNewIcon(eMISSION_TYPE type) =>
        tabs[(int)type].newBalloon.Active = type <= eMISSION_TYPE.LIMITED && CheckIsNew(type, -1);

    /// <summary>
    /// Hands over the very list that CheckIsNew indexes, so the page must keep its order for the
    /// new icons to match their rows. The description sets are null unless the rules were loaded on
    /// this visit.
    /// </summary>
    public void SetDataToList(KvMissionScroll page, eMISSION_TYPE type) => page.SetData(ListOf(type), type switch
    {
        eMISSION_TYPE.BEGINNER => beginnerMissionDescriptionSets,
        eMISSION_TYPE.COMEBACK => comebackMissionDescriptionSets,
        _ => null,
    });

    protected override void OnCreated()
    {
        // Set this early because the rows call CheckIsNew through I.
        I = this;
        currentType = s_missionType.Take();
        returnScreen = s_returnScreen.Take();
        KvLoadingManager.SetLoadingProcessOnAwake(() => KvAPIManager.ReqAPI<KvResponseUserMissions>(eAPITYPE.MISSIONS, OnMissions));
    }

    protected override void OnStarted()
    {
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0005_MYDESK_01, true, 0,
            0.3f);
        KvUIScreenTitle.Load(Object, c_MISSION__SCREEN_TITLE, () => KvUIManager.ReqScreen(returnScreen),
            KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(Object, KvDef.eHEADER_TYPE.SHOP, _ => GoToShop());
        KvGlobalMenu.Load(Object, null, null);
        switchList.SetIndex((int)currentType);
        foreach (var type in Enum.GetValues<eMISSION_TYPE>())
        {
            var tab = tabs[(int)type];
            var list = ListOf(type);
            // Daily, weekly and limited tabs stay even when empty; the other kinds appear only
            // with at least one mission.
            tab.Object.Active = list.Count > 0 || type is eMISSION_TYPE.DAILY or eMISSION_TYPE.WEEKLY or eMISSION_TYPE.LIMITED;
            tab.button.OnClickUp(() => SwitchMissionType(type));
            // The names joined by "or" form a single pattern, so the count is tested for all three
            // kinds, and list[0] below is never read from an empty list.
            bool hasPeriod = list.Count > 0 && type is eMISSION_TYPE.DAILY or eMISSION_TYPE.WEEKLY or eMISSION_TYPE.COMEBACK;
            // The end of the first mission in sorted order stands for the whole tab.
            tab.ShowRemaining(hasPeriod ? CreateRemainingTimeString(list[0].endAt, false) : "");
            UpdateButtonNewIcon(type);
        }
        ShowCurrent();
    }

    protected override void OnDestroyed()
    {
        // Has to come before Unload, since it writes to the same namespace.
        SaveCurrentTime(currentType);
        I = null;
        KvLocalDataManager.Unload(NamespaceMission);
    }

    /// <summary>
    /// The handovers were emptied when this screen was created, so the tab and the way back are
    /// left anew for the return from the shop.
    /// </summary>
    private void GoToShop() => KvScreenPurchaseShop.OpenFromHere(() =>
    {
        SetInitialType(currentType);
        SetReturnScreen(returnScreen);
    });

    private static string KeyOf(eMISSION_TYPE type) => $"{type}_LAST_ACCESS";

    /// <summary>
    /// A kind never looked at yields 0, which makes each mission with a positive start time new.
    /// </summary>
    private static long LastLook(eMISSION_TYPE type) => KvLocalDataManager.Get(KeyOf(type), 0L, NamespaceMission);

    /// <summary>
    /// False sorts before true, so missions whose rewards were taken go to the end, even with a
    /// lower group number. Within both halves groupNum decides, a missing master row comes first,
    /// and equal ones keep the order of the response.
    /// </summary>
    private static List<KvResponseUserMission> Ordered(List<KvResponseUserMission> list) =>
        [.. list.OrderBy(mission => mission.isCleared && mission.hasGivenRewards).ThenBy(mission => mission.FindMasterMission()?.groupNum)];

    private List<KvResponseUserMission> ListOf(eMISSION_TYPE type) => missions[(int)type];

    private void OnMissions(KvResponseUserMissions all)
    {
        if (IsDestroyed) return;
        // The array has to follow the order of eMISSION_TYPE, as ListOf uses the enum value for
        // its index.
        missions = Array.ConvertAll([all.dailyMissions, all.weeklyMissions, all.regularMissions, all.eventMissions, all.beginnerMissions,
            all.comebackMissions], Ordered);
        // The steps run one after the other, comeback, beginner, end of loading. Each must call
        // next exactly once on every path, or the loading would not end.
        LoadComebackRules(() => LoadBeginnerRules(KvLoadingManager.EndLoading));
    }

    private void LoadComebackRules(Action next)
    {
        // The mission for clearing all the others identifies the comeback set: its id selects the
        // rule pages and is part of the visit key, so a set with another id has its own first
        // visit.
        var goal = ListOf(eMISSION_TYPE.COMEBACK).Find(x => x.FindMasterMission()?.type == KvMasterMission.MissionTypeClearAllMissions);
        if (goal is null || !KvCheckWhetherFirstVisit.CheckIsFirstVisit($"Mission::Label::Comeback::{goal.missionId}")) next();
        else KvDescriptionSet.CreateList(KvDescriptionSet.eDESCRIPTION_TYPE.MISSION_LABEL_COMEBACK, goal.missionId, pages =>
        {
            comebackMissionDescriptionSets = pages;
            next();
        });
    }

    private void LoadBeginnerRules(Action next)
    {
        // Without beginner missions the first part already decides, and the visit check is not
        // run.
        if (ListOf(eMISSION_TYPE.BEGINNER).Count == 0 || !KvCheckWhetherFirstVisit.CheckIsFirstVisit("Mission::Label::Beginner")) next();
        else KvDescriptionSet.CreateList(KvDescriptionSet.eDESCRIPTION_TYPE.MISSION_LABEL_BEGINNER, pages =>
        {
            beginnerMissionDescriptionSets = pages;
            next();
        });
    }

    private void SwitchMissionType(eMISSION_TYPE type)
    {
        // A click during a switch is dropped, so that currentType does not run ahead of what
        // switchList shows.
        if (type == currentType || switchList.IsSwitching()) return;
        currentType = type;
        switchList.SwitchScreen((int)type);
        ShowCurrent();
    }

    private void ShowCurrent()
    {
        foreach (var (i, tab) in tabs.Index()) tab.button.SwitchToggle(i == (int)currentType);
        // Counts cleared missions whether or not their rewards were taken: 5 cleared of 12 shows 5
        // and 12.
        achievedNumeratorText.ShowPlain(ListOf(currentType).Count(mission => mission.isCleared));
        achievedDenominatorText.ShowPlain(ListOf(currentType).Count);
    }
}
