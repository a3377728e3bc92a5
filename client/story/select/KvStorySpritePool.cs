namespace Troupe.Client;

/// <summary>The pictures of a shelf by their paths, all fetched while it loads.</summary>
internal sealed class KvStorySpritePool
{
    private readonly KvSpriteManagerHelper spriteManagerHelper = new();
    private readonly Dictionary<string, Sprite?> spritePool = [];

    public Sprite? this[string path] => spritePool.GetValueOrDefault(path);

    /// <summary>Fetches them, and ends the screen's loading unless the screen is gone by then.</summary>
    public void LoadAndShow(Component pScreen, IEnumerable<string> pPaths, Action? cbLoaded = null)
    {
        if (pScreen.IsDestroyed) return;
        List<string> paths = [.. pPaths.Distinct()];
        spriteManagerHelper.RequestSprites(paths, sprites =>
        {
            if (pScreen.IsDestroyed) return;
            foreach (var (path, sprite) in paths.Zip(sprites)) spritePool[path] = sprite;
            cbLoaded?.Invoke();
            KvLoadingManager.EndLoading();
        }, pScreen.Object.Name, true);
    }

    public void Destroy() => spriteManagerHelper.Destroy();
}
