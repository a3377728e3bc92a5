/*
 * Holds the answers about votes on motifs and casts, both the player's own votes and the interim
 * results. Each answer wraps one array, empty until filled, whose entry types are nested in it
 * because motif and cast entries differ in shape.
 */
namespace Troupe.Client;

/// <summary>Answer to DRAMA_ON_STAGE_MOTIFS_HISTORY: the player's own votes.</summary>
public class KvResponseDramaOnStageMotifHistory
{
    public KvResponseDramaOnStageMotifHistory.KvMotifHistory[] votes = [];

    public class KvMotifHistory
    {
        public int motifId;
        public int quantity;
        public long voteAt;
    }
}

/// <summary>Answer to DRAMA_ON_STAGE_CASTS_HISTORY: the player's own votes.</summary>
public class KvResponseDramaOnStageCastHistory
{
    public KvResponseDramaOnStageCastHistory.KvCastHistory[] votes = [];

    /// <summary>
    /// One vote covers several roles: the quantity and the time belong to the vote as a whole, not
    /// to each casting.
    /// </summary>
    public class KvCastHistory
    {
        public KvResponseDramaOnStageCastHistory.KvCasting[] castings = [];
        public int quantity;
        public long voteAt;
    }

    public class KvCasting
    {
        public int castId;
        public int characterId;
    }
}

/// <summary>Answer to DRAMA_ON_STAGE_MOTIFS_MID_RESULT.</summary>
public class KvResponseDramaOnStageMotifMidResult
{
    public KvResponseDramaOnStageMotifMidResult.KvMotifResult[] results = [];

    public class KvMotifResult
    {
        public int rank;
        public int motifId;
        public int totalQuantity;
    }
}

/// <summary>Answer to DRAMA_ON_STAGE_CASTS_MID_RESULT.</summary>
public class KvResponseDramaOnStageCastMidResult
{
    public KvResponseDramaOnStageCastMidResult.KvCastResult[] results = [];

    /// <summary>
    /// Pairs a role with an idol only; unlike a motif's result it has neither rank nor quantity.
    /// </summary>
    public class KvCastResult
    {
        public int castId;
        public int characterId;
    }
}
