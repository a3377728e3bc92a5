/*
 * Plays the song that Densest picks and reports how its frames run. Play does so in a window by
 * the clock, once for each kind of show, with a FrameWatcher that collects figures between two
 * points of the song; Undrawn steps the same stretch by hand and times the steps directly. In
 * both, the song is first brought to Groove1, so that loading and the opening stay out of the
 * frame figures.
 */
using System.Diagnostics;
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Cast;
using Troupe.World.Music;

namespace Troupe.Bench;

internal static class LiveBench
{
    [Measure("a whole live")]
    private static void Drawn() => Play(KvScreenZethLive.eLIVE_OPERATION_TYPE.LIGHTWEIGHT_2D);

    [Measure("the light 3D show")]
    private static void Light() => Play(KvScreenZethLive.eLIVE_OPERATION_TYPE.LIGHTWEIGHT_3D);

    [Measure("the full 3D show")]
    private static void Full() => Play(KvScreenZethLive.eLIVE_OPERATION_TYPE.NORMAL_3D);

    /// <summary>The same song stepped by hand without a window: all but the drawing, on the game's own thread.</summary>
    [Measure("a 3D show beside its drawing")]
    private static void Undrawn()
    {
        using var game = new Driver();
        var plan = Densest;
        game.Start(Who.Veteran).ChooseShow(KvScreenZethLive.eLIVE_OPERATION_TYPE.NORMAL_3D).RequestSong(plan.Song.Id, ZrDef.eDIFFICULTY.PRO)
            .PlayUntil(plan.Groove1);
        // Room for 20,000 frames, over five minutes at 60 a second, keeps the list from growing,
        // which would add garbage to the figures.
        var frames = new List<(double Length, long Garbage)>(20_000);
        while (Driver.SongTime < plan.Groove3End)
        {
            long start = Stopwatch.GetTimestamp();
            long allocated = GC.GetAllocatedBytesForCurrentThread();
            // The game advances by a sixtieth of a second however long the step really takes, so a
            // slow machine plays the same number of frames.
            Loop.Step(1 / 60.0);
            frames.Add((Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - allocated));
        }
        Console.WriteLine($"{frames.Average(x => x.Length):f2} ms a frame, {frames.Max(x => x.Length):f1} ms at most; "
            + $"garbage in {frames.Count(x => x.Garbage > 0)} of {frames.Count} frames, "
            + $"{frames.Average(x => x.Garbage):f0} bytes on average");
    }

    /// <summary>
    /// Leaves out the roster's last song and takes the one with the highest last level. The search
    /// runs anew at each read, so callers keep the result.
    /// </summary>
    private static SongPlan Densest => Roster.Songs.SkipLast(1).Select(song => new SongPlan(song)).MaxBy(x => x.Levels[^1])!;

