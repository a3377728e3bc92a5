namespace Troupe.Client;

/// <summary>The display of short loadings: only the bar.</summary>
public class KvScreenLoadingShort : Component
{
    [Set] public KvScreenCommonLoadingProgress loadingProgress;
    [Set] public KvScreenLoading thisScreenLoading;

    protected override void OnFrame() => loadingProgress.SetProgress(thisScreenLoading.loadingProgress);
}
