using Troupe.Client;

namespace Troupe.Server;

/// <summary>A deck. Its slots name the player's cards and costumes; 0 is an empty place.</summary>
public sealed class Deck
{
    public ulong Id { get; init; }

    /// <summary>The place within its category, from 1.</summary>
    public int Num { get; init; }

    public string Name { get; set; } = "";
    public List<DeckSlot> Slots { get; set; } = [];

    /// <summary>As it travels: every slot, an empty one with an empty card.</summary>
    internal KvResponseDecksSub Show(Player player, GameData data, int slots)
    {
        var shown = new KvResponseDecksSub { id = Id, userId = player.Id, num = Num, name = Name };
        foreach (var slot in Slots.Take(slots))
        {
            var card = player.Cards.Find(card => card.id == slot.CardId) ?? new();
            var idol = player.FindIdol(data.IdolOf(card)) ?? new();
            shown.assignments.Add(new()
            {
                num = shown.assignments.Count + 1,
                card = card,
                characterLiveCostume = idol.liveCostumes.FirstOrDefault(costume => costume.id == slot.CostumeId) ?? new(),
            });
            shown.characters.Add(idol);
        }
        return shown;
    }
}
