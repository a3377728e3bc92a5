namespace Troupe.Client;

/// <summary>Plays a film over the whole screen. What is not on this machine yet is downloaded once the player agrees.</summary>
public class KvDialogMoviePlayer : Component
{
    private const float c_BGM_FADE_OUT_TIME = 0.3f;

    private static readonly KvHandover<string> s_fileUrl = new("");

    [Set] public SceneObject background;
    [Set] public KvMediaPlayer mediaPlayer;

    /// <summary>A tap on the film shows or hides the way out.</summary>
    [Set] public KvButtonFast closeButton, click;

    private string fileUrl;
    private KvDialog? dialog;

    /// <summary>The film's path among the game's files.</summary>
    public static void SetUrl(string url) => s_fileUrl.Leave(url);

    protected override void OnCreated() => fileUrl = s_fileUrl.Take();

    protected override void OnStarted()
    {
        dialog = Get<KvDialog>();
        dialog!.OnBackKeyPressed(Close);
        closeButton.Object.Active = false;
        closeButton.OnClickUp(Close);
        click.OnClickUp(() => closeButton.Object.Active = !closeButton.Object.Active);
        string path = KvDef.AssetsCstFilePath + fileUrl;
        if (File.Exists(path)) Play([path]);
        else AskForDownload();
    }

    private void AskForDownload()
    {
        var param = new KvDialogCommonAssetDownloadParam(new KvMetaDataAssetDownloadRequest(typeof(KvAssetMetaData), [fileUrl]), Play)
        {
            pOnCloseByCancelClick = Close,
            pDataName = KvLocalizeManager.GetMessage(KvLocalizeCode.c_DOWNLOAD__MOVIE_DATA)?.message,
        };
        param.pOnCloseByOkClick = domain => CbCloseByOkClick(domain, param);
        KvDialogCommonAssetDownload.ReqDialog(param);
    }

    /// <summary>Downloads behind the download's display; without room a message says so, and closes the film's dialog.</summary>
    public static void CbCloseByOkClick(KvDialogCommonAssetDownloadDomain domain, KvDialogCommonAssetDownloadParam downloadParam)
    {
        if (domain.IsStorageCapacitySufficient())
        {
            domain.DownloadBehindDisplay(downloadParam.pOnDownloadFinished);
            return;
        }
        KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_COMMON__NULL, KvLocalizeCode.c_COMMON__ASSET_DOWNLOAD_FAILURE);
        KvDialogCommonWindowBase.SetOnPopDownEnd(downloadParam.pOnCloseByCancelClick);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }

    private void Play(string[] paths)
    {
        if (IsDestroyed) return;
        KvUIAudioPlayer.StopBgm(c_BGM_FADE_OUT_TIME);
        mediaPlayer.SetEndCallback(Close);
        mediaPlayer.Initialize(() => mediaPlayer.Object.Active = true);
        mediaPlayer.AutoPlay = true;
        mediaPlayer.OpenVideo(paths[0]);
    }

    private void Close()
    {
        if (dialog == null) return;
        mediaPlayer.Pause();
        background.PlaceLast();
        dialog.CloseDialog();
        dialog = null;
    }
}
