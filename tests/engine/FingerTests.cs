/*
 * Tests how Fingers turns keys and pointer buttons into touches at the pointer's place. Down steps
 * a frame and lists the held touches as finger@X.
 */
using Troupe.Engine;

namespace Troupe.Tests.EngineTests;

public sealed class FingerTests : GameTest
{
    private readonly Fingers fingers = new();

    private string Down()
    {
        Step();
        return string.Join(" ", Input.Touches.Where(x => Input.PointerHeld(x.Finger)).Select(x => $"{x.Finger}@{x.Position.X}"));
    }

    [Fact]
    public void Keys_touch_where_the_pointer_is_beside_the_buttons_and_not_while_text_is_typed()
    {
        fingers.MovePointer(new(10, 0), 0);
        fingers.PressKey(1, true, 0);
        fingers.Press(new(Fingers.Kind.Button, 0), true, new(10, 0), 0);
        // Fingers are numbered as they go down: the key is 0 and the button 1, and both follow the
        // pointer.
        Assert.Equal("0@10 1@10", Down());
        fingers.MovePointer(new(50, 0), 0);
        Assert.Equal("0@50 1@50", Down());

        // While a text area is set, a new key press is ignored but a release still counts, so only
        // the button's finger remains.
        Input.TextArea = new Rect();
        fingers.PressKey(0, true, 0);
        fingers.PressKey(1, false, 0);
        Assert.Equal("1@50", Down());
        fingers.LetGo(tell: true);
        Assert.Equal("", Down());
    }
}
