namespace Troupe.Client;

/// <content>What the card and its idol wear.</content>
public partial class KvUserCard
{
    /// <summary>What a button for switching the costume would put on.</summary>
    public KvUserCardCostume? GetSwitchingCostume()
    {
        bool showsSecond = !GetMasterCard().IsChangeOnly() && costumes.Count >= 2 &&
            currentCostume.GetMasterCardCostume().GetCostumeTypeId() == (int)KvDef.eCHANGE_STATE.NOT_CHANGE;
        return showsSecond ? costumes[1] : costumes.FirstOrDefault();
    }

    /// <summary>The first owned costume of a state.</summary>
    public KvUserCardCostume? ChangeCostume(KvDef.eCHANGE_STATE eState) =>
        costumes.Find(x => x.GetMasterCardCostume().GetCostumeTypeId() == (int)eState);

    public KvDef.eCHANGE_STATE GetCurrentChangeState()
    {
        if (GetMasterCard().IsChangeOnly()) return KvDef.eCHANGE_STATE.CHANGE;
        var unchanged = KvDef.GetCardCostumeFromMasterCard(GetMasterCard(), KvDef.eCHANGE_STATE.NOT_CHANGE);
        return unchanged?.keyId == currentCostume.cardCostumeId ? KvDef.eCHANGE_STATE.NOT_CHANGE : KvDef.eCHANGE_STATE.CHANGE;
    }

    public KvUserCharacterLiveCostume? GetDefaultLiveCostume() => GetUserCharacter()?.FindLiveCostume(defaultCharacterLiveCostumeId);

    /// <summary>What the idol may wear with this card: all special costumes, and of the normal ones only this card's.</summary>
    public List<KvUserCharacterLiveCostume> FindValidLiveCostumes() =>
        [.. from owned in GetUserCharacter()?.GetLiveCostumes() ?? []
            let master = owned.GetMasterCharacterLiveCostume()
            where master is not null && (!master.IsNormalCostume() || GetMasterCard().IsOwnNormalCostume(master))
            orderby master.priority descending
            select owned];

    /// <summary>The idol owns the costume that the card's unlocking item opens.</summary>
    public bool IsReleasedLiveCostume() =>
        GetMasterCard().FindRelatedLiveCostumes().FirstOrDefault(x => x.unlockItemId == (int)KvDef.eITEM_TYPE.LIVE_COSTUME) is { } locked &&
        GetUserCharacter()?.HasLiveCostume(locked.characterLiveCostumeId) == true;

    public bool IsReleasedSpPerformane() => hasSpPerformance && KvDef.SearchPerformance(GetMasterCard().spPerformanceId) is not null;
}
