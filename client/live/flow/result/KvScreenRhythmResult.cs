/*
 * Runs the first result page as a state machine that OnFrame steps once a frame. OnStarted fetches
 * input and measurements from the group and fills in all that does not move. Then each counting
 * state draws its numbers with Count and moves on with Pass, both working from the shared
 * countUpTime. A tap or the last count leads to EndCounting, which writes the final values and
 * shows the rank. An event's live goes through StepEvent before ActivateOk offers the button;
 * _OnPushOk then chooses the next page.
 */
namespace Troupe.Client;

/// <summary>The first page of a result: judgements, chain and score count up in turn, then comes the rank. A tap skips ahead.</summary>
public partial class KvScreenRhythmResult : Component
{
    public enum eState
    {
        WAIT_SWITCH, STATE_INIT, COUNT_JUDGES, COUNT_CHAINS, COUNT_SCORES, SKIP_COUNT, EVENT_WAIT_TAP, EVENT_SKIP_WAIT_TAP,
        EVENT_SWITCHING_UI, EVENT_COUNT_EXP, EVENT_SKIP_EXP, EVENT_COUNT_REWARD, EVENT_SKIP_REWARD, ACTIVATE_OK, OK_ACTIVATED,
    }

    [Set] public KvSwitchListItem switchListItem;
    [Set] public KvButtonFast buttonOK, buttonSkip;
    [Set] public Text questInfo, musicDifficulty, musicLevel, musicName;
    [Set] public Text totalScoreValue, countMaxChainValue, countMissValue, countGoodValue, countGreatValue, countPerfectValue;
    [Set] public Image centerIdolImage, centerIdolShadowImage, musicJacketImage;
    [Set] public Box musicDifficultyImage;
    [Set] public List<Image> levelImages = [];
    [Set] public SceneObject rightTopElement, perfectChain, fullChain, highScore;

    /// <summary>By rank.</summary>
    [Set] public List<SceneObject> imageRanks = [];

    /// <summary>In seconds.</summary>
    public float waitTimeSwitchIn, judgeCountUpDelay, chainCountUpDelay, scoreCountUpDelay;

    public float judgeCountUpDuration, chainCountUpDuration, scoreCountUpDuration;

    private eState nowState;
    /// <summary>
    /// Seconds spent in the present state, set back to 0 by Pass. A skip leaves it standing, which
    /// does no harm as no state after the counts reads it.
    /// </summary>
    private float countUpTime;
    private KvRhythmResultInput input = null!;
    private KvRhythmResultParams played = null!;

    public static KvScreenRhythmResult? I { get; private set; }

    /// <summary>
    /// The longest chain must reach the number of notes: with 500 notes, 499 is not enough. A live
    /// that was cut short is ruled out first, whatever its counts.
    /// </summary>
    private bool IsFullChain => !played.bSuspended && played.sMaxChainCount >= played.sTotalNotesCount;

    private bool IsPerfectChain => !played.bSuspended && played.sPerfectCount >= played.sTotalNotesCount;

    /// <summary>A note that was let go by is as much of a miss as one that was hit badly.</summary>
    private int Misses => played.sMissCount + played.sLostCount;

    private bool IsHighScore => !played.bSuspended && input.LiveEnding.liveResult.score.isUpdated;

    protected override void OnStarted()
    {
        var group = KvScreenRhythmResultGroup.I!;
        // Set only here, so OnDestroyed returns early for a page that never started and has no
        // input yet.
        I = this;
        input = KvRhythmResultInput.Of(group);
        played = group.GetRhythmParams();
        var live = input.LiveParams;
        if (KvScreenWorkGroup.CheckIsTrustLevelUpped()) KvDef.UpdateIdolMemoryNewBatch();
        if (live.IsStandardLive() && !KvTutorialManager.IsInTutorial()) KvScreenWorkGroup.DeleteOnlyOnLocal();
        buttonOK.OnClickUp(_OnPushOk);
        KvRhythmResultEffects.TakeAnyTap(buttonOK);
        buttonSkip.OnClickUp(_OnPushSkip);
        ShowQuest();
        ShowIdol(live.deck.GetCenterCard()!);
        ShowSong(live.selectedSongSet!, group.GetMusicJacket());
        KvUIAudioPlayer.PlaySystemVoice(live.deck.GetCenterCharaId(), played.eRankType switch
        {
            ZrDef.eRANK_TYPE.RANK_SS => KvAcbManager.eSYSTEM_VOICE_CUE_ID.SYSTEM10003_LIVE_RESULT_BEST,
            ZrDef.eRANK_TYPE.RANK_S => KvAcbManager.eSYSTEM_VOICE_CUE_ID.SYSTEM10002_LIVE_RESULT_GOOD,
            _ => KvAcbManager.eSYSTEM_VOICE_CUE_ID.SYSTEM10001_LIVE_RESULT_NORMAL,
        }, false);
    }

