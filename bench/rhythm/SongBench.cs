using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Bench;

internal static class SongBench
{
    private const int Frames = 480;

    /// <summary>The goal is a frame within 16 ms, with the software renderer, and hardly any garbage.</summary>
    [Measure("a song of ten notes a second")]
    private static void Play()
    {
        var canvas = Open(byHand: true);
        // The window's focus comes late, and would pause the song.
        for (int i = 0; i < 60; i++) Loop.Step(1 / 60.0);
        Begin(canvas);
        for (int i = 0; i < 1200; i++) Loop.Step(1 / 60.0);

        // Around the steps alone, so that the measuring itself is not counted.
        long garbage = 0;
        var cost = FrameCost.Of(_ =>
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Loop.Step(1 / 60.0);
            garbage += GC.GetAllocatedBytesForCurrentThread() - before;
        }, warmUp: 0, Frames);
        Console.WriteLine($"{cost}, {garbage / Frames} bytes of garbage");
        Close();
    }

    /// <summary>By the clock, against the window library's stand-in for a sound card. The goal is 3 ms.</summary>
    [Measure("the game's clock against the music")]
    private static void Follow()
    {
        SDL.SDL3.SDL_SetHint(SDL.SDL3.SDL_HINT_AUDIO_DRIVER, "dummy");
        var canvas = Open(byHand: false);
        var watcher = canvas.Add<ClockWatcher>();
        _ = Listen();
        Loop.Run();
        var off = watcher.Milliseconds.Order().ToList();
        Console.WriteLine($"{off[off.Count / 2]:f2} ms off at the median, {off[off.Count * 99 / 100]:f2} ms at 99 of 100, "
            + $"{off[^1]:f2} ms at most, in {off.Count} frames");
        Close();

        async Task Listen()
        {
            await Engine.Frames.RealSeconds(1);
            Begin(canvas);
            await Engine.Frames.RealSeconds(12);
            ZethRhythmManager.Pause();
            await Engine.Frames.RealSeconds(1);
            ZethRhythmManager.Resume(-1);
            await Engine.Frames.RealSeconds(12);
            Loop.Quit();
        }
    }

    /// <summary>Notes how far the two are apart in each frame from the first half second on, right after the manager has set its clock.</summary>
    [FrameOrder(-29)]
    private sealed class ClockWatcher : Component
    {
        public List<double> Milliseconds { get; } = [];

        protected override void OnFrame()
        {
            if (ZethRhythmManager.I == null || ZethRhythmManager.I!.pTheModel.lNowSample is not (> 22_050 and var clock)) return;
            // Nothing is played in the pause.
            if (KvAudioManager.I!.sourceBGM!.GetPlayback().PlayedSamples is not (>= 0 and var played)) return;
            Milliseconds.Add(Math.Abs(clock - played) / 44.1);
        }
    }

    private static SceneObject Open(bool byHand)
    {
        TypeNames.Add(typeof(KvDef).Assembly);
        Files.DataFolder = Directory.CreateTempSubdirectory("troupe-bench-").FullName;
        Loop.Begin(byHand);
        Window.Open("bench");
        new SceneObject("camera") { Position = new(0, 0, -1000) }.Add<Camera>();
        var canvas = new SceneObject("canvas").Add<Canvas>().Object;
        canvas.Add<KvAudioManager>();
        return canvas;
    }

    private static void Begin(SceneObject canvas)
    {
        Resources.Load<SceneObject>("ZethRhythmSystem")!.Copy(canvas);
        Resources.Load<SceneObject>("ZrRhythmViewEx")!.Copy(canvas);
        var song = SampleSong.Param(ZrDef.eDIFFICULTY.PRO, bPhases: false);
        song.pBntData = ZrNotesWriter.Write(SampleSong.Tempo, 48,
            Enumerable.Range(40, 600).Select(i => new ZrChartNote(i * 12, 1, i % 12, (ZrDef.eNOTE_TYPE)(i % 5))));
        ZethRhythmManager.I!.PreLoad(song);
        ZethRhythmManager.I.Initialize(song);
        canvas.Add<ScriptedFingers>();
    }

    private static void Close()
    {
        Window.Close();
        Scene.Clear();
        Directory.Delete(Files.DataFolder, true);
    }
}
