/*
 * Checks how scroll views, their bars and a slider answer to fingers, the wheel and values set by
 * code. Make builds a view of 400 by 500 in the middle of the screen, so its edges lie at 200 and
 * 250 from the centre, and the expected positions are reckoned from there. Input goes in through
 * Touch, Swipe or Input, and the tests then read where the content stands, which is what the view,
 * its bar and its listeners must agree on.
 */
using Troupe.Engine;

namespace Troupe.Tests.EngineTests;

public sealed class ScrollTests : ToolkitTest
{
    private ScrollView Make(bool vertical = true, float length = 1500, ScrollMovement movement = ScrollMovement.Elastic)
    {
        var view = Picture("view", Root, default, new(400, 500)).Add<ScrollView>();
        // The pivot sits on the edge where scrolling starts, so a local position of 250 puts the
        // top of the content on the top of the view, and -200 does the same at the left.
        var content = new SceneObject("content", view.Object) { Pivot = vertical ? new(0.5f, 1) : new(0, 0.5f) };
        content.Size = vertical ? new(400, length) : new(length, 500);
        content.LocalPosition = vertical ? new(0, 250, 0) : new(-200, 0, 0);
        view.Content = content;
        view.Vertical = vertical;
        view.Horizontal = !vertical;
        view.Movement = movement;
        return view;
    }

    [Fact]
    public void The_position_runs_from_the_top_or_left_and_beyond_the_ends_while_pulled()
    {
        var view = Make();
        Assert.Equal(1, view.NormalizedPosition.Y, 4);
        // Content of 1500 in a view of 500 has 1000 to travel. Upright, 1 is the top: 250 gives 1,
        // 750 gives 0.5 and 1250 gives 0, while 150 is pulled beyond the top and gives 1.1.
        view.Content!.LocalPosition = new(0, 750, 0);
        Assert.Equal(0.5f, view.NormalizedPosition.Y, 4);
        view.NormalizedPosition = new(0, 0);
        Assert.Equal(1250, view.Content.LocalPosition.Y, 2);
        view.Content.LocalPosition = new(0, 150, 0);
        Assert.Equal(1.1f, view.NormalizedPosition.Y, 4);
        // Content that fits leaves nothing to travel, and the position must still be a plain 0 or
        // 1, not the result of a division by zero.
        view.Content.Size = new(400, 300);
        Assert.True(view.NormalizedPosition.Y is 0 or 1);
        var row = Make(vertical: false);
        Assert.Equal(0, row.NormalizedPosition.X, 4);
        // Sideways, 0 is the left end and the travel is 1500 - 400 = 1100, so the far end stands
        // at -200 - 1100.
        row.NormalizedPosition = new(1, 0);
        Assert.Equal(-1300, row.Content!.LocalPosition.X, 2);
    }

    [Fact]
    public void Moves_by_finger_and_by_code_are_told_once_a_frame()
    {
        var view = Make();
        // This frame settles the new view, so the list that follows holds only later changes.
        Step();
        var told = new List<float>();
        view.Changed += at => told.Add(at.Y);
        Step(3);
        Assert.Empty(told);
        view.Content!.AnchoredPosition += new Vector2(0, 100);
        Step(3);
        Assert.Equal([0.9f], told);
    }

    [Fact]
    public void A_strip_inside_a_list_leaves_upright_drags_to_the_list()
    {
        var list = Make();
        var strip = Make(vertical: false);
        // Without inertia the content stays where the finger left it, so exact positions can be
        // compared.
        list.Inertia = strip.Inertia = false;
        strip.Object.SetParent(list.Content);
        strip.Object.LocalPosition = new(0, -250, 0);
        Swipe(new(0, 0), new(2, 40), new(4, 80));
        // The finger went 80, and the ten that it takes to begin a drag are not made up: 250 + 70
        // = 320. The strip has not moved at all, and the sideways swipe below turns this round
        // with -200 - 70.
        Assert.Equal((-200f, 320f), (strip.Content!.LocalPosition.X, MathF.Round(list.Content!.LocalPosition.Y)));
        Swipe(new(0, 0), new(-40, 2), new(-80, 4));
        Assert.Equal((-270f, 320f), (MathF.Round(strip.Content!.LocalPosition.X), MathF.Round(list.Content!.LocalPosition.Y)));
    }

    [Fact]
    public void A_fling_runs_out_within_the_ends_and_a_press_stops_it()
    {
        var view = Make(length: 20000);
        view.Content!.LocalPosition = new(0, 5000, 0);
        Swipe(new(0, 0), new(0, 40), new(0, 90), new(0, 140), new(0, 190));
        float released = view.Content.LocalPosition.Y;
        // The finger went 190, less ten before the drag, which gives at least 5180; the rest of
        // the range leaves room for movement after that.
        Assert.InRange(released, 5180, 5230);
        Step(10);
        Assert.True(view.Content.LocalPosition.Y > released + 100);
        Touch(TouchPhase.Began, 0, 0);
        float stopped = view.Content.LocalPosition.Y;
        Step(5);
        Assert.Equal(stopped, view.Content.LocalPosition.Y);
        Touch(TouchPhase.Ended, 0, 0);
        // With no deceleration factor left the speed is gone at once, so a release moves nothing
        // further.
        view.Deceleration = 0;
        Swipe(new(0, 0), new(0, 40), new(0, 90));
        released = view.Content.LocalPosition.Y;
        Step(5);
        Assert.Equal(released, view.Content.LocalPosition.Y);
    }

