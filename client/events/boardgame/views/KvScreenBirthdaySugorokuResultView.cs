/*
 * Plays the result panels of a roll. Initialize has to run first: it hides them and loads the
 * thumbnail that ShowPointAsync refreshes. ShowPointAsync counts from the total before the roll to
 * the present one and halts at a reward to play a cut-in, while ShowExpAsync fills the gauges.
 * Both finish in CloseOnTapAsync and share the touch object, so they must run one after the other.
 */
using Kv.CutinEffect;
using Kv.Sugoroku;
using Kv.Sugoroku.Birthday;

namespace Troupe.Client;

/// <summary>The two panels after a roll, for points and for experience. Each counts up, waits for a tap and goes.</summary>
public class KvScreenBirthdaySugorokuResultView : Component
{
    /// <summary>A real thing, never a placeholder.</summary>
    public readonly record struct ReceivedReward(int ItemId, string ItemType, int Quantity);

    [Set] private SceneObject touch, cutinParent, pointRoot, nextRewardThumbnailParent, expRoot, trustExpRoot;
    [Set] private Text possessionPointText, totalPointText, nextRewardPointText;
    [Set] private float gaugeDuration = 1, mapPointDuration = 1;
    [Set] private Sprite randomItemSprite;
    [Set] private Material? randomItemMatrial;
    [Set] private KvLevelAndExpGauge producerExpGauge, trustExpGauge;

    private readonly KvValueAnimator mapPointAnimator = new();
    private KvItemThumbnail nextRewardThumbnail = null!;

    public void Initialize()
    {
        touch.Active = pointRoot.Active = expRoot.Active = false;
        nextRewardThumbnail = KvItemThumbnail.Load(nextRewardThumbnailParent);
    }

    public void RefreshNextRewardThumbnail(int mapId, SugorokuMap.Reward nextReward) =>
        nextRewardThumbnail.ShowReward(mapId, nextReward, randomItemSprite, randomItemMatrial);

    /// <summary>The count stops at each reward that it reaches, skipped or not, and presents the next of those received.</summary>
    /// <param name="possession">The roll's points, which the map has already.</param>
    public async Task ShowPointAsync(int possession, IEnumerable<ReceivedReward> receivedRewards, SugorokuMap sugorokuMap,
        Observable<Unit> clickSource, Func<bool> doSkip, CancellationToken cancellationToken)
    {
        var unseen = new Queue<ReceivedReward>(receivedRewards);
        // The map already holds the roll's points: at 130 with a possession of 30 the count runs
        // from 100 to 130. AimFrom sets next and remaining, so it has to run before the loop reads
        // them.
        int before = sugorokuMap.Point - possession, remaining;
        SugorokuMap.Reward next;
        possessionPointText.Content = $"{possession}";
        AimFrom(before);
        pointRoot.Active = true;

        mapPointAnimator.Animate(before, sugorokuMap.Point, mapPointDuration, KvAnimPlayer.eEASETYPE.EASE_OUT, 1);
        while (!mapPointAnimator.IsEnd())
        {
            mapPointAnimator.MainUpdate();
            int current = (int)mapPointAnimator.GetResultFloat(), left = LeftAt(current);

            // What is left of a repeating reward never reaches 0: it jumps up again.
            if (left >= 1 && left <= remaining) Show(current, remaining = left);
            else
            {
                // Both ways of reaching a reward end here: with 3 remaining, a left of 0 has met
                // it, and a left of 98 has passed it and already counts towards the repetition.
                // The 0 is shown before the cut-in holds up the count.
                Show(current, 0);
                if (unseen.TryDequeue(out var reward)) await PresentAsync(reward, clickSource, cancellationToken);
                // Without a new aim, left could stay out of range and the next pass would land
                // here again.
                AimFrom(current);
            }
            await BoardViewExtensions.PauseUnless(doSkip, cancellationToken);
        }
        // Settles on the exact total, since the last value drawn in the loop is cut to a whole
        // number and may fall short.
        AimFrom(sugorokuMap.Point);
        await CloseOnTapAsync(pointRoot, clickSource, doSkip, cancellationToken);

        int LeftAt(int total) => next.GetRemainingPoint(total, sugorokuMap.IteratingRewardStartPoint);
        void Show(int total, int left)
        {
            totalPointText.Content = $"{total}";
            nextRewardPointText.Content = $"{Math.Max(0, left)}";
        }
        void AimFrom(int total)
        {
            next = sugorokuMap.FindNextReward(total);
            // LeftAt reads next, so next has to be replaced first.
            Show(total, remaining = LeftAt(total));
            RefreshNextRewardThumbnail(sugorokuMap.MapId, next);
        }
    }

    /// <summary>All four are totals. Trust shows only when it has changed.</summary>
    public async Task ShowExpAsync(int producerExpBefore, int producerExpAfter, int trustExpBefore, int trustExpAfter,
        Observable<Unit> clickSource, Func<bool> doSkip, CancellationToken cancellationToken)
    {
        expRoot.Active = true;
        trustExpRoot.Active = trustExpBefore != trustExpAfter;
        // Started but not awaited yet, so both gauges fill together; the panel then waits for the
        // slower one.
        var producer =
            producerExpGauge.Fluctuate<KvMasterLevel>(producerExpBefore, producerExpAfter, gaugeDuration, doSkip, cancellationToken);
        if (trustExpRoot.Active)
            await trustExpGauge.Fluctuate<KvMasterCharacterTrustLevel>(trustExpBefore, trustExpAfter, gaugeDuration,
                doSkip, cancellationToken);
        await producer;
        await CloseOnTapAsync(expRoot, clickSource, doSkip, cancellationToken);
    }

    private async Task PresentAsync(ReceivedReward reward, Observable<Unit> clickSource, CancellationToken cancel)
    {
        using ICutinEffect cutin = KvDef.SearchItemMajorTypeEnum(reward.ItemType) == KvDef.eMAJOR_ITEM.CARD
            ? new IdolScoutCutin(cutinParent, reward.ItemId, clickSource)
            : new SingleItemGetCutin(reward.ItemId, reward.ItemType, reward.Quantity, clickSource);
        // The using also disposes the cut-in when a cancel or a failure leaves here by exception.
        await cutin.PlayAsync(cancel);
    }

    private async Task CloseOnTapAsync(SceneObject panel, Observable<Unit> clickSource, Func<bool> doSkip, CancellationToken cancel)
    {
        // The tap that skipped the count does not close the panel too.
        if (doSkip()) await Frames.Next(cancel);
        // Shown only for the wait; the tap hides it together with the panel.
        touch.Active = true;
        await KvAwait.Next(clickSource, cancel);
        touch.Active = panel.Active = false;
    }
}
