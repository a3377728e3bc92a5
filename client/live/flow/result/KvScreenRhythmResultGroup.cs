/*
 * Turns a finished live into the data that the result pages share. OnCreated takes the live and
 * registers Load, which fetches pictures, sounds and quests while it sends the ending to the
 * server; only when all of these are done are the cleared missions requested, and their answer
 * ends the loading. OnStarted needs both answers: it computes the experience and hands everything
 * to the last two pages with their OK callbacks. Pages find the shared data through I, which is
 * null again once the screen is destroyed.
 */
namespace Troupe.Client;

/// <summary>
/// The end of every live that is scored. While it loads, the server hears the result; then come the pages of score, missions,
/// experience and rewards, and after them the next action. The file of the interrupted live goes only when the server has answered.
/// </summary>
public class KvScreenRhythmResultGroup : Component
{
    /// <summary>
    /// The numeric value is the page's index for SwitchScreen, so the order here has to match the
    /// pages of the switch list.
    /// </summary>
    public enum eSCREEN_INDEX
    {
        RHYTHM_RESULT, RHYTHM_RESULT_MISSION, RHYTHM_RESULT_SUPPORTERS, RHYTHM_RESULT_PARTY, RHYTHM_RESULT_GET_EXP,
        RHYTHM_RESULT_GET_REWARD,
    }

    private static readonly KvHandover<KvFinishedLive> s_finished = new();

    [Set] public KvScreen thisScreen;
    [Set] public KvSwitchList switchList;
    [Set] public SceneObject header;

    private KvFinishedLive finished = null!;
    private Sprite? musicJacket;
    private KvResponseLiveEnding responseLiveEnding = null!;
    private KvResponseClearedMissions responseClearedMission = null!;
    private KvRhythmResultExpParams expParams = null!;

    public static KvScreenRhythmResultGroup? I { get; private set; }

    public static void SetInputParam(KvFinishedLive live) => s_finished.Leave(live);

    public KvRhythmResultLiveParams GetLiveParams() => finished.Live;

    public KvRhythmResultParams GetRhythmParams() => finished.Played;

    public int GetQuestId() => finished.QuestId;

    public Sprite? GetMusicJacket() => musicJacket;

    public KvResponseLiveEnding GetResponseLiveEnding() => responseLiveEnding;

    public KvResponseClearedMissions GetResponseClearedMission() => responseClearedMission;

    public KvRhythmResultExpParams GetExpParams() => expParams;

    protected override void OnCreated()
    {
        I = this;
        finished = s_finished.Take();
        KvLoadingManager.SetLoadingProcessOnAwake(Load);
        // An empty handler takes the back key, so the way out leads through the OK buttons of the
        // pages.
        thisScreen.OnBackKeyPressed(() => { });
    }

