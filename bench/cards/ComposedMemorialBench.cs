/*
 * Measures the memorial editor in three ways: frames while an item is dragged, frames in which the
 * selection changes, and a single edit. The first two step the loop with the window open; the edit
 * is timed after the window closes and without a step.
 */
using System.Numerics;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Bench;

internal static class ComposedMemorialBench
{
    /// <summary>The goal is a frame of 16 ms with the software renderer, while one of 300 items is dragged.</summary>
    [Measure("a composed memorial")]
    private static void Measure()
    {
        using var game = new Driver();
        game.StartWithFullMemorial().OpenEditor();
        Window.Open("bench");

        var middle = Screen.Size / 2;
        Input.Inject(0, TouchPhase.Began, middle);
        // The touch stays down through all 300 frames, 60 of them warm-up. Two sines of different
        // periods move it up to 200 from the middle on either axis.
        Console.WriteLine($"dragging one of 300: {FrameCost.Of(frame =>
        {
            Input.Inject(0, TouchPhase.Moved, middle + 200 * new Vector2(MathF.Sin(frame / 20f), MathF.Sin(frame / 31f)));
            Loop.Step(1 / 60.0);
        })}");
        Input.Inject(0, TouchPhase.Ended, middle);
        Console.WriteLine($"the frame in which another is chosen: {FrameCost.Of(frame =>
        {
            KvCustomMemorialDomain.SelectItem(frame * 37 % KvCustomMemorialDomain.MaxPlaceableNum);
            Loop.Step(1 / 60.0);
        }, warmUp: 5, frames: 20)}");

        Window.Close();
        Console.WriteLine($"an edit with its backup: {FrameCost.Of(turn =>
            KvCustomMemorialDomain.MoveSelectedItemPosition(new(turn), 0, Vector2.One), warmUp: 20, frames: 40)}");
    }
}
