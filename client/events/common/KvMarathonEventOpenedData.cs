namespace Troupe.Client;

/// <summary>The story of a marathon or of a drama on stage.</summary>
public class KvMarathonEventOpenedData(KvResponseEvent pEventData, eEVENT_TYPE eEventType) : KvEventOpenedData(pEventData, eEventType)
{
    public override void CreateEventDramas(KvResponseUserDramas pUserDramas) =>
        CreateEventDramas<KvMasterMarathonQuest>(pUserDramas, "Marathon::Quest", "Drama::Marathon::Quest::After");

    public override KvMasterCardCostume? GetFocusCardCostume() => CostumeOf(KvDef.GetMarathonFocusCard(eventData.id, focusCardNumber));
}
