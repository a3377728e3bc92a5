/*
 * Carries event rankings and the rewards collected from them. One request type serves the four
 * ranking views, and a ranker joins the player's profile and card with points and place.
 */
namespace Troupe.Client;

/// <summary>Request of MARATHON_RANKING_TOP, _MYSELF, _BORDER and _FRIEND.</summary>
public class KvRequestEventRanking
{
    public uint user_id;
    /// <summary>
    /// -1 until set, so the caller has to fill it in.
    /// </summary>
    public int marathonId = -1;
}

public class KvResponseEventRanking
{
    public List<KvResponseEventRanker> rankers = [];
}

public class KvResponseEventRanker
{
    public int id;
    public string name = "";
    public int level;
    public KvResponseMedal[] configuredMedals = [];
    public KvResponseCard card = new();
    public KvResponseEventRank competition = new();
}

public class KvResponseEventRank
{
    public int totalPoint;
    public int ranking;
}

/// <summary>Answer to MARATHON_RANKING_REWARD_COLLECT.</summary>
public class KvResponseEventRankingRewardCollect
{
    public List<KvResponseLiveEndingItem> rewards = [];
}
