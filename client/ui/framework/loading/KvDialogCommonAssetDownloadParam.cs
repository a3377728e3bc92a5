namespace Troupe.Client;

/// <summary>What the download dialog asks for, and what follows.</summary>
public class KvDialogCommonAssetDownloadParam(KvAssetDownloadRequest[] pAssetRequests, Action<string[]>? pOnDownloadFinished)
{
    public KvAssetDownloadRequest[] pAssetRequests = pAssetRequests;

    /// <summary>Gets all paths once the dialog has downloaded them.</summary>
    public Action<string[]>? pOnDownloadFinished = pOnDownloadFinished;

    /// <summary>Null for the usual ones.</summary>
    public string? pDialogTitle, pDataName;

    /// <summary>Downloads in the dialog's place.</summary>
    public Action<KvDialogCommonAssetDownloadDomain>? pOnCloseByOkClick;
    public Action? pOnCloseByCancelClick;

    public KvDialogCommonAssetDownloadParam(KvAssetDownloadRequest pAssetRequest, Action<string[]>? pOnDownloadFinished)
        : this([pAssetRequest], pOnDownloadFinished) { }
}
