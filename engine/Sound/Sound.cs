namespace Troupe.Engine;

/// <summary>All voices. Without a device that plays, and in a hand-stepped loop, they run silently.</summary>
public static class Sound
{
    private static readonly List<SoundPlayer> Players = [];

    /// <summary>Voices that were cut off and still fade out for a moment.</summary>
    private static readonly List<Voice> Leaving = [];

    /// <summary>Voices that have ended, so that a sound costs no new one.</summary>
    private static readonly Stack<Voice> Spare = [];
    private static bool isHeld;

    /// <summary>Whether something can be heard.</summary>
    public static bool HasDevice { get; private set; }

    /// <summary>
    /// The headphones and speakers that could play now, by name; the first one does. Another list means that this has
    /// changed, which is looked for twice a second. In a hand-stepped loop there are only those that are set.
    /// </summary>
    public static IReadOnlyList<string> Outputs { get; internal set; } = [];

    /// <summary>Seconds by which the device plays behind what it was given; positions of voices count them already.</summary>
    public static double Delay => HasDevice ? SoundDevice.Delay : 0;

    /// <summary>Halts the device while the window is minimised; the next frame goes on.</summary>
    internal static void Hold()
    {
        if (!HasDevice || isHeld) return;
        isHeld = true;
        SoundDevice.Hold(true);
    }

    internal static void Step()
    {
        if (isHeld)
        {
            isHeld = false;
            SoundDevice.Hold(false);
        }
        for (int i = Leaving.Count - 1; i >= 0; i--)
        {
            if (!Leaving[i].IsOver) continue;
            End(Leaving[i]);
            Leaving.RemoveAt(i);
        }
        // The first sounds wait a little for their device, so that they are heard from their beginning.
        double silent = HasDevice || SoundWatch.IsAwaited ? 0 : Time.RealDelta;
        int kept = 0, count = Players.Count;
        for (int i = 0; i < count; i++)
        {
            var player = Players[i];
            if (player.Step(silent)) Players[kept++] = player;
        }
        Players.RemoveRange(kept, count - kept);
    }

    internal static void Add(SoundPlayer player)
    {
        if (!Players.Contains(player)) Players.Add(player);
    }

    /// <summary>A voice for a cue, silent until it is bound.</summary>
    internal static Voice Create(CueSheet sheet, CueEntry cue, int start, bool loop, int fadeIn)
    {
        Open();
        var voice = Spare.TryPop(out var spare) ? spare : new Voice();
        return voice.Open(cue, HasDevice ? cue.Use(sheet, start) : null, start, loop, fadeIn, HasDevice ? Played : null);
    }

    private static readonly Func<double> Played = static () => SoundDevice.Clock.Now - SoundDevice.Delay;

    internal static void Bind(Voice voice)
    {
        if (HasDevice) SoundDevice.Add(voice);
    }

    /// <summary>Ends a voice at once but without a click.</summary>
    internal static void Cut(Voice voice)
    {
        if (!SoundDevice.Has(voice) || voice.IsStill || voice.IsOver)
        {
            End(voice);
            return;
        }
        voice.FadeOut(CueFormat.Rate / 200);
        Leaving.Add(voice);
    }

    internal static void End(Voice voice)
    {
        SoundDevice.Remove(voice);
        voice.Close();
        Spare.Push(voice);
    }

    internal static void StopAll(CueSheet sheet)
    {
        foreach (var player in Players) player.Forget(sheet);
    }

    /// <summary>Looks for a device now, and not only with the first sound.</summary>
    public static void Open()
    {
        if (!Loop.ByHand) SoundWatch.Begin();
    }

    /// <summary>There is a device: what ran silently is heard from here on.</summary>
    internal static void Take(IReadOnlyList<string> outputs)
    {
        HasDevice = true;
        Outputs = outputs;
        Players.ForEach(static player => player.Move());
    }

    /// <summary>The device is of no use any more: everything goes on silently until there is another.</summary>
    internal static void Lose()
    {
        HasDevice = false;
        Outputs = [];
        Players.ForEach(static player => player.Move());
        EndLeaving();
    }

    internal static void Reset()
    {
        foreach (var player in Players) player.Stop(true);
        Players.Clear();
        EndLeaving();
        SoundWatch.End();
        HasDevice = isHeld = false;
        Outputs = [];
    }

    private static void EndLeaving()
    {
        Leaving.ForEach(End);
        Leaving.Clear();
    }
}
