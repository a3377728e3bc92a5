namespace Troupe.Client;

/// <summary>What a panel of decks shows. Its owner may change the guest's share and the song before it has a deck shown.</summary>
public class KvUnitInformationInputParam(KvUserDecks.Category deckCategory, KvDef.eCARD_STATUS cardStatusType)
{
    public KvUserDecks.Category deckCategory = deckCategory;
    public KvDef.eCARD_STATUS cardStatusType = cardStatusType;

    /// <summary>Another deck is shown, or the shown one was filled by recommendation.</summary>
    public Action<int>? onIndexChanged;

    /// <summary>What a guest adds.</summary>
    public int additionalStatus, additionalFanCount;

    public int initialDeckIndex, songId;
    public bool doShowCondition;
    public bool doShowUnitStatus = true, doOnRecommendButton = true, doOnPerformanceButton = true, doOnCostumeButton = true;
}
