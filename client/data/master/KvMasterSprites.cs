namespace Troupe.Client;

/// <summary>
/// The pictures that a row of the database owns, by kind. Unloading releases the picture and keeps its place, so that
/// the next request loads it again.
/// </summary>
internal sealed class KvMasterSprites<TKind> where TKind : struct, Enum
{
    private readonly Dictionary<TKind, KvSpriteCache> caches = [];

    public void Load(TKind kind, Func<TKind, string> path, Action<Sprite?> callback)
    {
        if (!caches.TryGetValue(kind, out var cache)) caches.Add(kind, cache = new KvSpriteCache(path(kind), true));
        cache.GetAsync(callback);
    }

    public void Unload(params ReadOnlySpan<TKind> kinds)
    {
        foreach (var kind in kinds)
            if (caches.TryGetValue(kind, out var cache)) cache.Unload();
    }

    public void UnloadAll()
    {
        foreach (var cache in caches.Values) cache.Unload();
    }
}
