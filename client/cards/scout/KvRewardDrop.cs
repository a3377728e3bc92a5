namespace Troupe.Client;

/// <summary>
/// Something won drops in, waits at its clip's <see cref="Wait"/> event for a tap, and leaves. Its owner calls <see cref="SetUp"/>,
/// fills and shows it, calls <see cref="Play"/>, and then <see cref="MainUpdate"/> in each frame until it has finished.
/// </summary>
public abstract class KvRewardDrop : Component
{
    [Set] public KvClipAnimation clipAnimDrop;

    /// <summary>What is left of the clip after the tap, in seconds.</summary>
    public float timeReamaining = 0.5f;

    protected bool mbrIsSet;
    private bool mbrIsFinished, mbrIsWaiting, mbrHasWaited, mbrTouched;
    private IDisposable? mbrTouchSubscription;

    /// <summary>Whether the owner's signal counts now. The player's own taps always do.</summary>
    protected virtual bool HearsTouchSource => true;

    public bool GetIsSet() => mbrIsSet;

    public bool GetIsFinished() => mbrIsFinished;

    public virtual void SetUp()
    {
        mbrIsSet = mbrIsFinished = mbrIsWaiting = mbrHasWaited = mbrTouched = false;
        mbrTouchSubscription?.Dispose();
    }

    /// <param name="touchSource">Stands in for taps, as in auto mode.</param>
    public void Play(Observable<Unit>? touchSource = null)
    {
        clipAnimDrop.Reset();
        clipAnimDrop.Play(() => mbrIsFinished = true);
        clipAnimDrop.objAnim.ApplyNow();
        mbrTouchSubscription?.Dispose();
        mbrTouchSubscription = Observable.EveryUpdate().Where(_ => KvDef.CheckIsScreenTouched())
            .Merge(touchSource?.Where(_ => HearsTouchSource) ?? Observable.Empty<Unit>())
            .Where(_ => mbrIsWaiting).Take(1).Subscribe(_ => mbrTouched = true);
    }

    /// <summary>For the clip: holds it, once in a play.</summary>
    public void Wait()
    {
        if (mbrHasWaited) return;
        mbrIsWaiting = mbrHasWaited = true;
        clipAnimDrop.Pause();
    }

    public void MainUpdate()
    {
        if (mbrIsFinished || !mbrIsWaiting || !mbrTouched) return;
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_001);
        clipAnimDrop.State!.Time = clipAnimDrop.State.Length - timeReamaining;
        clipAnimDrop.Resume();
        mbrIsWaiting = false;
        OnLeaving();
    }

    protected virtual void OnLeaving() { }

    protected override void OnDestroyed() => mbrTouchSubscription?.Dispose();
}
