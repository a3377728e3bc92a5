using Newtonsoft.Json;

namespace Troupe.Client;

/// <summary>
/// The programme that the server announces. A touch shows and hides the way out; without a network, or once the programme
/// has expired, it halts.
/// </summary>
public class KvScreenLiveStream : Component
{
    [Set] public KvMediaPlayer mediaPlayer;
    [Set] public KvButtonFast closeButton;

    private SceneObject closeButtonObject;
    private bool isConnected = true;

    protected override void OnCreated() => KvLoadingManager.SetLoadingProcessOnAwake(CbInitalizeLoading);

    public void CbInitalizeLoading() => KvServiceLocator.I!.pApiService.ReqAPI<KvResponseMovie>(
        KvAPIDef.eAPITYPE.MOVIE_LIVE_STREAMING, CbCompleteResponseMovie);

    /// <summary>The screen shows once the programme is ready, or is found to be none.</summary>
    public void CbCompleteResponseMovie(KvResponseMovie response)
    {
        if (IsDestroyed) return;
        mediaPlayer.Initialize(KvLoadingManager.EndLoading);
        mediaPlayer.AutoPlay = true;
        mediaPlayer.SetExpirationTime(response.expiresAt);
        mediaPlayer.SetHttpHeader(JsonConvert.SerializeObject(new { Cookie = response.cookie }));
        mediaPlayer.SetEndCallback(KvLoadingManager.EndLoading);
        mediaPlayer.OpenVideo(response.url ?? "");
    }

    protected override void OnStarted()
    {
        KvUIAudioPlayer.StopBgm(0.3f);
        KvCommonBgManager.I?.SetCommonBgActive(true);
        closeButtonObject = closeButton.Object;
        closeButton.OnClickUp(ReturnToMydesk);
        closeButtonObject.Active = false;
        mediaPlayer.SetEndCallback(ReturnToMydesk);
        Get<KvScreen>()!.OnBackKeyPressed(ReturnToMydesk);
    }

    protected override void OnFrame()
    {
        if (KvDef.CheckIsScreenTouched()) closeButtonObject.Active = !closeButtonObject.Active;
        if (!mediaPlayer.IsLoaded)
        {
            // There is no programme. Asked in each frame, since requests are dropped until this screen has faded in.
            ReturnToMydesk();
            return;
        }
        if (mediaPlayer.IsApplicationPause) return;
        // Asking the system takes its time.
        if (Time.Frame % 30 == 0) isConnected = IsConnectedNetwork();
        if (!mediaPlayer.IsExpiryTime() || !isConnected) mediaPlayer.Pause();
        else if (mediaPlayer.IsPaused()) mediaPlayer.Play();
    }

    protected override void OnDestroyed() => KvCommonBgManager.I?.SetCommonBgActive(false);

    public void ReturnToMydesk() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);

    public bool IsConnectedNetwork() => KvDef.HasNetworkConnection();
}
