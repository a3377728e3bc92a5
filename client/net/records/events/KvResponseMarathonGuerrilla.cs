/*
 * Models guerrilla stages of a marathon: the requests, and an answer that nests the stage's result
 * beside the player's state. That state leads through the marathon record to the guerrilla stage
 * and its details.
 */
namespace Troupe.Client;

/// <summary>Guerrilla stages; no call reaches them today.</summary>
public class KvRequestMarathonGuerrilla
{
    public uint user_id;
    public int marathonId;
}

/// <summary>
/// Inherits the player and marathon ids, so a boost request is filled like the plain one plus the
/// boost.
/// </summary>
public class KvRequestMarathonGuerrillaBoost : KvRequestMarathonGuerrilla
{
    public int boostId;
}

public class KvResponseMarathonGuerrilla
{
    public KvResponseMarathonGuerrillaStageResultDetail stage = new();
    public KvResponseMarathonGuerrillaUser user = new();
}

public class KvResponseMarathonGuerrillaStageResultDetail
{
    public int score;
    public int point;
}

public class KvResponseMarathonGuerrillaUser
{
    public int ap;
    public int apRestSec;
    public KvResponseMarathonGuerrillaMarathon marathon = new();
}

public class KvResponseMarathonGuerrillaMarathon
{
    public long userId;
    public int marathonId;
    public int totalPoint;
    public int ranking;
    public int guerrillaStageLevel;
    public List<KvResponseEventIteratingPointReward> iteratingPointRewards = [];
    public KvResponseMarathonGuerrillaStage guerrillaStage = new();
}

public class KvResponseMarathonGuerrillaStage
{
    /// <summary>
    /// The negative start value means that no stage has occurred; IsOccurred relies on it.
    /// </summary>
    public int stageId = -1;
    public int totalStagePoint;
    public int stagesCount;
    public long endAt;
    public bool isCleared;
    public KvResponseMarathonGuerrillaStageDetail stage = new();

    /// <summary>
    /// Id 0 counts as a stage: -1 gives false, 0 gives true.
    /// </summary>
    public bool IsOccurred() => stageId >= 0;
}

public class KvResponseMarathonGuerrillaStageDetail
{
    public int level;
    public int additionalLevel;
    public int ap;
    public int requiringStagePoint;
    public string battleScriptId = "";
}
