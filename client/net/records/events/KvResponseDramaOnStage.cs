namespace Troupe.Client;

/// <summary>Answer to DRAMA_ON_STAGE_CURRENT: the vote of the running event.</summary>
public class KvResponseDramaOnStageCurrent
{
    public int[] motifIds = [];
    public int[] castIds = [];
    public int electedMotifId;
    public bool midResultOpenable;
    public bool lastResultOpenable;
    public bool voteItemObtainable;
}

/// <summary>Request of DRAMA_ON_STAGE_MOTIFS.</summary>
public struct KvRequestDramaOnStageMotifs
{
    public int motifId;
    public int quantity; // vote items spent
}

/// <summary>Request of DRAMA_ON_STAGE_CASTS: an idol for each role.</summary>
public struct KvRequestDramaOnStageCasts
{
    public KvRequestDramaOnStageCastingContent[] castings;
    public int quantity; // vote items spent
}

public struct KvRequestDramaOnStageCastingContent
{
    public int castId;
    public int characterId;
}

/// <summary>The vote items left after a vote.</summary>
public class KvResponseDramaOnStageVote
{
    public KvResponseDramaOnStageVote.KvResponseUser user = new();

    public class KvResponseUser
    {
        public KvResponseItemSub item = new();
    }
}
