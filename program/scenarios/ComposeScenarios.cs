/*
 * Composes memorials in the editor, from a first piece to a layout filled to the limit, and goes
 * through saving and resuming. The player's data is prepared on the server before the start, then
 * OpenEditor opens memorial 1 for editing. An entry stays selected after Place, so the buttons and
 * drags that follow act on it until Deselect.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World;
using static Troupe.Client.KvMasterMemorialCustomItem;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe;

/// <summary>Memorials that the player composes.</summary>
internal static class ComposeScenarios
{
    /// <summary>
    /// Seconds given to a panel to finish moving before the next tap, drag or picture.
    /// </summary>
    private const double Slide = 0.4;

    public static void Veteran(Backstage server)
    {
        server.Get<Memorials>().Compose(server.Player, 1);
        // Leaves out indices 3, 7, 11 and so on, so the player lacks about a quarter of the
        // pieces; the others are given with a count of 3.
        foreach (var piece in Piece.All.Where((_, i) => i % 4 != 3)) Memorials.TryGive(server.Player, Piece.ItemType, piece.Id, 3);
        foreach (var face in (Expression[])[Expression.Enjoy, Expression.Wink])
            Memorials.TryGive(server.Player, Piece.ItemType, Piece.OfIdol(1, face));
    }

    internal static Driver OpenEditor(this Driver game) =>
        game.Open(CUSTOM_MEMORIAL, () => KvCustomMemorialDomain.Initialize(1, allowEdit: true)).Wait(Slide);

    /// <summary>Takes an entry of a tab from the tray and drags it from the middle; it stays selected.</summary>
    internal static Driver Place(this Driver game, string tab, int entry, float x, float y)
    {
        // The tab is tapped before the entry, because the entry's index counts within the tab that
        // is showing.
        game.Tap("openAddMenuButton").Wait(Slide).Tap(tab, $"KvCustomMemorialAddMenuScrollItem[{entry}]").Wait(Slide);
        return game.Drag("cameraFlash", x, y).Wait(Slide);
    }

    /// <summary>
    /// Relies on no placed piece or button lying at this point.
    /// </summary>
    internal static Driver Deselect(this Driver game) => game.TapAt(20, 400).Wait(Slide);

    /// <summary>
    /// Undo followed by redo must leave the memorial as it was for the capture. The saved one is
    /// then opened from the collection, where the missing saveButton shows that it is there for
    /// viewing.
    /// </summary>
    public static void Editor(Driver game) => game.Start(Who.Veteran).OpenEditor().Picture("Begin")
        .Place("idolTab", 0, -260, -110).Tap("expressionChangeButton", "face3").Picture("Faces").Deselect()
        .Place("idolTab", 1, 260, -110).Deselect()
        .Place("decorationTab", 3, 470, 60).Drag("scalingButton", 30, -30).Drag("rotationButton", 30, -50).Picture("Selected").Deselect()
        .Tap("openAddMenuButton").Wait(Slide).Picture("Things").Tap("idolTab").Picture("Idols")
        .Tap("effectTab", "KvCustomMemorialAddMenuScrollItem[0]").Back().Wait(Slide)
        .Tap("undoButton", "redoButton", "captureButton").Expect("saveButton").Wait(1).Picture("Taken")
        .Tap("saveButton").Expect("custom_memorial/save_complete_dialog_message").CloseDialogs()
        .Open(MEMORIAL_CARD).Wait(1).Tap("手づくり").Wait(1).Tap("KvScreenMemorialCardListItem").Expect("shareButton").Wait(Slide)
        .ExpectNo("saveButton").Picture("Browsed").Back().Expect("KvScreenMemorialCardListItem").Wait(1).Picture("Shelf");

    /// <summary>Every idol, and things up to the limit.</summary>
    internal static Driver StartWithFullMemorial(this Driver game) => game.Start(Who.Veteran, prepare: server =>
        server.Player.CustomMemorials[1] = new KvCustomMemorialLayout
        {
            itemPlacements = [.. Enumerable.Range(0, KvCustomMemorialDomain.MaxPlaceableNum).Select(i => new KvCustomMemorialItemPlacement
            {
                customItemId = i < 45 ? Piece.OfIdol(i + 1) : Piece.All[i % Piece.All.Count].Id, angle = i < 45 ? 0 : i * 7 % 40 - 20,
                position = new(i * 277 % 1200 - 600, i * 131 % 640 - 320), scale = new(i < 45 ? 1 : 0.5f),
            })],
        }.ToJsonText());

    /// <summary>
    /// The layout comes from formulas, not chance, so the pictures stay comparable: index 1 lands
    /// at x = 277 - 600 = -323 and y = 131 - 320 = -189. Indices 0 to 44 are upright idols at full
    /// size; later ones are pieces at half size, tilted between -20 and 19.
    /// </summary>
    public static void Full(Driver game) => game.StartWithFullMemorial().OpenEditor().Picture("Still")
        .Drag("cameraFlash", 120, 60).Wait(Slide).Picture("Moved").Tap("moveToFirstButton").Picture("OnTop").Tap("deleteButton").Wait(Slide)
        .Tap("captureButton").Expect("saveButton").Wait(1);

    /// <summary>
    /// Kill comes while the placed prop is still unsaved, so the editor must offer to resume from
    /// its backup when it is next opened. Restart is chosen there instead of resuming.
    /// </summary>
    public static void FirstTime(Driver game) => game.Start(prepare: server => server.Get<Memorials>().Compose(server.Player, 1))
        .OpenEditor().Expect("DialogImageDescription").Rest().Picture("Rules").CloseDialogs().Wait(Slide)
        .Place("propTab", 1, 240, -200).Kill().LogIn().GoHome().OpenEditor().Expect("custom_memorial/confirm_resume_from_backup")
        .Picture("Resume").Tap("live/restart_btn", "openAddMenuButton").Wait(Slide);
}
