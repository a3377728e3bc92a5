namespace Troupe.Client;

/// <summary>A slot of a deck: one of the player's cards and what its idol wears in a live. An id of 0 stands for none.</summary>
public class KvUserDeckAssignment
{
    public ulong userCardId { get; set; }
    public ulong userCharacterLiveCostumeId { get; set; }

    /// <summary>A costume of 0 takes the card's default one.</summary>
    public void SetCard(ulong userCardId, ulong userCharacterLiveCostumeId)
    {
        this.userCardId = userCardId;
        this.userCharacterLiveCostumeId = userCharacterLiveCostumeId;
        if (userCharacterLiveCostumeId == 0 && FindUserCard() is var card && !card.IsNotSet())
            this.userCharacterLiveCostumeId = card.GetDefaultLiveCostume()?.id ?? 0;
    }

    public void SetCostume(ulong userCharacterLiveCostumeId) => this.userCharacterLiveCostumeId = userCharacterLiveCostumeId;

    public void UnsetCard() => userCardId = userCharacterLiveCostumeId = 0;

    public bool IsNotSetCard() => userCardId == 0;

    public bool IsNotSetCostume() => userCharacterLiveCostumeId == 0;

    /// <summary>The player's card; an empty one when the slot is empty or the card is gone.</summary>
    public KvUserCard FindUserCard() => KvServiceLocator.GetOrCreateInstance().pUserDataService.FindUserCardByID(userCardId);

    public KvUserCharacter? FindUserCharacter() => FindUserCard() is var card && card.IsNotSet() ? null : card.GetUserCharacter();

    public KvUserCharacterLiveCostume? FindUserCharacterLiveCostume() =>
        FindUserCharacter()?.GetLiveCostumes().FirstOrDefault(x => x.id == userCharacterLiveCostumeId);

    public KvUserDeckAssignment Clone() => (KvUserDeckAssignment)MemberwiseClone();
}

/// <summary>The id of a deck.</summary>
public class KvUserDecksId
{
    public ulong id;
}
