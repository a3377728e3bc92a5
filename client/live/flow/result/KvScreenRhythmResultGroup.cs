namespace Troupe.Client;

/// <summary>
/// The end of every live that is scored. While it loads, the server hears the result; then come the pages of score, missions,
/// experience and rewards, and after them the next action. The file of the interrupted live goes only when the server has answered.
/// </summary>
public partial class KvScreenRhythmResultGroup : Component
{
    public enum eSCREEN_INDEX
    {
        RHYTHM_RESULT, RHYTHM_RESULT_MISSION, RHYTHM_RESULT_SUPPORTERS, RHYTHM_RESULT_PARTY, RHYTHM_RESULT_GET_EXP,
        RHYTHM_RESULT_GET_REWARD,
    }

    [Set] public KvScreen thisScreen;
    [Set] public KvSwitchList switchList;
    [Set] public SceneObject header;

    private Sprite? musicJacket;
    private KvResponseLiveEnding responseLiveEnding = null!;
    private KvResponseClearedMissions responseClearedMission = null!;
    private KvRhythmResultExpParams expParams = null!;

    public static KvScreenRhythmResultGroup? I { get; private set; }

    public Sprite? GetMusicJacket() => musicJacket;

    public KvResponseLiveEnding GetResponseLiveEnding() => responseLiveEnding;

    public KvResponseClearedMissions GetResponseClearedMission() => responseClearedMission;

    public KvRhythmResultExpParams GetExpParams() => expParams;

    protected override void OnCreated()
    {
        I = this;
        KvLoadingManager.SetLoadingProcessOnAwake(Load);
        thisScreen.OnBackKeyPressed(() => { });
    }

    protected override void OnStarted()
    {
        var live = GetLiveParams();
        var next = s_NextAction ?? GoHome;
        expParams = KvDef.CreateExpParams(responseLiveEnding, live.deck)!;
        KvScreenRhythmResultGetExp.SetOkButtonCallback(
            live.IsEventLive() ? next : () => switchList.SwitchScreen((int)eSCREEN_INDEX.RHYTHM_RESULT_GET_REWARD));
        KvScreenRhythmResultGetReward.SetOkButtonCallback(next);
        header.PlaceLast();
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.PRODUCE, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0018_JOBRESULT,
            true, 0, 0.3f);
    }

    protected override void OnDestroyed()
    {
        KvCommonBgManager.I?.HideImageBackground();
        s_LiveParams?.selectedSongSet?.DestroySprite();
        I = null;
        s_LiveParams = null;
        s_RhythmParams = null;
        s_NextAction = null;
        s_QuestId = 0;
    }

    private static void GoHome() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);

    /// <summary>A picture that cannot be had counts as loaded: the result is shown without it.</summary>
    private void Load()
    {
        var song = GetLiveParams().selectedSongSet!;
        Action<Action>[] steps =
        [
            done => song.LoadJacketSprite(sprite =>
            {
                musicJacket = sprite;
                done();
            }),
            done => song.LoadBGSprite(sprite =>
            {
                if (sprite != null && !IsDestroyed) KvCommonBgManager.I!.ShowImageBackground(sprite);
                done();
            }),
            SendEnding,
            KvAPICacheData.GetQuestsCache().FetchIfMissing,
            done => KvUIAudioPlayer.RequestBgm(KvUIAudioPlayer.eBGM_TYPE.BGM, done, Object.Name),
            done => KvUIAudioPlayer.RequestSystemVoice(GetLiveParams().deck.GetCenterCharaId(), done, Object.Name),
        ];
        int pending = steps.Length;
        foreach (var step in steps)
            step(() =>
            {
                if (--pending == 0 && !IsDestroyed) AskForMissions();
            });
    }

    private void AskForMissions() => KvAPIManager.ReqAPI<KvResponseClearedMissions>(KvAPIDef.eAPITYPE.MISSIONS_REWARDS, response =>
    {
        responseClearedMission = response;
        if (!IsDestroyed) KvLoadingManager.EndLoading();
    });

    private void SendEnding(Action cbDone)
    {
        var live = GetLiveParams();
        bool isLesson = live.IsStandardLive() && KvTutorialManager.IsInTutorial();
        var request = CreateLiveEndingReq(GetRhythmParams(), live.deck);
        var kind = live.IsEventLive() ? KvAPIDef.eAPITYPE.MARATHON_EVENT_LIVE_ENDING
            : live.IsZorviLive() ? KvAPIDef.eAPITYPE.ZORVI_LIVE_END
            : isLesson ? KvAPIDef.eAPITYPE.TUTORIAL_LIVE_ENDING : KvAPIDef.eAPITYPE.LIVE_ENDING;
        KvAPIManager.ReqAPI<KvResponseLiveEnding>(kind, response =>
        {
            responseLiveEnding = response;
            KvDef.DeleteLivePlayingData();
            if (isLesson) KvTutorialManager.I!.UpdateTutorialStatue(response.isTutee, response.status);
            cbDone();
        }, live.IsEventLive() ? new KvRequestEventLiveEnding(request, s_MarathonId) : request);
    }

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
