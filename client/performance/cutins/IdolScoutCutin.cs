namespace Kv.CutinEffect;

/// <summary>A card joins the player. The view that shows it clears itself away.</summary>
public sealed class IdolScoutCutin(SceneObject parent, int cardId, Observable<Unit> clickSource) : ICutinEffect
{
    public Task PlayAsync(CancellationToken cancellationToken) =>
        KvAwait.Done(done => KvRewardIdolScout.Load(parent, cardId, done, clickSource), cancellationToken);

    public void Dispose() { }
}
