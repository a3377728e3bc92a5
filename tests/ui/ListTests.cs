/*
 * Checks how scrolling lists, grids, a ring, a carousel and fixed rows place, reuse and move their
 * items, by comparing positions and indexes after counted steps. Scrolling lists are built by
 * Make, which wires view, window, content and item template before the test's own set-up calls
 * Create. Tests then move the content with Drag, by setting its position or through the list's
 * methods, and call Step to let the engine react. Expected numbers follow from Make's view of 400
 * x 500: content shows its beginning at Y 250 when vertical and at X -200 when horizontal, half
 * the view from its centre.
 */
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.UiTests;

public class ListTests : GameTest
{
    /// <summary>
    /// Parent of what the tests build. Its scale reaches the lists below it, which one test uses to
    /// take their size away for a while.
    /// </summary>
    private readonly SceneObject canvas;

    public ListTests()
    {
        canvas = new SceneObject("canvas");
        canvas.Add<Canvas>().Camera = new SceneObject("camera") { LocalPosition = new(0, 0, -1000) }.Add<Camera>();
        // This image must not take touches, so that they are left to the window image that Make
        // adds inside the view.
        canvas.Get<Canvas>()!.Object.Add<Image>().TakesPointer = false;
    }

    /// <summary>A list on a view 400 wide and 500 high, with items of 100 x 100.</summary>
    private T Make<T>(Action<T> setUp, bool horizontal = false, Action<SceneObject>? item = null) where T : Component
    {
        var view = new SceneObject("list", canvas) { Size = new(400, 500) };
        var window = new SceneObject("window", view) { Size = new(400, 500) };
        // The window needs something that takes the pointer, or a drag that begins between or
        // beside items would find nothing to hold.
        window.Add<Image>().TakesPointer = true;
        var scroll = view.Add<ScrollView>();
        scroll.Content = new SceneObject("content", window);
        scroll.Viewport = window;
        scroll.Horizontal = horizontal;
        scroll.Vertical = !horizontal;
        // The template is inactive so that it does not show up as an item itself; the lists show
        // clones of it.
        var template = new SceneObject("item", view) { Active = false, Size = new(100, 100) };
        if (item is null) template.Add<KvScrollItemFast>();
        else item(template);
        var list = view.Add<T>();
        // The template has to be in place before setUp runs, because setUp usually calls Create,
        // and Create clones it. Get finds the item by its base type, so a KvScrollItemFast or a
        // row group serves as well.
        if (list is KvScrollList plain) plain.itemToClone = template.Get<KvScrollItem>();
        if (list is KvScrollLoop loop) loop.itemToClone = template.Get<KvScrollItem>();
        setUp(list);
        // One step lets the list and its scroll view settle before the test reads positions.
        Step();
        return list;
    }

    private static SceneObject ContentOf(Component list) => list.Get<ScrollView>()!.Content!;

    /// <summary>
    /// Moves finger 0 from the middle of the screen in equal parts, one per step: a way of 80 in 5
    /// frames gives 16, 32, 48, 64 and 80. With lifts false the finger stays down, and the caller
    /// must end the touch itself if it wants a release.
    /// </summary>
    private static void Drag(Vector2 way, int frames = 5, bool lifts = true)
    {
        var from = Screen.Size / 2;
        Input.Inject(0, TouchPhase.Began, from);
        Step();
        for (int i = 1; i <= frames; i++)
        {
            Input.Inject(0, TouchPhase.Moved, from + way * i / frames);
            Step();
        }
        if (!lifts) return;
        Input.Inject(0, TouchPhase.Ended, from + way);
        Step();
    }

