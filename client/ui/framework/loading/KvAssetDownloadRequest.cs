namespace Troupe.Client;

/// <summary>Something that the player may agree to download.</summary>
public interface KvAssetDownloadRequest
{
    void StartDownload(Action<string[]>? pOnDownloadFinished);

    /// <summary>In bytes.</summary>
    long ComputeTotalFileSize();
}
