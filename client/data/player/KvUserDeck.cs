namespace Troupe.Client;

/// <summary>
/// A deck. The player's own refers to his cards slot by slot and finds them when asked; another player's deck brings its
/// cards along, in the order of the answer.
/// </summary>
public class KvUserDeck
{
    public const int DefaultMaxCardCount = 5, ZorviLiveMaxCardCount = 10, CenterPositionIndex = 2, MaxUnitNameLength = 10;

    /// <summary>The stage order of each slot: the centre comes first, then outwards.</summary>
    public static readonly int[] OnstageNumbers = [3, 1, 0, 2, 4, 8, 6, 5, 7, 9];

    public ulong id;
    public uint userId;
    public int num;
    public string name = "";

    private List<KvUserCard> mbrCards = [];
    private List<KvUserDeckAssignment> mbrAssignments = [];
    private bool mbrIsFriend;

    public KvUserDeck(int cardCount = 0)
    {
        for (int i = 0; i < cardCount; i++) mbrAssignments.Add(new KvUserDeckAssignment());
    }

    public KvUserDeck(KvResponseDecksSub pResponseDeck) => ReadFromResponse(pResponseDeck);

    public void ReadFromResponse(KvResponseDecksSub pOrigin)
    {
        id = pOrigin.id;
        userId = pOrigin.userId;
        num = pOrigin.num;
        name = pOrigin.name;
        mbrAssignments = [.. pOrigin.assignments.Select(_ => new KvUserDeckAssignment())];
        mbrCards = [];
        mbrIsFriend = userId != KvDef.GetUserID();
        foreach (var slot in pOrigin.assignments)
        {
            if (mbrIsFriend) mbrCards.Add(BuildCard(slot.card, pOrigin.characters));
            else if (slot.card.id != 0 && slot.num >= 1 && slot.num <= mbrAssignments.Count)
                mbrAssignments[slot.num - 1].SetCard(slot.card.id, slot.characterLiveCostume.id);
        }
    }

    private static KvUserCard BuildCard(KvResponseCard card, List<KvResponseCharacter> characters)
    {
        if (!KvMasterManager.GetMasterData<KvMasterCard>().TryGetValue(card.cardId, out var master)) return new KvUserCard();
        return new KvUserCard(card, characters.Find(x => x.characterId == master.characterId));
    }

    // ---- cards -------------------------------------------------------------------------------------------

    public int CardCount => mbrIsFriend ? mbrCards.Count : mbrAssignments.Count;

    public int GetCardsCount() => CardCount;

    /// <summary>The slots themselves, not copies.</summary>
    public KvUserDeckAssignment[] GetAssignments() => [.. mbrAssignments];

    public KvUserDeckAssignment GetAssignment(int sIndex) => mbrAssignments[sIndex];

    /// <summary>The card of a slot; an empty one for an empty slot.</summary>
    public KvUserCard GetCard(int sIndex) => mbrIsFriend ? mbrCards[sIndex] : mbrAssignments[sIndex].FindUserCard();

    public KvUserCard[] GetCards() => [.. Enumerable.Range(0, CardCount).Select(GetCard)];

    public KvUserCharacterLiveCostume? GetLiveCostume(int sIndex) => mbrAssignments[sIndex].FindUserCharacterLiveCostume();

    public KvUserCharacterLiveCostume?[] GetLiveCostumes() => [.. mbrAssignments.Select(x => x.FindUserCharacterLiveCostume())];

    /// <summary>Null in a deck that is too short to have a centre.</summary>
    public KvUserCard? GetCenterCard() => CardCount > CenterPositionIndex ? GetCard(CenterPositionIndex) : null;

    /// <summary>The idol in the centre; 0 when nobody stands there.</summary>
    public int GetCenterCharaId() => GetCenterCard() is { } card && !card.IsNotSet() ? card.GetMasterCard().characterId : 0;

    /// <summary>One of the first five slots is empty.</summary>
    public bool IsNotSetEssentialCards() => mbrAssignments.Take(DefaultMaxCardCount).Any(x => x.IsNotSetCard());

    public bool IsNotSetAnyCards() => mbrAssignments.All(x => x.IsNotSetCard());

    // ---- editing -----------------------------------------------------------------------------------------

    /// <summary>Puts a card into a slot. One that stands elsewhere in the deck changes places with the slot's card.</summary>
    public void SetCard(int index, ulong userCardId)
    {
        int old = mbrAssignments.FindIndex(x => x.FindUserCard().id == userCardId);
        if (old >= 0) SwapCard(old, index);
        else mbrAssignments[index].SetCard(userCardId, 0);
    }

    public void UnsetCard(int index) => mbrAssignments[index].UnsetCard();

    /// <summary>Takes an idol out of the deck.</summary>
    public void UnsetCards(int masterCharacterCardId)
    {
        foreach (var slot in mbrAssignments)
            if (slot.FindUserCard() is var card && !card.IsNotSet() && card.GetMasterCard().characterId == masterCharacterCardId)
                slot.UnsetCard();
    }

    public void SwapCard(int index1, int index2) =>
        (mbrAssignments[index1], mbrAssignments[index2]) = (mbrAssignments[index2], mbrAssignments[index1]);

    public void SetRecommendCards(KvUserCard[] cards)
    {
        for (int i = 0; i < cards.Length; i++)
        {
            UnsetCard(i);
            if (cards[i].IsNotSet()) continue;
            UnsetCards(cards[i].GetMasterCard().characterId);
            mbrAssignments[i].SetCard(cards[i].id, 0);
        }
    }

    public KvUserDeck Clone()
    {
        var copy = (KvUserDeck)MemberwiseClone();
        copy.mbrAssignments = [.. mbrAssignments.Select(x => x.Clone())];
        copy.mbrCards = [.. mbrCards.Select(x => x.Clone())];
        return copy;
    }

    /// <summary>Both decks hold the same cards and live costumes, slot by slot.</summary>
    public bool IsSameAssignmentsAs(KvUserDeck deck) =>
        mbrAssignments.Select(x => (x.userCardId, x.userCharacterLiveCostumeId))
            .SequenceEqual(deck.mbrAssignments.Select(x => (x.userCardId, x.userCharacterLiveCostumeId)));
}
