/*
 * Runs the practice song on top of the shared built-in live, with a row of dancers made from the
 * first deck's characters as its stage. OnCreated takes the handed-over values and loads voices,
 * dancers and sounds; OnStarted builds the game, binds its parameters and starts it. From then on
 * the base class drives each frame and calls the end or exit callback. Setters have to be called
 * before the screen is created.
 */
namespace Troupe.Client;

/// <summary>The song that teaches each kind of note. What the setters hand over counts for one visit.</summary>
public class KvScreenPracticeLive : KvScreenBuiltInLive
{
    private const string c_FOLDER = "DATA/practice_live/", c_CONTROLLER_PATH = "Prefab/ZethLive/PracticeLiveController";

    private static readonly KvHandover<KvLocalDataLiveSetting?> s_setting = new();
    private static readonly KvHandover<Action?> s_onEnd = new(), s_onExit = new();

    /// <summary>The seconds at which the first groove, the performance and the last groove begin.</summary>
    [Set] public List<float> pTimeTable = [];
    [Set] public KvChibiRow dancers;

    private KvLocalDataLiveSetting? setting;
    private Action onEnd = null!, onExit = null!;
    private List<KvMasterCharacter> singers = [];

    /// <summary>In place of the stored settings.</summary>
    public static void SetLiveSetting(KvLocalDataLiveSetting pLiveSetting) => s_setting.Leave(pLiveSetting);

    /// <summary>In place of the way to the live top.</summary>
    public static void SetCustomCallbackOnLiveEnd(Action? cbOnLiveEnd) => s_onEnd.Leave(cbOnLiveEnd);

    /// <summary>For a player who gives up in the pause dialog.</summary>
    public static void SetCallBackOnLiveExit(Action? cbOnLiveExit) => s_onExit.Leave(cbOnLiveExit);

    protected override void OnCreated()
    {
        // The base fills userDeck, which the singers below are read from.
        base.OnCreated();
        setting = s_setting.Take();
        onEnd = s_onEnd.Take() ?? GoToLiveTop;
        // Falls back to onEnd after its own default is settled, so with neither callback left both
        // ways out lead to the live top.
        onExit = s_onExit.Take() ?? onEnd;
        // Slots are numbered before the empty ones are dropped, so each card keeps its deck
        // position for the lookup in OnstageNumbers.
        singers =
        [
            .. userDeck.GetCards().Index().Where(slot => !slot.Item.IsNotSet()).OrderBy(slot => KvUserDeck.OnstageNumbers[slot.Index])
                .Select(slot => slot.Item.GetMasterCard().GetMasterCharacter()),
        ];
        KvLoadCounter.LoadOnAwake(this, loads =>
        {
            foreach (var idol in singers) KvUIAudioPlayer.RequestLiveVoice((int)idol.keyId, loads.Add(), "ScreenPracticeLive");
            dancers.Load(singers, loads);
            FetchSounds(loads.Add<string>());
        });
    }

    protected override void OnStarted()
    {
        // The base starts the song only once the music is silent, so the music still playing has
        // to stop here.
        KvUIAudioPlayer.StopBgm(0);
        var view = BuildGame("PracticeLivePack");
        Resources.Load<SceneObject>(c_CONTROLLER_PATH)!.Copy(view).Name = "PracticeLiveController";
        ZrRhythmViewPresenter.I!.isPracticeLive = true;
        dancers.Object.SetParent(view.Get<ZrRhythmView>()!.pBG);
        dancers.Begin(idol => idol.Play(eCHIBICHARA_ANIM.DANCE));
        var param = Bind(setting ?? KvLocalDataLiveSetting.LoadLiveSetting(), "ライブ練習", c_FOLDER + "tutorial_BGM",
            c_FOLDER + "tutorial_01.bnt", onExit);
        param.bPracticeLive = true;
        // The table needs at least three entries, in the order groove, performance, groove; a
        // shorter one throws here.
        param.fGroove1StartSec = pTimeTable[0];
        param.fPerform1StartSec = pTimeTable[1];
        param.fGroove2StartSec = pTimeTable[2];
        // Comes last because Play preloads from param at once, so every field has to be set by
        // then.
        Play(param, onEnd);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Uses the same keys as the requests in OnCreated, so singers must not change in between.
        singers.ForEach(idol => KvUIAudioPlayer.UnloadLiveVoice((int)idol.keyId));
    }

    private static void GoToLiveTop() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.LIVE_TOP);
}
