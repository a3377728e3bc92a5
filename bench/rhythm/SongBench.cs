using System.Numerics;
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
        TypeNames.Add(typeof(KvDef).Assembly);
        Files.DataFolder = Directory.CreateTempSubdirectory("troupe-bench-").FullName;
        Loop.Begin(byHand: true);
        Window.Open("bench");
        new SceneObject("camera") { Position = new(0, 0, -1000) }.Add<Camera>();
        var canvas = new SceneObject("canvas").Add<Canvas>().Object;
        canvas.Add<KvAudioManager>();
        // The window's focus comes late, and would pause the song.
        for (int i = 0; i < 60; i++) Loop.Step(1 / 60.0);
        Resources.Load<SceneObject>("ZethRhythmSystem")!.Copy(canvas);
        Resources.Load<SceneObject>("ZrRhythmViewEx")!.Copy(canvas);
        var song = SampleSong.Param(ZrDef.eDIFFICULTY.PRO, bPhases: false);
        song.pBntData = ZrNotesWriter.Write(SampleSong.Tempo, 48,
            Enumerable.Range(40, 600).Select(i => new ZrChartNote(i * 12, 1, i % 12, (ZrDef.eNOTE_TYPE)(i % 5))));
        ZethRhythmManager.I!.PreLoad(song);
        ZethRhythmManager.I.Initialize(song);
        canvas.Add<ScriptedFingers>();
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
        Window.Close();
        Scene.Clear();
        Directory.Delete(Files.DataFolder, true);
    }
}
