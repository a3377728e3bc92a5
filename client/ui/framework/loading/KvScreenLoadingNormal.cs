namespace Troupe.Client;

/// <summary>The display of long loadings: the bar, and an idol's card.</summary>
public class KvScreenLoadingNormal : Component
{
    [Set] public KvScreenCommonLoadingProgress loadingProgress;
    [Set] public KvScreenLoading thisScreenLoading;
    [Set] public KvScreenLoadingCharacterIntroduction characterInfo;

    protected override void OnFrame() => loadingProgress.SetProgress(thisScreenLoading.loadingProgress);
}
