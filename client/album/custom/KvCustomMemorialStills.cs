namespace Troupe.Client;

/// <summary>
/// Keeps a crowded memorial quick. Only one item can move at a time, so all below it and all above it are drawn once into two
/// pictures, which stand in for them. The items stay where they are, transparent, and still take touches.
/// </summary>
public class KvCustomMemorialStills : Component
{
    /// <summary>Fewer items are drawn sooner than two more screens.</summary>
    private const int c_CROWD = 40;

    [Set] public Image below, above;

    /// <summary>A canvas with a camera of its own.</summary>
    [Set] public SceneObject cameraTemplate;

    private List<KvCustomMemorialDraggableImage> images = [];
    private List<KvCustomMemorialItemPlacement> others = [];
    private int liveIndex;
    private float drawnScale;

    /// <param name="pShown">The images of all placements, the lowest first.</param>
    /// <param name="sLiveIndex">The one that may move or change; -1 for none.</param>
    public void Show(List<KvCustomMemorialDraggableImage> pShown, List<KvCustomMemorialItemPlacement> pPlacements, int sLiveIndex)
    {
        // Letting an item go, or undoing its move, is no reason to draw the others anew.
        if (sLiveIndex < 0 && liveIndex < pShown.Count) sLiveIndex = liveIndex;
        List<KvCustomMemorialItemPlacement> rest = [.. pPlacements.Where((_, i) => i != sLiveIndex)];
        if (sLiveIndex == liveIndex && rest.SequenceEqual(others) && pShown.Count == images.Count) return;
        LetGo();
        images = pShown;
        others = rest;
        liveIndex = sLiveIndex;
    }

    protected override void OnLateFrame()
    {
        if (drawnScale == Screen.Scale || images.Count < c_CROWD || images.Exists(static image => image.IsLoadingSprite())) return;
        LetGo();
        drawnScale = Screen.Scale;
        Draw(below, images[..Math.Max(0, liveIndex)]);
        Draw(above, images[(liveIndex + 1)..]);
    }

    protected override void OnDestroyed()
    {
        DestroyNow(below.Sprite?.Texture);
        DestroyNow(above.Sprite?.Texture);
    }

    private void Draw(Image still, List<KvCustomMemorialDraggableImage> items)
    {
        if (items.Count == 0) return;
        var studio = KvDef.Create<KvFixedResolutionScreenShot>(cameraTemplate, null)!;
        foreach (var item in items)
        {
            Tween.Kill(item.bodyImage.Object, true);
            item.Object.Copy(studio.ssCanvas.Object);
            item.canvasGroup.Alpha = 0;
        }
        var camera = studio.ssCamera;
        var pixels = still.Object.Size * drawnScale;
        var picture = new RenderTexture(Math.Max(1, (int)pixels.X), Math.Max(1, (int)pixels.Y));
        camera.Target = picture;
        camera.Background = Color.Clear;
        camera.Enabled = true;
        camera.Draw();
        DestroyNow(studio.Object);
        still.Sprite = new(picture);
        still.Enabled = true;
    }

    private void LetGo()
    {
        drawnScale = 0;
        foreach (var image in images) image.canvasGroup.Alpha = 1;
        foreach (var still in (Image[])[below, above])
        {
            DestroyNow(still.Sprite?.Texture);
            still.Sprite = null;
            still.Enabled = false;
        }
    }
}
