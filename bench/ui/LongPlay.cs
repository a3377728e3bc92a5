using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Bench;

/// <summary>What the game keeps while it is played.</summary>
internal static class LongPlay
{
    private const int FramesOfAMinute = 60 * 30, Minutes = 60, Pause = 5;

    /// <summary>
    /// A veteran wanders through an hour's frames, faster than that, in a real window. The goal is that the hour ends with no more
    /// of anything than its first ten minutes needed.
    /// </summary>
    [Measure("an hour of play")]
    private static void Measure()
    {
        Log.Output = null;
        int frames = 0, told = 0;
        using var game = new Driver { Watcher = () => frames++ };
        game.Start(Who.Veteran);
        Window.Open("bench");
        for (int seed = 1; told < Minutes; seed++)
        {
            // Each way is its own, and short enough for a look at what is left after it.
            if (new Wanderer(game, seed).Wander(20) is { } end)
            {
                Console.WriteLine($"  {end.Split('\n')[0]}");
                game.Restart();
            }
            int minutes = frames / FramesOfAMinute;
            if (minutes < told + Pause) continue;
            try { game.GoHome(); }
            // The wanderer has let the day turn, or left the window of a mishap open.
            catch (DriverException) { game.Restart().GoHome(); }
            game.Wait(2);
            Tell(told = minutes);
        }
        Window.Close();
    }

    /// <summary>At home, where everything else has gone.</summary>
    private static void Tell(int minutes)
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Loop.Step();
        Console.WriteLine($"{minutes,3} min {Scene.CountObjects(),6} objects "
            + $"{TextureHandle.Count,5} textures of {TextureHandle.Size >> 20,4} MB {GC.GetTotalMemory(false) >> 20,5} MB managed "
            + $"{Environment.WorkingSet >> 20,5} MB in all");
    }
}