    protected override void OnDestroyed()
    {
        if (I != this) return;
        I = null;
        // These are the local data from which ShowQuest read the names of chapter and episode.
        if (input.LiveParams.IsStandardLive()) KvLocalDataManager.Unload(KvDef.NamespaceProduce);
        KvUIAudioPlayer.StopVoice(0);
        KvUIAudioPlayer.UnloadSystemVoice(input.LiveParams.deck.GetCenterCharaId());
    }

    private void ShowQuest()
    {
        rightTopElement.Active = input.LiveParams.IsStandardLive();
        if (!rightTopElement.Active) return;
        questInfo.Content = KvLocalDataManager.Get(KvDef.KeyChapterName, "", KvDef.NamespaceProduce) + " "
            + KvLocalDataManager.Get(KvDef.KeyEpisodeName, "", KvDef.NamespaceProduce);
    }

    private void ShowIdol(KvUserCard pCard)
    {
        var costume = KvDef.GetCardCostumeFromUserCard(pCard);
        // The shadow gets the same sprite and the same shift as the idol, so that the two stay
        // aligned.
        foreach (var image in (Image[])[centerIdolImage, centerIdolShadowImage])
        {
            image.Enabled = false;
            // The costume's offset is added to the position, not set, so a second call would shift
            // the images again.
            image.Object.LocalPosition += new Vector3(costume.resultPositionRight, costume.resultPositionTop, 0);
            costume.GetSpriteStanding(sprite =>
            {
                // The sprite is delivered by a callback; without one the image stays disabled, as
                // it was left above.
                if (image == null || sprite == null) return;
                image.Sprite = sprite;
                image.Enabled = true;
                image.UseNativeSize();
            });
        }
    }

    private void ShowSong(KvSongSet pSong, Sprite? pJacket)
    {
        // A difficulty that the song does not have counts as level 0, which lights none of the
        // level images.
        int level = pSong.pDifficulties.GetValueOrDefault(played.eDifficulty)?.pMaster?.level ?? 0;
        musicJacketImage.Sprite = pJacket;
        musicName.Content = pSong.pMaster.title;
        musicLevel.ShowPlain(level);
        for (int i = 0; i < levelImages.Count; i++) levelImages[i].Enabled = i < level;
        musicDifficulty.Content = KvDef.GetSongDifficultyString(played.eDifficulty);
        musicDifficulty.Color = musicDifficultyImage.BorderColor = KvDef.GetSongDifficultyTextColor(played.eDifficulty);
    }

    protected override void OnFrame()
    {
        switch (nowState)
        {
            case eState.WAIT_SWITCH: Pass(waitTimeSwitchIn, eState.STATE_INIT); break;
            case eState.STATE_INIT: nowState = eState.COUNT_JUDGES; break;
            case eState.COUNT_JUDGES:
                Count(countPerfectValue, played.sPerfectCount, judgeCountUpDuration, 0);
                Count(countGreatValue, played.sGreatCount, judgeCountUpDuration, judgeCountUpDelay);
                Count(countGoodValue, played.sGoodCount, judgeCountUpDuration, 2 * judgeCountUpDelay);
                Count(countMissValue, Misses, judgeCountUpDuration, 3 * judgeCountUpDelay);
                // The four counts start one delay apart, so the last ends three delays after the
                // first: with a duration of 1 and a delay of 0.2 the state lasts 1.6 seconds.
                Pass(judgeCountUpDuration + 3 * judgeCountUpDelay, eState.COUNT_CHAINS);
                break;
            case eState.COUNT_CHAINS:
                // The mark appears at the moment the chain's number starts to rise.
                if (countUpTime >= chainCountUpDelay) ShowChainMark();
                Count(countMaxChainValue, played.sMaxChainCount, chainCountUpDuration, chainCountUpDelay);
                Pass(chainCountUpDuration + chainCountUpDelay, eState.COUNT_SCORES);
                break;
            case eState.COUNT_SCORES:
                // The longer pause is for a chain's mark to be seen.
                float delay = IsPerfectChain || IsFullChain ? scoreCountUpDelay : chainCountUpDelay;
                highScore.Active = IsHighScore && countUpTime >= delay;
                Count(totalScoreValue, played.sTotalScore, scoreCountUpDuration, delay);
                Pass(scoreCountUpDuration + delay, eState.SKIP_COUNT);
                break;
            case eState.SKIP_COUNT: EndCounting(); break;
            case eState.ACTIVATE_OK: ActivateOk(); break;
            default: StepEvent(); break;
        }
    }

