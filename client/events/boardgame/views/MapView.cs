namespace Kv.Sugoroku;

/// <summary>Binds a board's cells to the squares "1", "2" … of the layout, in their order and whatever their numbers.</summary>
public class MapView : Component, IMapView, CellView.IReachEffectView
{
    [Set] private SceneObject squareViewParent, objectViewParent;
    [Set] private KvClipAnimation reachEffect;
    [Set] private Vector2 cellOrnamentOffset;

    private CellView[] cellViews = [];

    public void Initialize(Map board, CellOrnamentSpriteSet cellOrnamentSpriteSet)
    {
        cellViews = [.. board.GetCells().Select((cell, i) =>
        {
            var view = squareViewParent.Find($"{i + 1}")?.Get<CellView>() ?? throw new InvalidDataException($"no square {i + 1}");
            var ornament = cellOrnamentSpriteSet.Get(cell.Kind) is { } sprite
                ? CellOrnament.Create(objectViewParent, view.Position + cellOrnamentOffset, sprite) : null;
            view.Initialize(cell, ornament, this);
            return view;
        })];
        KvSiblingIndexController.SortSiblingIndices(GetObjects());
        reachEffect.Object.Active = false;
    }

    public ICellView FindCellView(Cell cell) => ViewOf(cell);

    public Vector2 FindSquareAnchoredPosition(Cell cell) => ViewOf(cell).Position;

    /// <summary>All that stands on the board, and is drawn by how far in front it stands.</summary>
    public IEnumerable<SceneObject> GetObjects() => objectViewParent.Children;

    /// <summary>The one effect that all cells share.</summary>
    public Task PlayAsync(Vector2 anchoredPosition, CancellationToken cancellationToken)
    {
        reachEffect.Object.AnchoredPosition = anchoredPosition;
        return reachEffect.FlashAsync(cancellationToken);
    }

    private CellView ViewOf(Cell cell) => cellViews.First(view => view.Cell == cell);
}
