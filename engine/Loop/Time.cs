namespace Troupe.Engine;

/// <summary>The clocks of the loop. All but <see cref="Utc"/> stand still within a frame.</summary>
public static class Time
{
    private static DateTime calendarStart = DateTime.UtcNow;
    private static TimeSpan calendarShift;

    /// <summary>Seconds since the last frame, times <see cref="Scale"/>. Never clamped.</summary>
    public static float Delta { get; private set; }

    /// <summary>Seconds since the last frame, whatever the scale.</summary>
    public static float RealDelta { get; private set; }

    /// <summary>Game seconds since the start; stands still at scale 0.</summary>
    public static double Now { get; private set; }

    /// <summary>Seconds since the start, whatever the scale; also runs while the window is minimised.</summary>
    public static double Real { get; private set; }

    /// <summary>How fast game time runs; at 0 frames still come.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>The number of the running frame.</summary>
    public static int Frame { get; private set; }

    /// <summary>Frames a second that the loop holds, whatever the monitor does.</summary>
    public static int TargetRate { get; set; } = 60;

    /// <summary>The machine's calendar time, unless it was set; under a hand-stepped loop it moves only by the steps.</summary>
    public static DateTime Utc
    {
        get => Loop.ByHand ? calendarStart + TimeSpan.FromSeconds(Real) : DateTime.UtcNow + calendarShift;
        set
        {
            calendarStart = value - TimeSpan.FromSeconds(Real);
            calendarShift = value - DateTime.UtcNow;
        }
    }

    internal static void Advance(double elapsed, double skipped)
    {
        Frame++;
        Real += elapsed + skipped;
        RealDelta = (float)elapsed;
        Delta = RealDelta * Scale;
        Now += elapsed * Scale;
    }

    internal static void Reset()
    {
        Delta = 0;
        RealDelta = 0;
        Now = 0;
        Real = 0;
        Scale = 1;
        Frame = 0;
        TargetRate = 60;
        calendarStart = DateTime.UtcNow;
        calendarShift = default;
    }
}
