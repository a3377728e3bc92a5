using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using Troupe.World;
using static Troupe.Client.KvCustomMemorialDomain;

namespace Troupe.Tests.AlbumTests;

public class ComposeTests : GameTest
{
    private const int Heart = 9104;

    private static List<KvCustomMemorialItemPlacement> Placed => KvCustomMemorialDomain.Layout.itemPlacements;

    private Driver Open(string layout = "{}") =>
        Driver.Start(Who.Veteran, prepare: server => server.Player.CustomMemorials[1] = layout).OpenEditor();

    [Fact]
    public void Layers_and_history_keep_order_and_selection_together()
    {
        Open();
        foreach (int id in (int[])[9101, 9102, 9103]) PlaceItem(id);
        SelectItem(0);
        (Action Edit, string State)[] steps =
        [
            (MoveSelectedItemToFrontLayer, "213 at 1"), (MoveSelectedItemToTopLayer, "231 at 2"), (Undo, "213 at 2"), (Undo, "123 at 2"),
            (Undo, "12"), (Redo, "123"), (() => UnplaceItem(0), "23"), (Redo, "23"), (ResetLayout, "2211"), (Undo, "23"),
        ];
        foreach (var (edit, state) in steps)
        {
            edit();
            string selection = ExistSelectedItem() ? $" at {GetSelectedItemIndex()}" : "";
            Assert.Equal(state, string.Concat(Placed.Select(x => x.customItemId % 10)) + selection);
        }

        for (int i = 0; i < MaxSnapshotNum; i++) TakeSnapshot(false);
        for (int i = 1; i < MaxSnapshotNum; i++) Undo();
        Assert.Equal(2, Placed.Count);
        Undo();
        Assert.Equal((0, false), (Placed.Count, CanUndoMore()));
    }

    [Fact]
    public void An_item_is_grasped_only_where_it_is_solid_and_each_gesture_is_one_edit()
    {
        Open();
        PlaceItem(Heart);
        Assert.False(Driver.Wait(0.5).TapAt(667 - 50, 375 - 50).Sees("cornerButtons"));
        Driver.Drag("cameraFlash", 100, 50).Drag("rotationButton", -110, 0);
        Assert.Equal((new Vector2(100, 50), 90), (Vector2.Round(Placed[0].position), MathF.Round(Placed[0].angle)));
        Driver.Drag("scalingButton", 200, 200).Expect("scalingDownIcon");
        Assert.Equal(Vector2.One, Placed[0].scale);

        Input.Inject(0, TouchPhase.Moved, new(100, 600));
        Input.InjectWheel(new Vector2(0, -20));
        Driver.Expect("scalingUpIcon").Deselect().Tap("undoButton", "undoButton", "undoButton");
        Assert.Equal((new Vector2(100, 50), 0f, 0.5f), (Vector2.Round(Placed[0].position), Placed[0].angle, Placed[0].scale.X));
        Assert.Equal(new Vector2(0.7f), KvCustomMemorialDraggableImage.ScaleFor(new(float.PositiveInfinity), new(0.7f)));
    }

    [Fact]
    public void An_item_that_the_mouse_drags_out_of_the_window_stays_within_reach()
    {
        Open();
        PlaceItem(Heart);
        Driver.Wait(0.5).Drag("cameraFlash", 2000, 0).Deselect().TapAt(1330, 375).Expect("cornerButtons");
    }

    [Fact]
    public void New_items_lie_in_the_middle_and_older_ones_that_were_set_outside_the_picture_come_back_there()
    {
        Open(new KvCustomMemorialLayout
        {
            itemPlacements = [new() { customItemId = Heart, position = new(756, -378), scale = new(0.5f) }],
        }.ToJsonText());
        PlaceItem(Heart);
        Assert.All(Placed, item => Assert.Equal(default, item.position));
    }

