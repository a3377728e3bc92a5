namespace Troupe.Client;

/// <summary>
/// Tells every screen which event is being held, which one the player is looking at, and how far she has come in it. The list of
/// events itself lies in the marathon cache: each question reads it anew, so compare events by id. Whatever asks about levels
/// needs a <see cref="LatestMarathonDetail"/>.
/// </summary>
public sealed class KvEventContainer
{
    private readonly KvEventDataList mararhonContainer = new KvMarathonDataList();

    [OfPlayer] public static KvEventContainer I { get; } = new();

    /// <summary>The event that the event screens show; -1 when none.</summary>
    public int CurrentEventId { get; set; } = -1;

    /// <summary>The record itself, which is patched in place. Storing one makes its event the current one.</summary>
    public KvResponseMarathonDetail? LatestMarathonDetail
    {
        get;
        set
        {
            field = value;
            CurrentEventId = value?.marathon?.id ?? -1;
        }
    }

    private KvResponseMarathonDetail Detail => LatestMarathonDetail ?? throw new InvalidOperationException("no event has been entered");

    private IEnumerable<KvMasterMarathonLevel> Levels =>
        KvMasterManager.GetMasterData<KvMasterMarathonLevel>().Values.Where(row => row.setId == Detail.marathon.levelSetId);

    // ---- which events there are --------------------------------------------------------------------------

    /// <summary>Adds the call for the list of events to a group, which the caller sends; calls back when its answer is stored.</summary>
    public void RequestEventDatas(KvAPICacheCluster pCluster, Action? cbCallback) =>
        mararhonContainer.RequestEventData(pCluster, cbCallback);

    public bool IsCached() => mararhonContainer.IsCached();

    /// <summary>The event that can be played now; of several the first that the server named.</summary>
    public KvEventData? GetInSessionEvent() => mararhonContainer.GetInSessionEvent();

    /// <summary>The events that can be opened: they are being held, or their results are shown.</summary>
    public List<KvEventData> GetAccessibleEvent() => mararhonContainer.GetAccessibleEvent();

    /// <summary>The same, the latest first.</summary>
    public List<KvEventData> GetAccessibleEventByStartOrder() => [.. GetAccessibleEvent().OrderByDescending(x => x.GetData().startAt)];

    /// <summary>An event that can be opened; only marathons and dramas on stage are found.</summary>
    public KvEventData? GetEventData(eEVENT_TYPE type, int id) =>
        type.IsMarathon() ? GetAccessibleEvent().Find(x => x.IsEqualId(id) && x.GetEventType() == type) : null;

    /// <summary>By how many percent the running event raises a card's appeal; 0 without an event.</summary>
    public int GetInSessionEventSpecial(KvUserCard pUserCard) => GetInSessionEvent()?.GetEventSpecial(pUserCard) ?? 0;

    /// <summary>By how many percent a card raises the points of the running event; 0 without an event.</summary>
    public int GetInSessionEventPointSpecial(KvUserCard userCard) => GetInSessionEvent()?.GetEventPointSpecial(userCard) ?? 0;

    // ---- the player in the current one -------------------------------------------------------------------

    public int GetMarathonsId() => Detail.marathon.id;

    /// <summary>The top of the event that was entered last.</summary>
    public KvScreenDef.eSCREENPATHTYPE GetEventTop() => LatestMarathonDetail?.marathon.GetEventType() == eEVENT_TYPE.MARATHON_DRAMA_ON_STAGE
        ? KvScreenDef.eSCREENPATHTYPE.DRAMA_ON_STAGE_EVENT_TOP : KvScreenDef.eSCREENPATHTYPE.MARATHON_TOP;

    /// <summary>Takes over points, level, rank and the event's live from a result; rewards and stages stay as they were.</summary>
    public void SetMarathonUserDetail(KvResponseMarathonUserDataDetail pUserDetail, bool bIsUpdateAppealTime, bool bIsUpdateClearedQuest)
    {
        var kept = Detail.user.marathon;
        kept.totalPoint = pUserDetail.totalPoint;
        kept.exp = pUserDetail.exp;
        kept.level = pUserDetail.level;
        kept.ranking = pUserDetail.ranking;
        kept.eventLive = pUserDetail.eventLive;
        if (bIsUpdateAppealTime) kept.appealTime = pUserDetail.appealTime;
        if (bIsUpdateClearedQuest) kept.clearedQuestIds = pUserDetail.clearedQuestIds;
    }

    /// <summary>How far the live level has come towards the next, 0 to 1; 1 at the highest.</summary>
    public float CalcLiveLevelExpRate(int sCurrentLevel, int sCurrentExp)
    {
        int from = CalcLiveLevelExp(sCurrentLevel), to = CalcLiveLevelExp(sCurrentLevel + 1);
        return to < 1 ? 1 : (float)(sCurrentExp - from) / (to - from);
    }

    /// <summary>The level with this id; the player's own for an id of another event.</summary>
    public int SearchEventLiveLevel(int sLiveLevelId) =>
        Levels.FirstOrDefault(row => row.keyId == sLiveLevelId)?.level ?? Detail.user.marathon.level;

    public bool CheckIsMaxLiveLevel(int sLiveLevel) => Levels.All(row => row.level <= sLiveLevel);

    private int CalcLiveLevelExp(int sLevel) => Levels.FirstOrDefault(row => row.level == sLevel)?.exp ?? 0;
}
