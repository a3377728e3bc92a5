/*
 * Draws one square, swaps its sprite for the highlight, and plays its sinking along with the
 * ornament's. Initialize supplies the cell, the ornament and the reach effect, and must run before
 * that effect is played.
 */
namespace Kv.Sugoroku;

/// <summary>A square of the board, with its ornament if it has one.</summary>
public class CellView : Component, ICellView, INameScope
{
    public interface IReachEffectView
    {
        Task PlayAsync(Vector2 anchoredPosition, CancellationToken cancellationToken);
    }

    [Set] private Image squareImage;
    [Set] private Sprite defaultSquare, highlightedSquare;
    [Set] private KvClipAnimation sinkAnimation;

    private CellOrnament? cellOrnament;
    private IReachEffectView reachEffect = null!;

    public Cell? Cell { get; private set; }

    /// <summary>Within the board.</summary>
    public Vector2 Position => Object.AnchoredPosition;

    public void Initialize(Cell cell, CellOrnament? cellOrnament, IReachEffectView reachEffect)
    {
        Cell = cell;
        this.cellOrnament = cellOrnament;
        this.reachEffect = reachEffect;
    }

    public void SetHighlight(bool enabled) => squareImage.Sprite = enabled ? highlightedSquare : defaultSquare;

    public async Task PlaySinkAnimationAsync(CancellationToken cancellationToken)
    {
        // Started but not yet awaited, so that both clips run side by side and the method ends
        // with the longer one. Without an ornament there is nothing more to wait for.
        var ornament = cellOrnament?.PlaySinkAnimationAsync(cancellationToken) ?? Task.CompletedTask;
        await sinkAnimation.ShowAsync(cancellationToken);
        await ornament;
    }

    public Task PlayReachAnimationAsync(CancellationToken cancellationToken) => reachEffect.PlayAsync(Position, cancellationToken);
}
