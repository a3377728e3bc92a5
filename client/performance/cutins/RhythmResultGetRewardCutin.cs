/*
 * Drives the reward board it inherits from through one play: counters, reveal, taking over the
 * gains, dialogs, exit. The board supplies the steps and their skips, and this class sets their
 * order and waits. Skip cuts both the counting and the reveal short, but what follows still runs
 * in full.
 */
namespace Kv.CutinEffect;

/// <summary>
/// The player's experience and points count up and the rewards open. When its play ends, her gains are taken over and the dialogs that
/// tell of them have closed.
/// </summary>
public sealed class RhythmResultGetRewardCutin : KvRhythmResultRewardBoard, ICutinEffect
{
    public float transitionDelayTime = 0.3f;

    public static RhythmResultGetRewardCutin Create(SceneObject parent, string rewardTitle, KvResponseLiveEnding liveEnding,
        KvResponseClearedMissions clearedMissions, KvRhythmResultLiveParams liveParams, KvRhythmResultExpParams expParams)
    {
        var cutin = KvDef.LoadObjectTemplate<RhythmResultGetRewardCutin>(CutinSteps.Folder + nameof(RhythmResultGetRewardCutin), parent)!;
        cutin.input = new(liveEnding, clearedMissions, liveParams, expParams);
        cutin.rewardLabel.Content = rewardTitle;
        cutin.Init();
        return cutin;
    }

    public async Task PlayAsync(CancellationToken cancellationToken)
    {
        // The play ends when the host cancels or when the object goes, whichever is first.
        using var either = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken, Lifetime);
        var ct = either.Token;
        var animMaker = Get<KvScreenAnimMaker>()!;
        await ResultCutinSteps.Slide(animMaker.GetStartAnim(), ct);

        bool isAllSkip = false;
        buttonSkip.OnClickUp(() => isAllSkip = true);
        // The condition does the work: asking StepCounters moves the counters on and tells whether
        // they are done. Once skip is pressed it is no longer asked.
        await Frames.Until(() => isAllSkip || StepCounters(), ct);
        SkipCounters();
        await Frames.Until(() => isAllSkip || StepReveal(), ct);
        SkipReveal();

        // Both run side by side and both must end: OK may light up after its delay, but its press
        // is awaited only once the gains are applied.
        await Task.WhenAll(KvAwait.Done(ApplyToPlayer, ct), ResultCutinSteps.OfferOk(buttonSkip, buttonOK, transitionDelayTime, ct));
        input.ClearedMissions.RequestMissionAchieveDialogs();
        await ResultCutinSteps.Click(buttonOK, ct);
        buttonOK.Object.Active = false;
        // The page slides out only after this has called back.
        await KvAwait.Done(done => OfferFriendship(done, null), ct);
        await ResultCutinSteps.Slide(animMaker.GetEndAnim(), ct);
    }

    public void Dispose()
    {
        // The object may have gone before its host disposes of it.
        if (!IsDestroyed) Destroy(Object);
    }
}
