/*
 * Tests how injected touch events become the touches that a frame sees. Events wait until Step,
 * which merges moves but gives beginnings and ends frames of their own.
 */
using Troupe.Engine;

namespace Troupe.Tests.EngineTests;

public sealed class InputTests : GameTest
{
    [Fact]
    public void A_tap_between_two_frames_is_spread_over_frames_and_none_is_lost()
    {
        var seen = new List<TouchPhase?>();
        for (int tap = 0; tap < 2; tap++)
        {
            // Six events fill four frames: each tap shows Began and then Ended, and its Moved gets
            // no frame.
            Input.Inject(1, TouchPhase.Began, new(10, 10));
            Input.Inject(1, TouchPhase.Moved, new(15, 10));
            Input.Inject(1, TouchPhase.Ended, new(15, 10));
        }
        for (int i = 0; i < 6; i++)
        {
            Step();
            seen.Add(Input.Touches.Count == 0 ? null : Input.Touches[0].Phase);
        }
        Assert.Equal([TouchPhase.Began, TouchPhase.Ended, TouchPhase.Began, TouchPhase.Ended, null, null], seen);
    }

    [Fact]
    public void Fingers_move_apart_and_only_the_first_counts_when_alone()
    {
        Input.Inject(0, TouchPhase.Began, new(1, 1));
        Input.Inject(2, TouchPhase.Began, new(5, 5), time: 0.25);
        Step();
        Assert.True(Input.PointerPressed() && Input.PointerPressed(2));
        Assert.Equal(0.25, Input.Touches[1].Time);
        Input.Inject(2, TouchPhase.Moved, new(6, 5));
        Input.Inject(2, TouchPhase.Moved, new(8, 5));
        Step();
        // Both moves merge into one touch with the last position and the whole way, 8 - 5 = 3. The
        // time is taken from the touch itself and so is not compared.
        Assert.Equal(new Touch(2, TouchPhase.Moved, new(8, 5), new(3, 0), Input.Touches[1].Time), Input.Touches[1]);
        Assert.Equal(TouchPhase.Stationary, Input.Touches[0].Phase);
        // Turning multi-touch off acts on the current touches at once, without a step.
        Input.MultiTouch = false;
        Assert.Equal([0], Input.Touches.Select(t => t.Finger));
        Assert.False(Input.PointerHeld(2));
    }
}
