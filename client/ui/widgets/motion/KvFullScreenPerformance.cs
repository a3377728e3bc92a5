namespace Troupe.Client;

/// <summary>
/// A clip over the whole screen that opens, waits for a tap, and closes. Its timed events call the operations at the
/// end; the owner sets it up, plays it and updates it once per frame.
/// </summary>
public class KvFullScreenPerformance : Component
{
    private static readonly TimeSpan AutoInterval = TimeSpan.FromSeconds(2);

    [Set] public KvClipAnimation clipAnim;

    /// <summary>A tap jumps to this long before the clip's end.</summary>
    public float timeReamaining = 0.5f;

    private bool mbrIsFinished, mbrIsWaiting, mbrHasWaited;
    private Action? mbrOnPopUpEnd, mbrOnPopDownEnter;
    private IDisposable? autoPlayDisposable;

    public virtual void SetUp() => mbrIsFinished = mbrIsWaiting = mbrHasWaited = false;

    public virtual void MainUpdate()
    {
        if (!mbrIsFinished && mbrIsWaiting && KvDef.CheckIsScreenTouched()) GoOn();
    }

    public bool GetIsFinished() => mbrIsFinished;

    public void SetOnPopUpEnd(Action? pOnPopUpEnd) => mbrOnPopUpEnd = pOnPopUpEnd;

    public void SetOnPopDownEnter(Action? pOnPopDownEnter) => mbrOnPopDownEnter = pOnPopDownEnter;

    public void Play()
    {
        clipAnim.Reset();
        clipAnim.Play(Finish);
        autoPlayDisposable?.Dispose();
        autoPlayDisposable = Observable.Interval(AutoInterval).Subscribe(_ =>
        {
            if (KvWorkAutoMode.IsAuto && !mbrIsFinished && mbrIsWaiting) GoOn();
        });
    }

    protected override void OnDestroyed() => autoPlayDisposable?.Dispose();

    private void GoOn()
    {
        mbrIsWaiting = false;
        if (clipAnim.State is not { } state) return;
        state.Speed = 1;
        state.Time = state.Length - timeReamaining;
    }

    private void Finish()
    {
        mbrIsFinished = true;
        autoPlayDisposable?.Dispose();
        autoPlayDisposable = null;
    }

    // ---- called by the clip

    /// <summary>Holds the show until a tap. Each time it is played, only the first call does.</summary>
    public void Wait()
    {
        if (mbrHasWaited) return;
        clipAnim.Pause();
        mbrIsWaiting = mbrHasWaited = true;
    }

    public void InvokeOnPopUpEnd() => mbrOnPopUpEnd?.Invoke();

    public void InvokeOnPopDownEnter() => mbrOnPopDownEnter?.Invoke();

    /// <summary>Shows the pose of a time at once and goes on from there.</summary>
    public void Rewind(float time)
    {
        if (clipAnim.State is not { } state) return;
        state.Time = time;
        clipAnim.objAnim.ApplyNow();
    }
}
