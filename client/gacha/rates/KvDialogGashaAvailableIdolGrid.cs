/*
 * Lays out the slots for one rarity's cards and fills those near the view with entries from the
 * dialog's pool. Initialize comes first and once for each copy; after that the dialog calls
 * UpdateGridItems when the content moves, and the collecting methods to get entries back.
 */
namespace Troupe.Client;

/// <summary>The cards of one rarity. It has a slot for each, and borrows entries for those near the view.</summary>
public class KvDialogGashaAvailableIdolGrid : Component, INameScope
{
    [Set] public Image rarityImage;
    [Set] public Text numTextObj;

    /// <summary>The upper left corner of the first slot.</summary>
    [Set] public SceneObject gridRoot;

    public Vector2 itemSize, itemMargin;
    public int columnNum = 1;
    public string numTextFormat = "";

    private KvResponseGashaItemsRarity rarity = new();
    /// <summary>
    /// One place for each card, at the card's index in the table's list; null while no entry is
    /// borrowed.
    /// </summary>
    private KvDialogGashaAvailableIdolInfo?[] usingIdolInfos = [];

    /// <summary>The object grows by the height of its rows.</summary>
    public void Initialize(KvResponseGashaItemsRarity pRarity, int cardNum)
    {
        rarity = pRarity;
        usingIdolInfos = new KvDialogGashaAvailableIdolInfo?[cardNum];
        rarityImage.Sprite = KvDialogGashaAvailableIdolFast.GetRarityIconSprite(rarity.rarity, rarity.isChanged);
        numTextObj.Content = string.Format(numTextFormat, cardNum);
        // Size 120, margin 20 and 5 columns: 10 cards give 120 + 140 * 1 = 260, 11 cards give 400.
        // A second call would add the height again.
        Object.Height += itemSize.Y + (itemSize.Y + itemMargin.Y) * ((cardNum - 1) / columnNum);
    }

    /// <summary>
    /// Gives the slot's centre, with Y downward as negative. Size 100 x 120, margin 10 x 20, 5
    /// columns: index 7 is column 2, row 1, so (270, -200).
    /// </summary>
    public Vector2 CalculateItemPosition(int index) =>
        (itemSize / 2 + (itemSize + itemMargin) * new Vector2(index % columnNum, index / columnNum)) * new Vector2(1, -1);

    public void UpdateGridItems(float contentY, float viewMin, float viewMax)
    {
        for (int i = 0; i < usingIdolInfos.Length; i++)
        {
            if (usingIdolInfos[i] is not null || !IsWithin(i, contentY, viewMin, viewMax)) continue;
            var info = usingIdolInfos[i] = KvDialogGashaAvailableIdolFast.PopIdolInfoFromPool();
            // Asks the dialog's current table, so grids have to be rebuilt when that changes.
            info.SetData(KvDialogGashaAvailableIdolFast.GetGashaCard(rarity.rarity, rarity.isChanged, i), gridRoot);
            info.Object.LocalPosition = new Vector3(CalculateItemPosition(i), 0);
        }
    }

    public void CollectUnusedItems(float contentY, float viewMin, float viewMax)
    {
        for (int i = 0; i < usingIdolInfos.Length; i++)
            if (!IsWithin(i, contentY, viewMin, viewMax)) Collect(i);
    }

    public void CollectAllItems()
    {
        for (int i = 0; i < usingIdolInfos.Length; i++) Collect(i);
    }

    /// <summary>
    /// Tests only the centre, so the range has to cover half an entry for those cut by the view's
    /// edge.
    /// </summary>
    private bool IsWithin(int index, float contentY, float viewMin, float viewMax) =>
        CalculateItemPosition(index).Y + contentY is var y && viewMin <= y && y <= viewMax;

    private void Collect(int index)
    {
        if (usingIdolInfos[index] is { } info) KvDialogGashaAvailableIdolFast.PushIdolInfoToPool(info);
        usingIdolInfos[index] = null;
    }
}
