/*
 * Shows how a stage's points add to the player's total. PlayPointCountProcess starts from the
 * total before the stage and runs Count for the base points, then for the extra points. Count cuts
 * an amount into steps that end at the next reward, moves valueCounter frame by frame, and waits
 * while a reached reward is presented. totalPoint and nextRewardSet carry over from step to step
 * and from the first count to the second. A skip ends only the running step, so rewards on the way
 * are still presented.
 */
namespace Troupe.Client;

/// <summary>Counts an event stage's points, then its bonus. The count stops at each reward that it reaches, while that is shown.</summary>
public class KvMarathonEventStageResultPointUI : Component
{
    private const float c_COUNTER_DURATION = 2, c_REWARD_FACE_ICON_SCALE = 0.6f;

    [Set] public Text textGetPoint, textGetBonusPoint, textTotalPoint, textNextRewardPoint;
    [Set] public Image imageIteratingRewardIcon;
    [Set] public SceneObject transformNextRewardIcon;

    /// <summary>Where a card that was reached enters: it fills the screen.</summary>
    [Set] public SceneObject scoutParent;

    /// <summary>
    /// Rewards drawn for this stage, used up from the front, one for each iterating goal that the
    /// count reaches.
    /// </summary>
    private Queue<KvResponseEventIteratingPointReward> iteratingRewards = [];
    private KvEventNextRewardSet nextRewardSet;
    private KvFromToValue? valueCounter;
    private KvItemThumbnail? itemThumbnail;
    private int totalPoint;

    /// <param name="cbOnComplete">Runs once, when all has been counted and shown.</param>
    public void PlayPointCountProcess(KvResponseMarathonEventStageResult pStageResult, KvResponseMarathonUserDataDetail pStageBeforeData,
        Action cbOnComplete)
    {
        totalPoint = pStageBeforeData.totalPoint;
        iteratingRewards = new(pStageResult.user.marathon.iteratingPointRewards);
        textGetPoint.Content = textGetBonusPoint.Content = "0";
        textTotalPoint.ShowPlain(totalPoint);
        // Looks the next reward up by totalPoint, so the total must be set before this.
        SetNextRewardUi();
        KvAwait.Start(Play(Lifetime));

        async Task Play(CancellationToken ct)
        {
            await Count(pStageResult.result.basePoint, textGetPoint, ct);
            await Count(pStageResult.result.extraPoint, textGetBonusPoint, ct);
            cbOnComplete();
        }
    }

    /// <summary>Jumps to the next reward, or to the end of the count that runs.</summary>
    public void SkipCountProcess() => valueCounter?.GotoTail();

    private async Task Count(int amount, Text textGained, CancellationToken ct)
    {
        // An amount of zero skips the loop, and the gained text keeps its "0".
        for (int countedPoint = 0; countedPoint < amount;)
        {
            // Beyond an event's last reward nothing is missing, and nothing is reached.
            int missing = nextRewardSet.requiringPoint;
            // With 250 points to add, 100 missing and the following reward 200 further on, the
            // steps are 100, which reaches the reward, and 150, which leaves 50 missing.
            int step = missing > 0 ? Math.Min(amount - countedPoint, missing) : amount - countedPoint;
            valueCounter = new() { sTo = step, fDuration = c_COUNTER_DURATION };
            valueCounter.Reset();
            do
            {
                await Frames.Next(ct);
                valueCounter.Progress();
                // The counter covers one step only, so the points of earlier steps are added. The
                // texts are written before the end is tested, so a skipped step still shows its
                // last numbers.
                textGained.ShowPlain(countedPoint + valueCounter.sNow);
                textTotalPoint.ShowPlain(totalPoint + valueCounter.sNow);
                textNextRewardPoint.ShowPlain(Math.Max(missing - valueCounter.sNow, 0));
            }
            while (!valueCounter.IsEnd());
            countedPoint += step;
            totalPoint += step;
            // Equal only when the step stops exactly at a reward: a step is at least 1, so a
            // missing count of 0 never matches. The reward must be taken before SetNextRewardUi
            // replaces nextRewardSet.
            var reward = step == missing ? TakeReachedReward() : null;
            SetNextRewardUi();
            if (reward is not null)
                await KvAwait.Done(done =>
                    KvStageReward.Present(scoutParent, reward.itemType, reward.itemId, reward.quantity, KvStageReward.AutoClose, done), ct);
        }
    }

    /// <summary>
    /// A fixed reward is described by the set itself, an iterating one by the next drawn entry.
    /// With the queue empty the answer is null, and the count goes on without presenting anything.
    /// </summary>
    private KvEventNextRewardSet? TakeReachedReward() => nextRewardSet.rewardType != KvDef.eREWARD_TYPE.ITERATING_REWARD ? nextRewardSet
        : iteratingRewards.TryDequeue(out var drawn) ? KvMasterDataUtility.FindIteratingPointReward(drawn.pointId, drawn.rewardId) : null;

    private void SetNextRewardUi()
    {
        var shown = nextRewardSet;
        nextRewardSet = KvMasterDataUtility.FindNextReward(KvEventContainer.I.GetMarathonsId(), totalPoint);
        textNextRewardPoint.ShowPlain(nextRewardSet.requiringPoint);
        bool isIterating = nextRewardSet.rewardType == KvDef.eREWARD_TYPE.ITERATING_REWARD;
        imageIteratingRewardIcon.Object.Active = isIterating;
        transformNextRewardIcon.Active = !isIterating;
        // The thumbnail is loaded again only when the item changes. On the first call nothing has
        // been shown, so the comparison fails and a thumbnail is loaded.
        if (isIterating || (shown?.itemType, shown?.itemId) == (nextRewardSet.itemType, nextRewardSet.itemId)) return;
        if (itemThumbnail != null) Destroy(itemThumbnail.Object);
        itemThumbnail = KvItemThumbnail.Load(transformNextRewardIcon, nextRewardSet.itemId, nextRewardSet.itemType);
        itemThumbnail.Object.Size = transformNextRewardIcon.Size;
        itemThumbnail.GetBelow<KvFaceIcon>()?.SetScale(c_REWARD_FACE_ICON_SCALE);
    }
}
