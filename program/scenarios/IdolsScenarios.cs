/*
 * Plays through the idol list, card details, limit breaks and the editors for the kinds of decks.
 * OpenIdolList and OpenDecks lead there from home, and the scenarios then work on the cards that
 * the chosen player owns, mostly those of the veteran. Other scenarios reach a deck through the
 * agency live, where the same cells and slots appear in a panel. Where a card needs more than the
 * player has by default, such as a second costume, a setup step adds it on the server before the
 * client loads.
 */
using Troupe.Client;
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;

namespace Troupe;

/// <summary>The idol list, a card's detail and limit breaks, and the decks.</summary>
internal static class IdolsScenarios
{
    /// <summary>
    /// Names of the list cell and the deck slot as the lookups need them. An index in brackets
    /// picks one, and the picker for a slot uses the same cell as the idol list, so Cell serves
    /// both.
    /// </summary>
    private const string Cell = "KvScreenIdolListItem", Slot = "KvScreenDeckEditAssignmentCard";

    internal static Driver OpenIdolList(this Driver game) => game.Tap("btnIdolList").Expect("ScreenIdolList");

    /// <summary>From home to the editor of a kind of decks, by its button.</summary>
    internal static Driver OpenDecks(this Driver game, string kind = "buttonNormalDeck") =>
        game.Tap("btnDeckEdit").Expect("ScreenDeckEditGroup").CloseDialogs().Tap(kind);

    internal static void EarnSecondCostumes(Backstage server)
    {
        // Takes only cards that still have a single costume, so a second run adds nothing.
        foreach (var card in server.Player.Cards.Where(card => card.costumes.Count == 1))
        {
            card.isChanged = true;
            // Skips the first costume of the card, as the player has that one already. Each added
            // costume gets a fresh id of its own, while cardCostumeId points to the master data.
            card.costumes.AddRange(server.Get<Server.Collection>().Costumes(card.cardId).Skip(1)
                .Select(costume => new KvResponseCardCostume { id = server.Player.NextId(), cardCostumeId = (int)costume.keyId }));
        }
    }

    public static void IdolList(Driver game) => game.Start(Who.Veteran).OpenIdolList().Picture("OneRow")
        .Tap("buttonSwichDisplay").Drag("scrollListSingle", -500, 0).Picture("Switched").Tap("buttonToggleScrollList");

    /// <summary>
    /// Chooses filters so narrow that no card is left, in order to see the notice for an empty
    /// list.
    /// </summary>
    public static void DialogIdolListSort(Driver game) => game.Start(Who.Veteran).OpenIdolList()
        .Tap("buttonSort", "mental", "ssr", "way", "unit3", "vocal", "ascending").Picture("Chosen").Tap("buttonDecide")
        .Expect("nothingPasses");

    public static void DialogIdolDetail(Driver game) => game.Start(Who.Veteran).OpenIdolList().Hold(Cell + "[1]").Picture("Card")
        .Tap("kizunaCheckButton").Drag("kizunaScrollList", 0, 900).Picture("Bonds").Back().Tap("limitBreakDetailButton");

    /// <summary>
    /// The button for changing costumes needs a second one to turn to, which EarnSecondCostumes
    /// provides.
    /// </summary>
    public static void CardDetail(Driver game) => game.Start(Who.Veteran, prepare: EarnSecondCostumes).OpenIdolList()
        .Tap(Cell + "[0]").Picture("First")
        .Tap("changeCostumeButton").Wait(0.6).Picture("Turned").Tap("fullScreenButton");

    /// <summary>
    /// Holding the plus button raises the number further than one tap would. The show is then moved
    /// on with Touch, and Rest comes only at its result dialog. The card's page behind it must show
    /// the raised limit after closing.
    /// </summary>
    public static void LimitBreak(Driver game) => game.Start(Who.Veteran).OpenIdolList().Tap(Cell + "[0]", "openUseLimitBreakItemDialog")
        .Hold("plusButton").Picture("Three").Touch("limitBreakButton").Expect("TAP").Touch("nextProcessButton")
        .Expect("DialogLimitBreakResult").Rest().Picture("Result").Tap("closeBtn").Picture("Raised")
        .Tap("limitBreakingDetailButton");

    /// <summary>
    /// The new player has no items to break a limit with, so the dialog has to say so and leave out
    /// the button, where the veteran above gets it.
    /// </summary>
    public static void TooFewItems(Driver game) => game.Start().OpenIdolList().Tap(Cell + "[0]", "openUseLimitBreakItemDialog")
        .Expect("notEnoughtItemText").ExpectNo("limitBreakButton");

