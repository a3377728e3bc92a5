/*
 * Turns the player's decks into the requests that save them, and holds the answers with the saved
 * decks. The list constructors build one KvRequestDeckEditSub for each deck, which in turn numbers
 * the deck's slots. The normal and the tutorial request share that conversion.
 */
namespace Troupe.Client;

/// <summary>Request of DECK_EDIT: the changed decks.</summary>
public class KvRequestDeckEdit
{
    public List<KvRequestDeckEditSub> decks = [];

    public KvRequestDeckEdit() { }

    /// <summary>
    /// The list is built at once, so decks added to the source afterwards are not sent.
    /// </summary>
    public KvRequestDeckEdit(IEnumerable<KvUserDeck> pDecks) =>
        decks = [.. pDecks.Select(deck => new KvRequestDeckEditSub(deck))];
}

public class KvRequestDeckEditSub
{
    public ulong id;
    public string name = "";
    public List<KvRequestDeckEditAssignment> assignments = [];

    public KvRequestDeckEditSub() { }

    public KvRequestDeckEditSub(KvUserDeck deck)
    {
        id = deck.id;
        name = deck.name;
        foreach (var slot in deck.GetAssignments())
        {
            // The number is read from the count before the slot is added: the first gets 0 + 1 =
            // 1, the third 2 + 1 = 3. No slot is skipped, because leaving out an empty one would
            // shift the numbers after it.
            assignments.Add(new()
            {
                num = assignments.Count + 1,
                cardId = slot.userCardId,
                characterLiveCostumeId = slot.userCharacterLiveCostumeId,
            });
        }
    }
}

public class KvRequestDeckEditAssignment
{
    public int num; // from 1
    public ulong cardId; // the player's card, 0 for an empty slot
    public ulong characterLiveCostumeId;
}

/// <summary>The saved decks.</summary>
public class KvResponseDeckEdit
{
    public List<KvResponseDecksSub> decks = [];

    public override string ToString() => string.Join("\n", decks.Select(deck => $"{deck.id} {deck.name}"));
}

/// <summary>Request of TUTORIAL_DECK_EDIT.</summary>
public class KvRequestTutorialDeckEdit
{
    public List<KvRequestDeckEditSub> decks = [];
    public int friendDeckId;
    public int status;

    public KvRequestTutorialDeckEdit() { }

    /// <summary>
    /// Fills only the decks; friendDeckId and status stay 0 until the caller sets them.
    /// </summary>
    public KvRequestTutorialDeckEdit(IEnumerable<KvUserDeck> pDecks) =>
        decks = [.. pDecks.Select(deck => new KvRequestDeckEditSub(deck))];
}

public class KvResponseTutorialDeckEdit
{
    public List<KvResponseDecksSub> decks = [];
    public bool isTutee;
    public int status;

    public override string ToString() => $"{string.Join("\n", decks.Select(deck => $"{deck.id} {deck.name}"))}\nstatus: {status}";
}