    [Theory]
    [InlineData(ScrollMovement.Elastic, -200f, -60f, 250f)]
    [InlineData(ScrollMovement.Clamped, 0f, 0f, 250f)]
    [InlineData(ScrollMovement.Free, -291f, -289f, -1000f)]
    public void Past_an_end_the_content_gives_holds_or_runs_free(ScrollMovement movement, float least, float most, float rest)
    {
        var view = Make(movement: movement);
        Touch(TouchPhase.Began, 0, 100);
        // The ten pixels used up here begin the drag, so the next move pulls the content 290 past
        // its top end. Free follows in full, Elastic gives only part of the way and Clamped none.
        Touch(TouchPhase.Moved, 0, 90);
        Touch(TouchPhase.Moved, 0, -200);
        Assert.InRange(view.Content!.LocalPosition.Y - 250, least, most);
        Touch(TouchPhase.Ended, 0, -200);
        Step(60);
        // Free has no resting place to compare. The finger left it at 250 - 290 = -40, so below
        // -50 means that it ran on after the release.
        if (movement != ScrollMovement.Free) Assert.Equal(rest, view.Content.LocalPosition.Y, 2);
        else Assert.True(view.Content.LocalPosition.Y < -50);
    }

    [Fact]
    public void Content_shorter_than_the_view_returns_to_its_end_and_needs_no_bar()
    {
        var view = Make(length: 200);
        var bar = Picture("bar", view.Object, new(190, 0), new(16, 500)).Add<ScrollBar>();
        view.VerticalBar = bar;
        Step();
        Assert.False(bar.Object.Active);
        Swipe(new(0, 0), new(0, 20), new(0, 200));
        Step(60);
        Assert.Equal(250, view.Content!.LocalPosition.Y, 2);
        view.Content.Size = new(400, 1000);
        Step();
        Assert.True(bar.Object.Active);
        // A bar counts like the view, with 1 at the top, and its extent is the visible share, 500
        // of 1000. Setting its value to 0 moves the content by the whole travel of 500 without
        // waiting for a frame.
        Assert.Equal((1f, 0.5f), (bar.Value, bar.Extent));
        bar.Value = 0;
        Assert.Equal(750, view.Content.LocalPosition.Y, 2);
    }

    [Fact]
    public void The_wheel_and_the_handle_of_the_bar_scroll()
    {
        var view = Make(length: 1000);
        var bar = Picture("bar", view.Object, new(190, 0), new(16, 500)).Add<ScrollBar>();
        bar.Handle = Picture("handle", bar.Object, default, new(16, 0));
        view.VerticalBar = bar;
        // A move without a press puts the pointer over the view, so the wheel has something to
        // turn.
        Touch(TouchPhase.Moved, 0, 0);
        Input.InjectWheel(new(0, -2));
        Step();
        // Two notches move 120, so one is 60. The nine notches back would be 540 and have to stop
        // at the top.
        Assert.Equal(370, view.Content!.LocalPosition.Y, 2);
        Input.InjectWheel(new(0, 9));
        Step();
        Assert.Equal(250, view.Content.LocalPosition.Y, 2);
        Assert.Equal(250, bar.Handle.Height, 2);
        // The handle is 250 high in a bar of 500 and so has 250 to go; 125 down is half of it. The
        // ten pixels before a drag must not be lost here, or the result would be 0.54.
        Swipe(new(190, 100), new(190, 99), new(190, -25));
        Assert.Equal(0.5f, view.NormalizedPosition.Y, 2);
    }

    [Fact]
    public void A_slider_follows_the_finger_from_the_press_on()
    {
        var slider = Picture("slider", Root, default, new(200, 40)).Add<Slider>();
        // The value is set before the maximum, and it must still be 7 once both are known.
        slider.Value = 7;
        slider.Max = 10;
        slider.WholeNumbers = true;
        var told = new List<float>();
        slider.Changed += told.Add;
        Step();
        Assert.Equal(7, slider.Value);
        // The slider reaches from -100 to 100. The press at -99 rounds to 0 and is told at once,
        // -98 is 0 again and not told, -60 is 40 of 200 and gives 2, and 300 stops at 10.
        Swipe(new(-99, 0), new(-98, 0), new(-60, 0), new(300, 0));
        Assert.Equal([0f, 2f, 10f], told);
        slider.Interactable = false;
        Tap(0, 0);
        Assert.Equal(10, slider.Value);
    }

    [Fact]
    public void Scrolling_allocates_nothing()
    {
        var view = Make(length: 5000);
        for (int i = 0; i < 40; i++) Picture("row", view.Content!, new(0, i * 100), new(300, 90));
        Touch(TouchPhase.Began, 0, 0);
        // These frames let caches and lists grow to their size first, so that only steady
        // scrolling is measured. The sine swings once in about 63 frames, so both runs go there
        // and back.
        Move(200);
        AssertNoGarbage(() => Move(100));

        static void Move(int frames)
        {
            for (int i = 0; i < frames; i++) Touch(TouchPhase.Moved, 0, 200 * MathF.Sin(i * 0.1f));
        }
    }
}
