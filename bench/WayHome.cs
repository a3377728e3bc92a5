using System.Diagnostics;
using Troupe.Client;

namespace Troupe.Bench;

/// <summary>The game as players start it: its own window, server and clock.</summary>
internal static class WayHome
{
    private const string Data = "TROUPE_BENCH_DATA";

    /// <summary>The first player signs up, and is back at the second start.</summary>
    [Measure("the way home")]
    private static void Measure()
    {
        if (Environment.GetEnvironmentVariable(Data) is { } folder)
        {
            // Whoever plays songs at once is past the tutorial, which would come before home.
            new Game(new Options { Data = folder, Song = 1 }, Walk).Run();
            Environment.Exit(0);
        }
        folder = Directory.CreateTempSubdirectory("troupe-bench-").FullName;
        for (int i = 0; i < 2; i++)
        {
            var start = new ProcessStartInfo(Environment.ProcessPath!, "\"the way home\"");
            start.Environment[Data] = folder;
            using var process = Process.Start(start)!;
            process.WaitForExit();
        }
        Directory.Delete(folder, true);
    }

    private static void Walk(Driver game)
    {
        game.Until(() => Sight.Place?.Name == "ScreenTitle", 600).Step(2);
        Tell("the title", DateTime.Now - Process.GetCurrentProcess().StartTime);
        game.Rest();
        var watch = new Stopwatch();
        game.LogIn(station: watch.Restart);
        Tell("home", watch.Elapsed);
        game.Rest(120).Wait(5);
        Tell("at home");
        // What greets a new player is over at the second start.
        game.GoHome();
        Engine.Loop.Quit();
    }

    private static void Tell(string what, TimeSpan? time = null) =>
        Console.WriteLine($"{what,-12}{time?.TotalSeconds,6:0.00}{(time is null ? "  " : " s")} {Environment.WorkingSet >> 20,6} MB, "
            + $"{Environment.CpuUsage.TotalTime.TotalSeconds,6:0.0} s of all processors so far");
}