    [Fact]
    public void A_crowded_picture_is_shared_as_sharp_from_a_small_window()
    {
        Driver.StartWithFullMemorial().OpenEditor();
        byte[] Shared(int width, int height)
        {
            Screen.Fit(width, height);
            Driver.Step(2).Tap("captureButton").Expect("saveButton").Wait(1).Tap("closeButton").Wait(0.4);
            return File.ReadAllBytes($"{KvDefinedPathSetter.PersistentDataPath}/{ScreenShotPath}");
        }
        Assert.Equal(Shared(667, 375), Shared(1334, 750));
    }

    [Fact]
    public void The_tray_closes_with_the_last_item_that_fits()
    {
        Driver.Start(Who.Veteran, prepare: server =>
        {
            Memorials.TryGive(server.Player, Piece.ItemType, Heart, 20_000);
            server.Player.CustomMemorials[1] = new KvCustomMemorialLayout
            {
                itemPlacements = [.. Enumerable.Repeat(new KvCustomMemorialItemPlacement { customItemId = Heart, scale = new(1) }, 299)],
            }.ToJsonText();
        }).OpenEditor().Tap("openAddMenuButton").Wait(0.4).Tap("decorationTab").Expect("9999+")
            .Tap("KvCustomMemorialAddMenuScrollItem[3]").ExpectNo("addMenu").Wait(0.4);
        Assert.False(Driver.Find("openAddMenuButton").Get<KvButtonFast>()!.Enabled);
        Driver.Tap("captureButton").Expect("saveButton").Wait(1).Tap("saveButton").Expect("custom_memorial/save_complete_dialog_message");
        Assert.Equal(300, KvCustomMemorialLayout.Parse(Driver.Ask(server => server.Player.CustomMemorials[1]))!.itemPlacements.Count);
        Assert.False(ExistBackup());
    }

    [Fact]
    public void Work_outlives_a_refused_save_and_is_dropped_only_when_the_player_says_so()
    {
        Open();
        PlaceItem(Heart);
        Assert.Equal(
            """{"itemPlacements":[{"customItemId":9104,"position":{"x":0.0,"y":0.0},"angle":0.0,"scale":{"x":0.5,"y":0.5}}]}""",
            KvCustomMemorialDomain.Layout.ToJsonText());
        Driver.Change(server => server.Player.MemorialPieces.Clear()).Tap("captureButton").Expect("saveButton").Wait(1)
            .Tap("saveButton").Expect("持っていないパーツ").Tap("KvDialogCommonButton").Tap("closeButton").Expect("captureButton")
            .Kill().LogIn().GoHome().OpenEditor().Expect("custom_memorial/confirm_resume_from_backup");
        Driver.Tap("closeButton").OpenEditor().Back();
        Assert.Equal((1, true), (Placed.Count, ExistBackup()));
        Driver.OpenEditor().Tap("live/stop_btn");
        Assert.Equal((0, false), (Placed.Count, ExistBackup()));
    }

    [Fact]
    public void A_damaged_layout_gives_way_to_the_next_best_and_the_player_is_told()
    {
        Open("{\"itemPlacements\":[{").Expect("custom_memorial/layout_damaged").CloseDialogs();
        Assert.False(CanResetLayout());

        PlaceItem(Heart);
        Driver.Kill().LogIn().GoHome().OpenEditor().Tap("live/stop_btn").Expect("custom_memorial/layout_damaged").CloseDialogs();

        PlaceItem(Heart);
        Driver.Change(server => server.Player.CustomMemorials[1] = """{"itemPlacements":[{"customItemId":7,"scale":{"x":1,"y":1}}]}""")
            .PowerCut(folder =>
                File.WriteAllText(Directory.GetFiles(folder, "CustomMemorialBackUp_1*", SearchOption.AllDirectories).Single(), "?"))
            .LogIn().GoHome().OpenEditor().Expect("custom_memorial/layout_damaged");
        Assert.Equal((0, false), (Placed.Count, ExistBackup()));
    }
}