    [Fact]
    public void A_list_begins_at_the_wanted_item_and_comes_to_rest_on_whole_ones()
    {
        var list = Make<KvScrollList>(l => { l.itemNumPerGroup = 20; l.isSnapItem = true; l.Create(3); });
        // No space is set here, so the list's own 2 applies and item 3 begins 3 * 102 = 306 into
        // the content. Its centre then lies half an item below the view's upper edge, at 250 - 50
        // = 200.
        Assert.Equal(250 + 306, ContentOf(list).LocalPosition.Y);
        Assert.Equal(new Vector3(0, 200, 0), list.GetScrollItems()![3].Object.Position);

        // While the finger is down, snapping must not pull at the content, so its place has to be
        // the same five steps later.
        Drag(new(0, 80), lifts: false);
        float held = ContentOf(list).LocalPosition.Y;
        Step(5);
        Assert.Equal(held, ContentOf(list).LocalPosition.Y);
        Assert.True(list.GetScrollItems()![3].IsMoved());
        Input.Inject(0, TouchPhase.Ended, Screen.Size / 2 + new Vector2(0, 80));
        Step(30);
        // The drag of 80 leaves the content near 556 + 80 = 636. That is closer to item 4 at 658
        // than to item 3 at 556, so the list comes to rest on item 4.
        Assert.Equal(250 + 4 * 102, ContentOf(list).LocalPosition.Y);
        Assert.False(list.GetScrollItems()![3].IsMoved());
        list.isSnapItem = false;
        // The change of isSnapItem reaches the scroll view's deceleration in the next step, not in
        // the assignment.
        Step();
        Assert.Equal(0.135f, list.theScrollRect!.Deceleration);
    }

    [Fact]
    public void A_flick_is_no_tap()
    {
        bool? wasMoved = null;
        var list = Make<KvScrollList>(l => { l.itemNumPerGroup = 20; l.Create(0); });
        var item = list.GetScrollItems()![2];
        item.Object.Add<Image>().TakesPointer = true;
        item.Object.Add<KvButtonFast>().OnClickUp(() => wasMoved = item.IsMoved());
        Step();
        // Item 2 has its centre at 250 - 50 - 204 = -4 and covers -54 to 46, so the press at -20
        // and the release at 20 both fall on it. The button therefore still calls back, and
        // IsMoved is what lets the callback tell a flick from a tap.
        Input.Inject(0, TouchPhase.Began, Screen.Size / 2 + new Vector2(0, -20));
        Step();
        Input.Inject(0, TouchPhase.Ended, Screen.Size / 2 + new Vector2(0, 20));
        Step();
        Assert.Equal(true, wasMoved);
    }

