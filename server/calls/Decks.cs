/*
 * Lists the player's decks in their four groups and stores edited ones. Edit passes what was sent
 * through Save, which checks it and changes the player's own deck, and then through Show, which
 * builds the answer. Lives uses Show as well, with a limit on the slots.
 */
using Troupe.Client;

namespace Troupe.Server;

/// <summary>The player's decks.</summary>
internal sealed class Decks(GameData data, Missions missions)
{
    [Serves(DECK_GET)]
    public KvResponseDecks List(Visit visit)
    {
        var player = visit.Player;
        List<KvResponseDecksSub> ShowAll(List<Deck> decks) => decks.ConvertAll(deck => Show(player, deck));
        return new()
        {
            decks = ShowAll(player.MainDecks),
            marathonDecks = ShowAll(player.EventDecks),
            zorviLiveDecks = ShowAll(player.AgencyDecks),
            myDeskDecks = ShowAll(player.HomeDecks),
        };
    }

    /// <summary>Keeps the decks exactly as they are sent; one without slots only gets a new name.</summary>
    [Serves(DECK_EDIT)]
    public KvResponseDeckEdit Edit(Visit visit, KvRequestDeckEdit request)
    {
        // A mere change of name doesn't count as editing for the missions.
        if (request.decks.Exists(sent => sent.assignments.Count > 0)) missions.Report(visit, World.Deed.DeckEdit);
        return new() { decks = request.decks.ConvertAll(sent => Show(visit.Player, Save(visit.Player, sent))) };
    }

    public KvResponseDecksSub Show(Player player, Deck deck, int slots = int.MaxValue) => deck.Show(player, data, slots);

    public Deck Save(Player player, KvRequestDeckEditSub sent)
    {
        var deck = player.Decks.FirstOrDefault(deck => deck.Id == sent.id) ?? throw Refusal.ReloadScreen("そのユニットはありません。");
        string name = Names.Check(sent.name, KvUserDeck.MaxUnitNameLength, mayBeEmpty: true);
        if (sent.assignments.Count > 0)
        {
            // Slots are built aside and put in place after the loop, so a refusal halfway leaves
            // this deck as it was. Slots that weren't sent end up empty.
            var slots = new DeckSlot[deck.Slots.Count];
            Array.Fill(slots, new());
            var idols = new HashSet<int>();
            foreach (var slot in sent.assignments)
            {
                // Slot numbers begin at 1, and the deck's present size is the limit.
                if (slot.num < 1 || slot.num > slots.Length) throw Refusal.ReloadScreen("ユニットの人数が違います。");
                if (slot.cardId == 0) continue;
                int idol = data.IdolOf(player.FindCard(slot.cardId));
                // Home decks may hold the same idol more than once.
                if (!idols.Add(idol) && !player.HomeDecks.Contains(deck)) throw Refusal.ReloadScreen("同じアイドルは1人しか編成できません。");
                // A costume id of 0 means that none was chosen and needs no check; others must
                // belong to the idol, not to the card.
                bool hasCostume = slot.characterLiveCostumeId == 0
                    || player.FindIdol(idol)!.liveCostumes.Any(costume => costume.id == slot.characterLiveCostumeId);
                if (!hasCostume) throw Refusal.ReloadScreen("その衣装は持っていません。");
                slots[slot.num - 1] = new(slot.cardId, slot.characterLiveCostumeId);
            }
            deck.Slots = [.. slots];
        }
        deck.Name = name;
        return deck;
    }
}
