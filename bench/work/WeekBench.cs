/*
 * Plays through a week of work with the driver and measures the frames at each stop. Taps and
 * drops bring the game to a state, then the loop is stepped there, so each figure depends on the
 * moves before it and their order matters.
 */
using Troupe.Engine;
using static Troupe.WorkScenarios;

namespace Troupe.Bench;

internal static class WeekBench
{
    /// <summary>The goal is 16 ms a frame on every step of a week, drawing included.</summary>
    [Measure("a week of work")]
    private static void Measure()
    {
        using var game = new Driver();
        game.Start(prepare: server => server.Player.Bonds.ForEach(bond => bond.exp = 70))
            .BeginRun(1, Week([1, 1, 1, 1], [1, 1, 2, 1, 1])).Expect("selectIdol").Wait(1);
        Window.Open("bench");
        Time("five idols on offer");
        game.Tap("buttonSelectIdol[2]").Expect("cutIn > tapMark");
        Time("her wish");
        game.TapUntil("selectWork").Wait(0.5);
        Time("the board");
        game.DropOn(0);
        Time("at work");
        game.Expect("levelUpKizuna > tapMark");
        Time("a bond's level-up");
        Window.Close();

        static void Time(string step)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            var cost = FrameCost.Of(_ => Loop.Step(1 / 60.0), warmUp: 30, frames: 120);
            // The bytes cover the 30 warm-up frames as well as the 120 measured ones, hence 150.
            Console.WriteLine($"{step,-22}{cost}, {(GC.GetAllocatedBytesForCurrentThread() - before) / 150} bytes");
        }
    }
}