    [Fact]
    public void Only_items_near_the_view_stay_active()
    {
        var list = Make<KvScrollList>(l => { l.itemNumPerGroup = 20; l.spacePerItem = 0; l.useActiveControl = true; l.Create(5); });
        // From item 5 on, the view of 500 shows items 5 to 9. One more on either side stays
        // active, which gives 4 to 10.
        Assert.Equal([4, 5, 6, 7, 8, 9, 10], list.GetScrollItems()!.Where(i => i.Object.Active).Select(i => i.itemIndex));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_pooled_list_shows_every_row_with_a_handful_of_items(bool horizontal)
    {
        var list = Make<KvScrollListFast>(l =>
        {
            l.itemNumPerGroup = 10000;
            l.spacePerItem = 0;
            l.useActiveControl = true;
            l.Create(0);
        }, horizontal);
        // The pool is fetched once and kept: scrolling changes the index and place of these same
        // eight objects instead of making new ones.
        var items = list.GetScrollItems()!.Cast<KvScrollItemFast>().ToList();
        var told = new HashSet<int>();
        foreach (var item in items) item.cb_OnItemIndexChanged += i => told.Add(i);
        Assert.Equal(8, items.Count);

        // Slowly, in leaps of many screens, and to the very end.
        int[] seen = [3, 4, 9, 17, 5000, 5001, 4990, 9995, 12, 0];
        foreach (int row in seen)
        {
            var content = ContentOf(list);
            // Puts the wanted row at the near edge of the view. For row 17 that is Y 250 + 1700 =
            // 1950, or X -200 - 1700 = -1900.
            content.LocalPosition = horizontal ? new(-200 - 100 * row, 0, 0) : new(0, 250 + 100 * row, 0);
            Step(2);
            var shown = items.Select(i => i.itemIndex).Order().ToList();
            // The view holds five rows of 100 in its height and four in its width. All of them
            // must be there, and the eight items must stand for eight different rows, or one row
            // would be drawn twice and another missing.
            for (int i = row; i < row + (horizontal ? 4 : 5); i++) Assert.Contains(i, shown);
            Assert.Equal(8, shown.Distinct().Count());
            foreach (var item in items)
            {
                var at = item.Object.LocalPosition;
                // An item's place depends on its index alone, however it got there: row 17 has its
                // centre at 17 * 100 + 50 = 1750. Y grows upwards, hence the sign.
                Assert.Equal(100 * item.itemIndex + 50, horizontal ? at.X : -at.Y);
            }
        }
        // Near both ends the pool reaches past the view, yet no item may be told an index without
        // a row.
        Assert.All(told, i => Assert.InRange(i, 0, 9999));

        // The far end is 1 for a horizontal list and 0 for a vertical one. No step follows, so the
        // call itself has to move the pool.
        list.SetScrollValue(new(horizontal ? 1 : 0, 0));
        Assert.Contains(9999, items.Select(i => i.itemIndex));
    }

    /// <summary>
    /// The pool begins one row before the wanted one, so 50 gives 49 to 57. Near the end it is
    /// pushed back to finish on the last row, so 95 of 100 gives 92 to 99. With fewer rows than the
    /// pool could hold there is one item per row, and an initial row that does not exist, as 3 of
    /// 1, is brought back into range.
    /// </summary>
    [Theory, InlineData(100, 50, 49, 9), InlineData(100, 95, 92, 8), InlineData(5, 0, 0, 5), InlineData(0, 0, 0, 0), InlineData(1, 3, 0, 1)]
    public void The_pool_covers_the_rows_that_are_seen_first(int rows, int initial, int first, int count)
    {
        var list = Make<KvScrollListFast>(l => { l.itemNumPerGroup = rows; l.useActiveControl = true; l.Create(initial); });
        Step(3);
        Assert.Equal(Enumerable.Range(first, count), list.GetScrollItems()!.Select(i => i.itemIndex));
    }

    [Fact]
    public void A_list_that_is_set_before_its_dialog_has_a_size_is_right_afterwards()
    {
        var list = Make<KvScrollListFast>(l => { l.itemNumPerGroup = 1000; l.useActiveControl = true; });
        // At scale zero the list has no extent on the screen while it is created and sent to its
        // end. The wish must outlast this, so that one step after the scale returns the last eight
        // of 1000 rows, 992 to 999, are there.
        canvas.Scale = Vector3.Zero;
        list.Create(0);
        list.SetScrollValue(default);
        Step(2);
        canvas.Scale = Vector3.One;
        Step();
        Assert.Equal(Enumerable.Range(992, 8), list.GetScrollItems()!.Select(i => i.itemIndex).Order());
    }

    [Fact]
    public void A_grid_fills_its_last_row_from_the_first_place_on()
    {
        var grid = Make<KvScrollGrid>(g => { g.itemNumPerGroup = 7; g.spacePerItem = 10; g.Create(0); }, item: row =>
        {
            row.Add<KvScrollItemGroup>().itemToClone = new SceneObject("cell", row) { Active = false }.Add<KvScrollItem>();
        });
        var rows = grid.GetScrollItemGroup()!;
        // GetAllBelow also returns the row's own component, as a row group is a scroll item too,
        // so it is filtered out.
        var cells = rows.SelectMany(r => r.GetAllBelow<KvScrollItem>().Where(c => c != r)).ToList();
        // Seven cells in rows of three make three rows. Cells lie 100 + 10 = 110 apart, and the
        // seventh stands at -110, the first place of its row, not in the middle.
        Assert.Equal(3, rows.Count);
        Assert.Equal(Enumerable.Range(0, 7), cells.Select(c => c.itemIndex));
        Assert.Equal([-110f, 0, 110, -110, 0, 110, -110], cells.Select(c => c.Object.LocalPosition.X));
    }

    [Fact]
    public void The_cells_of_a_pooled_grid_go_along_with_their_row()
    {
        var grid = Make<KvScrollGridFast>(g =>
        {
            g.itemNumPerGroup = 13;
            g.itemPoolingNum = 2;
            g.useActiveControl = true;
            g.Create(new(20, 5), 0);
        }, item: row =>
        {
            var own = row.Add<KvScrollItemGroupFast>();
            own.heightY = 400;
            own.itemToClone = new SceneObject("cell", row) { Active = false }.Add<KvScrollItemFast>();
        });
        var items = grid.GetScrollItems()!;
        // The row's own height of 400 counts here, not the template's size: 400 plus the space of
        // 5. The 20 is the space between cells, which puts them 120 apart.
        Assert.Equal(-405, items[1].Object.LocalPosition.Y - items[0].Object.LocalPosition.Y);
        // With true the inactive objects are included, so the first two hits are the row itself
        // and the cell template; the real cells come after them.
        var cells = items[0].GetAllBelow<KvScrollItemFast>(true).Skip(2).ToList();
        Assert.Equal([-120f, 0, 120], cells.Where(c => c.Object.Active).Select(c => c.Object.LocalPosition.X));
        var told = new List<int>();
        foreach (var cell in cells) cell.cb_OnItemIndexChanged += told.Add;
        grid.SetScrollValue(new(0, 0));
        // Thirteen cells fill rows 0 to 4, and the first pooled row is reused for row 4. Its cells
        // are told 4 * 3 = 12 and the two after it, but only 12 exists, so the other two are
        // switched off.
        Assert.Equal([12, 13, 14], told);
        Assert.Equal([true, false, false], cells.Select(c => c.Object.Active));
    }

    [Fact]
    public void An_endless_list_grows_at_both_ends_and_what_is_seen_stays()
    {
        int ends = 0, starts = 0;
        var list = Make<KvScrollInfinity>(l =>
        {
            l.itemNumPerGroup = 10;
            l.spacePerItem = 0;
            l.DistanceOfPrevEvent = 100;
            l.Create(0);
            l.AddOnItemPositionEnd(() => ends++);
            l.AddOnItemPositionStart(() => { starts++; l.AddGroupPrev(5); });
        });
        // Ten items are 1000 high, so the content's end meets the lower edge at 1000 - 250 = 750.
        // The extra 40 pulls it past that and sets off the end event once, which adds another ten
        // items.
        ContentOf(list).LocalPosition = new(0, 1000 - 250 + 40, 0);
        Step();
        Assert.Equal((1, 2000f), (ends, list.GetContentHeightOrWidth()));
        var items = ContentOf(list).GetAllBelow<KvScrollItem>();
        Assert.Equal(Enumerable.Range(0, 20), items.Select(i => i.itemIndex));
        Assert.Equal(Enumerable.Range(0, 20).Select(i => items[0].Object.Position.Y - 100 * i), items.Select(i => i.Object.Position.Y));

        list.theScrollRect!.NormalizedPosition = new(0, 1);
        Step();
        Drag(new(0, -400), lifts: false);
        float first = items[0].Object.Position.Y;
        Assert.Equal((1, 2500f), (starts, list.GetContentHeightOrWidth()));
        var early = ContentOf(list).GetAllBelow<KvScrollItem>().Single(i => i.itemIndex == 24);
        // The five items added in front take the next free indexes, 20 to 24, in reading order. So
        // 24 is the one right above item 0, and item 0 must not jump although the content grew
        // from 2000 to 2500 above it.
        Assert.Equal(first + 100, early.Object.Position.Y, 0.01f);
        Step(3);
        Assert.Equal(first, items[0].Object.Position.Y, 0.01f);
    }

    [Fact]
    public void A_ring_never_ends_however_far_it_is_dragged()
    {
        var ring = Make<KvScrollLoop>(l => { l.itemNumPerGroup = 3; l.spacePerItem = 0; l.isSnapItem = true; l.Create(); });
        Assert.Equal(["Group_-2", "Group_-1", "Group_0 <MAIN>", "Group_+1"], ContentOf(ring).Children.Select(c => c.Name));
        for (int i = 0; i < 4; i++)
        {
            Drag(new(0, i < 2 ? 350 : -350), frames: 3);
            // Three items of 100 make a group of 300, and four copies of it lie side by side.
            // However far the drags add up, the content stays within about one group of its
            // middle.
            Assert.InRange(ContentOf(ring).LocalPosition.Y, -301, 301);
            AssertCovered();
        }
        Step(30);
        // The remainder keeps the sign of the dividend in C#, so Abs is needed for content resting
        // on the negative side.
        Assert.Equal(50, Math.Abs(ContentOf(ring).LocalPosition.Y % 100), 0.01f);

        float before = ContentOf(ring).LocalPosition.Y;
        ring.MoveNextItem(0.3f, 2);
        // Asked for while the first move still runs, this one adds nothing: the way is 100, not
        // 200. The content may wrap meanwhile, so a way of -200 counts as 100 too.
        ring.MoveNextItem(0.3f, 2);
        Step(12);
        Assert.False(ring.IsMoving());
        float way = ContentOf(ring).LocalPosition.Y - before;
        Assert.Equal(100, (way + 300) % 300, 0.01f);

        void AssertCovered()
        {
            var places = ring.GetCachedGroups().SelectMany(g => g.GetItemList()).Select(i => i.Object.Position.Y).ToList();
            // Items with centres at -200 and 200 reach to the edges at -250 and 250, so no gap
            // shows at either end.
            Assert.True(places.Min() <= -200 && places.Max() >= 200, $"{places.Min()} {places.Max()}");
        }
    }

    private KvInertList MakeCarousel(int count)
    {
        var list = new SceneObject("carousel", canvas).Add<KvInertList>();
        list.itemNum = count;
        list.spacePerItem = 10;
        list.itemToClone = new SceneObject("item", list.Object).Add<KvScrollItem>();
        Step();
        list.Create(0);
        return list;
    }

    [Fact]
    public void A_carousel_keeps_three_items_and_goes_around()
    {
        var list = MakeCarousel(4);
        int ended = 0;
        list.SetScrollEnd(() => ended++);
        Assert.Equal("3:-110 0:0 1:110", Shown());
        list.GoToPrevItem();
        // Comes while the first move is under way and is dropped, so the carousel ends on 3 and
        // reports one end.
        list.GoToNextItem();
        Step(15);
        // After 15 of the 31 steps item 0 has covered 103.125 of its 110, so the move starts fast
        // and slows down.
        Assert.Equal(110 * 0.9375f, list.GetAllBelow<KvScrollItem>().Single(i => i.itemIndex == 0).Object.LocalPosition.X, 0.01f);
        Step(16);
        Assert.Equal((1, 3), (ended, list.GetCurrentItemIndex()));
        Assert.Equal("2:-110 3:0 0:110", Shown());
        list.GoToIndex(true, 1);
        Step(31);
        Assert.Equal("0:-110 1:0 2:110", Shown());
        // The index already shown and those outside 0 to 3 start no move.
        foreach (int nowhere in (int[])[1, -1, 4]) list.GoToIndex(true, nowhere);
        Assert.False(list.IsTweening());

        string Shown() => string.Join(' ', list.GetAllBelow<KvScrollItem>()
            .OrderBy(i => i.Object.LocalPosition.X).Select(i => $"{i.itemIndex}:{i.Object.LocalPosition.X}"));
    }

    [Fact]
    public void Lists_that_do_not_scroll_line_up_their_items()
    {
        var simple = new SceneObject("simple", canvas) { Size = new(200, 400) }.Add<KvSimpleList>();
        simple.itemNum = 3;
        simple.spacePerItem = 10;
        simple.listDirection = -Vector3.UnitY;
        simple.itemToClone = new SceneObject("item", simple.Object).Add<KvScrollItem>();
        simple.Create();
        // The row starts at the upper edge: 400 / 2 - 50 = 150, then 100 + 10 less each time.
        Assert.Equal([150f, 40, -70], simple.GetListItems().Select(i => i.Object.LocalPosition.Y));

        var centred = new SceneObject("centred", canvas).Add<KvCenteredList>();
        centred.itemNum = 3;
        centred.spacePerItem = 20;
        centred.itemToClone = new SceneObject("item", centred.Object).Add<KvScrollItem>();
        centred.Create();
        Assert.Equal([-120f, 0, 120], centred.GetListItems().Select(i => i.Object.LocalPosition.X));
        centred.itemNum = 0;
        centred.Create();
        // Creating with no items must leave the template hidden instead of showing it as an item.
        Assert.False(centred.itemToClone.Object.Active);
    }
}
