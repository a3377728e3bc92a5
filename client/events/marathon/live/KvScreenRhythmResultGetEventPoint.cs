/*
 * Animates what a live has won: first experience, then event points in laps, each running from
 * zero to the next reward or to the last point won. The caller runs ProcessCountExp each frame,
 * then prepares the first lap with InitValueCounter and CalcRewardValueCounterToValue and runs
 * ProcessCountReward. Both sides share countState: a reward sets STOP_COUNT, closing its dialog
 * sets COUNTING, and END_COUNT tells the caller that a phase is over. Nothing here sets COUNTING
 * between the two phases, and skipping points works only in that state, so the caller has to set
 * it.
 */
namespace Troupe.Client;

/// <summary>
/// After an event's live: the player's experience counts up, then the event's points, which stop at each reward to present it. The
/// result's first page drives it frame by frame.
/// </summary>
public class KvScreenRhythmResultGetEventPoint : Component
{
    public enum eCOUNT_STATE { COUNTING, STOP_COUNT, END_COUNT }

    private const float c_COUNTER_DURATION = 2;

    [Set] public KvUIGauge producerLevelExpGauge;
    [Set] public Text producerLevelText, producerLevelExpText, getPointText, totalPointText, nextRewardPointText;
    [Set] public SceneObject levelUpIcon, nextRewardImageParent, iteratingRewardImage;

    public eCOUNT_STATE countState;

    private readonly KvFromToValue valueCounter = new() { fDuration = c_COUNTER_DURATION };
    private KvCountUpLvAndExp<KvMasterLevel> levelCounter = null!;
    private KvResponseMarathonUserDataDetail result = new();
    private KvEventNextRewardSet nextRewardSet = null!;
    private KvItemThumbnail? currentRewardThumb;
    /// <summary>
    /// The total before the live, and the sum of the laps completed since. The points of the
    /// running lap are not in countedPoint; they stand in valueCounter.
    /// </summary>
    private int liveBeforeTotalPoint, countedPoint;

    protected override void OnStarted()
    {
        var user = KvScreenRhythmResultGroup.I!.GetResponseLiveEnding().user;
        result = user.marathon;
        levelCounter = new(KvUserData.GetUserDataCommon().Exp.Value, user.exp, c_COUNTER_DURATION);
        // The held detail must still be the one from before the live: with 1200 there and 1500 in
        // the result, 300 points are counted. Updating it earlier would leave nothing to count.
        liveBeforeTotalPoint = KvEventContainer.I.LatestMarathonDetail!.user.marathon.totalPoint;
        // Has to come before ShowPoints, which reads the nextRewardSet that is found here.
        ShowNextReward();
        ShowPoints(0);
        ShowLevel();
    }

    public void ProcessCountExp()
    {
        if (countState == eCOUNT_STATE.STOP_COUNT) return;
        if (levelCounter.Progress()) KvRhythmResultEffects.KickLevelUp(levelUpIcon);
        if (levelCounter.IsEnd()) countState = eCOUNT_STATE.END_COUNT;
        ShowLevel();
    }

    public void SkipCountExpProcess()
    {
        // The normal step still has to follow, as it sets off the level-up effect, sets END_COUNT
        // and refreshes the texts.
        levelCounter.Skip();
        ProcessCountExp();
    }

    /// <summary>The points up to the next reward, or those that are left.</summary>
    public int CalcRewardValueCounterToValue() =>
        Math.Clamp(result.totalPoint - liveBeforeTotalPoint - countedPoint, 0, nextRewardSet.requiringPoint);

    public void InitValueCounter(int sFrom, int sTo)
    {
        valueCounter.sFrom = sFrom;
        valueCounter.sTo = sTo;
        valueCounter.Reset();
    }

    public void ProcessCountReward()
    {
        if (countState == eCOUNT_STATE.STOP_COUNT) return;
        valueCounter.Progress();
        ShowPoints(valueCounter.sNow);
        if (!valueCounter.IsEnd()) return;
        // An event without further rewards has nothing missing, and nothing to reach.
        if (valueCounter.sNow < Math.Max(nextRewardSet.requiringPoint, 1))
        {
            // The points ran out before the reward. A requiringPoint of 0 ends here too, since 0
            // is less than the minimum of 1; without that minimum, laps of zero points would go on
            // without end.
            countState = eCOUNT_STATE.END_COUNT;
            return;
        }
        // With 300 points won and rewards 100 and then 150 points away, the first lap ends at 100,
        // the second runs to min(200, 150) = 150, and the third has 50 left. If the next reward
        // needs more than 50, that lap ends the count.
        countedPoint += nextRewardSet.requiringPoint;
        // Present only stops the count; the next lap is still prepared below, so counting can go
        // on from there as soon as the dialog closes. Without a reward to present, it goes on in
        // the next frame.
        if (TakeReachedReward() is { } reward) Present(reward);
        ShowNextReward();
        InitValueCounter(0, CalcRewardValueCounterToValue());
    }

