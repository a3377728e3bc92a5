/*
 * Opens the costume and performance dialogs on a deck of a veteran player. Both costume dialogs
 * share Choose, which gives the player the missing dresses, picks one that is not worn and waits
 * until the dialog has closed and changed the deck slot it was handed. Deck reads the client's
 * user data, so a game has to be started first.
 */
using Troupe.Client;
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;

namespace Troupe;

/// <summary>What a deck wears and performs on stage.</summary>
internal static class CostumeScenarios
{
    private static KvUserDeck Deck => KvUserData.GetUserDecks().GetClonedDecks(KvUserDecks.Category.MainQuest).First();

    public static void DialogLiveCostumeChange(Driver game) => Choose(game, DECK_EDIT_LIVE_COSTUME_CHANGE);

    public static void DialogLiveCostumeChangePortrait(Driver game) => Choose(game, DECK_EDIT_LIVE_COSTUME_CHANGE_PORTRAIT);

    public static void DialogPerformanceList(Driver game) => game.Start(Who.Veteran)
        .Open(PERFORMANCE_LIST, () => KvDialogPerformanceList.SetDeckDara(Deck)).Picture("Solo")
        .Tap("buttonTabs > special").Picture("Special").Tap("buttonTabs > kizuna");

    /// <summary>Another dress is put on, and the caller hears of it.</summary>
    private static void Choose(Driver game, KvDialogDef.eDIALOGPATHTYPE kind)
    {
        game.Start(Who.Veteran, prepare: OwnAllDresses);
        var slot = Deck.GetAssignment(0);
        var costumes = slot.FindUserCharacter()!.GetLiveCostumes();
        // Last throws if the worn costume is the sole one, which is why OwnAllDresses prepares the
        // player.
        var other = costumes.Last(costume => costume.id != slot.userCharacterLiveCostumeId);
        // Set by the dialog's callback. The wait needs both this and the new costume id, so
        // closing without a change does not pass.
        bool isClosed = false;
        game.Open(kind, () => KvDialogLiveCostumeChange.SetParam(
                new() { deckAssignment = slot, liveCostumes = costumes, cbCloseDialog = () => isClosed = true }))
            .Picture().Tap(other.GetMasterCharacterLiveCostume()!.name)
            .Until(() => isClosed && slot.userCharacterLiveCostumeId == other.id).Picture("Gone");
    }

    internal static void OwnAllDresses(Backstage server)
    {
        // Dresses of idols the player lacks are passed over, and those already owned are not added
        // again, so a second run changes nothing.
        foreach (var dress in server.Rows<KvMasterCharacterLiveCostume>())
            if (server.Player.FindIdol(dress.characterId) is { } idol
                && idol.liveCostumes.All(x => x.characterLiveCostumeId != dress.keyId))
                idol.liveCostumes =
                    [.. idol.liveCostumes, new() { id = server.Player.NextId(), characterLiveCostumeId = (int)dress.keyId }];
    }
}
