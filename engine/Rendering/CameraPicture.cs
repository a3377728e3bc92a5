namespace Troupe.Engine;

/// <summary>
/// Shows in the image beside it what a camera sees, as sharp as the screen: a stage within a page, a mirror, a small
/// second view.
/// </summary>
public sealed class CameraPicture : Component
{
    [Set] public Image Image = null!;
    [Set] public Camera Camera = null!;

    /// <summary>Shows things with volume, too; see <see cref="MeshView"/>.</summary>
    [Set] public bool HasDepth { get; set; }

    /// <summary>Pixels for each one of the screen, both ways: 2 smooths the edges of what has volume.</summary>
    [Set] public float Fineness { get; set; } = 1;

    private RenderTexture? picture;

    protected override void OnStarted() => Fit();

    protected override void OnResized() => Fit();

    protected override void OnDestroyed()
    {
        DestroyNow(picture);
        if (Camera != null) Camera.Target = null;
    }

    private void Fit()
    {
        var size = Object.Size * Screen.Scale * Fineness;
        int width = Math.Max(1, (int)MathF.Ceiling(size.X)), height = Math.Max(1, (int)MathF.Ceiling(size.Y));
        if (picture is { } old && old.Width == width && old.Height == height) return;
        DestroyNow(picture);
        Camera.Target = picture = new RenderTexture(width, height, HasDepth) { Name = Name };
        Image.Sprite = new Sprite(picture);
    }
}
