/*
 * Treats several requests as one download. DownloadBehindDisplay shows the loading display and
 * calls StartDownload, which checks the storage, starts the requests and joins their paths into
 * one result. The display is hidden again either after that result or at once when the start is
 * refused.
 */
namespace Troupe.Client;

/// <summary>Some downloads as one: their size, the room for them, and their end.</summary>
public class KvDialogCommonAssetDownloadDomain(KvAssetDownloadRequest[] assetRequests)
{
    private bool isDownloadStarted;

    public long ComputeTotalFileSize() => assetRequests.Sum(request => request.ComputeTotalFileSize());

    /// <summary>
    /// Rounds up to whole megabytes, so 1.2 MB needs 2 MB available.
    /// </summary>
    public bool IsStorageCapacitySufficient() => MathF.Ceiling(ComputeTotalFileSize() * (1 / 1024f) * (1 / 1024f))
        <= KvServiceLocator.GetOrCreateInstance().pFileSystemService.GetStorageAvailableMB();

    /// <summary>Downloads while the download's display covers the screen.</summary>
    internal void DownloadBehindDisplay(Action<string[]>? pOnDownloadFinished)
    {
        var ui = KvServiceLocator.GetOrCreateInstance().pUIService;
        ui.ShowLoading(KvLoadingManager.eLOADTYPE.ASSET_DOWNLOAD);
        bool isStarted = StartDownload(paths =>
        {
            KvScreenLoadingAssetDownload.I?.SetDownloadComplete(true);
            // The display stays for two more frames after being told of completion, and is hidden
            // before the caller gets the paths.
            KvWait.ReleaseAfterFrames(2, () =>
            {
                ui.HideLoading(KvLoadingManager.eLOADTYPE.ASSET_DOWNLOAD);
                pOnDownloadFinished?.Invoke(paths);
            });
        });
        // A refused start never runs the callback above, so the display has to be hidden here.
        if (!isStarted) ui.HideLoading(KvLoadingManager.eLOADTYPE.ASSET_DOWNLOAD);
    }

    /// <summary>Downloads once, and calls back when everything is there. Without room a window says so, and the answer is false.</summary>
    public bool StartDownload(Action<string[]>? pOnDownloadFinished)
    {
        if (isDownloadStarted) return true;
        if (!IsStorageCapacitySufficient())
        {
            KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_COMMON__NULL, KvLocalizeCode.c_SONGMANAGEMENT__INSUFFICIENT_STORAGE_TEXT);
            KvServiceLocator.GetOrCreateInstance().pUIService.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
            return false;
        }
        // Set only after the storage check, so a refused download can be tried again.
        isDownloadStarted = true;
        // With no requests the loop below never runs, so the end is reported here.
        if (assetRequests.Length == 0) pOnDownloadFinished?.Invoke([]);
        var paths = new List<string>();
        int finished = 0;
        foreach (var request in assetRequests)
            request.StartDownload(downloaded =>
            {
                paths.AddRange(downloaded);
                // Compares with the full number of requests, so one that finishes inside its own
                // StartDownload cannot end the whole early: of three, only the third arrival
                // reports. Paths are in order of arrival.
                if (++finished == assetRequests.Length) pOnDownloadFinished?.Invoke([.. paths]);
            });
        return true;
    }
}
