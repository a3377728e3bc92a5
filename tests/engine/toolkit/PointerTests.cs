/*
 * Plays fingers on a small tree of pictures and compares, in order, what the targets were told.
 * Button and Dragged write each event into the static list Calls, which the constructor empties
 * because it outlives a test. Positions given to Tap, Swipe and Touch count from the middle of the
 * screen, while Input.Inject and Pointer.HitAll take screen pixels, in which that middle is (667,
 * 375).
 */
using Troupe.Engine;

namespace Troupe.Tests.EngineTests;

public sealed class PointerTests : ToolkitTest
{
    private static readonly List<string> Calls = [];

    public PointerTests() => Calls.Clear();

    private sealed class Button : Component, IPointerTarget
    {
        public Action? Clicked;
        public void OnPointerDown(PointerEvent e) => Calls.Add($"{Name} down");
        public void OnPointerUp(PointerEvent e) => Calls.Add($"{Name} up");
        /// <summary>
        /// The call is noted before Clicked runs, so a listener that throws still leaves its click
        /// in the list.
        /// </summary>
        public void OnPointerClick(PointerEvent e) { Calls.Add($"{Name} click"); Clicked?.Invoke(); }
        public void OnPointerExit(PointerEvent e) => Calls.Add($"{Name} exit");
    }

    private sealed class Dragged : Component, IDragTarget
    {
        public void OnDragBegin(PointerEvent e) => Calls.Add($"{Name} begin");
        public void OnDrag(PointerEvent e) => Calls.Add($"{Name} drag {e.Delta.Y}");
        public void OnDragEnd(PointerEvent e) => Calls.Add($"{Name} end");
    }

    private Button Make(string name, Vector2 at, SceneObject? parent = null) =>
        Picture(name, parent ?? Root, at, new(100, 100)).Add<Button>();

    [Fact]
    public void A_click_comes_after_the_release_and_only_where_the_press_was()
    {
        // The listener throws on purpose: the click must be noted, and the failure must end up as
        // one log entry instead of breaking the frame.
        Make("a", new(0, 0)).Clicked = () => throw new InvalidOperationException("on purpose");
        Make("b", new(200, 0));
        Tap(10, 10);
        Assert.Equal(["a down", "a up", "a click"], Calls);
        Assert.Single(Logged);
        Calls.Clear();
        // Released over b, the press still belongs to a: it hears exit and up but no click, and b
        // hears nothing.
        Swipe(new(10, 10), new(200, 0));
        Assert.Equal(["a down", "a exit", "a up"], Calls);
        Calls.Clear();
        Touch(TouchPhase.Began, 200, 0);
        // A touch that is taken away ends the press with an up, so the button does not stay down,
        // but it never counts as a click.
        Touch(TouchPhase.Canceled, 200, 0);
        Assert.Equal(["b down", "b up"], Calls);
    }

    /// <param name="done">Frame by frame. "+0" puts finger 0 on a, "-0" lifts it, "x0" takes it away; finger 1 has b.</param>
    [Theory]
    [InlineData("+0 +1 -1 -0", "a down, b down, b up, b click, b exit, a up, a click")]
    [InlineData("+0+1 -0-1", "a down, b down, a up, a click, b up, b click, b exit")]
    [InlineData("+1 +0 x1 -0", "b down, a down, b up, b exit, a up, a click")]
    [InlineData("+1 alone -1", "b down, b up, b exit")]
    [InlineData("+1 alone together -1", "b down, b up, b exit")]
    [InlineData("alone +1 together -1", "")]
    public void Each_finger_presses_where_several_count(string done, string told)
    {
        Make("a", new(0, 0));
        Make("b", new(200, 0));
        // A frame is read in pairs of sign and digit, so "+0+1" puts down both fingers before a
        // single step. A finger above 0 leaves its button when it goes, hence the exit that b
        // hears and a does not. Switching to "alone" takes finger 1 away without a click, and
        // "together" does not bring it back.
        foreach (string frame in done.Split(' '))
        {
            if (frame is "alone" or "together") Input.MultiTouch = frame == "together";
            else
                for (int i = 0; i < frame.Length; i += 2)
                {
                    int finger = frame[i + 1] - '0';
                    var phase = frame[i] switch { '+' => TouchPhase.Began, '-' => TouchPhase.Ended, _ => TouchPhase.Canceled };
                    Input.Inject(finger, phase, new Vector2(667 + finger * 200, 375));
                }
            Step();
        }
        Assert.Equal(told, string.Join(", ", Calls));
    }