    /// <summary>
    /// Takes a card id from the master data and not an owned card, so it works for a new player
    /// too.
    /// </summary>
    public static void DialogIdolDetailMaxParam(Driver game) =>
        game.Start().Open(MAX_PARAM_CARD_DETAIL, () => KvDialogMaxParamCardDetail.SetInputParameter(98)).Tap("changeCostumeButton");

    /// <summary>
    /// Edits two slots in turn. The second pick takes the first cell again, which leads to the
    /// question about replacing. After that the next unit is filled by recommendation, so its slots
    /// need not be picked by hand.
    /// </summary>
    public static void DeckEdit(Driver game) => game.Start(Who.Veteran).Tap("btnDeckEdit").Expect("ScreenDeckEditGroup").CloseDialogs()
        .Picture("Kinds").Tap("buttonNormalDeck").Picture("Editor").Tap(Slot + "[0] > ButtonFaceIcon").Picture("Pick")
        .Tap(Cell + "[0]").Picture("Change").Tap("buttonDecide", Slot + "[1] > ButtonFaceIcon", Cell + "[0]").Picture("Replace")
        .Tap("buttonDecide", "nextUnitButton", "buttonRecommendEdit").Picture("Recommended").Tap("buttonUnitNameEdit");

    /// <summary>The deck of a run that has begun keeps its members, unless the run is given up.</summary>
    public static void DeckAtWork(Driver game) => game.Start(Who.Veteran).BeginRun(2).Expect("selectIdol")
        .Open(KvScreenDef.eSCREENPATHTYPE.MY_PAGE).OpenDecks().Picture("Busy").Tap("buttonRecommendEdit").Picture("Question")
        .Tap("common/button_exit_produce").Picture("Free").Tap("buttonRecommendEdit").ExpectNo("DialogMessageWindowSL");

    public static void AgencyDeck(Driver game) => game.Start(Who.Veteran).OpenDecks("buttonZorviLiveDeck")
        .Tap("buttonToggleViewMode", "buttonRecommendEdit").Picture("Ten").Tap("buttonCostumeChange");

    /// <summary>
    /// Slot 2 is filled in the veteran's desk deck, so its picker must offer to remove the idol.
    /// </summary>
    public static void DeskDeck(Driver game) => game.Start(Who.Veteran).OpenDecks("buttonMydeskDeck").Picture("Editor")
        .Tap("buttonCostumeChange").Picture("Costumes").Back().Tap(Slot + "[2] > ButtonFaceIcon").Expect("removeIdol");

    /// <summary>
    /// Reaches the deck panel by way of the live, so the assets are downloaded and a friend is
    /// chosen first. Going back from the picker must return to the panel, where the next unit can
    /// still be chosen.
    /// </summary>
    public static void DeckPanel(Driver game) => game.Start(Who.Veteran).OpenAgency().Download()
        .Tap("buttonLive", "KvScreenFriendSelectScrollItem[0]", "buttonRecommend").Picture("Recommended")
        .Tap("inertList > ButtonFaceIcon[0]").Picture("Pick").Back().Tap("buttonNextUnit");

    /// <summary>
    /// All dresses are given beforehand, so that the one for this song can be picked. The live is
    /// then really started and played for a few seconds, because only the stage shows whether the
    /// choice was carried over.
    /// </summary>
    public static void DressedForTheSong(Driver game) => game.Start(Who.Veteran, prepare: CostumeScenarios.OwnAllDresses).OpenAgency()
        .Download().Tap("buttonLive", "KvScreenFriendSelectScrollItem[0]", "buttonCostumeChange").Picture("Before")
        .Tap("KvLiveCostumeIcon[2]").Expect("DialogLiveCostumeChange").Tap("幕あけのドレス").Expect("assignments").Picture("After")
        .Back().Touch("buttonLiveStart").UntilSong().PlayUntil(5).Picture();

    public static void DialogRecommendDeckEdit(Driver game) => game.Start().Open(DECK_EDIT_RECOMMEND_DIALOG).Tap("mental", "dance");

    public static void DialogUnitIdolSelectPortrait(Driver game) => game.Start().Open(UNIT_IDOL_SELECT_PORTRAIT, () =>
    {
        var idols = KvMasterManager.GetMasterData<KvMasterCharacter>().Values;
        KvDialogUnitIdolSelect.SetInputParameter(new()
        {
            units = [.. KvMasterManager.GetMasterData<KvMasterUnit>().Values], selectedCharacter = idols.First(),
            selectableCharacters = [.. idols.Where(idol => idol.keyId % 4 != 0)],
        });
    });
}
