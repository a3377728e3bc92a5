namespace Troupe.Engine;

/// <summary>The sound device. Without a sound card, and in a hand-stepped loop, all voices run silently.</summary>
public static class Sound
{
    private static readonly List<SoundPlayer> Players = [];

    /// <summary>Voices that were cut off and still fade out for a moment.</summary>
    private static readonly List<Voice> Leaving = [];

    /// <summary>Voices that have ended, so that a sound costs no new one.</summary>
    private static readonly Stack<Voice> Spare = [];
    private static bool wasTried, isHeld, isInDoubt;

    /// <summary>Seconds after which a device that takes no samples is given up; wireless headphones need some to wake.</summary>
    private const double MostStill = 3;

    /// <summary>Seconds between two tries to open a device. A vain one costs half a frame, so each waits twice as long as the last.</summary>
    private const double ShortestWait = 1, LongestWait = 64;
    private static double nextLook, lastMixed, stillSince, nextTry, wait = ShortestWait;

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
            stillSince = Time.Real;
        }
        if (wasTried && Time.Real >= nextLook) Look();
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
        SoundDevice.Free(voice);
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
        if (!TryOpen()) Log.Plain("no sound card: everything runs silently");
    }

    private static bool TryOpen()
    {
        HasDevice = SoundDevice.Open();
        lastMixed = 0;
        stillSince = Time.Real;
        nextTry = Time.Real + wait;
        wait = Math.Min(wait * 2, LongestWait);
        if (HasDevice) Outputs = SoundDevice.FindNewOutputs() ?? [];
        return HasDevice;
    }

    /// <summary>Follows what is plugged in and pulled out, and the sound server's comings and goings.</summary>
    private static void Look()
    {
        nextLook = Time.Real + 0.5;
        if (!HasDevice)
        {
            if (Time.Real >= nextTry && TryOpen()) Players.ForEach(static player => player.Move());
            return;
        }
        bool had = Outputs.Count > 0;
        if (SoundDevice.FindNewOutputs() is { } found)
        {
            isInDoubt |= found.Length < Outputs.Count;
            Outputs = found;
        }
        isInDoubt = isInDoubt && !SoundDevice.TryOutputs();
        // A server that ends takes all devices with it, or leaves one that stands still, or some that only seem to be there.
        bool isGone = had && Outputs.Count == 0;
        double mixed = SoundDevice.Clock.Mixed;
        if (mixed > lastMixed && !isGone && !isInDoubt)
        {
            lastMixed = mixed;
            stillSince = Time.Real;
            wait = ShortestWait;
        }
        if (isGone || Time.Real > stillSince + MostStill) Lose();
    }

    /// <summary>Everything goes on silently until there is a sound server again.</summary>
    internal static void Lose()
    {
        Log.Plain("the sound server has gone");
        HasDevice = false;
        Outputs = [];
        nextTry = Time.Real + wait;
        Players.ForEach(static player => player.Move());
        EndLeaving();
        SoundDevice.StayWithDriver();
        SoundDevice.Close();
    }

    /// <summary>The player is back, and may have started a sound server meanwhile.</summary>
    internal static void LookAgain()
    {
        wait = ShortestWait;
        nextTry = 0;
    }

    /// <summary>Opens the device for voices that ran without one.</summary>
    internal static void Wake()
    {
        Open();
        if (HasDevice) Players.ForEach(static player => player.Move());
    }

    internal static void Reset()
    {
        foreach (var player in Players) player.Stop(true);
        Players.Clear();
        EndLeaving();
        SoundDevice.Close();
        HasDevice = wasTried = isHeld = isInDoubt = false;
        Outputs = [];
        wait = ShortestWait;
        nextLook = nextTry = 0;
    }

    private static void EndLeaving()
    {
        Leaving.ForEach(End);
        Leaving.Clear();
    }
}