    protected override void OnStarted()
    {
        var live = finished.Live;
        expParams = KvDef.CreateExpParams(responseLiveEnding, live.deck)!;
        KvScreenRhythmResultGetExp.SetInputParam(responseLiveEnding, responseClearedMission, live, expParams);
        // For an event live the experience page is the last one, and its OK runs the next action.
        // Other lives switch to the reward page, whose own OK does that.
        KvScreenRhythmResultGetExp.SetOkButtonCallback(
            live.IsEventLive() ? finished.GoOn : () => switchList.SwitchScreen((int)eSCREEN_INDEX.RHYTHM_RESULT_GET_REWARD));
        KvScreenRhythmResultGetReward.SetInputParam(responseLiveEnding, responseClearedMission, live, expParams);
        KvScreenRhythmResultGetReward.SetOkButtonCallback(finished.GoOn);
        header.PlaceLast();
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.PRODUCE, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0018_JOBRESULT,
            true, 0, 0.3f);
    }

    protected override void OnDestroyed()
    {
        // The null checks let a screen go that never got as far as taking its live, or whose
        // background manager is already gone.
        KvCommonBgManager.I?.HideImageBackground();
        finished?.Live.selectedSongSet!.DestroySprite();
        I = null;
    }

    /// <summary>A picture that cannot be had counts as loaded: the result is shown without it.</summary>
    private void Load()
    {
        var loads = new KvLoadCounter(this, counter =>
        {
            if (counter.IsDone) RequestMissions();
            else KvLoadingManager.SetProgress(counter.Progress, 1);
        });
        var song = finished.Live.selectedSongSet!;
        song.LoadJacketSprite(loads.Add<Sprite?>(sprite => musicJacket = sprite));
        song.LoadBGSprite(loads.Add<Sprite?>(sprite =>
        {
            if (sprite != null) KvCommonBgManager.I!.ShowImageBackground(sprite);
        }));
        SendEnding(loads.Add());
        // The mission page reads the cached quests without a null check, so they have to be there
        // before the loading ends.
        KvAPICacheData.GetQuestsCache().FetchIfMissing(loads.Add());
        KvUIAudioPlayer.RequestBgm(KvUIAudioPlayer.eBGM_TYPE.BGM, loads.Add(), Object.Name);
        KvUIAudioPlayer.RequestSystemVoice(finished.Live.deck.GetCenterCharaId(), loads.Add(), Object.Name);
        // Comes after the last Add, so that the counter is not closed while loads are still being
        // registered.
        loads.Seal();
    }

    /// <summary>The server tells of each only once, so it is asked when nothing else can keep the result from being shown.</summary>
    private void RequestMissions() => KvAPIManager.ReqAPI<KvResponseClearedMissions>(KvAPIDef.eAPITYPE.MISSIONS_REWARDS, missions =>
    {
        // The answer can arrive after the screen has gone; then there is no page to fill and no
        // loading of its own to end.
        if (IsDestroyed) return;
        responseClearedMission = missions;
        KvLoadingManager.EndLoading();
    });

    /// <summary>
    /// Picks the request by the kind of live, with the event first, so an event live goes to the
    /// marathon's ending, wrapped together with its id. The tutorial's ending is used only for a
    /// standard live played during the tutorial.
    /// </summary>
    private void SendEnding(Action cbDone)
    {
        var live = finished.Live;
        bool isLesson = live.IsStandardLive() && KvTutorialManager.IsInTutorial();
        var request = CreateLiveEndingReq(finished.Played, live.deck);
        var kind = live.IsEventLive() ? KvAPIDef.eAPITYPE.MARATHON_EVENT_LIVE_ENDING
            : live.IsZorviLive() ? KvAPIDef.eAPITYPE.ZORVI_LIVE_END
            : isLesson ? KvAPIDef.eAPITYPE.TUTORIAL_LIVE_ENDING : KvAPIDef.eAPITYPE.LIVE_ENDING;
        KvAPIManager.ReqAPI<KvResponseLiveEnding>(kind, response =>
        {
            // The response is stored before cbDone, because cbDone may complete the counter and so
            // lead on to code that reads it.
            responseLiveEnding = response;
            KvDef.DeleteLivePlayingData();
            if (isLesson) KvTutorialManager.I!.UpdateTutorialStatue(response.isTutee, response.status);
            cbDone();
        }, live.IsEventLive() ? new KvRequestEventLiveEnding(request, finished.MarathonId) : request);
    }

    /// <summary>
    /// Each performance pairs the chosen slots with the charge at the same position, and Zip stops
    /// at the shorter list. Slots count from 0 and cards come out in deck order, not in the order
    /// of choice: slots 2 and 0 give the cards at 0 and 2.
    /// </summary>
    public static KvRequestLiveEnding CreateLiveEndingReq(KvRhythmResultParams pPlayed, KvUserDeck pDeck) => new()
    {
        status = KvTutorialManager.IsInTutorial() ? (int)KvTutorialManager.eTUTORIAL.LIVE_TEST : 0,
        liveResult = new()
        {
            judgment = new()
            {
                perfect = pPlayed.sPerfectCount, great = pPlayed.sGreatCount, good = pPlayed.sGoodCount, miss = pPlayed.sMissCount,
                lost = pPlayed.sLostCount,
            },
            combo = new() { max = pPlayed.sMaxChainCount },
            score = new() { total = pPlayed.sTotalScore },
            performances = [.. pPlayed.pSelectedCardId.Zip(pPlayed.pQteValueList, (slots, charge) => new KvRequestLiveEndingPerformances(
                [.. pDeck.GetCards().Where((_, slot) => slots.Contains(slot)).Select(card => card.cardId)], charge))],
        },
    };
}
