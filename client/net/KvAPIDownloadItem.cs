namespace Troupe.Client;

/// <summary>A plain download and everybody who waits for it.</summary>
public sealed class KvAPIDownloadItem
{
    public bool isDownloadFinished;
    public Action<byte[]>? cbOnFinishDownload;
    public byte[] downloadedData = [];
    public int statusCode;

    /// <summary>The reason that came with the status.</summary>
    public string error = "";

    public KvWebSingle? webSingle;
}
