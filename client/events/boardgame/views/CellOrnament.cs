/*
 * Loads an ornament from its prefab, fits it to its sprite, stands it on a point and plays its
 * sinking clip.
 */
namespace Kv.Sugoroku;

/// <summary>The picture that stands over a special cell.</summary>
public class CellOrnament : Component
{
    [Set] private Image image;
    [Set] private KvClipAnimation sinkAnimation;

    /// <summary>It stands on the point.</summary>
    public static CellOrnament Create(SceneObject parent, Vector2 anchoredPosition, Sprite sprite)
    {
        var ornament = KvDef.LoadObjectTemplate<CellOrnament>("Prefab/SugorokuCellOrnament", parent)!;
        ornament.image.Sprite = sprite;
        ornament.image.UseNativeSize();
        ornament.Object.Size = ornament.image.Object.Size;
        // Raised by half its scaled height, so the size must be set first: a height of 100 at
        // scale 0.5 lifts it by 25.
        ornament.Object.AnchoredPosition = anchoredPosition + new Vector2(0, ornament.Object.Height * ornament.Object.Scale.Y / 2);
        return ornament;
    }

    public Task PlaySinkAnimationAsync(CancellationToken cancellationToken) => sinkAnimation.ShowAsync(cancellationToken);
}
