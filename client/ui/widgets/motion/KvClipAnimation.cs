namespace Troupe.Client;

/// <summary>
/// Plays clips and calls back at their end. After an end only <see cref="Reset"/> arms the callback again.
/// </summary>
public class KvClipAnimation : Component
{
    [Set] public ClipPlayer objAnim;
    public bool playOnAwake;

    /// <summary>The player's own switch: the default clip plays whenever the object is shown.</summary>
    public bool playAutomatically;

    /// <summary>Shown again, the last clip goes on where it was.</summary>
    public bool autoResume;
    public bool checkEnd = true;

    private ClipState? animState;
    private float normalizedTime, speed = 1;
    private Action? cbOnEnd;

    public bool IsPlaying => checkEnd && objAnim.IsPlaying;

    protected override void OnCreated()
    {
        objAnim.PlaysAutomatically = playAutomatically;
        objAnim.Stop();
        if (playOnAwake) Play();
    }

    protected override void OnEnabled()
    {
        if (animState is null || !autoResume) return;
        float at = normalizedTime;
        Play(cbOnEnd, animState.Name);
        animState.NormalizedTime = at;
    }

    protected override void OnFrame()
    {
        if (checkEnd && !objAnim.IsPlaying)
        {
            checkEnd = false;
            cbOnEnd?.Invoke();
        }
        if (animState is not null && objAnim.IsPlaying) normalizedTime = animState.NormalizedTime;
    }

    /// <summary>Plays the named clip, else the default one.</summary>
    public void Play(Action? cbOnEnd = null, string? pAnimName = null, float speed = 1)
    {
        this.cbOnEnd = cbOnEnd;
        this.speed = speed;
        if (string.IsNullOrEmpty(pAnimName)) pAnimName = objAnim.Default?.Name;
        if (!objAnim.Play(pAnimName)) return;
        animState = objAnim[pAnimName!]!;
        animState.Speed = speed;
    }

    /// <summary>Arms the end again, without a callback.</summary>
    public void Reset()
    {
        checkEnd = true;
        cbOnEnd = null;
        Resume();
    }

    /// <summary>Plays anew; the stream gives one value at the end.</summary>
    public Observable<Unit> PlayAsObservable(string? name = null)
    {
        Reset();
        var ended = new ReplaySubject<Unit>(1);
        Play(() =>
        {
            ended.OnNext(Unit.Default);
            ended.OnCompleted();
        }, name);
        return ended;
    }

    /// <summary>Jumps to the end of everything and calls back at once.</summary>
    public void Skip()
    {
        foreach (var state in objAnim.States) state.Time = state.Length;
        cbOnEnd?.Invoke();
        checkEnd = false;
    }

    public void Pause()
    {
        if (animState is not null) animState.Speed = 0;
    }

    public void Resume()
    {
        if (animState is not null) animState.Speed = speed;
    }

    public void Stop() => objAnim.Stop();

    /// <summary>The clip played last.</summary>
    internal ClipState? State => animState;
}