    [Fact]
    public void A_button_listens_to_one_finger_at_a_time()
    {
        Make("a", new(0, 0));
        static void Other(TouchPhase phase, float x)
        {
            Input.Inject(1, phase, new Vector2(667 + x, 375));
            Step();
        }
        // Finger 0 owns the press. Finger 1 comes down on the same button and slides off it
        // without a word being told, and the one exit comes after the click, when finger 1 has
        // come back and lifted.
        Touch(TouchPhase.Began, 0, 0);
        Other(TouchPhase.Began, 10);
        Other(TouchPhase.Moved, 200);
        Touch(TouchPhase.Ended, 0, 0);
        Other(TouchPhase.Moved, 10);
        Other(TouchPhase.Ended, 10);
        Assert.Equal(["a down", "a up", "a click", "a exit"], Calls);
    }

    [Fact]
    public void A_drag_moves_what_lies_around_after_ten_pixels_and_the_click_still_comes()
    {
        var list = Picture("list", Root, default, new(300, 600));
        list.Add<Dragged>();
        Make("row", default, list);
        // Six pixels are too few to begin a drag; at twelve it begins, and its first delta is the
        // 6 since the last frame, not the 12 since the press. The row keeps its press throughout,
        // so its click comes before the end of the drag.
        Swipe(new(0, 0), new(0, 6), new(0, 12), new(0, 15));
        Assert.Equal(["row down", "list begin", "list drag 6", "list drag 3", "row up", "row click", "list end"], Calls);
    }

    [Fact]
    public void The_topmost_picture_that_takes_the_pointer_swallows_it()
    {
        Make("below", default);
        // The barrier has no target of its own, yet as a picture that takes the pointer it keeps
        // the tap from the button below.
        var barrier = Picture("barrier", Root, default, new(50, 50)).Get<Image>()!;
        var order = Picture("inner", Root, new(30, 30), new(40, 40));
        Tap(0, 0);
        Assert.Empty(Calls);
        barrier.TakesPointer = false;
        Tap(0, 0);
        Assert.Equal(["below down", "below up", "below click"], Calls);

        var hits = new List<Graphic>();
        barrier.TakesPointer = true;
        // The point (15, 15) lies in all three pictures: inner reaches from 10 to 50 and barrier
        // from -25 to 25. Hits come topmost first.
        Pointer.HitAll(new(667 + 15, 375 + 15), hits);
        Assert.Equal(["inner", "barrier", "below"], hits.Select(h => h.Name));
        barrier.Object.PlaceLast();
        order.Active = false;
        // The same list is handed in again, and it must hold only the new hits.
        Pointer.HitAll(new(667 + 15, 375 + 15), hits);
        Assert.Equal(["barrier", "below"], hits.Select(h => h.Name));
    }

    [Fact]
    public void Sorting_layers_masks_and_opacity_groups_decide_what_can_be_hit()
    {
        SortingLayer.Names = ["Default", "UI_main", "UI_top"];
        var over = new SceneObject("over", Root);
        over.Fill();
        over.Add<Canvas>().SortingLayer = "UI_top";
        // As first child it would lie below its siblings, so only the higher sorting layer can
        // bring its button to the top.
        over.PlaceFirst();
        Make("top", default, over);
        Make("main", default);
        Tap(0, 0);
        Assert.Equal("top click", Calls[^1]);
        over.Get<Canvas>()!.TakesPointer = false;
        Tap(0, 0);
        Assert.Equal("main click", Calls[^1]);

        // The window reaches from 280 to 320 and the button in it from 250 to 350, so 340 is on
        // the button but cut off by the mask, while 310 is inside both.
        var window = new SceneObject("window", Root) { Size = new(40, 40), AnchoredPosition = new(300, 0) };
        window.Add<Mask>();
        Make("masked", default, window);
        Tap(340, 0);
        Assert.DoesNotContain("masked down", Calls);
        Tap(310, 0);
        Assert.Equal("masked click", Calls[^1]);
        window.Add<OpacityGroup>().TakesPointer = false;
        Calls.Clear();
        Tap(310, 0);
        Assert.DoesNotContain("masked down", Calls);
    }

    [Fact]
    public void A_component_that_is_off_hears_nothing_and_turned_pictures_are_hit_where_they_show()
    {
        var button = Make("turned", default);
        button.Clicked = () => button.Enabled = false;
        // Turned by 90 degrees, the button shows 20 wide and 200 high: 60 to the side misses it
        // although the unturned shape would reach there, and 60 up hits it. The first click
        // switches it off, so the second tap adds nothing.
        button.Object.Size = new(200, 20);
        button.Object.Angles = new(0, 0, 90);
        Tap(60, 0);
        Assert.Empty(Calls);
        Tap(0, 60);
        Tap(0, 60);
        Assert.Equal(["turned down", "turned up", "turned click"], Calls);
    }
}
