namespace Troupe.Engine;

/// <summary>What a routine may yield, besides null for the next frame and another routine.</summary>
public sealed class Wait
{
    private readonly Func<bool> isOver;

    private Wait(Func<bool> isOver, bool atEnd = false)
    {
        this.isOver = isOver;
        AtEnd = atEnd;
    }

    internal bool AtEnd { get; }

    internal bool IsOver => isOver();

    /// <summary>For seconds of game time.</summary>
    public static Wait Seconds(double seconds)
    {
        double until = Time.Now + seconds;
        return new Wait(() => Time.Now >= until);
    }

    /// <summary>Until the condition holds, asked once per frame.</summary>
    public static Wait Until(Func<bool> condition) => new(condition);

    /// <summary>Until this frame is drawn.</summary>
    public static Wait FrameEnd { get; } = new(() => true, true);
}