    /// <summary>Lets a frame go by, and goes on to the next state when the seconds of this one are over.</summary>
    private void Pass(float fSeconds, eState eNext)
    {
        countUpTime += Time.Delta;
        if (countUpTime >= fSeconds)
        {
            countUpTime = 0;
            nowState = eNext;
        }
    }

    /// <summary>
    /// Rises evenly from 0: 200 over 1 second after a delay of 0.5 shows 100 at 1.0. Pass adds the
    /// frame's time only after the drawing, so the first test looks one frame ahead and the full
    /// number is shown before the state changes. It also catches a duration of 0 before the
    /// division.
    /// </summary>
    private void Count(Text pText, int sCount, float fDuration, float fDelay) => pText.ShowPlain(
        countUpTime + Time.Delta >= fDuration + fDelay ? sCount
        : countUpTime >= fDelay ? (int)((countUpTime - fDelay) * sCount / fDuration) : 0);

    private void ShowChainMark()
    {
        // A perfect chain is normally a full one too, so the lesser mark gives way and just one is
        // seen.
        perfectChain.Active = IsPerfectChain;
        fullChain.Active = IsFullChain && !IsPerfectChain;
    }

    /// <summary>
    /// Comes after a tap in any of the three counts, so it sets everything they might not have
    /// reached. After a full count it only repeats the numbers and adds the rank.
    /// </summary>
    private void EndCounting()
    {
        ShowChainMark();
        countPerfectValue.ShowPlain(played.sPerfectCount);
        countGreatValue.ShowPlain(played.sGreatCount);
        countGoodValue.ShowPlain(played.sGoodCount);
        countMissValue.ShowPlain(Misses);
        countMaxChainValue.ShowPlain(played.sMaxChainCount);
        totalScoreValue.ShowPlain(played.sTotalScore);
        highScore.Active = IsHighScore;
        for (int i = 0; i < imageRanks.Count; i++) imageRanks[i].Active = i == (int)played.eRankType;
        if (input.LiveParams.IsEventLive()) WaitForEventTap();
        else nowState = eState.ACTIVATE_OK;
    }

    private void ActivateOk()
    {
        KvRhythmResultEffects.OfferOk(buttonSkip, buttonOK);
        // Done before the state changes to OK_ACTIVATED, which has no step of its own; so the
        // gains are taken over once.
        if (input.LiveParams.IsEventLive()) ApplyEventLive();
        nowState = eState.OK_ACTIVATED;
    }

    /// <summary>
    /// Only a running count or the event's wait reacts to a tap. In other states, such as
    /// WAIT_SWITCH or the sliding of the panels, it is ignored and not remembered.
    /// </summary>
    private void _OnPushSkip() => nowState = nowState switch
    {
        eState.COUNT_JUDGES or eState.COUNT_CHAINS or eState.COUNT_SCORES => eState.SKIP_COUNT,
        eState.EVENT_WAIT_TAP => eState.EVENT_SKIP_WAIT_TAP,
        eState.EVENT_COUNT_EXP => eState.EVENT_SKIP_EXP,
        eState.EVENT_COUNT_REWARD => eState.EVENT_SKIP_REWARD,
        _ => nowState,
    };

    private void _OnPushOk()
    {
        // Keeps a second press from storing the result and switching the screen again.
        buttonOK.Enabled = false;
        var quest = input.LiveEnding.questResult;
        // Only a standard live that has just cleared missions goes by way of their page; others go
        // straight to the experience.
        bool hasMissions = input.LiveParams.IsStandardLive() && quest.clearedConditionMissionIds.Count > 0;
        // Else the page of missions does it, once it has told the new ones from the old.
        if (input.LiveParams.IsStandardLive() && !hasMissions) KvAPICacheData.GetQuestsCache().AddIds(quest.clearedQuestId, []);
        if (input.LiveParams.IsEventLive()) StoreEventResult();
        switchListItem.SwitchScreen((int)(hasMissions
            ? KvScreenRhythmResultGroup.eSCREEN_INDEX.RHYTHM_RESULT_MISSION
            : KvScreenRhythmResultGroup.eSCREEN_INDEX.RHYTHM_RESULT_GET_EXP));
    }
}
