/*
 * Checks how objects are placed, sized, ordered and scrolled, and how input fields and sort
 * dialogs handle what the player does. The tests share a bare canvas with its camera, hang a few
 * objects under it, let frames pass and compare positions with values worked out from the sizes
 * given. The base screen is 1334 by 750, and most expected numbers derive from it. Screen size and
 * notch flag are static state, so Dispose puts both back for the tests that follow.
 */
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.UiTests;

public class LayoutTests : GameTest
{
    private readonly SceneObject canvas;

    public LayoutTests()
    {
        canvas = new SceneObject("canvas");
        canvas.Add<Canvas>().Camera = new SceneObject("camera") { LocalPosition = new(0, 0, -1000) }.Add<Camera>();
    }

    public override void Dispose()
    {
        // Both settings outlive the test object, so a test run later would otherwise inherit a
        // tall or notched screen.
        Screen.Fit(1334, 750);
        KvNotchedScreenJudger.isNotchedScreen = false;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    private static void Point(TouchPhase phase, float x, float y = 0)
    {
        Input.Inject(0, phase, Screen.Size / 2 + new Vector2(x, y));
        Step();
    }

    /// <summary>
    /// The screen is brought to a width of 1334 when it is taller than the base shape. 2048 by 1536
    /// becomes 1334 by about 1000, which is 250 more than 750 and a rate of 1.3333. 2160 by 1080 is
    /// wider than the base, so its height stays 750 and nothing moves.
    /// </summary>
    [Theory, InlineData(2160, 1080, 1, 0, 1), InlineData(2048, 1536, 1.3333f, 250, 1.33f), InlineData(1334, 875, 1.1667f, 125, 1.165f)]
    public void Objects_move_and_grow_with_a_taller_screen(int width, int height, float rate, float more, float scale)
    {
        Screen.Fit(width, height);
        var moved = new SceneObject("moved", canvas) { LocalPosition = new(30, 100, 0) };
        moved.Add<KvResSyncCanvas>();
        var edge = new SceneObject("edge", canvas) { LocalPosition = new(0, 325, 0), Size = new(100, 100) };
        edge.Add<KvResSyncCanvas>().autoSync = false;
        edge.Get<KvResSyncCanvas>()!.alignTypeY = KvResSyncCanvas.eALIGN_TYPE_Y.TOP;
        var hung = new SceneObject("hung", canvas) { Pivot = new(0.5f, 1), Size = new(10, 10) };
        hung.Add<KvResSyncCanvasPosition>();
        hung.Add<KvResSyncCanvasHeight>().syncType = KvResSyncCanvasHeight.SyncType.Delta;
        hung.Add<KvResSyncCanvasScale>();
        Step();
        // The height above the middle is multiplied and x is left alone: 100 becomes 133.3 at the
        // rate 1.3333.
        Assert.Equal(new Vector2(30, 100 * rate), moved.LocalPosition.XY(), Near);
        // Aligned to the top, the object keeps its distance from the edge instead of being
        // multiplied: half the height is 375 times the rate, and 50 is half the object. At 1.3333
        // that is 450.
        Assert.Equal(375 * rate - 50, edge.LocalPosition.Y, 0.6f);
        // The top edge rises by half of the added height, while Delta adds the whole of it to the
        // object: with 250 more, the object moves up 125 and is 260 high.
        Assert.Equal(more / 2, hung.AnchoredPosition.Y, 0.5f);
        Assert.Equal(10 + more, hung.Height, 0.6f);
        Assert.Equal(scale, hung.Scale.X, 0.01f);
    }

    /// <summary>
    /// Bars take what lies beyond the visible area. Of a window 3248 wide 1624 are used, leaving
    /// 812 on either side. At 667 by 1000 the scale is one half, so 1000 units take 500 pixels and
    /// leave 250 above and below.
    /// </summary>
    [Theory, InlineData(3248, 750, 1624, 750, 812, 0), InlineData(667, 1000, 1334, 1000, 0, 250)]
    public void Beyond_the_reach_of_backgrounds_a_window_has_bars(int width, int height, float seenWidth, float seenHeight, float x, float y)
    {
        Screen.Fit(width, height);
        Assert.Equal(new Vector2(seenWidth, seenHeight), Screen.Size);
        // Window heights count down from the top and screen heights up from the bottom, so this
        // window point is the lower left corner of the visible area; the next one is the upper
        // right.
        Assert.Equal(Vector2.Zero, Screen.FromWindow(x, height - y), Near);
        Assert.Equal(Screen.Size, Screen.FromWindow(width - x, y), Near);
    }

    private static bool Near(Vector2 a, Vector2 b) => Vector2.Distance(a, b) < 0.6f;

    [Fact]
    public void Only_a_notch_changes_the_layout_and_one_side_stays()
    {
        // Orientation doesn't matter: 2436 by 1125 and 1080 by 2340 both have a ratio of about
        // 2.17, against 1.78 for the last.
        Assert.Equal([true, true, false], new[] { (2436, 1125), (1080, 2340), (1920, 1080) }
            .Select(s => KvNotchedScreenJudger.IsNotchedScreenAspectRatio(s.Item1, s.Item2)));
        foreach (bool hasNotch in (bool[])[false, true])
        {
            KvNotchedScreenJudger.isNotchedScreen = hasNotch;
            // Inactive until the fields are set, so that the adjusters have their values when they
            // first run.
            var at = new SceneObject("panel", canvas) { Size = new(100, 100), Active = false };
            var height = at.Add<KvNotchedScreenUIHeightAdjuster>();
            var width = at.Add<KvNotchedScreenUIWidthAdjuster>();
            height.adjustValue = 80;
            height.thisRectTransform = at;
            width.adjustValue = 80;
            width.thisRectTransform = at;
            width.anchorPos = KvNotchedScreenUIWidthAdjuster.eANCHORPOS.RIGHT;
            at.Active = true;
            Step();
            // With a notch each side grows by 80 and the centre moves by 40. The left edge stays
            // at 40 - 90 = -50 and the top edge at -40 + 90 = 50, so the panel grows to the right
            // and downwards.
            Assert.Equal(hasNotch ? (new Vector2(180), new Vector3(40, -40, 0)) : (new Vector2(100), default), (at.Size, at.LocalPosition));
        }
    }

    private KvScrollRectCamera MakeCamera()
    {
        var camera = new SceneObject("view", canvas).Add<KvScrollRectCamera>();
        camera.contentRectTransform = new SceneObject("content", camera.Object) { Size = new(1000, 500) };
        return camera;
    }

    [Fact]
    public void A_zoom_ends_around_its_point_even_when_another_one_takes_over()
    {
        var camera = MakeCamera();
        var content = camera.contentRectTransform;
        var star = new SceneObject("star", content) { LocalPosition = new(100, 50, 0) };
        var zoom = camera.ZoomTo(new(100, 50, 0), 2, 0.5f);
        // The pivot moves to the zoom point: 100 / 1000 + 0.5 and 50 / 500 + 0.5 are both 0.6. The
        // content is shifted along with it, so the star must not jump on the first frame.
        Assert.Equal((new Vector2(0.6f), new Vector3(100, 50, 0)), (content.Pivot, star.Position));
        Step(20);
        Assert.True(zoom.IsCompletedSuccessfully);
        Assert.Equal((new Vector2(0.5f), 2f), (content.Pivot, camera.Zoom));
        // At the end the pivot is back in the middle and the point lies in the centre of the view:
        // twice (100, 50), with the sign turned.
        Assert.Equal(new Vector3(-200, -100, 0), content.LocalPosition, (a, b) => Vector3.Distance(a, b) < 0.01f);

        using var given = new CancellationTokenSource();
        var given1 = camera.ZoomTo(new(-300, 0, 0), 1, 0.5f, given.Token);
        Step(5);
        // Cancelled halfway, this zoom leaves the content between two states. The next one has to
        // start from there without moving the star at once.
        given.Cancel();
        Step();
        Assert.True(given1.IsCanceled);
        var before = star.Position;
        _ = camera.ZoomTo(default, 1, 0.5f);
        Assert.Equal(before, star.Position, (a, b) => Vector3.Distance(a, b) < 0.01f);
        Step(20);
        camera.Focus(star);
        Step();
        Assert.Equal(default, star.Position, (a, b) => Vector3.Distance(a, b) < 0.01f);
        _ = camera.MoveTo(new(10, 0, 0), 0.1f);
        Step(10);
        // To show a point 10 to the right, the content itself moves 10 to the left.
        Assert.Equal(-10, content.LocalPosition.X, 0.01f);
    }

    [Fact]
    public void What_is_dragged_stays_inside_its_border()
    {
        var magnet = new SceneObject("magnet", canvas) { Size = new(100, 60) };
        magnet.Add<Image>().TakesPointer = true;
        var geo = magnet.Add<KvGeo>();
        geo.rectToCheck = magnet;
        geo.buttonToDrag = magnet.Add<KvButtonFast>();
        geo.Initialize(canvas.Get<Canvas>());
        // The border leaves the centre of the magnet a reach of (400 - 100) / 2 = 150 sideways and
        // (300 - 60) / 2 = 120 up and down.
        geo.SetDragBorder(new SceneObject("border", canvas) { Size = new(400, 300) });
        Step();
        Point(TouchPhase.Began, 10);
        // The press began 10 beside the centre, yet at (50, 40) the magnet sits right under the
        // finger: the offset of the grip is not kept. The second target lies far outside and ends
        // at the limits of the border.
        foreach (var (to, at) in new[] { (new Vector2(50, 40), new Vector2(50, 40)), (new(900, -900), new(150, -120)) })
        {
            // The touch is kept within the screen, since 900 below the centre would be beyond its
            // edge.
            Input.Inject(0, TouchPhase.Moved, Vector2.Clamp(Screen.Size / 2 + to, default, Screen.Size - Vector2.One));
            Step();
            geo.MainUpdate();
            Assert.Equal(at, magnet.Position.XY(), Near);
        }
        Point(TouchPhase.Ended, 0);
        // The release has to be handled by MainUpdate before the next move, which must then no
        // longer drag.
        geo.MainUpdate();
        Point(TouchPhase.Moved, 0);
        geo.MainUpdate();
        Assert.Equal(new Vector2(150, -120), magnet.Position.XY(), Near);

        var other = new SceneObject("other", canvas) { Size = new(100, 60), LocalPosition = new(50, -120, 0) }.Add<KvGeo>();
        other.rectToCheck = other.Object;
        // The centres are 100 apart, exactly the sum of the half widths, which counts as a
        // collision here. At 49 there is a gap of 1 and none is found.
        Assert.True(geo.IsCollisionXY(other, true));
        other.Object.LocalPosition = new(49, -120, 0);
        Assert.False(geo.IsCollisionXY(other, false));
    }

    [Fact]
    public void Lower_pieces_are_drawn_over_higher_ones()
    {
        var pieces = new[] { 10f, 30, 10, 20 }.Select((y, i) => new SceneObject($"{i}", canvas) { LocalPosition = new(0, y, 0) }).ToList();
        var late = new SceneObject("last", canvas);
        using var order = new KvSiblingIndexController(pieces);
        // Sorted by falling height: 30, 20, then the two at 10, of which the later piece comes
        // first. The object not handed to the controller keeps its place at the end.
        Assert.Equal("1 3 2 0 last", Drawn());
        pieces[1].LocalPosition = default;
        // A piece destroyed while the controller still holds it has to drop out without stopping
        // the sorting. The one moved to 0 is now the lowest and goes behind the others in the
        // order.
        EngineObject.DestroyNow(pieces[2]);
        Step(2);
        Assert.Equal("3 0 1 last", Drawn());

        string Drawn() => string.Join(' ', canvas.Children.Select(c => c.Name));
    }

    [Fact]
    public void What_is_typed_becomes_the_valid_text()
    {
        var field = new SceneObject("field", canvas) { Size = new(200, 40) };
        field.Add<Image>().TakesPointer = true;
        var text = new SceneObject("text", field) { Size = new(200, 40) }.Add<Text>();
        var input = field.Add<KvInputSingleLineText>();
        input.buttonArea = field.Add<KvButtonFast>();
        input.theText = text;
        input.textMaxLength = 10;
        int told = 0;
        input.SetOnFinishedSetText(() => told++);
        Step();
        input.SetText("前");
        Step();
        Assert.Equal(("前", 2), (text.Content, told));

        (string Typed, string Valid, bool Cut, bool IsCode)[] cases =
        [
            ("123456789012", "1234567890", true, false), ("   ", "", true, false), ("前の　名４２", "前の　名４２", false, false),
            ("ｓｅｓａｍｅ　４２　!", "sesame42!", false, true), ("123456789\U00020BB7", "123456789", true, false),
        ];
        // The limit is 10. Twelve digits are cut to ten, and mere blanks count as cut to nothing.
        // A code has wide letters made narrow and spaces removed, which is not reported as cut.
        // The last text has 11 UTF-16 units, its final sign taking two: cutting at 10 would split
        // that sign, so it goes as a whole and nine remain.
        foreach (var (typed, valid, cut, isCode) in cases)
        {
            input.takesCode = isCode;
            input.SetText("");
            Step();
            // Reset after clearing the text, so that the clearing itself is not counted.
            told = 0;
            Point(TouchPhase.Began, 0);
            Point(TouchPhase.Ended, 0);
            Assert.Equal(KvInputText.eMODE.INPUT, input.GetMode());
            // A text set from code while the player is typing is ignored; the result below comes
            // from the typed text.
            input.SetText("no");
            Input.InjectText(typed);
            Step();
            Input.Inject(Key.Return);
            Step(2);
            Assert.Equal((valid, valid, cut), (input.GetText(), text.Content, input.IsTextTruncated()));
            // Blanks leave the field as empty as it was before, so the handler is not called for
            // them.
            Assert.Equal(valid.Length == 0 ? 0 : 1, told);
        }
        Point(TouchPhase.Began, 0);
        Point(TouchPhase.Ended, 0);
        Input.InjectText("x");
        Step();
        // Escape throws away the typed x, and the text of the last case remains.
        Input.Inject(Key.Escape);
        Step(2);
        Assert.Equal(("123456789", "123456789"), (input.GetText(), text.Content));
    }

    /// <summary>
    /// Makes the base class's choices visible: Shown has one digit per button, 1 while its objectA
    /// is active, and Heard records the saved conditions and the decision in the order they happen.
    /// </summary>
    private sealed class SortDialog : KvDialogSortBase
    {
        public readonly List<string> Heard = [];
        public readonly KvButtonFast[] Buttons = [.. Enumerable.Range(0, 7).Select(_ => Choice())];

        private static KvButtonFast Choice()
        {
            var button = new SceneObject("choice").Add<KvButtonFast>();
            button.objectA = new SceneObject("on");
            button.objectB = new SceneObject("off");
            return button;
        }

        protected override void OnStarted()
        {
            for (int i = 0; i < 3; i++) AddFilterButton(Buttons[i]);
            for (int i = 3; i < 5; i++) AddSortButton(Buttons[i]);
            for (int i = 5; i < 7; i++) AddOrderButton(Buttons[i]);
            // The filter is a set of bits, so 4 means the third filter button; sort and order are
            // plain indexes. With 4, 1 and 0 the buttons 2, 4 and 5 are lit, which reads 0010110.
            InitConditions(4, 1, 0);
            SetEvents();
            SetOnDecideClicked(() => Heard.Add("decided"));
        }

        protected override void CbSaveConditions() => Heard.Add($"{filter} {sort} {order}");

        public string Shown => string.Concat(Buttons.Select(b => b.objectA!.Active ? '1' : '0'));
    }

    [Fact]
    public void A_sort_dialog_keeps_what_the_player_decides()
    {
        var at = new SceneObject("dialog", canvas);
        var dialog = at.Add<SortDialog>();
        dialog.thisDialog = at.Add<KvDialog>();
        dialog.buttonCancel = Button();
        dialog.buttonReset = Button();
        dialog.buttonDecide = Button();
        Step();
        Assert.Equal("0010110", dialog.Shown);
        (int, string)[] presses =
        [
            (1, "0110110"), (2, "0100110"), (1, "1000110"), (2, "0010110"), (0, "1000110"), (3, "1001010"), (6, "1001001"),
        ];
        // Filters add up and a second press removes one. Button 0 stands for no filter: it lights
        // up when the last of the others goes out and goes out when one is chosen. Sort and order
        // each keep exactly one button lit, so pressing 3 puts out 4.
        foreach (var (press, shown) in presses)
        {
            Click(dialog.Buttons[press]);
            Assert.Equal(shown, dialog.Shown);
        }
        Click(dialog.buttonReset);
        // Reset goes to no filter and the first sort and order, not back to the conditions the
        // dialog was opened with.
        Assert.Equal("1001010", dialog.Shown);
        Click(dialog.Buttons[2]);
        Click(dialog.buttonDecide);
        // The conditions are saved before the decide handler runs, so that the handler can already
        // rely on them.
        Assert.Equal(["4 0 0", "decided"], dialog.Heard);
        Step(20);
        Assert.True(at.IsDestroyed);

        static KvButtonFast Button() => new SceneObject("button").Add<KvButtonFast>();
        // Calls the click handler directly, so these buttons need neither a canvas nor a size to
        // be hit.
        static void Click(KvButtonFast button) => button.OnPointerClick(null!);
    }

    [Fact]
    public void A_list_in_a_dialog_does_not_scroll_while_the_dialog_pops_up()
    {
        var at = new SceneObject("dialog", canvas) { Size = new(400, 400) };
        var dialog = at.Add<KvDialog>();
        var view = new SceneObject("view", at) { Size = new(300, 300) }.Add<ScrollView>();
        view.Content = new SceneObject("content", view.Object) { Size = new(300, 900) };
        view.NormalizedPosition = new(0, 1);
        var stopper = at.Add<KvScrollRectStopper>();
        stopper.dialog = dialog;
        stopper.scrollRect = view;
        stopper.fixedPosition = new(0, 0.25f);
        stopper.scrollRectEnabled = false;
        bool ended = false;
        stopper.SetOnPopUpEnd(() => ended = true);
        Step(3);
        view.NormalizedPosition = new(0, 0.9f);
        Step();
        // While the dialog pops up, a scroll to 0.9 is pushed back to fixedPosition and the view
        // stays enabled. scrollRectEnabled takes effect when the pop-up ends.
        Assert.Equal((0.25f, true, false), (MathF.Round(view.NormalizedPosition.Y, 3), view.Enabled, ended));
        Step(15);
        Assert.Equal((false, true), (view.Enabled, ended));
        view.NormalizedPosition = new(0, 0.9f);
        Step();
        // After the pop-up the position is no longer held, so a new value stays.
        Assert.Equal(0.9f, view.NormalizedPosition.Y, 0.001f);
    }
}
