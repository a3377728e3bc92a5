using Troupe.Client;
using static Troupe.Client.KvTutorialManager;

namespace Troupe.Server;

/// <summary>
/// A new player's first half hour, one step after another. Each call may come again after a kill, and nothing is given twice.
/// </summary>
internal sealed class Tutorial(GameData data, Welcome welcome, Collection collection, Decks decks, Lessons lessons, Dice dice)
{
    /// <summary>The cards that join the first one, the rarest last. No two of them are of one idol.</summary>
    private static readonly KvDef.eRARITY[] Companions =
        [.. Enumerable.Repeat(KvDef.eRARITY.R, 8), KvDef.eRARITY.SR, KvDef.eRARITY.SSR];

    /// <summary>Steps of which the server only hears. The others are taken by the calls that do something.</summary>
    private static readonly eTUTORIAL[] Told =
        [eTUTORIAL.TOS, eTUTORIAL.OPENING_STORY, eTUTORIAL.MYPAGE, eTUTORIAL.LIVE_PRACTICE, eTUTORIAL.IDOL_STORY];

    [Serves(TUTORIAL_GET)]
    public KvResponseTutorial Show(Visit visit) => new() { isTutee = visit.Player.IsTutee, status = visit.Player.TutorialStep };

    [Serves(TUTORIAL_PUT)]
    public KvResponseTutorial Reach(Visit visit, KvRequestTutorialUpdate request)
    {
        var step = (eTUTORIAL)request.status;
        if (!Told.Contains(step)) throw Player.OutOfPlace();
        if (visit.Player.TakeTutorialStep(step) && step == eTUTORIAL.IDOL_STORY) lessons.PrepareTutorial(visit.Player);
        return Show(visit);
    }

    /// <summary>The first idol comes with her ordinary card, which stays the player's first.</summary>
    [Serves(TUTORIAL_SELECT_FIRST_IDOL)]
    public KvResponseSelectFirstIdol Scout(Visit visit, KvRequestSelectFirstIdol request)
    {
        var player = visit.Player;
        if (player.TakeTutorialStep(eTUTORIAL.IDOL_SELECT))
        {
            var master = OrdinaryCards(KvDef.eRARITY.R).FirstOrDefault(card => card.characterId == request.characterId)
                ?? throw Refusal.ReloadScreen("このアイドルは、まだスカウトできません。");
            collection.Receive(player, (int)master.keyId, visit.Now);
        }
        return Answer(visit, player.Cards.Take(1));
    }

    [Serves(TUTORIAL_GASHA)]
    public KvResponseSelectFirstIdol Draw(Visit visit)
    {
        var player = visit.Player;
        foreach (var rarity in player.TakeTutorialStep(eTUTORIAL.OTHER_IDOL_SCOUT) ? Companions : [])
        {
            var strangers = OrdinaryCards(rarity).Where(card => player.FindIdol(card.characterId) is null).ToList();
            if (strangers.Count > 0) collection.Receive(player, (int)strangers[(int)(dice.Roll() * strangers.Count)].keyId, visit.Now);
        }
        return Answer(visit, player.Cards.Skip(1));
    }

    /// <summary>Every place that is left empty, in any deck, is filled. The answer has the decks of all kinds.</summary>
    [Serves(TUTORIAL_DECK_EDIT)]
    public KvResponseTutorialDeckEdit EditDecks(Visit visit, KvRequestTutorialDeckEdit request)
    {
        var player = visit.Player;
        player.TakeTutorialStep(eTUTORIAL.UNIT_EDIT);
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
        return new()
        {
            decks = [.. player.Decks.Select(deck => decks.Show(player, deck))], isTutee = player.IsTutee, status = player.TutorialStep,
        };
    }

    /// <summary>The name with which the tutorial ends.</summary>
    [Serves(TUTORIAL_USER_REGISTRATION)]
    public KvResponseTutorial Register(Visit visit, KvRequestTutorialUserRegistration request)
    {
        if (visit.Player.TakeTutorialStep(eTUTORIAL.MYPAGE_REGISTER_USER))
        {
            visit.Player.Name = Names.Check(request.name, Profile.LongestName);
            visit.Player.IsTutee = false;
        }
        return Show(visit);
    }

    private IEnumerable<KvMasterCard> OrdinaryCards(KvDef.eRARITY rarity) =>
        data.OrdinaryCards.Where(card => card.rarity == (int)rarity);

    private KvResponseSelectFirstIdol Answer(Visit visit, IEnumerable<KvResponseCard> cards)
    {
        var answer = new KvResponseSelectFirstIdol { isTutee = visit.Player.IsTutee, status = visit.Player.TutorialStep };
        foreach (var card in cards) Gachas.Show(card, isNewCard: true, isNewIdol: true, feints: false, answer);
        answer.user.points = [.. visit.Player.Points()];
        answer.user.characters = [.. cards.Select(card => visit.Player.FindIdol(data.IdolOf(card))!)];
        return answer;
    }
}
