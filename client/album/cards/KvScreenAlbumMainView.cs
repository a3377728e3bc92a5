/*
 * Shows the album's cards in a grid. Initialize sets the look and the callback; ApplyCardsData
 * then keeps the list and rebuilds the grid for its count. SetItemData fills a cell by its index
 * in that list, and SelectItem hands the card at an index to the callback.
 */
namespace Troupe.Client;

/// <summary>The album's page.</summary>
public class KvScreenAlbumMainView : Component
{
    private const float c_GRID_ADJUST_VALUE_FOR_IPHONE_X = 30;

    [Set] public KvScrollGridFast thisScrollGridList;
    [Set] public Graphic[] noteBookDecoLines = [];

    /// <summary>By element.</summary>
    [Set] public Color[] decorationLines = [];
    [Set] public SceneObject textNoIdolObject;

    private List<KvScreenAlbumCardData> cards = [];
    private Action<KvScreenAlbumCardData>? onSelectCard;

    public static KvScreenAlbumMainView? I { get; private set; }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;

    public void Initialize(int sElement, Action<KvScreenAlbumCardData> cbSelectCard)
    {
        onSelectCard = cbSelectCard;
        foreach (var line in noteBookDecoLines) line.Color = decorationLines[sElement];
        if (KvNotchedScreenJudger.IsNotchedScreen())
            thisScrollGridList.Object.OffsetMin += new Vector2(0, c_GRID_ADJUST_VALUE_FOR_IPHONE_X);
    }

    public void ApplyCardsData(List<KvScreenAlbumCardData> pCards)
    {
        // The field is set before Rebuild runs, so a cell filled meanwhile already reads the new
        // list.
        thisScrollGridList.Rebuild((cards = pCards).Count);
        textNoIdolObject.Active = cards.Count == 0;
    }

    public void SetItemData(KvScreenAlbumCardItemView pCell, int sIndex)
    {
        // An index outside the list gives null here and leaves the cell as it was.
        if (cards.ElementAtOrDefault(sIndex) is { } entry) pCell.SetData(entry);
    }

    public void SelectItem(int sIndex) => onSelectCard?.Invoke(cards[sIndex]);
}
