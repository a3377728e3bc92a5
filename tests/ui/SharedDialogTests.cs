/*
 * Drives the shared dialogs, the download window, the loading bar and a switching list through the
 * running game. The constructor lets the start scene come to rest and then puts in a sprite
 * service that answers every request at once with null, so no test waits for pictures. A typical
 * test writes master rows, gives a dialog its static input, asks the manager for it, steps the
 * frames it needs to open and reads the topmost dialog back through Shown or Open. Row ids follow
 * from the order of writing, beginning with 1.
 */
using Troupe.Client;
using Troupe.Engine;
using Troupe.Tests.DataTests;
using static Troupe.Client.KvDialogDef;

namespace Troupe.Tests.UiTests;

/// <summary>The dialogs that every room opens, and what screens load behind.</summary>
public class SharedDialogTests : StartedGameTest
{
    /// <summary>Answers at once, with nothing.</summary>
    private sealed class NoPictures : KvSpriteService
    {
        /// <summary>
        /// The callback runs before the method returns, so a caller has its answer before it knows
        /// the request's number, which is 0 each time.
        /// </summary>
        public int RequestSprite(string url, Action<Sprite?> done, string screen = "", string folder = "", bool versions = true)
        {
            done(null);
            return 0;
        }

        public int RequestSprites(List<string> url, Action<List<Sprite?>> done, string screen = "", string folder = "",
            bool versions = true)
        {
            // One null for each url keeps the answer as long as the question, so a caller may
            // match pictures to urls by position.
            done([.. url.Select(_ => (Sprite?)null)]);
            return 0;
        }

        public KvSpriteCache RequestSpriteCache(string path, bool versions = true) => new(path, versions);
    }

    /// <summary>
    /// The service is exchanged after the start scene has come to rest, so whatever a test opens
    /// from then on finds this one.
    /// </summary>
    public SharedDialogTests()
    {
        Rest();
        KvServiceLocator.GetOrCreateInstance().pSpriteService = new NoPictures();
    }

    /// <summary>
    /// T must be the component that the asked dialog carries. Nothing is checked here: if another
    /// kind lies on top after the 20 frames, the result is null despite its type.
    /// </summary>
    private static T Open<T>(eDIALOGPATHTYPE dialog) where T : Component
    {
        KvUIManager.ReqDialog(dialog);
        Step(20);
        return Shown<T>();
    }

    /// <summary>
    /// Takes the last dialog of the list, the one on top. With none open this throws; with one of
    /// another kind it yields null, since the exclamation marks check nothing at run time.
    /// </summary>
    private static T Shown<T>() where T : Component => KvUIManager.GetCurrentDialogs()![^1].Get<T>()!;

