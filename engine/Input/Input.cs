namespace Troupe.Engine;

/// <summary>
/// Touches, pointer and keys, constant for the whole frame. The window feeds it through the same calls as tests and
/// scripted players.
/// </summary>
public static partial class Input
{
    private readonly record struct Event(int Finger, TouchPhase Phase, Vector2 Position, double Time);

    private static readonly List<Event> Coming = [];
    private static readonly List<Touch> All = [], First = [];
    private static readonly List<int> Busy = [];

    /// <summary>All fingers that touch now or ended in this frame.</summary>
    public static IReadOnlyList<Touch> Touches => MultiTouch ? All : First;

    /// <summary>When off, only finger 0 is reported.</summary>
    public static bool MultiTouch { get; set; } = true;

    /// <summary>Finger 0 or the mouse, in reference pixels from the lower left.</summary>
    public static Vector2 PointerPosition { get; private set; }

    /// <summary>How far the wheel was turned in this frame, in notches; y goes up, away from the player.</summary>
    public static Vector2 Wheel { get; private set; }

    public static bool PointerPressed(int finger = 0) => Find(finger) is { Phase: TouchPhase.Began };

    public static bool PointerHeld(int finger = 0) => Find(finger) is { Phase: not (TouchPhase.Ended or TouchPhase.Canceled) };

    public static bool PointerReleased(int finger = 0) => Find(finger) is { Phase: TouchPhase.Ended or TouchPhase.Canceled };

    /// <summary>
    /// Puts a finger down, moves it or lifts it; taken in by the next frame. A finger that does more than one of these
    /// between two frames does the rest in the frames after, so that no tap is ever lost. Finger 0 may also move
    /// without touching.
    /// </summary>
    /// <param name="time">On the clock of <see cref="Time.Real"/>; null for now.</param>
    public static void Inject(int finger, TouchPhase phase, Vector2 position, double? time = null) =>
        Coming.Add(new Event(finger, phase, position, time ?? Time.Real));

    /// <summary>Turns the wheel.</summary>
    public static void InjectWheel(Vector2 notches) => comingWheel += notches;

    private static Vector2 comingWheel;

    internal static void Sample()
    {
        All.RemoveAll(static t => t.Phase is TouchPhase.Ended or TouchPhase.Canceled);
        for (int i = 0; i < All.Count; i++) All[i] = All[i] with { Phase = TouchPhase.Stationary, Delta = default };
        Busy.Clear();
        int kept = 0;
        for (int i = 0; i < Coming.Count; i++)
            if (!Take(Coming[i])) Coming[kept++] = Coming[i];
        Coming.RemoveRange(kept, Coming.Count - kept);
        First.Clear();
        foreach (var touch in All)
            if (touch.Finger == 0) First.Add(touch);
        (Wheel, comingWheel) = (comingWheel, default);
        SampleKeys();
    }

    /// <summary>False for what has to wait for the next frame.</summary>
    private static bool Take(in Event e)
    {
        if (Busy.Contains(e.Finger)) return false;
        bool begins = e.Phase == TouchPhase.Began, moves = e.Phase is TouchPhase.Moved or TouchPhase.Stationary;
        int at = IndexOf(e.Finger);
        if (!moves && begins == at >= 0) return true;
        if (e.Finger == 0) PointerPosition = e.Position;
        if (begins) All.Add(new Touch(e.Finger, e.Phase, e.Position, default, e.Time));
        else if (at >= 0)
        {
            var delta = All[at].Delta + e.Position - All[at].Position;
            var phase = !moves ? e.Phase : delta == default ? TouchPhase.Stationary : TouchPhase.Moved;
            All[at] = new Touch(e.Finger, phase, e.Position, delta, e.Time);
        }
        if (!moves) Busy.Add(e.Finger);
        return true;
    }

    private static int IndexOf(int finger)
    {
        for (int i = 0; i < All.Count; i++)
            if (All[i].Finger == finger) return i;
        return -1;
    }

    /// <summary>Where a finger touches. Finger 0 is always somewhere.</summary>
    internal static Vector2 PositionOf(int finger) =>
        finger == 0 ? PointerPosition : IndexOf(finger) is >= 0 and var at ? All[at].Position : default;

    /// <summary>Null for a finger that does not touch, or does not count.</summary>
    internal static Touch? Find(int finger) => IndexOf(finger) is >= 0 and var at && (finger == 0 || MultiTouch) ? All[at] : null;

    internal static void Reset()
    {
        Coming.Clear();
        All.Clear();
        First.Clear();
        PointerPosition = default;
        Wheel = default;
        comingWheel = default;
        MultiTouch = true;
        ResetKeys();
    }
}
