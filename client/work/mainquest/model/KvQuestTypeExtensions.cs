/*
 * Maps a quest type to the server calls, master tables, decks, appeal time and cancel question
 * that belong to it. The methods keep no state, but the calls also depend on whether the tutorial
 * is running, and appeal time on the latest marathon detail. Most choices test only for a
 * marathon, so a type that is neither normal nor marathon falls to the main quest's side. A cancel
 * scene without a case, such as EVENT_TOP for a marathon, yields a default pack whose message code
 * is null.
 */
using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvAPIDef.eAPITYPE;
using static Troupe.Client.KvDef;
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;

namespace Troupe.Client;

/// <summary>All that differs between a main quest and a marathon's, so that the screens need not ask.</summary>
public static class KvQuestTypeExtensions
{
    public static bool IsNormal(this eQUEST_TYPE t) => t == eQUEST_TYPE.NORMAL;

    public static bool IsMarathon(this eQUEST_TYPE t) => t == eQUEST_TYPE.MARATHON;

    /// <summary>
    /// Marathons are the one kind of event here, so a new kind of event has to be added to this
    /// test.
    /// </summary>
    public static bool IsEvent(this eQUEST_TYPE t) => t.IsMarathon();

    /// <summary>
    /// Tests for normal rather than for not marathon, so a type that is neither gets no bond
    /// performance.
    /// </summary>
    public static bool IsKizunaPerformanceEnabled(this eQUEST_TYPE t) => t.IsNormal();

    // ---- calls -------------------------------------------------------------------------------------------

    public static eAPITYPE GetStartAPI(this eQUEST_TYPE t) => t.Pick(WORK_START, MARATHON_WORK_START, TUTORIAL_WORK_START);

    /// <summary>
    /// The tutorial has no update call of its own, so a normal quest uses WORK_UPDATE inside and
    /// outside it.
    /// </summary>
    public static eAPITYPE GetUpdateAPI(this eQUEST_TYPE t) => t.Pick(WORK_UPDATE, MARATHON_WORK_UPDATE, WORK_UPDATE);

    public static eAPITYPE GetEndAPI(this eQUEST_TYPE t) => t.Pick(WORK_END, MARATHON_WORK_END, TUTORIAL_WORK_END);

    public static eAPITYPE GetConfirmAPI(this eQUEST_TYPE t) => t.Pick(WORK_CONFIRM, MARATHON_WORK_CONFIRM, WORK_CONFIRM);

    /// <summary>
    /// In the tutorial a normal quest gives TUTORIAL_WORK_CANCEL; outside it, WORK_CANCEL.
    /// </summary>
    public static eAPITYPE GetCancelAPI(this eQUEST_TYPE t) => t.Pick(WORK_CANCEL, MARATHON_WORK_CANCEL, TUTORIAL_WORK_CANCEL);

    /// <summary>
    /// The tutorial is checked first. Inside it a normal quest takes the tutorial call and any
    /// other type the normal one, even a marathon; outside it a marathon takes its own call and the
    /// rest the normal one. GetEndAPI for a marathon thus gives WORK_END in the tutorial and
    /// MARATHON_WORK_END otherwise.
    /// </summary>
    private static eAPITYPE Pick(this eQUEST_TYPE t, eAPITYPE normal, eAPITYPE marathon, eAPITYPE tutorial) =>
        KvTutorialManager.IsInTutorial() ? t.IsNormal() ? tutorial : normal : t.IsMarathon() ? marathon : normal;

    /// <summary>Adds nothing in the tutorial.</summary>
    public static void AddConfirmApiCacheToCluster(this eQUEST_TYPE t, KvAPICacheCluster pCluster, Action<KvResponseWorkConfirm> pCallback,
                                                   KvRequestWorkConfirm pRequest)
    {
        // Nothing is added to the cluster here, so a caller must not wait for pCallback during the
        // tutorial.
        if (KvTutorialManager.IsInTutorial()) return;
        // The response type and the call must change together; one callback serves both, as it is
        // typed to KvResponseWorkConfirm.
        if (t.IsMarathon()) pCluster.AddCache<KvResponseWorkConfirmMarathon>(MARATHON_WORK_CONFIRM, pCallback, pRequest);
        else pCluster.AddCache<KvResponseWorkConfirmNormal>(WORK_CONFIRM, pCallback, pRequest);
    }

    // ---- tables ------------------------------------------------------------------------------------------

    public static KvMasterQuest? FindMasterQuest(this eQUEST_TYPE t, int sQuestId) =>
        t.IsMarathon() ? Find<KvMasterMarathonQuest>(sQuestId) : Find<KvMasterMainQuest>(sQuestId);

