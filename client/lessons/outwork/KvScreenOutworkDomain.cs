using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>
/// The three slots during one visit of the outwork screen: what each shows, and its state, which follows from the clock at each call. A
/// slot's index is its number less one.
/// </summary>
public partial class KvScreenOutworkDomain(KvServiceLocator serviceLocator)
{
    public enum eSCREEN_INDEX { TOP, CARD_SELECT }

    public enum eOutworkState { PREPARATION, COMPLETE, SHORTENING }

    public const int c_DISPLAY_OUTWORK_LENGTH = 3;
    private const string c_SCREEN_NAME = "ScreenOutwork";

    private readonly KvScreenOutworkRunning?[] runningOutworks = new KvScreenOutworkRunning?[c_DISPLAY_OUTWORK_LENGTH];
    private readonly KvMasterOutwork?[] outworks = new KvMasterOutwork?[c_DISPLAY_OUTWORK_LENGTH];
    private KvResponseOutworkList response = new();
    private KvResponseClearedMissions responseClearedMissions = new();

    private IEnumerable<KvMasterOutwork> ShownOutworks =>
        Enumerable.Range(0, c_DISPLAY_OUTWORK_LENGTH).Select(GetDisplayOutwork).OfType<KvMasterOutwork>();

    /// <summary>How long a job takes.</summary>
    public static string FormatDuration(int sMinutes) => sMinutes < 60
        ? KvLocalizeManager.Format(c_OUTWORK__MINUTE, sMinutes)
        : KvLocalizeManager.Format(c_OUTWORK__HOUR_MINUTE, sMinutes / 60, sMinutes % 60);

    /// <summary>A running job's countdown.</summary>
    public static string FormatRemaining(long lSeconds) => lSeconds switch
    {
        <= 0 => KvLocalizeManager.Format(c_COMMON__COMPLETION),
        < 60 => KvLocalizeManager.Format(c_OUTWORK__SECOND, lSeconds),
        < 3600 => KvLocalizeManager.Format(c_OUTWORK__MINUTE_SECOND, lSeconds / 60, lSeconds % 60),
        _ => KvLocalizeManager.Format(c_OUTWORK__HOUR_MINUTE_SECOND, lSeconds / 3600, lSeconds / 60 % 60, lSeconds % 60),
    };

    /// <summary>How long a set of jobs is still on offer; its last seconds count as a minute.</summary>
    public static string FormatPeriod(TimeSpan rest) => rest.TotalSeconds < 1 ? KvLocalizeManager.Format(c_OUTWORK__END_OF_PERIOD)
        : KvLocalizeManager.Format(c_COMMON__ATO_TEXT) + (rest.Days > 0
            ? KvLocalizeManager.Format(c_OUTWORK__DAY_HOUR_MINUTE, rest.Days, rest.Hours, rest.Minutes)
            : FormatDuration(Math.Max(1, (int)rest.TotalMinutes)));

    /// <summary>The list, then the pictures of its jobs and the missions that were cleared.</summary>
    public void CbLoading(KvLoadCounter pLoads) => KvAPIManager.ReqAPI(eAPITYPE.OUTWORK_LIST_GET, pLoads.Add<KvResponseOutworkList>(list =>
    {
        ReceiveOutworkList(list);
        foreach (var job in ShownOutworks)
        {
            job.GetOutworkBgSprite(pLoads.Add<Sprite?>(), serviceLocator.pSpriteService);
            foreach (var reward in RewardsOf(job)) reward.GetThumbnailSprite(pLoads.Add<Sprite?>(), serviceLocator.pSpriteService);
        }
        KvAPIManager.ReqAPI(eAPITYPE.MISSIONS_REWARDS, pLoads.Add<KvResponseClearedMissions>(cleared => responseClearedMissions = cleared));
    }), new KvRequestGeneric { user_id = KvDef.GetUserID() });

    public void Unload()
    {
        foreach (var job in ShownOutworks)
        {
            job.UnloadOutworkBgSprite();
            RewardsOf(job).ForEach(reward => reward.UnloadThumbnailSprite());
        }
    }

    /// <summary>The job that runs in the slot, else the one that it offers; null when there is neither.</summary>
    public KvMasterOutwork? GetDisplayOutwork(int sIndex) => runningOutworks[sIndex]?.data ?? outworks[sIndex];

    public int GetRestDailyExecutionCount(int sIndex) =>
        GetDisplayOutwork(sIndex) is { HasDailyCountLimit: true } job ? job.dailyCountLimit - response.FindExecutionCount(job) : 0;

    public eOutworkState GetOutworkState(int sIndex) => runningOutworks[sIndex] switch
    {
        null => eOutworkState.PREPARATION,
        { RemainingSeconds: <= 0 } => eOutworkState.COMPLETE,
        _ => eOutworkState.SHORTENING,
    };

