namespace Kv.Work;

/// <summary>Puts together the manager of one kind of run, with its views, its executer and its handlers.</summary>
public interface IWorkManagerFactory
{
    /// <param name="playerInput">Taps anywhere on the screen.</param>
    ValueTask<WorkManager> CreateAsync(WorkContext context, SceneObject viewRoot, IFadeEffect fadeEffect, Observable<Unit> playerInput,
                                       CancellationToken ct);
}
