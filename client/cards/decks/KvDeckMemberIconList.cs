namespace Troupe.Client;

/// <summary>The five of a deck in a row, each with her motivation.</summary>
public class KvDeckMemberIconList : Component
{
    [Set] public KvDeckMemberIconListItem listItemToClone;

    private readonly List<KvDeckMemberIconListItem> items = [];

    public void SetDeckMemberData(KvUserDeck deck) => SetDeckMemberDataAndMotivations(deck, null);

    /// <param name="motivations">By slot; without them all are fully motivated.</param>
    public void SetDeckMemberDataAndMotivations(KvUserDeck deck, IReadOnlyList<KvMotivation>? motivations)
    {
        items.ForEach(item => Destroy(item.Object));
        items.Clear();
        listItemToClone.Object.Active = false;
        for (int slot = 0; slot < KvUserDeck.DefaultMaxCardCount; slot++)
        {
            var copy = listItemToClone.Object.Copy(Object);
            copy.Active = true;
            items.Add(copy.Get<KvDeckMemberIconListItem>()!);
            items[slot].UpdateItemUi(deck.GetCard(slot), motivations?[slot] ?? new(KvMotivation.c_MAX_VALUE));
        }
    }

    /// <summary>Marks those whom the song puts on stage.</summary>
    public void SetSongId(int songId)
    {
        foreach (var (slot, item) in items.Index())
            item.SetOnstageLabelActive(KvUserDeck.OnstageNumbers[slot] < KvDeckEditing.CountOnstage(songId));
    }
}