    /// <summary>Jumps to the next reward, or to the end.</summary>
    public void SkipCountRewardProcess()
    {
        // Ignored while a reward is being presented, which has to be closed first, and after the
        // end.
        if (countState != eCOUNT_STATE.COUNTING) return;
        valueCounter.GotoTail();
        ProcessCountReward();
    }

    /// <summary>Null for a repeating one of which the answer says nothing.</summary>
    private KvEventNextRewardSet? TakeReachedReward()
    {
        if (nextRewardSet.rewardType != KvDef.eREWARD_TYPE.ITERATING_REWARD) return nextRewardSet;
        if (result.iteratingPointRewards is not [var drawn, ..]) return null;
        // Removed once used, so that the next repeating reward gets the following entry: the
        // answer's order is the order of presentation.
        result.iteratingPointRewards.RemoveAt(0);
        return KvMasterDataUtility.FindIteratingPointReward(drawn.pointId, drawn.rewardId);
    }

    private void Present(KvEventNextRewardSet pReward)
    {
        // Set before anything opens, so that even an immediate close is not overwritten. Each case
        // has to pass on CbCloseRewardSingleDialog, or the count stays stopped.
        countState = eCOUNT_STATE.STOP_COUNT;
        switch (KvDef.SearchItemMajorTypeEnum(pReward.itemType))
        {
            case KvDef.eMAJOR_ITEM.CARD:
                KvRewardIdolScout.Load(KvScreenRhythmResultGroup.I!.Object, pReward.itemId, CbCloseRewardSingleDialog);
                break;
            case KvDef.eMAJOR_ITEM.SONG:
                KvDialogReleaseSong.SetInputParam(pReward.itemId, CbCloseRewardSingleDialog);
                KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.RELEASE_SONG);
                break;
            default:
                KvDialogRewardSingle.SetInputParam(pReward.itemId, pReward.itemType, pReward.quantity, CbCloseRewardSingleDialog);
                KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.REWARD_SINGLE);
                break;
        }
    }

    private void CbCloseRewardSingleDialog() => countState = eCOUNT_STATE.COUNTING;

    private void ShowLevel()
    {
        var level = levelCounter.GetLvAndExp();
        producerLevelText.ShowPlain(level.GetLevel());
        producerLevelExpText.Content = $"{level.CalcExpFromCurrentLevel()}/{level.CalcExpFromCurrentLevelToNextLevel()}";
        producerLevelExpGauge.UpdateGauge(level.CalcCurrentExpRate());
    }

    /// <param name="sSinceReward">The points that were counted since the last reward.</param>
    private void ShowPoints(int sSinceReward)
    {
        getPointText.ShowPlain(countedPoint + sSinceReward);
        totalPointText.ShowPlain(liveBeforeTotalPoint + countedPoint + sSinceReward);
        nextRewardPointText.ShowPlain(nextRewardSet.requiringPoint - sSinceReward);
    }

    private void ShowNextReward()
    {
        // Searches from the points counted so far and not from the result's total, which would
        // pass over the rewards in between.
        nextRewardSet = KvMasterDataUtility.FindNextReward(KvEventContainer.I.GetMarathonsId(), liveBeforeTotalPoint + countedPoint);
        nextRewardPointText.ShowPlain(nextRewardSet.requiringPoint);
        bool repeats = nextRewardSet.rewardType == KvDef.eREWARD_TYPE.ITERATING_REWARD;
        nextRewardImageParent.Active = !repeats;
        iteratingRewardImage.Active = repeats;
        if (repeats) return;
        // Loaded at the first reward that does not repeat and only refilled afterwards, so that
        // thumbnails do not pile up under the parent.
        currentRewardThumb ??= KvItemThumbnail.Load(nextRewardImageParent);
        currentRewardThumb.UpdateItem(nextRewardSet.itemId, nextRewardSet.itemType);
    }
}
