using R3;

namespace Troupe.Engine;

/// <summary>
/// The frame. Its order is a promise that everything else relies on; it stands in <see cref="RunFrame"/>.
/// The loop runs by the clock with a window, or is stepped by hand: then every clock moves only by the step and no
/// device is touched.
/// </summary>
public static class Loop
{
    private static int thread = Environment.CurrentManagedThreadId;
    private static bool quitAsked;
    private static FrameClock? clock;

    /// <summary>True while frames come from <see cref="Step"/> instead of the clock.</summary>
    public static bool ByHand { get; private set; }

    /// <summary>For whatever only has to look lively: different each time, but always the same for a loop stepped by hand.</summary>
    public static Random Random { get; private set; } = new();

    public static bool IsLoopThread => Environment.CurrentManagedThreadId == thread;

    /// <summary>Makes the calling thread the loop's and starts with an empty scene and clocks at 0.</summary>
    public static void Begin(bool byHand)
    {
        thread = Environment.CurrentManagedThreadId;
        ByHand = byHand;
        Random = byHand ? new Random(1) : new Random();
        quitAsked = false;
        clock = null;
        Scene.Clear();
        Time.Reset();
        Background.Clear();
        Frames.Clear();
        Routine.Clear();
        Tween.Clear();
        LoopFrameProvider.Instance.Clear();
        LoopTimeProvider.Instance.Clear();
        Input.Reset();
        Pointer.Reset();
        Sound.Reset();
        DesktopMessages.Cancel();
        Resources.Store.ForgetWarnings();
        SynchronizationContext.SetSynchronizationContext(new LoopContext());
        ObservableSystem.DefaultFrameProvider = LoopFrameProvider.Instance;
        ObservableSystem.DefaultTimeProvider = LoopTimeProvider.Instance;
        ObservableSystem.RegisterUnhandledExceptionHandler(e => Log.Exception(e));
    }

    /// <summary>Ends <see cref="Run"/> after the running frame.</summary>
    public static void Quit() => quitAsked = true;

    /// <summary>One frame by hand, after everything begun elsewhere has arrived.</summary>
    /// <param name="skipped">Seconds before it that belong to no frame, as when the window was minimised.</param>
    public static void Step(double seconds = 1 / 30.0, double skipped = 0)
    {
        if (!ByHand) throw new InvalidOperationException("the clock steps this loop");
        if (!Background.Settle(TimeSpan.FromSeconds(30))) Log.Warning("something begun in the background did not end");
        RunFrame(seconds, skipped);
    }

    /// <summary>Hands a loop that was stepped by hand over to the clock. What ran silently is heard from here on.</summary>
    public static void FollowClock()
    {
        var now = Time.Utc;
        ByHand = false;
        Time.Utc = now;
        Sound.Open();
    }

    /// <summary>Runs by the clock until the window closes or somebody quits.</summary>
    public static void Run()
    {
        TaskScheduler.UnobservedTaskException += TellOfLost;
        while (Turn()) { }
        TaskScheduler.UnobservedTaskException -= TellOfLost;
        Scene.Tell(Hook.Quit);
    }

    /// <summary>Waits for the clock and runs one frame, none while minimised. False once the window closes or somebody quits.</summary>
    public static bool Turn()
    {
        if (quitAsked || !Window.Pump()) return false;
        clock ??= new FrameClock();
        if (Window.IsMinimised)
        {
            Sound.Hold();
            DesktopMessages.Step();
            clock.Pause();
            return true;
        }
        var (elapsed, skipped) = clock.Next(Time.TargetRate);
        RunFrame(elapsed, skipped);
        return true;
    }

    /// <summary>A failure that nobody waited for, heard when the collector finds its task.</summary>
    private static void TellOfLost(object? sender, UnobservedTaskExceptionEventArgs e)
    {
        Log.Warning($"a task failed, and nobody waited for it: {e.Exception.GetBaseException()}");
        e.SetObserved();
    }

    private static void RunFrame(double elapsed, double skipped)
    {
        // 1. Time and input; what other threads have finished.
        Time.Advance(elapsed, skipped);
        // Turn did this, too, before it waited for the clock. Here comes what was reported meanwhile.
        Window.Pump();
        Input.Sample();
        Sound.Step();
        Background.Deliver();
        // 2. Pointer events, then typing.
        Pointer.Dispatch();
        TextEntry.TakeStrokes();
        // 3. Start hooks that are due, then frame hooks.
        Scene.RunStarts();
        Scene.RunFrameHooks();
        // 4. Tasks, routines and streams; then tweens; then clips.
        Frames.Resume();
        Routine.StepAll(atEnd: false);
        LoopTimeProvider.Instance.Run();
        LoopFrameProvider.Instance.Run();
        Tween.StepAll();
        ClipPlayer.StepAll();
        StatePlayer.StepAll();
        // 5. Start hooks again, so that nothing shows one frame unprepared.
        Scene.RunAllStarts();
        // 6. Late hooks.
        Scene.RunLateHooks();
        // 7. Layout, particles, drawing.
        Layout.Settle();
        Scene.RunResizedHooks();
        Layout.Settle();
        Particles.StepAll();
        GlyphAtlas.Tidy();
        Renderer.DrawFrame();
        // 8. What waits for the picture.
        Frames.ResumeAtEnd();
        Routine.StepAll(atEnd: true);
        // 9. Deferred destruction.
        Scene.RunDestruction();
    }
}
