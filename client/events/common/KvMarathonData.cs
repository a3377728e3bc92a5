/*
 * Presents one marathon record through the common event interface. The checks and card effects
 * pass its id to shared helpers, and the kind goes to the base class alone, so nothing here
 * branches on it.
 */
namespace Troupe.Client;

/// <summary>A marathon or a drama on stage: they differ in their kind alone.</summary>
public class KvMarathonData(KvResponseMarathonData data, eEVENT_TYPE eType) : KvEventData(eType)
{
    public KvResponseMarathonData GetMarathonData() => data;

    public override KvResponseEvent GetData() => data;

    /// <summary>
    /// Calls back at once, before it returns, as nothing is requested here.
    /// </summary>
    public override void RequestDetail(Action cbCallback) => cbCallback();

    public override bool CheckInSessionEvent() => KvDef.CheckHoldingMarathonEvent(data.id);

    public override bool CheckAccessibleEvent() => KvDef.CheckAccessibleMarathonEvent(data.id);

    public override bool IsEqualId(int sId) => sId == data.id;

    public override KvDeckParam GetDeckTotalParam(KvUserDeck pDeck) => KvDeckUtility.GetDeckTotalParam(pDeck);

    public override int GetEventSpecial(KvUserCard pUserCard) => KvMasterDataUtility.GetMarathonSpecialEffectPercent(pUserCard, data.id);

    public override int GetEventPointSpecial(KvUserCard userCard) =>
        KvMasterDataUtility.GetMarathonSpecialPointEffectPercent(userCard, data.id);
}
