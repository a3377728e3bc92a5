using static Troupe.Client.KvDef;

namespace Troupe.Client;

/// <summary>An opening that finds its host in the current marathon by itself.</summary>
public class KvMarathonStageOpeningEffect : KvEventStageOpeningEffect
{
    public Task LoadResource(int sStageLevel, CancellationToken ct)
    {
        var marathon = KvStage.Detail.marathon;
        var host = stageType == eEVENT_STAGE_TYPE.EVENT_STAGE ? KvStage.RandomFocusCard(marathon.id)
            : GetMarathonFocusCard(marathon.id, marathon.focusCardLevelSetId, sStageLevel, stageType);
        return LoadResource(sStageLevel, KvStage.CostumeOf(host), ct);
    }
}
