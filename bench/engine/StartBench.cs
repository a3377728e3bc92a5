/*
 * Measures a cold start by running this same program again as a child. The parent sets an
 * environment variable, by which the child knows to show a page, print the seconds since its
 * process began, and exit. The parent reads that number from five children and prints the
 * smallest.
 */
using System.Diagnostics;
using System.Globalization;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Bench;

internal static class StartBench
{
    private const string Word = "TROUPE_BENCH_START";

    /// <summary>From the start of a process until its window shows a page; the title has 1.5 s for the same.</summary>
    [Measure("start to first picture")]
    private static void Start()
    {
        if (Environment.GetEnvironmentVariable(Word) is not null)
        {
            ShowPage();
            Console.WriteLine((DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds.ToString(CultureInfo.InvariantCulture));
            // Without this the child would go on to start children of its own.
            Environment.Exit(0);
        }
        double best = double.MaxValue;
        for (int i = 0; i < 5; i++)
        {
            // The argument must contain no more than the name in the Measure attribute does, as
            // the program picks measurements by it; the quotes hold its words together.
            var start = new ProcessStartInfo(Environment.ProcessPath!, "\"start to first picture\"") { RedirectStandardOutput = true };
            start.Environment[Word] = "1";
            using var process = Process.Start(start)!;
            string said = process.StandardOutput.ReadToEnd();
            // The child prints a heading before its number, hence the last line.
            best = Math.Min(best, double.Parse(said.Trim().Split('\n')[^1], CultureInfo.InvariantCulture));
        }
        Console.WriteLine($"{best:0.00} s");
    }

    private static void ShowPage()
    {
        TypeNames.Add(typeof(KvDef).Assembly);
        Loop.Begin(byHand: true);
        Window.Open("bench");
        new SceneObject("camera") { Position = new(0, 0, -1000) }.Add<Camera>();
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        Resources.Load<SceneObject>("Gallery/Pictures")!.Copy(canvas).Active = true;
        Loop.Step();
    }
}
