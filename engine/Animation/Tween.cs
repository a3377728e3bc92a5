namespace Troupe.Engine;

/// <summary>
/// Moves a value to its end over game time. A tween belongs to a target, by which it can be found and ended, and
/// ends without a word when its target is destroyed. It moves from the frame after the one in which it was made.
/// </summary>
public sealed class Tween
{
    private enum Group { None, Together, InTurn }

    private static readonly List<Tween> Running = [];
    private readonly EngineObject target;
    private readonly Action<float>? apply;
    private readonly Action? begin;
    private readonly Tween[] parts = [];
    private readonly Group group;
    private readonly float seconds;
    private readonly int madeIn = Time.Frame;
    private Ease ease;
    private float delay, time;
    private int turn;
    private bool hasBegun, isOver, isPart, isUnscaled;
    private Action? onComplete, onKill;

    private Tween(EngineObject target, float seconds, Action? begin, Action<float> apply)
    {
        this.target = target;
        this.seconds = Math.Max(0, seconds);
        this.begin = begin;
        this.apply = apply;
        Running.Add(this);
    }

    private Tween(EngineObject target, Group group, Tween[] parts)
    {
        this.target = target;
        this.group = group;
        this.parts = parts;
        foreach (var part in parts) part.isPart = true;
        Running.Add(this);
    }

    public static Tween MoveLocal(SceneObject target, Vector3 to, float seconds)
    {
        Vector3 from = default;
        return new(target, seconds, () => from = target.LocalPosition, t => target.LocalPosition = Mix(from, to, t));
    }

    /// <summary>Moves in one arc, which at its middle is so much above the straight way.</summary>
    public static Tween JumpLocal(SceneObject target, Vector3 to, float height, float seconds)
    {
        Vector3 from = default;
        return new(target, seconds, () => from = target.LocalPosition,
            t => target.LocalPosition = Mix(from, to, t) + Vector3.UnitY * (4 * height * t * (1 - t)));
    }

    public static Tween ScaleTo(SceneObject target, Vector3 to, float seconds)
    {
        Vector3 from = default;
        return new(target, seconds, () => from = target.Scale, t => target.Scale = Mix(from, to, t));
    }

    public static Tween FadeTo(OpacityGroup target, float alpha, float seconds)
    {
        float from = 0;
        return new(target, seconds, () => from = target.Alpha, t => target.Alpha = from + (alpha - from) * t);
    }

    /// <summary>Any value: the action gets numbers from the first to the second.</summary>
    public static Tween Value(EngineObject target, float from, float to, float seconds, Action<float> apply) =>
        new(target, seconds, null, t => apply(t == 1 ? to : from + (to - from) * t));

    /// <summary>Several at the same time, as one.</summary>
    public static Tween Together(EngineObject target, params Tween[] parts) => new(target, Group.Together, parts);

    /// <summary>One after the other, as one.</summary>
    public static Tween InTurn(EngineObject target, params Tween[] parts) => new(target, Group.InTurn, parts);

    /// <summary>Ends exactly at the end value.</summary>
    private static Vector3 Mix(Vector3 from, Vector3 to, float t) => t == 1 ? to : from + (to - from) * t;

    /// <summary>Ends all tweens of a target, at their end value or where they stand.</summary>
    public static void Kill(EngineObject target, bool complete = false)
    {
        for (int i = Running.Count - 1; i >= 0; i--)
            if (i < Running.Count && Running[i] is { isPart: false } tween && ReferenceEquals(tween.target, target)) tween.Kill(complete);
    }

    public static bool IsTweening(EngineObject target)
    {
        foreach (var tween in Running)
            if (ReferenceEquals(tween.target, target) && tween.IsPlaying && !tween.isPart) return true;
        return false;
    }

    public bool IsPlaying => !isOver && !target.IsDestroyed;

    /// <summary>Sets the easing; for a group that of all parts without their own.</summary>
    public Tween With(Ease ease)
    {
        this.ease = ease;
        foreach (var part in parts)
            if (part.ease == Ease.Linear) part.With(ease);
        return this;
    }

    /// <summary>Waits before it begins; the value it starts from is read then.</summary>
    public Tween After(float seconds)
    {
        delay = seconds;
        return this;
    }

    public Tween Unscaled()
    {
        isUnscaled = true;
        return this;
    }

    /// <summary>Runs at the end, not when it is killed without completing.</summary>
    public Tween OnComplete(Action action)
    {
        onComplete += action;
        return this;
    }

    /// <summary>Runs whenever it is over, also after <see cref="OnComplete"/>.</summary>
    public Tween OnKill(Action action)
    {
        onKill += action;
        return this;
    }

    public void Kill(bool complete = false)
    {
        if (isOver) return;
        if (complete && !target.IsDestroyed) Advance(float.MaxValue);
        else End(false);
    }

    /// <summary>Moves on and returns the time that was left over at its end, or less than 0 while it runs.</summary>
    private float Advance(float delta)
    {
        if (isOver) return delta;
        time += delta;
        float inside = time - delay;
        if (inside < 0) return -1;
        float left = group switch
        {
            Group.Together => StepTogether(hasBegun ? delta : inside),
            Group.InTurn => StepInTurn(hasBegun ? delta : inside),
            _ => StepValue(inside),
        };
        hasBegun = true;
        if (left >= 0 && !isOver) End(true);
        return left;
    }

    private float StepValue(float inside)
    {
        if (!hasBegun) begin?.Invoke();
        apply!(inside >= seconds ? 1 : ease.At(inside / seconds));
        return inside - seconds;
    }

    private float StepTogether(float delta)
    {
        float left = delta;
        foreach (var part in parts) left = Math.Min(left, part.Advance(delta));
        return left;
    }

    private float StepInTurn(float delta)
    {
        while (turn < parts.Length && delta >= 0)
        {
            delta = parts[turn].Advance(delta);
            if (delta >= 0) turn++;
        }
        return delta;
    }

    private void End(bool completed)
    {
        isOver = true;
        foreach (var part in parts) if (!part.isOver) part.End(false);
        if (target.IsDestroyed) return;
        if (completed) Tell(onComplete);
        Tell(onKill);
    }

    private void Tell(Action? action)
    {
        try { action?.Invoke(); }
        catch (Exception e) { Log.Exception(e, target); }
    }

    internal static void StepAll()
    {
        int kept = 0, count = Running.Count;
        for (int i = 0; i < count; i++)
        {
            var tween = Running[i];
            if (!tween.isOver && !tween.isPart && !tween.target.IsDestroyed && tween.madeIn != Time.Frame)
            {
                try { tween.Advance(tween.isUnscaled ? Time.RealDelta : Time.Delta); }
                catch (Exception e)
                {
                    tween.isOver = true;
                    Log.Exception(e, tween.target);
                }
            }
            if (tween.IsPlaying && !tween.isPart) Running[kept++] = tween;
        }
        Running.RemoveRange(kept, count - kept);
    }

    internal static void Clear() => Running.Clear();
}
