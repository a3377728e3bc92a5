/*
 * Lists event promotions and loads their pictures on demand. Each getter passes its own cache
 * field by reference to a shared loader, which creates the cache at the first request and reuses
 * it afterwards. Unloading covers the four pictures held here; those of the cards are unloaded
 * through the cards themselves.
 */
namespace Troupe.Client;

/// <summary>Answer to MARATHON_PROMOTIONS.</summary>
public class KvResponseMarathonPromotions
{
    public KvResponseEventPromotion[] marathonPromotions = [];
}

/// <summary>Answer to CYCLE_PROMOTIONS.</summary>
public class KvResponseCyclePromotion
{
    public KvResponseEventPromotion[] cyclePromotions = [];
}

/// <summary>One event promotion of the home screen's entry, with its pictures.</summary>
public class KvResponseEventPromotion
{
    public int id;
    public string logoImagePath = "";
    public string backgroundImagePath = "";
    public string summaryImagePath = ""; // may be empty, as may the next
    public string appealImagePath = "";
    public KvResponseEventPromotionCard[] cards = [];

    /// <summary>
    /// The four caches stay null until their picture is first asked for.
    /// </summary>
    private KvSpriteCache? mbrLogoImage;
    private KvSpriteCache? mbrbackgroundImage;
    private KvSpriteCache? mbrSummaryImage;
    private KvSpriteCache? mbrAppealImage;

    public void GetLogoImage(Action<Sprite?> callback) => Load(ref mbrLogoImage, logoImagePath, callback);

    public void GetBgImage(Action<Sprite?> callback) => Load(ref mbrbackgroundImage, backgroundImagePath, callback);

    /// <summary>Calls back at once, without a picture, when there is none.</summary>
    public void GetSummaryImage(Action<Sprite?> callback) => LoadOptional(ref mbrSummaryImage, summaryImagePath, callback);

    /// <inheritdoc cref="GetSummaryImage"/>
    public void GetAppealImage(Action<Sprite?> callback) => LoadOptional(ref mbrAppealImage, appealImagePath, callback);

    /// <summary>
    /// Skips pictures never requested. The cache objects stay in their fields, so a later request
    /// goes to the same ones.
    /// </summary>
    public void UnloadImage()
    {
        mbrLogoImage?.Unload();
        mbrbackgroundImage?.Unload();
        mbrSummaryImage?.Unload();
        mbrAppealImage?.Unload();
    }

    /// <summary>
    /// For paths that may be empty: the callback then runs before this returns, and no cache is
    /// created. The cards load their label through it too.
    /// </summary>
    internal static void LoadOptional(ref KvSpriteCache? cache, string path, Action<Sprite?> callback)
    {
        if (string.IsNullOrEmpty(path)) callback(null);
        else Load(ref cache, path, callback);
    }

    /// <summary>
    /// The path is read only when the cache is created, so changing the path field later has no
    /// effect on an existing cache.
    /// </summary>
    private static void Load(ref KvSpriteCache? cache, string path, Action<Sprite?> callback) =>
        (cache ??= new KvSpriteCache(path, true)).GetAsync(callback);
}
