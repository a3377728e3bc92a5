using Kv.TapEffect;

namespace Troupe.Client;

/// <summary>
/// Measures how early or late the player taps to a steady beat. The beat plays once behind the instructions, then once more to be
/// tapped; at its end the opener gets the mean offset. Both setters count for one visit.
/// </summary>
public class KvScreenRhythmTrim : Component
{
    private const int c_sBPM = 100, c_sBEATS_MAX = 16, c_SAMPLE_RATE = 44_100, c_BEAT_SAMPLES = c_SAMPLE_RATE * 60 / c_sBPM;
    private const float c_BGM_FADEOUT_TIME = 0.3f;
    private const string c_SE_TAP = "ui_live_01_stap_perfect";

    private static readonly string[] tapEffStates = ["perfect1", "perfect2", "perfect3"];
    private static readonly KvHandover<KvScreenDef.eSCREENPATHTYPE> s_prevScreen = new(KvScreenDef.eSCREENPATHTYPE.MENU);
    private static readonly KvHandover<Action<int>?> s_onOk = new();

    [Set] public KvScreen thisScreen;
    [Set] public SceneObject dialogTimingAdjust, measuringView;
    [Set] public KvButtonFast dialogBtnYes, dialogBtnNo;
    [Set] public ClipPlayer dialogNotesEffect, tapEff;
    [Set] public KvUIGauge progress;

    /// <summary>In milliseconds; shifts only the flashes behind the instructions.</summary>
    public float defaultLatency;

    private readonly List<long> tapTimingHistory = [];
    private KvScreenDef.eSCREENPATHTYPE prevScreen;
    private Action<int>? onOk;
    private KvAudioAcb? acbData, acbDataSE;
    private float nowTime;
    private int beatCount = -1;
    private bool guideStarted, finished;

    public static KvScreenRhythmTrim? I { get; private set; }

    private static KvAudioSource Music => KvAudioManager.I!.sourceBGM!;

    public static void SetPrevScreen(KvScreenDef.eSCREENPATHTYPE eScreen) => s_prevScreen.Leave(eScreen);

    /// <summary>Gets the latency in milliseconds; it is not called when the player leaves before the end.</summary>
    public static void SetCallback(Action<int>? cbOnOK) => s_onOk.Leave(cbOnOK);

    /// <summary>The mean distance of taps from their nearest beats in milliseconds: negative for early ones, 0 without any.</summary>
    /// <param name="pTaps">As samples played of the beat.</param>
    public static int MeasureLatency(IEnumerable<long> pTaps) => (int)pTaps.Select(tap => tap % c_BEAT_SAMPLES)
        .Select(since => (since < c_BEAT_SAMPLES / 2 ? since : since - c_BEAT_SAMPLES) * 1000.0 / c_SAMPLE_RATE).DefaultIfEmpty().Average();

    protected override void OnCreated()
    {
        I = this;
        prevScreen = s_prevScreen.Take();
        onOk = s_onOk.Take();
        KvLoadingManager.SetLoadingProcessOnAwake(() => KvScreenBuiltInLive.FetchSounds(file =>
        {
            if (IsDestroyed) return;
            if (file.Length > 0) acbDataSE = KvAudioManager.LoadAcbData(file, "");
            KvLoadingManager.EndLoading();
        }));
    }

    protected override void OnStarted()
    {
        KvTapManager.Instance?.EnableTapEffect = false;
        KvUIAudioPlayer.StopBgm(c_BGM_FADEOUT_TIME);
        string track = Path.Combine(Files.ShippedFolder, KvScreenTrimCheckLive.c_BEAT_TRACK);
        acbData = KvAudioManager.LoadAcbData(track + ".acb", track + ".awb");
        dialogBtnNo.OnClickUp(Leave);
        thisScreen.OnBackKeyPressed(Leave);
        dialogBtnYes.OnClickUp(() =>
        {
            dialogTimingAdjust.Active = false;
            measuringView.Active = true;
            PlayBeat();
        });
    }

    protected override void OnDestroyed()
    {
        I = null;
        KvTapManager.Instance?.EnableTapEffect = true;
        if (acbData is not null) KvAudioManager.UnloadAudioData(acbData);
        if (acbDataSE is not null) KvAudioManager.UnloadAudioData(acbDataSE);
        KvUIAudioPlayer.SetVolumeSetting(KvUIAudioPlayer.eVOLUME_TYPE.OUTGAME);
        Time.TargetRate = KvDef.OutgameFrameRate;
    }

    protected override void OnFrame()
    {
        if (finished) return;
        // As in a live: a touch is measured as late as its frame is.
        Time.TargetRate = ZethRhythmManager.FrameRate;
        if (dialogTimingAdjust.Active) Guide();
        else Measure();
    }

    private void PlayBeat()
    {
        KvAudioManager.StopBgm(0);
        KvUIAudioPlayer.SetVolumeSetting(KvUIAudioPlayer.eVOLUME_TYPE.LIVE);
        KvAudioManager.PlayBgm(acbData!, acbData!.cueNameList[0], false, 0, 0);
    }

    private void Guide()
    {
        if (!guideStarted && !Music.IsStopBGM) return;
        if (!guideStarted) PlayBeat();
        guideStarted = true;
        nowTime += Time.Delta;
        int beat = (int)((nowTime - defaultLatency / 1000) * c_sBPM / 60);
        if (beat <= beatCount) return;
        beatCount = beat;
        if (beat <= c_sBEATS_MAX && beat % 2 == 1) Flash(dialogNotesEffect);
    }

    private void Measure()
    {
        if (Input.PointerPressed())
        {
            if (Music.IsPlayingBGM) tapTimingHistory.Add(Music.GetPlayback().PlayedSamples);
            Flash(tapEff);
            if (acbDataSE is not null) KvAudioManager.PlaySe(acbDataSE, c_SE_TAP, false, true, 0);
        }
        progress.UpdateGauge(Music.GetPlayback().PlayedSamples / (c_SAMPLE_RATE / 1000f) / acbData!.theAcb!.Cues[0].LengthMs);
        if (!Music.IsPlayEndBGM) return;
        onOk?.Invoke(MeasureLatency(tapTimingHistory));
        Leave();
    }

    private static void Flash(ClipPlayer pEffect)
    {
        string clip = tapEffStates[Loop.Random.Next(tapEffStates.Length)];
        pEffect.Object.Active = true;
        pEffect.Rewind(clip);
        pEffect.Play(clip);
    }

    private void Leave()
    {
        finished = true;
        KvAudioManager.StopBgm(0);
        KvUIManager.ReqScreen(prevScreen);
    }
}
