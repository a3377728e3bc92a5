using Troupe.Client;
using static Troupe.Client.KvTutorialManager;

namespace Troupe.Server;

/// <summary>
/// A new player's first half hour. The client tells each step that it has reached. Each call may come again after a kill, and nothing
/// is given twice.
/// </summary>
internal sealed class Tutorial(GameData data, Welcome welcome, Collection collection, Decks decks, Lessons lessons, Dice dice)
{
    /// <summary>The cards that join the first one, the rarest last. No two of them are of one idol.</summary>
    private static readonly KvDef.eRARITY[] Companions =
        [.. Enumerable.Repeat(KvDef.eRARITY.R, 8), KvDef.eRARITY.SR, KvDef.eRARITY.SSR];

    [Serves(TUTORIAL_GET)]
    public KvResponseTutorial Show(Visit visit) => new() { isTutee = visit.Player.IsTutee, status = visit.Player.TutorialStep };

    /// <summary>Keeps the step as it is sent: steps are not played in the order of their numbers.</summary>
    [Serves(TUTORIAL_PUT)]
    public KvResponseTutorial Reach(Visit visit, KvRequestTutorialUpdate request)
    {
        var player = visit.Player;
        if ((eTUTORIAL)player.TutorialStep == eTUTORIAL.LIVE_TEST && (eTUTORIAL)request.status == eTUTORIAL.IDOL_STORY)
            lessons.PrepareTutorial(player);
        player.TutorialStep = request.status;
        return Show(visit);
    }

    /// <summary>The first idol comes with her ordinary card, which stays the player's first.</summary>
    [Serves(TUTORIAL_SELECT_FIRST_IDOL)]
    public KvResponseSelectFirstIdol Scout(Visit visit, KvRequestSelectFirstIdol request)
    {
        var player = visit.Player;
        if (player.Cards.Count == 0)
        {
            var master = OrdinaryCards(KvDef.eRARITY.R).FirstOrDefault(card => card.characterId == request.characterId)
                ?? throw Refusal.ReloadScreen("このアイドルは、まだスカウトできません。");
            collection.Receive(player, (int)master.keyId, visit.Now);
        }
        return Answer(visit, request.status, player.Cards.Take(1));
    }

    [Serves(TUTORIAL_GASHA)]
    public KvResponseSelectFirstIdol Draw(Visit visit, KvRequestTutorialUpdate request)
    {
        var player = visit.Player;
        if (player.Cards.Count == 0) throw Refusal.ToTitle("はじめのアイドルが、まだ決まっていません。");
        foreach (var rarity in player.Cards.Count == 1 ? Companions : [])
        {
            var strangers = OrdinaryCards(rarity).Where(card => player.FindIdol(card.characterId) is null).ToList();
            if (strangers.Count > 0) collection.Receive(player, (int)strangers[(int)(dice.Roll() * strangers.Count)].keyId, visit.Now);
        }
        return Answer(visit, request.status, player.Cards.Skip(1));
    }

    /// <summary>Every place that is left empty, in any deck, is filled. The answer has the decks of all kinds.</summary>
    [Serves(TUTORIAL_DECK_EDIT)]
    public KvResponseTutorialDeckEdit EditDecks(Visit visit, KvRequestTutorialDeckEdit request)
    {
        var player = visit.Player;
        foreach (var (i, sent) in request.decks.Index())
        {
            // Decks that the editor has made anew have no id.
            var deck = player.MainDecks.Find(deck => deck.Id == sent.id) ?? player.MainDecks[i];
            decks.Save(player, new() { id = deck.Id, name = deck.Name, assignments = sent.assignments });
        }
        // At home the first idol is the one who waits.
        if (player.Cards is [var first, ..] && player.HomeDecks[0].Slots[KvUserDeck.CenterPositionIndex].CardId == 0)
            player.HomeDecks[0].Slots[KvUserDeck.CenterPositionIndex] = new(first.id, first.defaultCharacterLiveCostume.id);
        welcome.FillDecks(player);
        player.TutorialStep = request.status;
        return new()
        {
            decks = [.. player.Decks.Select(deck => decks.Show(player, deck))], isTutee = player.IsTutee, status = player.TutorialStep,
        };
    }

    /// <summary>The name with which the tutorial ends.</summary>
    [Serves(TUTORIAL_USER_REGISTRATION)]
    public KvResponseTutorial Register(Visit visit, KvRequestTutorialUserRegistration request)
    {
        visit.Player.Name = Names.Check(request.name, Profile.LongestName);
        (visit.Player.IsTutee, visit.Player.TutorialStep) = (false, request.status);
        return Show(visit);
    }

    private IEnumerable<KvMasterCard> OrdinaryCards(KvDef.eRARITY rarity) =>
        data.OrdinaryCards.Where(card => card.rarity == (int)rarity);

    private KvResponseSelectFirstIdol Answer(Visit visit, int status, IEnumerable<KvResponseCard> cards)
    {
        visit.Player.TutorialStep = status;
        var answer = new KvResponseSelectFirstIdol { isTutee = visit.Player.IsTutee, status = status };
        foreach (var card in cards) Gachas.Show(card, isNewCard: true, isNewIdol: true, feints: false, answer);
        answer.user.points = [.. visit.Player.Points()];
        answer.user.characters = [.. cards.Select(card => visit.Player.FindIdol(data.IdolOf(card))!)];
        return answer;
    }
}
