namespace Troupe.Client;

/// <summary>The house goes dark, and one light finds the member who will perform.</summary>
public class KvEventStageLastPerformanceStart : KvAnimSkipController
{
    [Set] public SceneObject[] lastPerformanceLights = [];

    public void Init(int sPerformanceIndex) => KvEventStageEffect.ShowOnly(lastPerformanceLights, sPerformanceIndex);
}
