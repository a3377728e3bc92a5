/*
 * Joins the master tables of a marathon with the player's progress to make the rows of the reward
 * lists, and asks the server for rankings. The marathon comes from the event container when the
 * object is made, and its id then selects the master rows for both lists and goes into each
 * ranking request. Both reward lists are built anew at each call, so a later call sees progress
 * made since. Levels are worked out by the container from this progress.
 */
using eRANKINGTYPE = Troupe.Client.KvScreenEventRankingList.eRANKINGTYPE;

namespace Troupe.Client;

/// <summary>Rewards and rankings of the marathon that was entered last. It follows the player's progress for as long as it lives.</summary>
public class KvMarathonEventRewardDataManager : KvEventRewardDataManager
{
    /// <summary>
    /// The reference is taken once, so a marathon must have been entered before. Changes within
    /// this detail show here, but another detail put into the container later does not.
    /// </summary>
    private readonly KvResponseMarathonDetail marathonDetailData = KvEventContainer.I.LatestMarathonDetail!;

    private int EventId => marathonDetailData.marathon.id;

    private KvResponseMarathonUserDataDetail Progress => marathonDetailData.user.marathon;

    public override List<KvScreenEventRewardListScrollData> GetPointRewardData()
    {
        // Made a list because it is read again below: once for its own rows and once for each
        // repeating row's highest threshold.
        var points = Rows<KvMasterMarathonPoints>().Where(row => row.marathonId == EventId).ToList();
        var once = points.Select(row => new KvScreenEventRewardListScrollData
        {
            itemType = Progress.pointRewards.Exists(x => x.pointId == row.keyId) ? eREWARDTYPE.POINTRECEIVED : eREWARDTYPE.POINT,
            index = (ulong)row.keyId,
            requiringPoint = row.requiringPoint,
            rewards =
                Rewards<KvMasterMarathonPointRewards>(x => x.pointId == row.keyId, x => new(x.itemId, x.itemType, x.level, x.quantity)),
        });
        // With thresholds of 100, 500 and 2000 each repeating row gets 2000 as its maximum;
        // without any threshold it gets 0.
        var repeating = Rows<KvMasterMarathonIteratingPoints>().Where(row => row.marathonId == EventId)
            .Select(row => new KvScreenEventRewardListScrollData
            {
                itemType = eREWARDTYPE.ITERATINGPOINT,
                index = (ulong)row.keyId,
                requiringPointMax = points.Select(x => x.requiringPoint).DefaultIfEmpty().Max(),
                iteratingPoint = row.iteratingPoint,
                rewards = Rewards<KvMasterMarathonIteratingPointsRewards>(
                    x => x.pointId == row.keyId, x => new(x.itemId, x.itemType, x.level, x.quantity)),
            });
        // The declared order of eREWARDTYPE decides which group comes first, and the row id
        // decides within a group, not the points required.
        return [.. once.Concat(repeating).OrderBy(row => (row.itemType, row.index))];
    }

    public override List<KvScreenEventRewardListScrollData> GetRankingRewardData() =>
    [
        .. Rows<KvMasterMarathonRankingRanges>().Where(row => row.marathonId == EventId).Select(row => new KvScreenEventRewardListScrollData
        {
            itemType = eREWARDTYPE.RANKING,
            index = (ulong)row.keyId,
            rankingStartValue = row.startValue,
            rankingEndValue = row.endValue,
            rewards = Rewards<KvMasterMarathonRankingRangesRewards>(
                x => x.rangeId == row.keyId, x => new(x.itemId, x.itemType, x.level, x.quantity)),
        }),
    ];

    /// <summary>
    /// The ranking screen hides its ranking pages when this is false.
    /// </summary>
    public override bool IsRanking() => marathonDetailData.marathon.isRanking;

    public override bool IsAggregating() => marathonDetailData.GetMarathonStatus() == KvDef.eEVENT_STATUS.AGGREGATING;

    public override int GetLiveLevel() => Progress.level;

    public override int GetLiveExp() => Progress.exp;

    public override float GetLiveLevelExpRate() => KvEventContainer.I.CalcLiveLevelExpRate(GetLiveLevel(), GetLiveExp());

    public override bool IsMaxLiveLevel() => KvEventContainer.I.CheckIsMaxLiveLevel(GetLiveLevel());

    public override int GetRanking() => Progress.ranking;

    public override int GetTotalPoint() => Progress.totalPoint;

    public override int CalcHighestRequiringPoint() =>
        Rows<KvMasterMarathonPoints>().Select(row => row.requiringPoint).DefaultIfEmpty().Max();

    /// <summary>
    /// MYRANK has no arm of its own and takes the default, as would any value added to the enum
    /// without one.
    /// </summary>
    public override void ReqRankingApi(eRANKINGTYPE eRankingType, Action<KvResponseEventRanking> cbSetRankingData)
    {
        var kind = eRankingType switch
        {
            eRANKINGTYPE.TOPRANK => KvAPIDef.eAPITYPE.MARATHON_RANKING_TOP,
            eRANKINGTYPE.REWARDRANK => KvAPIDef.eAPITYPE.MARATHON_RANKING_BORDER,
            eRANKINGTYPE.FRIENDRANK => KvAPIDef.eAPITYPE.MARATHON_RANKING_FRIEND,
            _ => KvAPIDef.eAPITYPE.MARATHON_RANKING_MYSELF,
        };
        KvAPIManager.ReqAPI(kind, cbSetRankingData, new KvRequestEventRanking { user_id = KvDef.GetUserID(), marathonId = EventId });
    }

    public override void BackScreen() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MARATHON_TOP);

    private static IEnumerable<T> Rows<T>() where T : KvMasterData, new() => KvMasterManager.GetMasterData<T>().Values;

    /// <summary>
    /// The reward tables share no type that has these columns, so the caller supplies both the
    /// match and the reading. Each call scans the whole table, and no match gives an empty list.
    /// </summary>
    private static List<KvScreenEventRewardListRewardData> Rewards<T>(
        Func<T, bool> belongs, Func<T, KvScreenEventRewardListRewardData> read)
        where T : KvMasterData, new() => [.. Rows<T>().Where(belongs).Select(read)];
}
