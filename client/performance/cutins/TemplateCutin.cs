namespace Kv.CutinEffect;

/// <summary>A cut-in that is an object made from a template below "CutinEffect/". Its play is cancelled when the object goes.</summary>
public abstract class TemplateCutin : Component, ICutinEffect
{
    public async Task PlayAsync(CancellationToken cancellationToken)
    {
        using var either = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken, Lifetime);
        await Play(either.Token);
    }

    public void Dispose()
    {
        if (!IsDestroyed) Destroy(Object);
        GC.SuppressFinalize(this);
    }

    protected abstract Task Play(CancellationToken ct);

    /// <summary>Makes it the parent's last child.</summary>
    protected static T Instantiate<T>(SceneObject parent, string template, bool isActive = false) where T : TemplateCutin
    {
        var cutin = KvDef.LoadObjectTemplate<T>(CutinSteps.Folder + template, parent)
            ?? throw new InvalidOperationException($"there is no cut-in '{template}'");
        cutin.Object.Active = isActive;
        return cutin;
    }

    /// <summary>Activates the object and starts the default clip, whose first pose shows in this very frame.</summary>
    protected ClipState Show(KvClipAnimation animation)
    {
        Object.Active = true;
        animation.Reset();
        animation.Play();
        animation.objAnim.ApplyNow();
        return animation.State!;
    }

    /// <summary>The running clip stands at exactly that second until the next tap.</summary>
    protected static async Task HoldForTap(KvClipAnimation animation, float second, Observable<Unit> taps, CancellationToken ct)
    {
        animation.State!.Time = second;
        animation.objAnim.ApplyNow();
        animation.Pause();
        await KvAwait.Next(taps, ct);
        animation.Resume();
    }

    /// <summary>Waits for the clip's end and deactivates the object.</summary>
    protected async Task HideAtEnd(KvClipAnimation animation, CancellationToken ct)
    {
        await Frames.Until(() => !animation.objAnim.IsPlaying, ct);
        Object.Active = false;
    }
}
