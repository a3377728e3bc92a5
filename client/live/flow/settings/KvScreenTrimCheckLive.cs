namespace Troupe.Client;

/// <summary>A few notes on the plain beat, to try a latency out before it is kept. No judgement raises the voltage.</summary>
public class KvScreenTrimCheckLive : KvScreenBuiltInLive
{
    public const string c_BEAT_TRACK = "DATA/rhythm_trim/trim_BGM";

    private const float c_TIME_WAIT_BGM_FADEOUT = 1, c_BGM_FADEOUT_TIME = 0.3f;

    private static readonly KvHandover<(KvLocalDataLiveSetting Setting, Action OnLiveEnd)> s_input = new();

    private KvLocalDataLiveSetting setting = null!;
    private Action onLiveEnd = null!;

    /// <summary>Needed anew before each visit; the callback has to lead away from here.</summary>
    public static void SetInputParam(KvLocalDataLiveSetting pLiveSetting, Action cbOnLiveEnd) =>
        s_input.Leave((pLiveSetting, cbOnLiveEnd));

    protected override void OnCreated()
    {
        base.OnCreated();
        (setting, onLiveEnd) = s_input.Take();
        float startWait = c_TIME_WAIT_BGM_FADEOUT;
        bool hasSounds = false;
        KvUIAudioPlayer.StopBgm(c_BGM_FADEOUT_TIME);
        FetchSounds(_ => hasSounds = true);
        KvLoadingManager.SetLoadingProcessOnAwake(() =>
        {
            if (!IsSilent || !hasSounds || startWait < 0) return;
            startWait -= Time.Delta;
            KvLoadingManager.SetProgress(c_TIME_WAIT_BGM_FADEOUT - startWait, c_TIME_WAIT_BGM_FADEOUT);
            if (startWait < 0) KvLoadingManager.EndLoading();
        }, callOnlyOnce: false);
    }

    protected override void OnStarted()
    {
        BuildGame("TrimCheckPack");
        ZrRhythmViewPresenter.I!.isTrimCheckLive = true;
        // The game switches the button on when the song begins, so it is taken out of sight and reach instead.
        if (KvTutorialManager.IsInTutorial()) ZrRhythmViewPresenter.I.GetPauseButtonObj().Scale = Vector3.Zero;
        var param = Bind(setting, "トリム確認ライブ", c_BEAT_TRACK, "DATA/rhythm_trim/trim_01.bnt", onLiveEnd);
        param.sVoltageAddLost = param.sVoltageAddMiss = param.sVoltageAddGood = param.sVoltageAddGreat = param.sVoltageAddPerfect = 0;
        param.sVoltageAddLostAboveFever = param.sVoltageAddMissAboveFever = param.sVoltageAddGoodAboveFever = 0;
        param.bTrimCheck = true;
        Play(param, onLiveEnd);
    }
}