    [Fact]
    public void Two_dialogs_of_a_kind_that_are_asked_for_in_one_frame_each_show_their_own_input()
    {
        foreach (string item in new[] { "first", "second" })
        {
            // The input is static and is set twice before a single frame passes. Each request must
            // therefore take its input along at once, or both dialogs would read "second".
            KvDialogReceivePresent.SetInputParam(item);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.RECEIVE_PRESENT);
        }
        Step(20);
        Assert.Equal(["first", "second"],
            KvUIManager.GetCurrentDialogs()!.Select(dialog => dialog.Get<KvDialogReceivePresent>()!.textItemName.Content));
    }

    [Fact]
    public void Three_songs_are_announced_one_after_the_other_and_then_the_presents()
    {
        MasterTest.Write(new KvMasterSong { title = "A", description = "a<br>b" }, new KvMasterSong { title = "B", artist = "b" },
            new KvMasterSong { title = "C" });
        MasterTest.Write(new KvMasterItems { name = "cake" });
        // Sets the input for one song together with what follows its dialog. After songs 1 and 2
        // the callback prepares the next song before asking for its dialog; after song 3 it adds
        // twelve of item 1 and asks for the presents.
        void Announce(int song) => KvDialogReleaseSong.SetInputParam(song, () =>
        {
            if (song < 3)
            {
                Announce(song + 1);
                KvUIManager.ReqDialog(eDIALOGPATHTYPE.RELEASE_SONG);
                return;
            }
            KvDialogGetPresent.AddItem(1, "Item", 12);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.GET_PRESENT);
        });
        Announce(1);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.RELEASE_SONG);
        // The three rows cover the choice of text: a description is shown with its br as a line
        // break, a song without one shows its artist, and a song with neither shows an empty text.
        foreach (var (title, text) in new[] { ("A", "a\nb"), ("B", "b"), ("C", "") })
        {
            Step(20);
            var dialog = Shown<KvDialogReleaseSong>();
            Assert.Equal((title, text), (dialog.V_MUSIC_NAME.Content, dialog.V_DESCRIPTION.Content));
            dialog.selfDialog.CloseDialog();
        }
        Step(40);
        var present = Shown<KvDialogGetPresent>();
        var row = present.scrollList.GetScrollItems()!.Single().Get<KvDialogGetPresentItem>()!;
        Assert.Equal(("cake", "×12"), (row.itemText.Content, row.itemNumText.Content));
        // The cake must be gone by the next opening, where nothing is added and row 0 is expected
        // to be null.
        present.dialog.CloseDialog();
        Step(20);
        // Without anything to show it opens all the same.
        Assert.Null(Open<KvDialogGetPresent>(eDIALOGPATHTYPE.GET_PRESENT).GetItemData(0));
        Assert.Empty(Logged);
    }

    [Fact]
    public void Each_list_window_shows_its_own_rows()
    {
        MasterTest.Write(new KvMasterItems { name = "cake" }, new KvMasterItems { name = "tea" });
        // Both lists are filled before either window opens, and the two are opened in the other
        // order. If they shared their static rows, Single would throw or the names would be
        // exchanged.
        KvDialogRewardItemListWindow.AddItem(1, "Item", 3);
        KvDialogItemListWindow.AddItem(2, "Item", 5);
        var lists = (Open<KvDialogItemListWindow>(eDIALOGPATHTYPE.ITEM_LIST_WINDOW).scrollList,
            Open<KvDialogRewardItemListWindow>(eDIALOGPATHTYPE.REWARD_ITEM_LIST_WINDOW).scrollList);
        static string RowOf(KvScrollList list) => list.GetScrollItems()!.Single().Get<KvDialogItemListWindowUnit>()!.itemNameText.Content;
        Assert.Equal(("tea ×5", "cake ×3"), (RowOf(lists.Item1), RowOf(lists.Item2)));
    }

    /// <summary>So many bytes, there at once.</summary>
    private sealed class Download(long size) : KvAssetDownloadRequest
    {
        /// <summary>
        /// Finishes before it returns and gives its size as its path, so downloads of 3 and 4 are
        /// told as "3 4".
        /// </summary>
        public void StartDownload(Action<string[]>? done) => done?.Invoke([$"{size}"]);

        public long ComputeTotalFileSize() => size;
    }

    /// <summary>
    /// The expected text tells two outcomes apart: "" means that the callback came with no paths,
    /// null that it did not come. The last case asks for 2 to the 50th bytes, over a million
    /// gigabytes, to run out of room.
    /// </summary>
    [Theory]
    [InlineData(new long[] { 3, 4 }, "3 4")]
    [InlineData(new long[0], "")]
    [InlineData(new[] { 1L << 50 }, null)]
    public void A_download_never_leaves_its_display_behind(long[] sizes, string? expected)
    {
        string? came = null;
        KvDialogCommonAssetDownload.ReqDialog(new([.. sizes.Select(size => new Download(size))], paths => came = string.Join(' ', paths)));
        Step(20);
        // The button's place is turned into screen coordinates, so the press travels the way of a
        // real touch. Its beginning and end get a frame each.
        var ok = KvUIManager.GetMainCanvas()!.Camera!.WorldToScreen(Shown<KvDialogCommonAssetDownload>().buttonOK.Object.Position).XY();
        Input.Inject(0, TouchPhase.Began, ok);
        Step();
        Input.Inject(0, TouchPhase.Ended, ok);
        Step();
        // Stops the waits right after the press, so neither the callback nor the removal of the
        // loading display may depend on one that would have run on.
        KvWait.StopAll();
        Step(20);
        Assert.Equal(expected, came);
        Assert.False(KvLoadingManager.IsAnyLoadingObject());
        // Without room a window says so.
        Assert.Equal(expected is null ? 1 : 0, KvUIManager.GetCurrentDialogs()?.Count ?? 0);
    }

    [Fact]
    public void Rules_are_read_to_the_end_on_the_first_visit()
    {
        int ended = 0;
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.IMAGE_DESCRIPTION);
        // The instance exists as soon as the request returns. Pages and end callback are handed
        // over before the first frame in which the dialog can open.
        var dialog = KvDialogImageDescription.I!;
        dialog.SetImageDescriptionData([.. Enumerable.Range(1, 3).Select(n => new KvDescriptionSet(null, $"page {n}"))], true);
        KvDialogImageDescription.SetOnPopDownEnd(() => ended++);
        Step(20);
        (string, bool, bool, bool) State() => (dialog.descriptionText.Content, dialog.prevButton.Object.Active,
            dialog.nextButton.Object.Active, dialog.closeButton.Object.Active);
        // With true as the second argument the close button stays away until the last page has
        // been seen: page 1 offers the next page, page 2 both ways, page 3 the way back and the
        // close button.
        Assert.Equal(("page 1", false, true, false), State());
        dialog.nextButton.OnPointerClick(default!);
        Assert.Equal(("page 2", true, true, false), State());
        dialog.nextButton.OnPointerClick(default!);
        Assert.Equal(("page 3", true, false, true), State());
        // The back key turns back a page here instead of closing. The close button stays on page
        // 2, because the end has been reached once.
        PressEscape();
        Assert.Equal(("page 2", true, true, true), State());
        dialog.closeButton.OnPointerClick(default!);
        Step(20);
        Assert.Equal((1, 0), (ended, UI.DialogCount));
        Assert.Empty(Logged);
    }

    [Fact]
    public void What_cannot_be_used_cannot_be_chosen()
    {
        MasterTest.Write(new KvMasterItems { name = "tea" }, new KvMasterItems { name = "cake" });
        var chosen = new List<int>();
        KvDialogSelectableItemList.SetInputParam(new([new(1, 1, 3, 0), new(2, 2, 1, 0)],
            result => chosen.Add(result.GetSelectedListItem().GetShowingItem()!.itemId))
        {
            // Passes item 2 alone, so the tea with id 1 is greyed out and its button must do
            // nothing.
            pCanUseItem = item => item.itemId == 2,
        });
        var dialog = Open<KvDialogSelectableItemList>(eDIALOGPATHTYPE.SELECTABLE_ITEM_LIST);
        var rows = dialog.scrollList.GetScrollItems()!.ConvertAll(item => item.Get<KvSelectableItemListItem>()!);
        Assert.Equal([("tea", "3", true), ("cake", "1", false)],
            rows.Select(row => (row.itemNameText.Content, row.possessionNum.Content, row.buttonGrayOutImage.Enabled)));
        // Both rows are pressed, yet one choice arrives. The dialog stays open after it, so
        // closing is left to the caller.
        foreach (var row in rows) row.selectButton.OnPointerClick(default!);
        Assert.Equal([2], chosen);
        Assert.Equal(1, UI.DialogCount);
        dialog.thisDialog.CloseDialog();
        Step(20);
        KvDialogSelectableItemList.SetInputParam(new([], _ => { }) { pNullListText = "nothing" });
        var empty = Open<KvDialogSelectableItemList>(eDIALOGPATHTYPE.SELECTABLE_ITEM_LIST);
        Assert.Equal(("nothing", true), (empty.noAvailableItemText.Content, empty.noAvailableItemText.Enabled));
        Assert.Empty(Logged);
    }

    [Fact]
    public void The_bar_climbs_evenly_and_drops_at_once()
    {
        var bar = KvDef.LoadObjectTemplate<KvScreenCommonLoadingProgress>("Widget/LoadingBar", UI.objUIRoot)!;
        bar.SetProgress(37);
        // The bar climbs half a percent a frame: 73 frames make 36.5. Two more would make 37.5,
        // but it stops at its goal of 37.
        Step(73);
        Assert.Equal("36.5%", bar.loadingProgressText.Content);
        Step(2);
        Assert.Equal("37.0%", bar.loadingProgressText.Content);
        // One frame is enough to fall from 37 to 10. It is also enough to go from 10 to the end,
        // where 120 is cut to 100.
        foreach (var (progress, text) in new[] { (10f, "10.0%"), (120f, "100.0%") })
        {
            bar.SetProgress(progress);
            Step();
            Assert.Equal(text, bar.loadingProgressText.Content);
        }
    }

    [Fact]
    public void Sub_screens_go_round_while_the_back_key_waits()
    {
        // A page for the list to copy. The names after # point to objects within the page, and
        // both animation players are empty.
        string Page(int n) => $"""
            <Object name="page{n}" active="false">
              <KvScreen/>
              <KvSwitchListItem animSwitchIn="#in" animSwitchOut="#out"/>
              <KvScreenAnimMaker targetSwitchListItem="#">
                <animSets><KvScreenAnimSet animType="LEFT" target="#part"/></animSets>
              </KvScreenAnimMaker>
              <Image name="part"/>
              <KvAnimPlayer name="in"/><KvAnimPlayer name="out"/>
            </Object>
            """;
        // Must be written before the screen is asked for. Dispose deletes it and links the real
        // template again, if there is one.
        Ship("Screen/ScreenSupport", $"""
            <Object anchor="fill"><KvScreen/>
              <Object name="list"><KvSwitchList itemTemplates="#pages/page0; #pages/page1"/></Object>
              <Object name="pages" active="false">{Page(0)}{Page(1)}</Object>
            </Object>
            """);
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.SUPPORT, KvLoadingManager.eLOADTYPE.SCREEN_SHORT);
        Rest();
        var list = KvUIManager.GetCurrentScreen()!.GetBelow<KvSwitchList>()!;
        // Cloning changes an object's name, so it is restored before it is compared with the
        // template's.
        string Shown() => string.Join(",", list.Object.Children.Where(page => page.Active).Select(page => KvDef.FixCloneName(page.Name)));
        // Rest heeds the screens but not the list, whose first page is still coming in. The 30
        // frames further down let that end.
        Assert.Equal(("page0", true), (Shown(), list.IsSwitching()));
        // The template has a KvScreen, but its copy in the list must have lost it.
        Assert.Null(list.Object.Children[0].Get<KvScreen>());
        Step(30);
        // Stepping by -1 from page0 goes round to page1, the last, and from there to page0 again.
        foreach (string next in new[] { "page1", "page0" })
        {
            Assert.False(list.IsSwitching());
            list.SwitchScreen(-1);
            Step(2);
            // Two frames into the switch the back key must open no dialog.
            PressEscape();
            Assert.Equal(0, UI.DialogCount);
            Step(40);
            Assert.Equal(next, Shown());
        }
        Assert.Empty(Logged);
    }
}
