/*
 * Plays an event stage on objects lent by its owner, with KvEventStagePlay doing the work. The
 * owner calls Init while it is created, Run after loading and Dispose at its end. Both tasks share
 * one token source, since this class is no component with a Lifetime of its own.
 */
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The event stage for a screen that owns it. It has no auto mode, and leaves story and appeal time to their screens.</summary>
public sealed class KvScreenMarathonEventStageDomain(KvScreenMarathonEventStage.Parameter inputParam, SceneObject screenObject,
    Image backgroundImage, Particles confettiEffect, float playStageBgmDelayTime, SceneObject parent)
    : KvScreenMarathonEventStage.IEventStageProcess
{
    private readonly CancellationTokenSource cancellation = new();
    private readonly KvEventStagePlay play = new(inputParam, parent, screenObject.Name);

    public void Init() => KvLoadingManager.SetLoadingProcessOnAwake(() => KvAwait.Start(InitAsync(cancellation.Token)));

    public void Run() => KvAwait.Start(PlayAsync(cancellation.Token));

    public void Dispose()
    {
        // Disposing a source doesn't cancel it, so the running tasks have to be told first.
        cancellation.Cancel();
        cancellation.Dispose();
    }

    private async Task InitAsync(CancellationToken ct)
    {
        await play.InitAsync(backgroundImage, ct);
        // Reached only when InitAsync has succeeded; Run counts on the play being loaded.
        KvLoadingManager.EndLoading();
    }

    private async Task PlayAsync(CancellationToken ct)
    {
        await play.PlayShowAsync(null, playStageBgmDelayTime, ct);
        backgroundImage.Enabled = true;
        confettiEffect.Play();
        await play.PlayResultsAsync(ct);
        KvOlderStage.LeaveEventStage(inputParam.result.user.marathon, inputParam.electedAppealTime, (int)inputParam.masterQuest.keyId,
            eSCREENPATHTYPE.MARATHON_TOP);
    }
}
