/*
 * Drives the game through the idols' files and the screens reached from them, by taps and drags as
 * a player would make them. Each method is one chain on a Driver: it starts a game, opens a
 * screen, acts, checks with Expect or ExpectNo what is shown, and takes named pictures. Where
 * special data is needed, a prepare callback changes the server's player. OpenFile is the shared
 * way to one idol's details.
 */
using Troupe.Client;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe;

/// <summary>The idols' files, and the album, the voices and the bonds behind them.</summary>
internal static class AlbumScenarios
{
    /// <summary>
    /// Selects the idol in the callback handed to Open, since the screen group takes its choice
    /// from static state, then goes on to the details.
    /// </summary>
    internal static Driver OpenFile(this Driver game, int idol) =>
        game.Open(IDOL_FILE, () => KvScreenIdolFileGroup.SetSelectedCharacterId(idol)).Tap("idolDetailButton");

    /// <summary>
    /// Turns the list in three ways: by button, by dragging and by tapping an entry. Each Back
    /// undoes one step, so a tap added here that opens a screen needs its own Back, or the later
    /// checks meet the wrong screen.
    /// </summary>
    public static void Files(Driver game) => game.Start(Who.Veteran).Open(MENU).Tap("idolFileBtn").Expect("釜田りつ").Wait(0.5).Picture("First")
        .Tap("nextBtn").Expect("十和田ココ").Drag("idolLoopList", -416, 0).Expect("東雲マリナ").Tap("updateCommentButton").Picture("Turned")
        .Tap("KvScreenIdolFileSelectItem[8]").ExpectNo("東雲マリナ").Tap("idolDetailButton").Wait(0.5).Picture("Detail")
        .Tap("chibiButton", "changeChibiCharaAnimButton").Wait(0.6).Picture("Chibi").Tap("resumeButton").Picture("Resume").Back()
        .Tap("relationshipButton").Picture("Relations").Back().Tap("introductionButton").Back()
        .Tap("idolMemoryButton").Expect("ScreenStoryFileGroup").Wait(1).CloseDialogs().Back().Expect("ScreenIdolFileGroup")
        .Back().Expect("ScreenMenu");

    /// <summary>The file turns to whoever was last seen in 3D.</summary>
    public static void Model(Driver game) => game.Start(Who.Veteran).OpenFile(4).Tap("show3dViewButton", "btnClose").Wait(1).Picture("Viewer")
        .Tap("btnChangeIdol", "idol1").Wait(1).Back().Expect("idolDetailView").ExpectNo("釜田りつ").Back().Wait(0.5);

    /// <summary>
    /// Starts without the veteran, so the voice list is expected to say that a voice cannot be
    /// played yet.
    /// </summary>
    public static void OneUnit(Driver game) => game.Start().Open(IDOL_FILE, () => KvScreenIdolFileGroup.SetSelectedUnitId(13))
        .Tap("KvScreenIdolFileSelectItem[1]").Wait(0.5).Picture("Row").Tap("idolDetailButton", "voiceListButton").Expect("まだ再生できません");

    public static void Cards(Driver game) => game.Start(Who.Veteran, prepare: server =>
        {
            // Marks only cards with odd ids as changed, so the album holds both sorts.
            foreach (var card in server.Player.Cards.Where(card => card.cardId % 2 == 1)) card.isChanged = true;
        })
        .OpenFile(1).Tap("cardAlbumButton").Picture("All").Tap("KvScreenAlbumCardItemView[0]").Expect("DialogFullScreenImage").Back()
        .Tap("sortButton", "buttonFilterSSR", "buttonFilterN", "buttonOrderDesc").Picture("Sort").Tap("buttonDecide").Picture("Some")
        .Tap("buttonPurchaseStone").Expect("ScreenPurchaseShop").CloseDialogs().Expect("ScreenAlbum")
        .Back().Expect("小麦原ひより").Tap("buttonPurchaseStone").Expect("ScreenPurchaseShop").CloseDialogs().Expect("小麦原ひより");

    /// <summary>
    /// Plays one voice and waits for its words, then scrolls to a greyed-out entry for the second
    /// picture.
    /// </summary>
    public static void Voices(Driver game) => game.Start(Who.Veteran).OpenFile(6).Tap("voiceListButton")
        .Tap("事務所にて").Expect("wordObj").Picture("Spoken")
        .ScrollTo("grayOutRoot", "scrollList").Drag("scrollList", 0, 250).Picture();

    public static void Bonds(Driver game) => game.Start(Who.Veteran, prepare: server =>
        {
            // Picks every fifth bond by position (4, 9, 14 and so on), leaving the others as they
            // were; the tap on MAX below relies on such a bond.
            foreach (var bond in server.Player.Bonds.Where((_, i) => i % 5 == 4))
            {
                // Experience and level are set together, as both are stored and changing one here
                // does not work out the other.
                bond.exp = 3600;
                bond.level = 10;
            }
        })
        .OpenFile(6).Tap("kizunaPictureBookButton").Expect("picturebook/select_combination").Rest().Picture("List")
        .Tap("MAX").Wait(0.5).Picture("Highest").Tap("moveNextKizunaButton").Wait(0.5).Picture("Next")
        .Drag("kizunaImageInertList", -300, 0, flings: true).Wait(0.5);
}
