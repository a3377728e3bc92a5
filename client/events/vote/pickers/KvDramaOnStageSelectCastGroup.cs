/*
 * Makes one item for each role that the finder returns for the motif, and gives them all the same
 * state object, so a tap on one can act on the item picked before it.
 */
namespace Troupe.Client;

/// <summary>The roles of a motif.</summary>
public sealed class KvDramaOnStageSelectCastGroup : KvDramaOnStageSelectGroup<KvDramaOnStageSelectCastItem>
{
    public IReadOnlyList<KvDramaOnStageSelectCastItem> CastItems => items;

    public void Init(long motifId, KvDramaOnStageSelectCastState state, float groupScale) => Build(
        KvDramaOnStageMasterFinder.FindTargetCasts(KvMasterManager.GetMasterData<KvMasterDramaOnStageCast>(), motifId), groupScale,
        (item, cast) => item.Init(cast, state));
}
