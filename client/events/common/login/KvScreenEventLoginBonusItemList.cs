namespace Troupe.Client;

/// <summary>The card of a campaign, with as many cells in a row as the server says.</summary>
public class KvScreenEventLoginBonusItemList : KvScreenLoginBonusCard
{
    /// <summary>How much larger the sheet is than the field between the middles of its outermost cells.</summary>
    private static readonly Vector2 c_BORDER = new(206, 227);

    private static readonly Vector2 c_BONUS_ITEM_DEFAULT_POS = new(-276, 82.5f);
    private static readonly Vector2 c_EVENT_BONUS_ITEM_SPACE = new(133.45f, -163.2f), c_COMEBACK_BONUS_ITEM_SPACE = new(141, -171.2f);

    [Set] public SceneObject sheet;

    public void UpdateUi(KvResponseLoginBonusStampCard pCard, bool bIsNextList, KvScreenEventLoginBonus.eLOGIN_BONUS_TYPE eType)
    {
        CreateItems(pCard, bIsNextList, pCard.cellsCountPerCard, pCard.cellsCountPerLine, c_BONUS_ITEM_DEFAULT_POS,
            eType == KvScreenEventLoginBonus.eLOGIN_BONUS_TYPE.EVENT ? c_EVENT_BONUS_ITEM_SPACE : c_COMEBACK_BONUS_ITEM_SPACE);
        var cells = bonusItemsParent.Children.Select(cell => cell.LocalPosition).DefaultIfEmpty().ToList();
        sheet.Width = c_BORDER.X + cells.Max(cell => cell.X) - cells.Min(cell => cell.X);
        sheet.Height = c_BORDER.Y + cells.Max(cell => cell.Y) - cells.Min(cell => cell.Y);
    }
}
