namespace Troupe.Client;

/// <summary>The display of a download.</summary>
public class KvScreenLoadingAssetDownload : Component
{
    [Set] public KvScreenCommonLoadingProgress loadingProgress;

    private bool mbrDownloadComplete;

    /// <summary>While it is shown.</summary>
    public static KvScreenLoadingAssetDownload? I { get; private set; }

    /// <summary>To be called with true by whoever downloads, when all has come.</summary>
    public void SetDownloadComplete(bool isComplete) => mbrDownloadComplete = isComplete;

    protected override void OnEnabled()
    {
        I = this;
        mbrDownloadComplete = false;
        loadingProgress.SetProgress(0);
    }

    protected override void OnDisabled() => I = null;

    protected override void OnFrame() => loadingProgress.SetProgress(mbrDownloadComplete ? 100
        : 100 * KvServiceLocator.GetOrCreateInstance().pAssetDownloadService.GetProgress());
}
