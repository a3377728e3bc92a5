namespace Troupe.Engine;

/// <summary>
/// Finds a device and follows it: what is plugged in and pulled out, headphones that fall asleep, the sound server's comings and
/// goings. A server answers when it likes, so whatever has to be asked of it is done beside the frames, one thing after the other.
/// </summary>
internal static class SoundWatch
{
    /// <summary>Seconds between two looks.</summary>
    private const double Pause = 0.5;

    /// <summary>Seconds after which a device that takes no samples is given up; wireless headphones need some to wake.</summary>
    private const double MostStill = 3;

    /// <summary>Seconds of sound that each device but the first must take before it is used: one that sleeps takes a little.</summary>
    private const double Enough = 0.1;

    /// <summary>Seconds between two tries to open a device. After a vain one they double.</summary>
    private const double ShortestWait = 1, LongestWait = 64;

    /// <summary>Seconds for which the first sounds wait for their device.</summary>
    private const double Patience = 1;

    private static bool hasBegun;
    private static double awaitedUntil, nextTry, wait;
    private static Task<bool> last = Task.FromResult(false);

    /// <summary>Whether the first device is still being opened, and should be there at any moment.</summary>
    public static bool IsAwaited => Time.Real < awaitedUntil;

    public static void Begin()
    {
        if (hasBegun) return;
        hasBegun = true;
        awaitedUntil = Time.Real + Patience;
        wait = ShortestWait;
        Run();
    }

    /// <summary>The player is back, and may have started a sound server meanwhile.</summary>
    public static void LookAgain()
    {
        wait = ShortestWait;
        nextTry = 0;
    }

    /// <summary>Lets go of the device; one that sleeps is left behind.</summary>
    public static void End()
    {
        if (!hasBegun) return;
        hasBegun = false;
        awaitedUntil = 0;
        if (Ask(SoundDevice.Close).Wait(TimeSpan.FromSeconds(1))) SoundDevice.Leave();
    }

    /// <summary>Ends with the scene, as all does that waits for frames.</summary>
    private static async void Run()
    {
        for (bool isFirst = true; ; isFirst = false)
        {
            nextTry = Time.Real + wait;
            wait = Math.Min(wait * 2, LongestWait);
            bool isOpen = await Answer(Ask(SoundDevice.Open));
            awaitedUntil = 0;
            if (isOpen) await Follow(isFirst);
            else if (isFirst) Log.Plain("no sound card: everything runs silently");
            await Answer(Ask(SoundDevice.Close));
            SoundDevice.Leave();
            await Frames.Until(static () => Time.Real >= nextTry);
        }
    }

    /// <summary>Stays with the open device until it is of no use any more.</summary>
    private static async Task Follow(bool atOnce)
    {
        string[] outputs = SoundDevice.FindNewOutputs() ?? [];
        if (atOnce) Sound.Take(outputs);
        double mixed = 0, still = 0;
        bool isInDoubt = false;
        Task<bool>? trial = null, look = null;
        // A server that ends takes all devices with it, or leaves one that stands still, or some that only seem to be there.
        while (outputs.Length > 0 && still <= (Sound.HasDevice ? MostStill : LongestWait))
        {
            await Frames.RealSeconds(Pause);
            if (SoundDevice.FindNewOutputs() is { } found)
            {
                isInDoubt |= found.Length < outputs.Length;
                outputs = found;
                if (Sound.HasDevice) Sound.Outputs = found;
            }
            if (isInDoubt) trial ??= Ask(SoundDevice.TryOutputs);
            if (trial is { IsCompleted: true })
            {
                isInDoubt = !trial.Result;
                trial = null;
            }
            if (still == 0) look = null;
            else if ((look ??= Ask(SoundDevice.IsOpen)).IsCompleted)
            {
                if (!look.Result)
                {
                    // SDL has stayed with a device that it closed while headphones came and went. Opened anew, it should work.
                    wait = ShortestWait;
                    break;
                }
                look = null;
            }
            still += Pause;
            if (isInDoubt || SoundDevice.Clock.Mixed <= mixed) continue;
            mixed = SoundDevice.Clock.Mixed;
            still = 0;
            wait = ShortestWait;
            if (!Sound.HasDevice && mixed > Enough) Sound.Take(outputs);
        }
        SoundDevice.StayWithDriver();
        if (!Sound.HasDevice) return;
        Log.Plain("the sound device has gone or sleeps: everything runs silently");
        Sound.Lose();
    }

    /// <summary>Has something done that may take long, after all that was asked for before.</summary>
    private static Task<bool> Ask(Func<bool> work) =>
        last = last.ContinueWith(_ => work(), default, TaskContinuationOptions.LongRunning, TaskScheduler.Default);

    private static async Task<bool> Answer(Task<bool> asked)
    {
        await Frames.Until(() => asked.IsCompleted);
        return asked.Result;
    }
}
