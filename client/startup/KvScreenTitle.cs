namespace Troupe.Client;

/// <summary>
/// The first screen, and the one to which every way back leads. A tap logs the player in, or signs a new one up, and goes on to
/// the initial loading. The steps that only show something stand here, those of the login in the other part.
/// </summary>
public partial class KvScreenTitle : Component
{
    public enum eProcess
    {
        PLAY_HEADS_UP, WAIT_HEADS_UP, PLAY_TITLE, IDLE, WAIT,
        LOGIN, RESOURCEP, PURCHASE_MANAGER_INIT, GET_TUTORIAL, STEP_TUTORIAL, REQ_SCREEN
    }

    private const string c_APP_VERSION = "Ver.", c_USER_ID = "ID:";
    private const float c_FADE_IN = 0.3f;

    [Set] public KvButtonFast menuButton, titleButton, headsUpAnimEndButton;
    [Set] public Text V_APP_VERSION, V_USER_ID;
    [Set] public ClipPlayer titleAnim, headsUpAnim;

    /// <summary>Stands behind the screen, over the whole window.</summary>
    public Sprite? titleSprite;

    private eProcess process;

    protected override void OnStarted()
    {
        ClearCacheData();
        if (titleSprite != null) KvCommonBgManager.I?.ShowImageBackground(titleSprite!);
        KvAcbManager.LoadSeData();
        KvUIAudioPlayer.SetVolumeSetting(KvUIAudioPlayer.eVOLUME_TYPE.OUTGAME);
        V_APP_VERSION.Content = c_APP_VERSION + KvDef.GetApplicationVersion();
        V_USER_ID.Object.Active = false;
        KvScreenMyPage.ResetFirstVisitFlag();
        menuButton.OnClickUp(CbOnClickMenuButton);
        titleButton.OnClickUp(CbOnClickTitleButton);
        headsUpAnimEndButton.OnClickUp(EndHeadsUp);
        KvUIManager.I!.InternalSetEnableBackkey(true);
        KvTutorialManager.I?.Leave();
        KvTextureGC.AllCollect(Object.Name);
        // Last, since this fails on a full disk and with an account that cannot be read. The screen must work all the same: the
        // next tap then tells of it again.
        KvDef.MigrateIfNecessary();
        V_USER_ID.Content = c_USER_ID + KvDef.GetUserIDFromPersistent();
        V_USER_ID.Object.Active = KvDef.IsRegistered();
    }

    protected override void OnDestroyed()
    {
        KvCommonBgManager.I?.HideImageBackground();
        KvPurchaseManager.ClaerCallbacks();
    }

    protected override void OnFrame()
    {
        switch (process)
        {
            case eProcess.PLAY_HEADS_UP:
                headsUpAnim.Object.Active = true;
                headsUpAnim.Play();
                process = eProcess.WAIT_HEADS_UP;
                break;
            case eProcess.WAIT_HEADS_UP when !headsUpAnim.IsPlaying:
                EndHeadsUp();
                break;
            case eProcess.PLAY_TITLE:
                titleAnim.Play();
                KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.INITIAL, Object.Name,
                    KvAcbManager.eINITIAL_BGM_CUE_ID.TITLE, true, 0, c_FADE_IN);
                KvUIAudioPlayer.PlayInitialTitleCall(false);
                process = eProcess.IDLE;
                break;
            case > eProcess.WAIT:
                ProcessLogin();
                break;
        }
    }

    private void EndHeadsUp()
    {
        if (process != eProcess.WAIT_HEADS_UP) return;
        headsUpAnim.Object.Active = false;
        process = eProcess.PLAY_TITLE;
    }

    private static void CbOnClickMenuButton() => KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.TITLE_MENU);

    /// <summary>Nothing that an earlier player or an abandoned loading has left may reach the next one.</summary>
    private static void ClearCacheData()
    {
        OfPlayerAttribute.DropAll();
        KvAssetDownloadManager.Initialize();
        KvAssetBundleManager.Abandon();
        KvAssetBundleSystemWrapper.Abandon();
        // Those that were tried from the live settings.
        KvUIAudioPlayer.InititalizeVolume(KvUIAudioPlayer.eVOLUME_TYPE.LIVE);
    }
}
