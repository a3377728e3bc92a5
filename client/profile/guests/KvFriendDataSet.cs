namespace Troupe.Client;

/// <summary>Another producer who may be a guest: the card that she lends, and how it rates.</summary>
public class KvFriendDataSet
{
    public KvResponseFriendInfo pFriendInfo;
    public KvUserCard pUserCard;
    public KvUserCharacter pUserCharacter;

    /// <summary>Null for a card that the database lacks; all its parameters then count as 0.</summary>
    public KvMasterCard? pMaster;

    public KvDef.eZORVI_LIVE_CONDITION eCondition = KvDef.eZORVI_LIVE_CONDITION.NONE;
    public KvDef.eZORVI_LIVE_GUEST_CLASS eClass;

    public KvFriendDataSet(KvResponseFriendInfo pResponseFriendInfo, KvDef.eZORVI_LIVE_GUEST_CLASS eGuestClass)
    {
        pFriendInfo = pResponseFriendInfo;
        eClass = eGuestClass;
        pUserCard = new(pFriendInfo.centerCard, null);
        pUserCharacter = new(pFriendInfo.centerCharacter);
        pMaster = KvMasterManager.GetMasterData<KvMasterCard>().GetValueOrDefault(pUserCard.cardId);
        if (pMaster is not null) eCondition = KvAPICacheData.GetZorviLiveCache().GetConditionByCharaID(pMaster.characterId);
    }

    public bool IsFriend() => eClass == KvDef.eZORVI_LIVE_GUEST_CLASS.FRIEND;

    /// <summary>At the card's level, without what special lessons have added.</summary>
    public int GetVocal() => pMaster?.GetVocal(pUserCard.level) ?? 0;

    /// <inheritdoc cref="GetVocal"/>
    public int GetDance() => pMaster?.GetDance(pUserCard.level) ?? 0;

    /// <inheritdoc cref="GetVocal"/>
    public int GetVisual() => pMaster?.GetVisual(pUserCard.level) ?? 0;

    /// <summary>What the guest adds to a unit: with special lessons.</summary>
    public int ComputeCenterCardTotalStatus() => pMaster is null ? 0 : pUserCard.GetTotal(KvDef.eCARD_STATUS.STANDARD);
}