    /// <summary>How much of a running job is done, from 0 to 1.</summary>
    public float GetProgress(int sIndex) => runningOutworks[sIndex] is { } job
        ? Math.Clamp(1 - (float)job.RemainingSeconds / Math.Max(1, job.data.DurationSeconds), 0, 1) : 0;

    public string GetCompletionTimeTitle(int sIndex) =>
        KvLocalizeManager.Format(runningOutworks[sIndex] is null ? c_OUTWORK__REQUIRED_TIME : c_OUTWORK__TO_COMPLETION);

    public string GetCompletionTime(int sIndex) =>
        runningOutworks[sIndex] is { } job ? FormatRemaining(job.RemainingSeconds) : FormatDuration(outworks[sIndex]?.durationMinutes ?? 0);

    public string GetAcceptancePeriod() => FormatPeriod(KvDef.RemainingTime(response.outworkSet.endAt));

    public bool GetIsLimitedOutworks() => response.outworkSet.isLimitedDisplayable;

    public void GetOutworkBgSprite(Action<Sprite?> cbReceive, int sIndex) =>
        GetDisplayOutwork(sIndex)?.GetOutworkBgSprite(cbReceive, serviceLocator.pSpriteService);

    public int GetRewardCount(int sIndex) => RewardsOf(GetDisplayOutwork(sIndex)).Count;

    public void CreateRewardthumbnail(List<KvScrollItem> pRewardList, int sIndex)
    {
        foreach (var (place, reward) in pRewardList.Zip(RewardsOf(GetDisplayOutwork(sIndex))))
            reward.GetThumbnailSprite(sprite =>
            {
                if (place != null) KvItemThumbnail.Load(place.Object, sprite);
            }, serviceLocator.pSpriteService);
    }

    public int GetSelectCardCount(int sIndex) => runningOutworks[sIndex]?.response.cardIds.Length ?? 0;

    /// <summary>A magnet for each card that is away. They hang askew by chance, and the same on every visit.</summary>
    public void CreateIdolThumbnail(List<KvScrollItem> pSelectCardList, int sIndex, Vector2 vPosYRange, Vector2 vAngleRange)
    {
        if (runningOutworks[sIndex] is not { } job) return;
        var layout = KvLocalDataManager.LoadUserClassOrNew<KvScreenOutworkMagnetTransformList>(GetMagnetNamespace(job.data));
        layout.list = [.. job.response.cardIds.Zip(pSelectCardList).Select((pair, i) =>
        {
            var magnet = KvChibiCharaMagnet.Create(pair.Second.Object);
            magnet.LoadDataFromCardId(pair.First, serviceLocator.pMasterDataService);
            var askew = layout.list.ElementAtOrDefault(i) ?? magnet.CalcRandomTransform(vPosYRange, vAngleRange);
            magnet.SetTransform(askew);
            return askew;
        })];
        KvLocalDataManager.SaveUserClass(layout, GetMagnetNamespace(job.data));
    }

    public void PlayBgm() => KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, c_SCREEN_NAME,
        KvAcbManager.eBGM_CUE_ID.BGM9008_PRODUCTION, true, 0, 0.3f);

    /// <summary>The rules on the first visit, then the missions that were cleared.</summary>
    public void TryShowDialogs()
    {
        Action announce = responseClearedMissions.RequestMissionAchieveDialogs;
        KvCheckWhetherFirstVisit.ShowRuleIfFirstVisit(c_SCREEN_NAME, "Outwork", announce);
        if (!KvUIManager.IsDialogExistOnScreen()) announce();
    }

    private static string GetMagnetNamespace(KvMasterOutwork job) =>
        string.Format(KvScreenOutworkGroup.c_MAGNET_LIST_LOCAL_NAMESPACE_FORMAT, job.no);

    private List<KvMasterOutworkReward> RewardsOf(KvMasterOutwork? job) =>
        job?.GetExpectedRewardList(serviceLocator.pMasterDataService) ?? [];

    /// <summary>A limited job takes the place of its slot's ordinary one while it can be run today.</summary>
    private void ReceiveOutworkList(KvResponseOutworkList pList)
    {
        response = pList;
        var jobs = KvMasterManager.GetMasterData<KvMasterOutwork>();
        foreach (var started in pList.user.outworks)
        {
            if (!jobs.TryGetValue(started.outworkId, out var job)) continue;
            runningOutworks[job.no - 1] = new(job, started);
            RegisterNotification(job, started.startedAt);
        }
        foreach (var job in jobs.Values.Where(pList.IsVisible).OrderBy(job => job.dailyCountLimit)) outworks[job.no - 1] = job;
    }
}
