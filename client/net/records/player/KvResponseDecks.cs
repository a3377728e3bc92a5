namespace Troupe.Client;

/// <summary>Request of DECK_GET.</summary>
public class KvRequestDecks
{
    public uint user_id;
}

/// <summary>The player's decks by category.</summary>
public class KvResponseDecks
{
    public List<KvResponseDecksSub> decks = [];
    public List<KvResponseDecksSub> marathonDecks = [];
    public List<KvResponseDecksSub> zorviLiveDecks = [];
    public List<KvResponseDecksSub> myDeskDecks = [];

    public override string ToString() => string.Join("\n",
        decks.Concat(marathonDecks).Concat(zorviLiveDecks).Concat(myDeskDecks).Select(deck => $"{deck.id} {deck.name}"));
}

/// <summary>One deck.</summary>
public class KvResponseDecksSub
{
    public ulong id;
    public uint userId;
    public int num; // within its category
    public string name = "";
    public List<KvResponseDeckAssignment> assignments = []; // the slots in order
    public List<KvResponseCharacter> characters = []; // the idols of the slots, in the same order

    /// <summary>The card in the third slot; null in a shorter deck.</summary>
    public KvResponseCard? GetCenterCard() => assignments.ElementAtOrDefault(CenterIndex)?.card;

    public KvResponseCharacter? GetCenterCharacter() => characters.ElementAtOrDefault(CenterIndex);

    private const int CenterIndex = 2;
}

public class KvResponseDeckAssignment
{
    public int num;
    public KvResponseCard card = new();
    public KvResponseCharacterLiveCostume characterLiveCostume = new();
}

public class KvResponseDeck
{
    public KvResponseDecksSub deck = new();

    public override string ToString() => $"deck: {deck.id} {deck.name}";
}

public class KvResponseDecksId
{
    public ulong id;
}

/// <summary>Request of DECK_SET_MAIN.</summary>
public class KvRequestDeckSetMain
{
    public uint user_id;
    public ulong deck_id;
}

/// <summary>Request of DECK_SET_MY_DESK.</summary>
public class KvRequestDeckSetMyDesk
{
    public uint user_id;
    public ulong deckId;
}

public class KvRequestDeckFriendSetting
{
    public uint user_id;
    public ulong deckId;
}
