/*
 * Forwards sprite requests with unchanged arguments to the static KvSpriteManager and returns its
 * result, so callers can work against KvSpriteService instead.
 */
namespace Troupe.Client;

/// <summary>The sprite manager as a service.</summary>
public class KvSpriteServiceWithManager : KvSpriteService
{
    public int RequestSprite(string spriteUrl, Action<Sprite?> cbOnSuccess, string screenName = "", string directoryName = "",
        bool enableVersionControl = true) =>
        KvSpriteManager.RequestSprite(spriteUrl, cbOnSuccess, screenName, directoryName, enableVersionControl);

    public int RequestSprites(List<string> spriteUrl, Action<List<Sprite?>> cbOnSuccess, string screenName = "",
        string directoryName = "", bool enableVersionControl = true) =>
        KvSpriteManager.RequestSprites(spriteUrl, cbOnSuccess, screenName, directoryName, enableVersionControl);

    /// <summary>
    /// Builds a new cache object on each call, even for a path asked for before; this method itself
    /// does not call the manager.
    /// </summary>
    public KvSpriteCache RequestSpriteCache(string imagePath, bool enableVersionControl = true) =>
        new(imagePath, enableVersionControl);
}
