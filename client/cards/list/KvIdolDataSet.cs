/*
 * Pairs a card with its master data, the parameters it is sorted by and its list marks, and pushes
 * changes of those marks to the cells that show it. The constructor caches the parameters used for
 * sorting. AddBindComponent links a cell and brings it up to date, after which SetSelected,
 * SetGray and SetBadge store a new mark and pass it on. Condition and special icons are not part
 * of binding and have to be requested after it.
 */
namespace Troupe.Client;

/// <summary>
/// An entry of the idol list: a card with what it is sorted and filtered by, and its marks, which the cells bound to it show.
/// </summary>
public class KvIdolDataSet
{
    public readonly KvUserCard? pUserCard;
    public readonly KvUserCharacter? pUserCharacter;

    private readonly KvMasterCard? mbrMaster;
    private readonly List<KvScreenIdolListItem> mbrBindComponents = [];
    private readonly bool mbrIsRemoveButton, mbrIsSpecialEffectTarget;
    private readonly KvDef.eZORVI_LIVE_CONDITION mbrCondition = KvDef.eZORVI_LIVE_CONDITION.NONE;
    private readonly KvDef.eCARD_STATUS mbrStatusType;
    private readonly int mbrLimitBreakCount, mbrCacheVocal, mbrCacheDance, mbrCacheVisual;
    private bool mbrIsSelected, mbrIsGray;
    /// <summary>
    /// Minus one means no badge; zero and above is a number to show.
    /// </summary>
    private int mbrPositionNumber = -1;

    /// <summary>The entry that takes the card out of a slot.</summary>
    public KvIdolDataSet() => mbrIsRemoveButton = true;

    public KvIdolDataSet(KvUserCard? pCard, bool bIsMarathonEdit)
    {
        pUserCard = pCard;
        // With no card, or one unknown to the master table, the rest stays at its defaults. Such
        // an entry can stand for a blank slot; it is not a remove button.
        if (pCard is null || !KvMasterManager.GetMasterData<KvMasterCard>().TryGetValue(pCard.cardId, out mbrMaster)) return;
        pUserCharacter = pCard.GetUserCharacter();
        mbrStatusType = bIsMarathonEdit ? KvDef.eCARD_STATUS.EVENT : KvDef.eCARD_STATUS.STANDARD;
        mbrCondition = pCard.GetAgencyCondition();
        mbrIsSpecialEffectTarget =
            KvEventContainer.I.GetInSessionEventSpecial(pCard) > 0 || KvEventContainer.I.GetInSessionEventPointSpecial(pCard) > 0;
        mbrLimitBreakCount = pCard.limitBreakingsCount;
        // Uses mbrStatusType, so that has to be set above. Sorting and the total read these
        // copies, while GetVocal and its siblings ask the card again.
        pCard.GetParam(out mbrCacheVocal, out mbrCacheDance, out mbrCacheVisual, mbrStatusType);
    }

    public KvMasterCard? GetMasterCard() => mbrMaster;

    public ulong GetUserCardID() => pUserCard?.id ?? 0;

    public int GetCharacterID() => mbrMaster?.characterId ?? 0;

    public int GetElement() => mbrMaster?.FindElement() ?? -1;

    public int GetRarity() => mbrMaster?.rarity ?? -1;

    public int GetUnitId() => mbrMaster?.GetMasterCharacter().unitId ?? -1;

    public int GetCardLevel() => pUserCard?.level ?? 0;

    public long GetCreatedAt() => pUserCard?.createdAt ?? 0;

    public int GetLimitBreakCount() => mbrLimitBreakCount;

    public int GetVocal() => mbrMaster is null ? 0 : pUserCard!.GetVocal(mbrStatusType);

    public int GetDance() => mbrMaster is null ? 0 : pUserCard!.GetDance(mbrStatusType);

    public int GetVisual() => mbrMaster is null ? 0 : pUserCard!.GetVisual(mbrStatusType);

    public int GetCacheVocal() => mbrCacheVocal;

    public int GetCacheDance() => mbrCacheDance;

    public int GetCacheVisual() => mbrCacheVisual;

    public int GetCacheTotal() => mbrCacheVocal + mbrCacheDance + mbrCacheVisual;

    public int GetPositionNumber() => mbrPositionNumber;

    public KvDef.eZORVI_LIVE_CONDITION GetCondition() => mbrCondition;

    public bool IsSelected() => mbrIsSelected;

    public bool IsGray() => mbrIsGray;

    public bool IsRemoveButton() => mbrIsRemoveButton;

    public bool IsSpecialEffectTarget() => mbrIsSpecialEffectTarget;

    // ---- the cells that show it --------------------------------------------------------------------------

    public bool IsBindComponents(KvScreenIdolListItem pItem) => mbrBindComponents.Contains(pItem);

    /// <summary>A cell shows one entry at a time: the one that it showed before lets go of it.</summary>
    public void AddBindComponent(KvScreenIdolListItem pItem)
    {
        if (IsBindComponents(pItem)) return;
        // Has to run while the cell still points to its former entry, so before Entry is replaced.
        pItem.Unbind();
        pItem.Entry = this;
        mbrBindComponents.Add(pItem);
        // Blank entries look like the remove entry too, and have no card data to push.
        pItem.SetRemoveButtonEnable(mbrMaster is null);
        if (mbrMaster is null) return;
        pItem.SetUserCard(pUserCard);
        pItem.SetSelected(mbrIsSelected);
        pItem.SetBadge(mbrPositionNumber >= 0, mbrPositionNumber);
        pItem.SetGray(mbrIsGray);
    }

    internal void RemoveBindComponent(KvScreenIdolListItem pItem) => mbrBindComponents.Remove(pItem);

    public void SetSelected(bool bIsSelected)
    {
        // Stored as well as pushed, so that a cell bound later gets the same mark.
        mbrIsSelected = bIsSelected;
        foreach (var item in mbrBindComponents) item.SetSelected(bIsSelected);
    }

    public void SetGray(bool bIsGray)
    {
        mbrIsGray = bIsGray;
        foreach (var item in mbrBindComponents) item.SetGray(bIsGray);
    }

    public void SetBadge(bool bActive, int sPositionNum)
    {
        if (mbrMaster is null) return;
        // Binding later works out visibility from this number and not from bActive, so hiding a
        // badge needs -1 here as well.
        mbrPositionNumber = sPositionNum;
        foreach (var item in mbrBindComponents) item.SetBadge(bActive, sPositionNum);
    }

    public void SetCondition()
    {
        foreach (var item in mbrBindComponents) item.SetCondition(mbrCondition);
    }

    public void SetMarathonMode()
    {
        foreach (var item in mbrBindComponents) item.SetSpecialIcon();
    }

    public void SwitchDisplay()
    {
        foreach (var item in mbrBindComponents) item.SwitchDisplay();
    }
}
