using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Bench;

internal static class ScreenChangeBench
{
    private const int Changes = 200;
    private const KvLoadingManager.eLOADTYPE Short = KvLoadingManager.eLOADTYPE.SCREEN_SHORT;

    /// <summary>
    /// The goals are that no frame in which something can be seen takes longer than 16 ms, and that the last change leaves
    /// as many objects as the first.
    /// </summary>
    [Measure("screen changes")]
    private static void Measure()
    {
        Files.DataFolder = Directory.CreateTempSubdirectory("troupe-bench-").FullName;
        Loop.Begin(byHand: true);
        Window.Open("bench");
        KvStartScene.Begin();
        var ui = KvUIManager.I!;
        double open = 0, covered = 0;
        int objects = 0;
        Change("Screen/ScreenBlank");
        for (int i = 0; i < Changes; i++)
        {
            Change(i % 2 == 0 ? "Screen/ScreenTest001" : "Screen/ScreenMaintenance");
            if (i == 1)
            {
                open = 0;
                covered = 0;
                objects = Scene.CountObjects();
            }
        }
        Console.WriteLine($"{Changes} changes: at most {open:0.0} ms a frame, {covered:0.0} ms behind the closed fade; "
            + $"{objects} objects after the second, {Scene.CountObjects()} after the last");
        Window.Close();
        Scene.Clear();
        Directory.Delete(Files.DataFolder, true);

        void Change(string path)
        {
            // A request is dropped as long as something else is under way.
            while (ui.nextScreenName != path[(path.LastIndexOf('/') + 1)..] || !ui.InternalIsIdle())
            {
                KvUIManager.ReqScreen(path, Short);
                bool isCovered = ui.thisState == KvUIManager.eSTATE.WAIT_FADEIN_STANDARD;
                var start = Clock.OfThread();
                Loop.Step(1 / 30.0);
                double took = (Clock.OfThread() - start).TotalMilliseconds;
                if (isCovered) covered = Math.Max(covered, took);
                else open = Math.Max(open, took);
            }
        }
    }
}
