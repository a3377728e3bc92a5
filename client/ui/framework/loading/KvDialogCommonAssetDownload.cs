/*
 * Asks for consent to a download and then starts it or hands it over. ReqDialog leaves the
 * parameters in a static handover, and OnCreated takes them and wraps the requests in a domain
 * object, which supplies the size shown by OnStarted. Both accepting and cancelling pop the dialog
 * down before anything else happens.
 */
namespace Troupe.Client;

/// <summary>Says how much there is to download and asks for it. Then it downloads, or leaves that to whoever opened it.</summary>
public class KvDialogCommonAssetDownload : Component
{
    private const float c_EASE = 5;
    private const long c_MEGABYTE = 1024 * 1024;

    private static readonly KvHandover<KvDialogCommonAssetDownloadParam> s_param = new(new([], null));

    [Set] public KvDialog thisDialog;
    [Set] public Text textDialogTitle, textDescription;
    [Set] public KvButtonFast buttonClose, buttonOK, buttonCancel;

    private KvDialogCommonAssetDownloadParam mbrParam;
    private KvDialogCommonAssetDownloadDomain mbrDomain;

    public static void ReqDialog(KvDialogCommonAssetDownloadParam pParam)
    {
        // Must come before the request, because the new dialog takes the parameters in OnCreated.
        s_param.Leave(pParam);
        KvServiceLocator.GetOrCreateInstance().pUIService.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.COMMON_ASSET_DOWNLOAD);
    }

    protected override void OnCreated()
    {
        mbrParam = s_param.Take();
        mbrDomain = new(mbrParam.pAssetRequests);
    }

    protected override void OnStarted()
    {
        buttonClose.OnClickUp(Cancel);
        buttonCancel.OnClickUp(Cancel);
        buttonOK.OnClickUp(Accept);
        thisDialog.OnBackKeyPressed(Cancel);
        textDialogTitle.Content = mbrParam.pDialogTitle ?? KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__CONFIRM);
        // The division drops fractions, so 5.9 MB reads as 5, and anything below 1 MB is raised to
        // 1.
        textDescription.Content = KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__ASSET_DOWNLOAD_DESCRIPTION_MAIN,
            mbrParam.pDataName ?? KvLocalizeManager.Format(KvLocalizeCode.c_SONGMANAGEMENT__DIALOG_TITILE),
            Math.Max(1, mbrDomain.ComputeTotalFileSize() / c_MEGABYTE));
        KvDef.SetButtonEnabled(Object, true, false);
    }

    private void Accept()
    {
        thisDialog.PopDown(c_EASE);
        // With this callback set, pOnDownloadFinished is not used here; the callback receives the
        // domain and has to start the download itself.
        if (mbrParam.pOnCloseByOkClick is { } download)
        {
            download(mbrDomain);
            return;
        }
        mbrDomain.DownloadBehindDisplay(mbrParam.pOnDownloadFinished);
    }

    private void Cancel()
    {
        thisDialog.PopDown(c_EASE);
        mbrParam.pOnCloseByCancelClick?.Invoke();
    }
}
