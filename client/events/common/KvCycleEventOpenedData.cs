/*
 * Supplies the story data of one cycle event by naming the quest table and drama types that the
 * base class filters by. The costume is looked up by focusCardNumber, which CreateEventDramas has
 * to fill first.
 */
namespace Troupe.Client;

/// <summary>The story of a cycle event.</summary>
public class KvCycleEventOpenedData(KvResponseEvent pEventData, eEVENT_TYPE eEventType) : KvEventOpenedData(pEventData, eEventType)
{
    public override void CreateEventDramas(KvResponseUserDramas pUserDramas) =>
        CreateEventDramas<KvMasterCycleQuest>(pUserDramas, "Cycle::Quest", "Drama::Cycle::Quest::After");

    public override KvMasterCardCostume? GetFocusCardCostume() => GetCycleFocusCardCostume(eventData.id, focusCardNumber);

    public static KvMasterCardCostume? GetCycleFocusCardCostume(int sCycleId, int sNumber) => CostumeOf(
        KvMasterManager.GetMasterData<KvMasterCycleFocusCard>().Values.FirstOrDefault(x => x.cycleId == sCycleId && x.number == sNumber));
}
