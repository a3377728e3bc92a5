using Kv.TapEffect;

namespace Troupe.Client;

/// <summary>
/// What the screens of both shows do alike: they hold the rhythm game, turn errors into its own dialogs, and hand its end to the result.
/// A screen adds its loading and <see cref="StartEngines"/>.
/// </summary>
public abstract class KvScreenZethLiveBase : Component
{
    private const float c_BGM_FADEOUT_TIME = 1, c_TIME_ALLOW_SKIP_OUTRO = 1.5f;

    private static readonly KvHandover<KvZethLiveStarter> s_starter = new();

    [Set] public KvScreen thisScreen;

    /// <summary>The template of the show; the rhythm game and its view are put into it.</summary>
    [Set] public SceneObject rhythmPack;

    private SceneObject? mbrLiveSystemObj;
    private bool mbrIsFinished;
    private float mbrOutroTapCount;
    private int errorHandlerId;
    private string? mbrFadingCue;

    public static KvScreenZethLiveBase? I { get; private set; }

    protected KvZethLiveStarter Starter { get; private set; } = null!;

    /// <summary>The live whose screen was asked for, before and after it is there; null for none.</summary>
    public static KvScreenZethLiveParam? Announced => (s_starter.Peek() ?? I?.Starter)?.GetZethLiveParam();

    /// <summary>For the next live screen.</summary>
    public static void SetLiveStarter(KvZethLiveStarter pStarter) => s_starter.Leave(pStarter);

    /// <summary>Ends game and show, and gives the main camera back.</summary>
    public void DestroyZethRhythmPack()
    {
        Destroy(mbrLiveSystemObj);
        mbrLiveSystemObj = null;
        KvZethLiveReduceDrawcall.Reset();
    }

    /// <summary>Starts show and game in the pack. A failure, returned or thrown, leads to the title by a dialog.</summary>
    protected abstract KvErrorResult StartEngines();

    /// <summary>
    /// The last step of loading, to be called until it says that all is silent. The loading display's own music may begin only now.
    /// </summary>
    protected bool FadeMusic()
    {
        if (KvAudioManager.I!.sourceBGM is not { IsPlayingBGM: true } music) return true;
        if (mbrFadingCue != music.cueName) KvUIAudioPlayer.StopBgm(c_BGM_FADEOUT_TIME);
        mbrFadingCue = music.cueName;
        return false;
    }

    protected override void OnCreated()
    {
        I = this;
        Starter = s_starter.Take();
        errorHandlerId = KvErrorHandler.RegisterErrorHandler(CbOnLog);
    }

    protected override void OnStarted()
    {
        if (KvTapManager.Instance is { } taps) taps.EnableTapEffect = false;
        // The game itself answers the back key, with its pause dialog.
        thisScreen.OnBackKeyPressed(() => { });
        KvZethLiveReduceDrawcall.Init();
        KvZethLiveReduceDrawcall.Execute();
        mbrLiveSystemObj = rhythmPack.Copy(Object);
        foreach (string path in (string[])[KvDef.ZethRhythmSystemTemplatePath, KvDef.ZrRhythmViewTemplatePath])
            Resources.Load<SceneObject>(path)!.Copy(mbrLiveSystemObj).Name = path;
        KvDef.DisableAutoSleep();

        bool wasBrokenOff = File.Exists(ZrDef.GetSerializePath());
        if (TryStartEngines() is var result && result.Failed())
        {
            Log.Warning($"the live cannot start: {result.ErrorMessage}");
            KvTutorialManager.I?.UpdateTutorialStatue(false, 0);
            ZrRhythmViewPresenter.ReqDialog("Dialog/DialogErrorLive", Color.Black);
        }
        else if (wasBrokenOff && !File.Exists(ZrDef.GetSerializePath()))
        {
            // The song waits at its beginning, behind its pause dialog.
            KvDialogMessageWindow.SetTexts("ライブ再開", "中断したライブのデータを読めませんでした。\nはじめから演奏します。");
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
        }
    }

