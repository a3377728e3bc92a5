namespace Troupe.Engine;

/// <summary>The sound device. Without a sound card, and in a hand-stepped loop, all voices run silently.</summary>
public static class Sound
{
    private static readonly List<SoundPlayer> Players = [];

    /// <summary>Voices that were cut off and still fade out for a moment.</summary>
    private static readonly List<Voice> Leaving = [];

    /// <summary>Voices that have ended, so that a sound costs no new one.</summary>
    private static readonly Stack<Voice> Spare = [];
    private static bool wasTried, isHeld;

    /// <summary>Whether something can be heard.</summary>
    public static bool HasDevice { get; private set; }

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
        int kept = 0, count = Players.Count;
        for (int i = 0; i < count; i++)
        {
            var player = Players[i];
            if (player.Step(HasDevice ? 0 : Time.RealDelta)) Players[kept++] = player;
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
        if (HasDevice) SoundDevice.Bind(voice);
    }

    /// <summary>Ends a voice at once but without a click.</summary>
    internal static void Cut(Voice voice)
    {
        if (voice.Stream == 0 || voice.IsStill || voice.IsOver)
        {
            End(voice);
            return;
        }
        voice.FadeOut(CueFormat.Rate / 200);
        Leaving.Add(voice);
    }

    internal static void End(Voice voice)
    {
        if (HasDevice) SoundDevice.Free(voice);
        voice.Close();
        Spare.Push(voice);
    }

    internal static void StopAll(CueSheet sheet)
    {
        foreach (var player in Players) player.Forget(sheet);
    }

    /// <summary>Opens the device now, and not only with the first sound.</summary>
    public static void Open()
    {
        if (wasTried || Loop.ByHand) return;
        wasTried = true;
        HasDevice = SoundDevice.Open();
        if (!HasDevice) Log.Plain("no sound card: everything runs silently");
    }

    /// <summary>Opens the device for voices that ran without one.</summary>
    internal static void Wake()
    {
        Open();
        if (HasDevice) Players.ForEach(static player => player.Wake());
    }

    internal static void Reset()
    {
        foreach (var player in Players) player.Stop(true);
        foreach (var voice in Leaving) End(voice);
        Players.Clear();
        Leaving.Clear();
        if (HasDevice) SoundDevice.Close();
        HasDevice = wasTried = isHeld = false;
    }
}