    /// <summary>
    /// The whole game on its server, in its window and by the clock, against the window library's stand-in for a sound card.
    /// </summary>
    private static void Play(KvScreenZethLive.eLIVE_OPERATION_TYPE show)
    {
        // SDL reads this hint when it opens audio, so it has to be set before the game starts.
        SDL.SDL3.SDL_SetHint(SDL.SDL3.SDL_HINT_AUDIO_DRIVER, "dummy");
        var plan = Densest;
        using (var game = new Driver { IsWatched = true })
        {
            // Once, so that it is downloaded.
            game.Start().Wait(1).ChooseShow(show).RequestSong(plan.Song.Id, ZrDef.eDIFFICULTY.PRO).UntilSong().Rest()
                .Open(KvScreenDef.eSCREENPATHTYPE.BLANK);
            // As a new player has it.
            var setting = KvLocalDataLiveSetting.LoadLiveSetting();
            // Off just for the light 3D show on the software renderer; any other pairing has it
            // on.
            setting.enableAntialias = !Renderer.IsSoftware || show != KvScreenZethLive.eLIVE_OPERATION_TYPE.LIGHTWEIGHT_3D;
            KvLocalDataLiveSetting.SaveLiveSetting(setting);
            var watch = Stopwatch.StartNew();
            // The song was fetched by the earlier request, so this wait has no download in it.
            game.RequestSong(plan.Song.Id, ZrDef.eDIFFICULTY.PRO).Until(() => Driver.SongTime > 0);
            Console.WriteLine($"song {plan.Song.Id}: {watch.Elapsed.TotalSeconds:f2} s from the start to the first beat");

            // Added at Groove1, the watcher sees no earlier frame.
            var frames = game.PlayUntil(plan.Groove1).Find(nameof(ZethRhythmManager)).Add<FrameWatcher>();
            var before = Environment.CpuUsage.TotalTime;
            game.PlayUntil(plan.Groove3End);
            // The processor time must span the same stretch as the watcher's frames, because
            // Report divides one by the other.
            frames.Report(Environment.CpuUsage.TotalTime - before);
            Console.WriteLine($"{Environment.WorkingSet >> 20} MB in all");
            if (ZethLiveManager.I != null)
                Console.WriteLine($"the dance is {(ZethLiveManager.GetLiveTime() - Driver.SongTime) * 1000:f0} ms ahead in the end");
        }
        Window.Close();
    }

    /// <summary>Notes each frame right after the manager has set its clock.</summary>
    [FrameOrder(-29)]
    private sealed class FrameWatcher : Component
    {
        private readonly List<(double Second, double Length, double ClockOff, long Garbage)> frames = new(20_000);
        /// <summary>
        /// The thread's allocation count at the previous frame, or 0 before the first, which has
        /// nothing to be compared with and is not noted.
        /// </summary>
        private long allocated;

        /// <summary>
        /// Needs at least one noted frame, since the averages throw on an empty list.
        /// </summary>
        public void Report(TimeSpan work)
        {
            // Picks from the sorted values by rank: of 1001 frames, 99 takes index 990 and 100 the
            // last, which is the maximum.
            double At(int percent, Func<(double, double Length, double ClockOff, long Garbage), double> of) =>
                frames.Select(x => of(x)).Order().ElementAt((frames.Count - 1) * percent / 100);
            var slow = frames.FindAll(x => x.Length > 33);
            Console.WriteLine($"{1000 / frames.Average(x => x.Length):f1} frames a second, "
                + $"{work.TotalMilliseconds / frames.Count:f1} ms of all processors each; "
                + $"{At(99, x => x.Length):f1} ms at 99 of 100, {At(100, x => x.Length):f1} ms at most");
            // Lists the song times of the first twelve slow frames, to show where in the song they
            // fall.
            Console.WriteLine($"{slow.Count} of {frames.Count} over 33 ms: "
                + string.Join(' ', slow.Take(12).Select(x => $"{x.Second:f1} s")));
            Console.WriteLine($"garbage: {At(50, x => x.Garbage)} bytes at the median, {frames.Average(x => x.Garbage):f0} on average");
            Console.WriteLine($"the clock is {At(99, x => x.ClockOff):f2} ms off at 99 of 100");
        }

        protected override void OnFrame()
        {
            // How far the rhythm's clock is from what the music has played, in samples. Divided by
            // 44.1 it becomes milliseconds: 441 samples are 10 ms.
            long off = ZethRhythmManager.I!.pTheModel.lNowSample - KvAudioManager.I!.sourceBGM!.GetPlayback().PlayedSamples;
            long now = GC.GetAllocatedBytesForCurrentThread();
            // Garbage is counted from one call to the next, so it covers a whole frame of this
            // thread and not just this component. The sign of the clock's error is dropped.
            if (allocated > 0) frames.Add((Driver.SongTime, Time.RealDelta * 1000, Math.Abs(off) / 44.1, now - allocated));
            allocated = now;
        }
    }
}
