namespace Troupe.Client;

/// <summary>The song that teaches each kind of note. What the setters hand over counts for one visit.</summary>
public class KvScreenPracticeLive : KvScreenBuiltInLive
{
    private const string c_FOLDER = "DATA/practice_live/", c_CONTROLLER_PATH = "Prefab/ZethLive/PracticeLiveController";

    private static KvLocalDataLiveSetting? s_LIVE_SETTING;
    private static Action? s_CUSTOM_END_CALLBACK, s_LIVE_EXIT_CALLBACK;

    /// <summary>The seconds at which the first groove, the performance and the last groove begin.</summary>
    [Set] public List<float> pTimeTable = [];

    private List<int> singers = [];

    /// <summary>In place of the stored settings.</summary>
    public static void SetLiveSetting(KvLocalDataLiveSetting pLiveSetting) => s_LIVE_SETTING = pLiveSetting;

    /// <summary>In place of the way to the live top.</summary>
    public static void SetCustomCallbackOnLiveEnd(Action? cbOnLiveEnd) => s_CUSTOM_END_CALLBACK = cbOnLiveEnd;

    /// <summary>For a player who gives up in the pause dialog.</summary>
    public static void SetCallBackOnLiveExit(Action? cbOnLiveExit) => s_LIVE_EXIT_CALLBACK = cbOnLiveExit;

    protected override void OnCreated()
    {
        base.OnCreated();
        singers = [.. userDeck.GetCards().Where(card => !card.IsNotSet()).Select(card => card.GetMasterCard().characterId)];
        KvLoadingManager.SetLoadingProcessOnAwake(() =>
        {
            int pending = singers.Count + 1;
            foreach (int idol in singers) KvUIAudioPlayer.RequestLiveVoice(idol, Arrive, "ScreenPracticeLive");
            FetchSounds(_ => Arrive());

            void Arrive()
            {
                if (--pending == 0 && !IsDestroyed) KvLoadingManager.EndLoading();
            }
        });
    }

    protected override void OnStarted()
    {
        var setting = s_LIVE_SETTING;
        var onEnd = s_CUSTOM_END_CALLBACK ?? GoToLiveTop;
        var onExit = s_LIVE_EXIT_CALLBACK;
        s_LIVE_SETTING = null;
        s_CUSTOM_END_CALLBACK = null;
        s_LIVE_EXIT_CALLBACK = null;
        KvUIAudioPlayer.StopBgm(0);
        var view = BuildGame("PracticeLivePack");
        Resources.Load<SceneObject>(c_CONTROLLER_PATH)!.Copy(view).Name = "PracticeLiveController";
        ZrRhythmViewPresenter.I!.isPracticeLive = true;
        var param = Bind(setting ?? KvLocalDataLiveSetting.LoadLiveSetting(), "ライブ練習", c_FOLDER + "tutorial_BGM",
            c_FOLDER + "tutorial_01.bnt", onExit ?? onEnd);
        param.bPracticeLive = true;
        param.fGroove1StartSec = pTimeTable[0];
        param.fPerform1StartSec = pTimeTable[1];
        param.fGroove2StartSec = pTimeTable[2];
        Play(param, onEnd);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        singers.ForEach(KvUIAudioPlayer.UnloadLiveVoice);
    }

    private static void GoToLiveTop() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.LIVE_TOP);
}