    /// <summary>
    /// The same id can mean different rows in the two tables, so it has to come from a quest of
    /// type t. An unknown id gives null.
    /// </summary>
    public static KvMasterQuestMotivaion? FindMasterQuestMotivation(this eQUEST_TYPE t, int sMasterId) =>
        t.IsMarathon() ? Find<KvMasterMarathonQuestMotivation>(sMasterId) : Find<KvMasterMainQuestMotivation>(sMasterId);

    public static IEnumerable<KvMasterQuestWork> GetMasterQuestWorks(this eQUEST_TYPE t) => t.IsMarathon()
        ? KvMasterManager.GetMasterData<KvMasterMarathonQuestWork>().Values : KvMasterManager.GetMasterData<KvMasterMainQuestWork>().Values;

    /// <summary>
    /// Turns a missing id into null instead of an exception, which is why the public finders return
    /// nullable types.
    /// </summary>
    private static T? Find<T>(int id) where T : KvMasterData, new() => KvMasterManager.GetMasterData<T>().GetValueOrDefault(id);

    /// <summary>Copies.</summary>
    public static KvUserDeck[] GetUserDecks(this eQUEST_TYPE t) =>
        KvUserData.GetUserDecks().GetClonedDecks(t.IsMarathon() ? KvUserDecks.Category.Marathon : KvUserDecks.Category.MainQuest);

    public static KvDescriptionSet.eDESCRIPTION_TYPE GetDescriptionType(this eQUEST_TYPE t) =>
        t.IsMarathon() ? KvDescriptionSet.eDESCRIPTION_TYPE.MARATHON_WORK : KvDescriptionSet.eDESCRIPTION_TYPE.WORK;

    public static eCHARAGEKI GetCharagekiTypeBefore(this eQUEST_TYPE t) =>
        t.IsMarathon() ? eCHARAGEKI.MARATHON_QUEST_BEFORE : eCHARAGEKI.MAIN_QUEST_BEFORE;

    // ---- appeal time -------------------------------------------------------------------------------------

    /// <summary>Null for a quest that knows no appeal time.</summary>
    public static KvAppealTimeWindow? LoadAppealTimeWindow(this eQUEST_TYPE t, SceneObject pParent) =>
        t.IsMarathon() ? KvAppealTimeWindow.Load(pParent, KvAppealTimeWindow.eWINDOW.SMALL_ONLY_TIME) : null;

    /// <summary>
    /// Zero stands both for a quest without appeal time and for a marathon whose detail or appeal
    /// time is absent.
    /// </summary>
    public static TimeSpan GetRemainingAppealTime(this eQUEST_TYPE t) => t.FindAppealTime()?.GetRemainingTime() ?? TimeSpan.Zero;

    /// <summary>
    /// The percentage is what is added, so 0 means no bonus.
    /// </summary>
    public static int GetAppealTimeAdditionalPercent(this eQUEST_TYPE t) => t.FindAppealTime()?.totalAdditionalPercent ?? 0;

    /// <summary>
    /// The null check on the detail covers the whole chain after it: with no detail loaded the
    /// result is null, and the two methods above turn that into zero.
    /// </summary>
    private static KvResponseEventAppealTime? FindAppealTime(this eQUEST_TYPE t) =>
        t.IsMarathon() ? KvEventContainer.I.LatestMarathonDetail?.user.marathon.appealTime : null;

    // ---- giving up ---------------------------------------------------------------------------------------

    public static KvWorkPartCancelPack GetWorkCancelPack(this eQUEST_TYPE t, eCANCEL_WORK_SCENE eScene) => (eScene, t.IsMarathon()) switch
    {
        (eCANCEL_WORK_SCENE.PRODUCE_SELECT, true) => new(MESSAGE_WINDOW_SS, KvLocalizeCode.c_PRODUCE__CANCEL_MARATHON),
        (eCANCEL_WORK_SCENE.EVENT_TOP, false) => new(MESSAGE_WINDOW_SS, KvLocalizeCode.c_EVENT__CANCEL_WORK),
        (eCANCEL_WORK_SCENE.DECK_EDIT, _) => new(MESSAGE_WINDOW_SL, KvLocalizeCode.c_DECKEDIT__EXIT_PRODUCE),
        (eCANCEL_WORK_SCENE.MISSION, false) => new(MESSAGE_WINDOW_SS, KvLocalizeCode.c_MISSION__CANCEL_WORK_NORMAL),
        (eCANCEL_WORK_SCENE.MISSION, true) => new(MESSAGE_WINDOW_SM, KvLocalizeCode.c_MISSION__CANCEL_WORK_MARATHON),
        (eCANCEL_WORK_SCENE.WORK, false) => new(MESSAGE_WINDOW_SS, KvLocalizeCode.c_WORK__CANCEL_PRODUCE_NORMAL),
        (eCANCEL_WORK_SCENE.WORK, true) => new(MESSAGE_WINDOW_SS, KvLocalizeCode.c_WORK__CANCEL_PRODUCE_MARATHON),
        _ => default,
    };
}