    protected override void OnFrame()
    {
        if (mbrIsFinished || !ZethRhythmManager.IsGameEnd()) return;
        mbrOutroTapCount += Time.Delta;
        bool skips = mbrOutroTapCount >= c_TIME_ALLOW_SKIP_OUTRO && Input.PointerReleased() && !ZrRhythmViewPresenter.GetIsPause();
        if (skips || ZrRhythmViewPresenter.GetIsEndResultBlock() || ZethRhythmManager.I!.bMovieMode) Finish(ZethRhythmManager.I!);
    }

    protected override void OnDestroyed()
    {
        if (KvTapManager.Instance is { } taps) taps.EnableTapEffect = true;
        KvErrorHandler.DeleteErrorHandler(errorHandlerId);
        DestroyZethRhythmPack();
        if (KvUIAudioPlayer.I != null && KvAudioManager.I != null && KvAcbManager.I != null)
        {
            KvUIAudioPlayer.SetVolumeSetting(KvUIAudioPlayer.eVOLUME_TYPE.OUTGAME);
            foreach (int idol in Starter.GetKizunaCharacterIds() ?? []) KvUIAudioPlayer.UnloadCallByNameVoice(idol);
            foreach (int idol in Starter.GetCharacterIds() ?? []) KvUIAudioPlayer.UnloadLiveVoice(idol);
        }
        KvDef.RestoreAutoSleepSetting();
        if (ReferenceEquals(I, this)) I = null;
    }

    private KvErrorResult TryStartEngines()
    {
        try { return StartEngines(); }
        catch (Exception e) when (e is IOException or InvalidDataException or FormatException or ArgumentException)
        {
            return KvErrorResult.Create(KvErrorCode.Failed, e.Message);
        }
    }

    private void Finish(ZethRhythmManager pGame)
    {
        mbrIsFinished = true;
        KvLiveResolution.SetResolution(KvLiveResolution.Resolution.DEFAULT);
        KvLocalDataLiveSetting.TryResetTemporaryLiveSettingFlag();
        if (!pGame.bMovieMode) KvScreenRhythmResultGroup.SetInputParam(Starter.Finish(ResultOf(pGame.pTheModel)));
        if (KvTutorialManager.IsInTutorial()) KvScreenLoadingProduce.SetInstanceTipsType(KvDef.eLOADING_TIPS_TYPE.TUTORIAL_LIVE_AFTER);
        KvUIManager.ReqScreen(pGame.bMovieMode ? KvScreenDef.eSCREENPATHTYPE.RHYTHM_RESULT_FOR_MV
            : KvScreenDef.eSCREENPATHTYPE.RHYTHM_RESULT);
    }

    private static KvRhythmResultParams ResultOf(ZethRhythmModel pModel) => new()
    {
        eDifficulty = pModel.eDifficulty, eRankType = pModel.RankType.Value, sTotalScore = pModel.sTotalScore,
        sChainBonus = pModel.sTotalChainBonus, sFeverBonus = pModel.sTotalFeverBonus, sExtraBonus = pModel.sTotalExtraBonus,
        sMaxChainCount = pModel.sMaxChainCount, sTotalNotesCount = pModel.sTotalNotesCount,
        sLostCount = pModel.sLostCount, sMissCount = pModel.sMissCount, sGoodCount = pModel.sGoodCount,
        sGreatCount = pModel.sGreatCount, sPerfectCount = pModel.sPerfectCount,
        pSelectedCardId = pModel.pSelectedCardIdListOfList, pQteValueList = pModel.pQteValueList,
    };

    /// <summary>An error during the song opens the live's own dialog, once, in place of the game's error window.</summary>
    private LogKind CbOnLog(string pText, LogKind eKind)
    {
        if (eKind is LogKind.Plain or LogKind.Warning || ZrRhythmViewPresenter.I == null) return eKind;
        if (KvDialogPauseLiveError.IsOpened) return LogKind.Warning;
        // The live can be taken up from home; it must not run on into a result behind the dialog.
        mbrIsFinished = true;
        KvTutorialManager.I?.UpdateTutorialStatue(false, 0);
        KvDialogLiveResume.SetCaughtErrorLiveFlag();
        KvDialogPauseLiveError.SetOnBeforeReqTitle(DestroyZethRhythmPack);
        ZrRhythmViewPresenter.ReqDialog("Dialog/DialogPauseLiveError");
        ZrRhythmViewPresenter.I.Pause_VandrelPractice();
        return LogKind.Warning;
    }
}
