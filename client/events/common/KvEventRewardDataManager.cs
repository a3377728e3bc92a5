namespace Troupe.Client;

/// <summary>What the screen of an event's rewards and rankings shows.</summary>
public abstract class KvEventRewardDataManager
{
    /// <summary>The kinds of rows, in the order in which they are listed.</summary>
    public enum eREWARDTYPE { POINT, ITERATINGPOINT, POINTRECEIVED, RANKING }

    /// <summary>The rewards that are still to be won, then those that repeat, then those received.</summary>
    public abstract List<KvScreenEventRewardListScrollData> GetPointRewardData();

    public abstract List<KvScreenEventRewardListScrollData> GetRankingRewardData();

    public abstract bool IsRanking();

    /// <summary>Play has ended, and the ranking is being counted.</summary>
    public abstract bool IsAggregating();

    public abstract int GetLiveLevel();

    public abstract int GetLiveExp();

    public abstract float GetLiveLevelExpRate();

    public abstract bool IsMaxLiveLevel();

    /// <summary>0 for a player without a rank.</summary>
    public abstract int GetRanking();

    public abstract int GetTotalPoint();

    /// <summary>The highest threshold of any event.</summary>
    public abstract int CalcHighestRequiringPoint();

    public abstract void ReqRankingApi(KvScreenEventRankingList.eRANKINGTYPE eRankingType, Action<KvResponseEventRanking> cbSetRankingData);

    /// <summary>Goes to the event's top.</summary>
    public abstract void BackScreen();
}
