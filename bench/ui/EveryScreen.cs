using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Bench;

/// <summary>What each screen takes that scenarios reach.</summary>
internal static class EveryScreen
{
    /// <summary>Names of scenarios or features, as ./play --show takes them.</summary>
    private const string Chosen = "TROUPE_BENCH_SCENARIOS";
    private const int Slowest = 10;
    private const double Frame = 1 / 60.0;

    /// <summary>
    /// The goals are half a second of the game's own thread from the closed fade to the picture, and 16 ms a frame that draws everything.
    /// </summary>
    [Measure("every screen")]
    private static void Measure()
    {
        Log.Output = null;
        var opening = new Dictionary<string, double>();
        var drawing = new Dictionary<string, FrameCost>();
        // The graphics stay when the window goes.
        Window.Open("bench");
        Window.Close();
        foreach (var scenario in (Environment.GetEnvironmentVariable(Chosen) ?? "all").Split(' ').SelectMany(Scenario.Named))
        {
            using var game = new Driver { Watcher = new Opening(opening).Look };
            scenario.Play(game, after: 0);
            if (!game.IsFinished || Sight.Place is not { } place) continue;
            Window.Open("bench");
            var cost = FrameCost.Of(_ =>
            {
                Renderer.Touch();
                Loop.Step(Frame);
            }, warmUp: 3, frames: 15);
            Window.Close();
            drawing[place.Name] = drawing.TryGetValue(place.Name, out var other) ? cost.Or(other) : cost;
        }
        Console.WriteLine($"{opening.Count} screens, the slowest to open:");
        foreach (var (name, seconds) in opening.OrderByDescending(x => x.Value).Take(Slowest))
            Console.WriteLine($"{name,-40}{seconds,7:0.00} s");
        Console.WriteLine($"{drawing.Count} screens and dialogs, the slowest to draw:");
        foreach (var (name, cost) in drawing.OrderByDescending(x => x.Value.Work).Take(Slowest)) Console.WriteLine($"{name,-40}{cost}");
    }

    /// <summary>Adds up what the player waits for, fades left out. Of several openings the quickest counts: the first compiles.</summary>
    private sealed class Opening(Dictionary<string, double> best)
    {
        private KvUIManager.eSTATE state;
        private TimeSpan last;
        private string? screen;
        private double waited;

        public void Look()
        {
            double took = (Clock.OfThread() - last).TotalSeconds;
            last = Clock.OfThread();
            if (KvUIManager.I is not { } ui || ui == null) return;
            var before = state;
            state = ui.thisState;
            if (before == KvUIManager.eSTATE.WAIT_FADEIN_STANDARD && state != before)
            {
                screen = ui.nextScreenName;
                waited = took;
            }
            else if (screen is null) return;
            else if (state != KvUIManager.eSTATE.IDLE) waited += Math.Max(0, took - Frame);
            else if (KvLoadingManager.IsAnyLoadingObject()) waited += Math.Max(Frame, took);
            else
            {
                best[screen] = Math.Min(waited, best.GetValueOrDefault(screen, double.MaxValue));
                screen = null;
            }
        }
    }
}
