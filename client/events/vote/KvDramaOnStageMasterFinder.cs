namespace Troupe.Client;

/// <summary>Finds the rows of a vote. Lists have the highest priority first, equals in the order of their table.</summary>
public static class KvDramaOnStageMasterFinder
{
    /// <summary>The one that the voting screen shows.</summary>
    public static KvMasterDramaOnStage Drama =>
        KvMasterManager.GetMasterData<KvMasterDramaOnStage>()[(int)KvScreenDramaOnStage.DramaOnStageId];

    /// <summary>The item that votes are paid with now.</summary>
    public static int VoteItemId => Drama.HasStartedCastVote() ? Drama.castVoteItemId : Drama.motifVoteItemId;

    public static KvMasterDramaOnStageMotif Motif(long motifId) => KvMasterManager.GetMasterData<KvMasterDramaOnStageMotif>()[(int)motifId];

    public static KvMasterDramaOnStageMotif[] FindTargetMotifs(OrderedDictionary<int, KvMasterDramaOnStageMotif> motifs,
        long dramaOnStageId) =>
        [.. motifs.Values.Where(motif => motif.dramaOnStageId == dramaOnStageId).OrderByDescending(motif => motif.priority)];

    public static KvMasterDramaOnStageCast[] FindTargetCasts(OrderedDictionary<int, KvMasterDramaOnStageCast> casts, long motifId) =>
        [.. casts.Values.Where(cast => cast.motifId == motifId).OrderByDescending(cast => cast.priority)];
}
