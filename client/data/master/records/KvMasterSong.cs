/*
 * Describes a song for lists and detail views: its texts, its order among other songs and its
 * pictures. The jacket and the thumbnail are loaded through caches created on the first request,
 * and UnloadAllSprites releases both. The other image paths are plain data that the caller loads.
 */
namespace Troupe.Client;

/// <summary>A song. Songs sort by their priority, the lowest first.</summary>
public class KvMasterSong : KvMasterData, IComparable<KvMasterSong>
{
    public string artist = "", title = "", description = "", additionalDescription = "";
    public int priority, isPreReleased, isDisplayable;
    public string jacketImagePath = "", rewardImagePath = "", backgroundImagePath = "";
    public int seriesId;
    public string autoLiveBackgroundImagePath = "", releaseConditionText = "";

    private KvSpriteCache? mbrCachedJecket, mbrCachedThumbnail;

    /// <summary>The song is shown before its release.</summary>
    public bool IsPreReleased() => isPreReleased != 0;

    public bool IsDisplayable() => isDisplayable != 0;

    public void GetSpriteJacket(Action<Sprite?> callback) =>
        (mbrCachedJecket ??= new KvSpriteCache(jacketImagePath, true)).GetAsync(callback);

    /// <summary>
    /// The thumbnail is drawn from rewardImagePath; there is no separate thumbnail path.
    /// </summary>
    public void GetSpriteThumbnail(Action<Sprite?> callback) =>
        (mbrCachedThumbnail ??= new KvSpriteCache(rewardImagePath, true)).GetAsync(callback);

    public void UnloadAllSprites()
    {
        mbrCachedJecket?.Unload();
        mbrCachedThumbnail?.Unload();
    }

    public string GetFormattedDescription() => BreakLines(description);

    public string GetFormattedAdditionalDescription() => BreakLines(additionalDescription);

    /// <summary>
    /// Matches the tag in either case, but only in this exact form: "&lt;BR&gt;" becomes a line
    /// break while "&lt;br/&gt;" stays in the text.
    /// </summary>
    private static string BreakLines(string text) =>
        text.Replace("<br>", Environment.NewLine, StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Null counts as the lowest priority and so sorts first. Songs of equal priority compare as 0,
    /// so their order among themselves depends on the sort used.
    /// </summary>
    public int CompareTo(KvMasterSong? other) => priority.CompareTo(other?.priority ?? int.MinValue);
}
