/*
 * Touches buttons on a bare canvas and checks which callbacks they raise, in what order, and how
 * they look while pressed. The constructor sets up canvas and camera, Make places one button in
 * the middle, and Point injects a touch at a horizontal offset from the screen centre and lets
 * frames pass. Callbacks append words to the shared list heard, so a test compares a whole
 * sequence as one string and clears the list between rounds.
 */
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.UiTests;

public class ButtonTests : GameTest
{
    private readonly SceneObject canvas;
    private readonly List<string> heard = [];

    public ButtonTests()
    {
        canvas = new SceneObject("canvas");
        var camera = new SceneObject("camera") { LocalPosition = new(0, 0, -1000) }.Add<Camera>();
        canvas.Add<Canvas>().Camera = camera;
    }

    private T Make<T>(Action<T>? setUp = null) where T : Component, KvButtonBase
    {
        // Built inactive so that setUp can choose fields such as pushAction before the button
        // first becomes active. The width of 200 puts its edge at offset 100, so a touch at 300 is
        // outside.
        var template = new SceneObject("button", canvas) { Active = false, Size = new(200, 80) };
        template.Add<Box>().TakesPointer = true;
        template.Get<Box>()!.ShadowSize = 4;
        var button = template.Add<T>();
        setUp?.Invoke(button);
        template.Active = true;
        button.OnClickDown(() => heard.Add("down"));
        button.OnClickUp(() => heard.Add("click"));
        Step();
        return button;
    }

    private static void Point(TouchPhase phase, float x = 0, int frames = 1)
    {
        Input.Inject(0, phase, Screen.Size / 2 + new Vector2(x, 0));
        Step(frames);
    }

    [Fact]
    public void A_press_shrinks_the_button_and_a_release_over_it_clicks()
    {
        var button = Make<KvButtonFast>(b => b.pushAction = KvButtonPushAction.eButtonPushAction.SCALE);
        button.OnMouseExitAfterClick(() => heard.Add("exit"));
        button.OnHold(0.2, () => heard.Add("hold"));
        Point(TouchPhase.Began);
        Assert.Equal(0.95f, button.Object.Scale.X);
        Point(TouchPhase.Ended);
        Assert.Equal((1f, "down click"), (button.Object.Scale.X, string.Join(' ', heard)));

        heard.Clear();
        // Nine frames are 0.3 seconds at 30 frames a second, past the hold time of 0.2, so hold is
        // heard before the finger slides off. The release outside then gives exit in place of
        // click.
        Point(TouchPhase.Began, frames: 9);
        Point(TouchPhase.Moved, 300);
        Assert.Equal(1, button.Object.Scale.X);
        Point(TouchPhase.Ended, 300);
        Assert.Equal("down hold exit", string.Join(' ', heard));

        heard.Clear();
        button.interactable = false;
        Point(TouchPhase.Began);
        Point(TouchPhase.Ended);
        Assert.Empty(heard);
    }

    [Fact]
    public void A_button_that_its_own_press_disables_is_not_left_pressed()
    {
        var button = Make<KvButtonFast>(b => b.pushAction = KvButtonPushAction.eButtonPushAction.TOGGLE_WITH_POSITION);
        var box = button.Object.Get<Box>()!;
        Point(TouchPhase.Began);
        // Pressed, the button sits 3 lower with a transparent shadow. Disabling it now must not
        // block the way back: the release restores both but raises no click.
        Assert.Equal((-3f, 0f), (button.Object.AnchoredPosition.Y, box.ShadowColor.A));
        button.SetEnabled(false);
        Point(TouchPhase.Ended);
        Assert.Equal((0f, 0.7f, "down"), (button.Object.AnchoredPosition.Y, box.ShadowColor.A, string.Join(' ', heard)));
    }

    [Fact]
    public void A_held_button_repeats_faster_after_a_second()
    {
        var button = Make<KvButtonFast>();
        int count = 0;
        button.Object.Add<KvButtonLongTapAdapter>().Initialize(button, () => count++);
        // 36 frames run past the first second and give 6 to 11 counts; the 15 frames after them
        // give 13 to 15, nearly one a frame.
        Point(TouchPhase.Began, frames: 36);
        int slow = count;
        Step(15);
        Assert.InRange(slow, 6, 11);
        Assert.InRange(count - slow, 13, 15);
        int before = count;
        Point(TouchPhase.Ended);
        Step(10);
        Assert.Equal(before + 1, count);

        // Hidden while it repeats, as a plus button may be at its limit.
        Point(TouchPhase.Began, frames: 15);
        button.Object.Active = false;
        Point(TouchPhase.Ended, frames: 2);
        before = count;
        // The count was taken while hidden: showing the button again must not resume the old
        // repeat.
        button.Object.Active = true;
        Step(10);
        Assert.Equal(before, count);
    }

    [Fact]
    public void The_older_button_looks_for_the_pointer_itself_and_respects_what_lies_over_it()
    {
        var button = Make<KvButton>();
        button.OnHold(0, () => heard.Add("never"));
        Point(TouchPhase.Began);
        Point(TouchPhase.Ended);
        Assert.Equal("down click", string.Join(' ', heard));

        heard.Clear();
        // A press that begins outside and slides onto the button counts for nothing.
        Point(TouchPhase.Began, 300);
        Point(TouchPhase.Moved);
        Point(TouchPhase.Ended);
        Assert.Empty(heard);

        // Added to the canvas after the button, the cover lies over its middle, where Point
        // touches.
        new SceneObject("cover", canvas) { Size = new(50, 50) }.Add<Image>().TakesPointer = true;
        Point(TouchPhase.Began);
        Point(TouchPhase.Ended);
        Assert.Empty(heard);
        button.checkOcclusion = false;
        Point(TouchPhase.Began);
        Point(TouchPhase.Ended);
        Assert.Equal("down click", string.Join(' ', heard));
    }
}
