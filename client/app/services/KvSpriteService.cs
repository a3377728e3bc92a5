namespace Troupe.Client;

/// <summary>Pictures from the server, kept on this machine.</summary>
public interface KvSpriteService
{
    /// <summary>Loads one picture, calls back with null when there is none, and returns the request's id.</summary>
    int RequestSprite(string spriteUrl, Action<Sprite?> cbOnSuccess, string screenName = "", string directoryName = "",
        bool enableVersionControl = true);

    int RequestSprites(List<string> spriteUrl, Action<List<Sprite?>> cbOnSuccess, string screenName = "",
        string directoryName = "", bool enableVersionControl = true);

    KvSpriteCache RequestSpriteCache(string imagePath, bool enableVersionControl = true);
}
