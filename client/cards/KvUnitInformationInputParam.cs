namespace Troupe.Client;

/// <summary>What a panel of decks shows. Its owner may change the guest's share and the song before it has a deck shown.</summary>
public class KvUnitInformationInputParam(KvUserDecks.Category deckCategory, KvDef.eCARD_STATUS cardStatusType)
{
    public KvUserDecks.Category deckCategory = deckCategory;
    public KvDef.eCARD_STATUS cardStatusType = cardStatusType;
    public bool doShowCondition, doShowUnitStatus;
    public int additionalStatus, additionalFanCount, songId;
    public Action<int>? onIndexChanged;
}
