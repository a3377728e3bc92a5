namespace Troupe.Client;

/// <summary>The card of a campaign, with as many cells in a row as the server says.</summary>
public class KvScreenEventLoginBonusItemList : KvScreenLoginBonusCard
{
    private static readonly Vector2 c_BONUS_ITEM_DEFAULT_POS = new(-276, 82.5f);
    private static readonly Vector2 c_EVENT_BONUS_ITEM_SPACE = new(133.45f, -163.2f), c_COMEBACK_BONUS_ITEM_SPACE = new(141, -171.2f);

    public void UpdateUi(KvResponseLoginBonusStampCard pCard, bool bIsNextList, KvScreenEventLoginBonus.eLOGIN_BONUS_TYPE eType) =>
        CreateItems(pCard, bIsNextList, pCard.cellsCountPerCard, pCard.cellsCountPerLine, c_BONUS_ITEM_DEFAULT_POS,
            eType == KvScreenEventLoginBonus.eLOGIN_BONUS_TYPE.EVENT ? c_EVENT_BONUS_ITEM_SPACE : c_COMEBACK_BONUS_ITEM_SPACE);
}
