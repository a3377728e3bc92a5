/*
 * Holds the server's awards together with the player's points and rank, and derives from them what
 * the closing show needs: the awards in order, the animation's name and the event's pictures.
 * Subclasses supply the path formats, the way back and the record of having been seen. The
 * pictures are cached from their first load until UnLoadAllSprites.
 */
namespace Troupe.Client;

/// <summary>What the awards show of one event and one player.</summary>
public abstract class KvScreenEventAwardParams(KvResponseEventAwardData responseAwards, int eventId, int totalPoint, int userRank)
{
    private const int c_EVENT_ID_AND_EVENT_ASSET_FOLER_NAME_DIFF = 100;

    private KvSpriteCache? titleLogoSpriteCache, backgroundSpriteCache;

    protected int EventId => eventId;

    /// <summary>Remembers that the awards were seen.</summary>
    public abstract void SaveLocalData();

    /// <summary>Goes to the event's top.</summary>
    public abstract void ReqScreen();

    protected abstract string GetTitleLogoPathFormat();

    protected abstract string GetBackgroundPathFormat();

    public int GetUserRank() => userRank;

    public int GetTotalEventPoint() => totalPoint;

    /// <summary>
    /// A new list at each call; awards of equal priority keep the server's order.
    /// </summary>
    public List<KvResponseEventAward> GetSortedAwardList() => [.. responseAwards.awards.OrderBy(award => award.priority)];

    /// <summary>Those that her points have reached.</summary>
    public List<KvResponseEventAward> GetSortedValidAwardList() =>
        GetSortedAwardList().FindAll(award => award.requiringPoint <= totalPoint);

    /// <summary>
    /// Three awards reached give event_ending_reward_3p, so a clip is needed for each count that
    /// can occur, 0 included.
    /// </summary>
    public string GetAnimationClipName() => $"event_ending_reward_{GetSortedValidAwardList().Count}p";

    /// <summary>
    /// Event 142 has its pictures in folder 42.
    /// </summary>
    public string GetEventAssetFolerName() => $"{eventId - c_EVENT_ID_AND_EVENT_ASSET_FOLER_NAME_DIFF}";

    public void LoadTitleSprites(Action<Sprite?> callback) => (titleLogoSpriteCache ??= Cache(GetTitleLogoPathFormat())).GetAsync(callback);

    public void LoadBackgroundSprite(Action<Sprite?> callback) =>
        (backgroundSpriteCache ??= Cache(GetBackgroundPathFormat())).GetAsync(callback);

    /// <summary>
    /// A picture that was never asked for has no cache and is passed over.
    /// </summary>
    public void UnLoadAllSprites()
    {
        titleLogoSpriteCache?.Unload();
        backgroundSpriteCache?.Unload();
    }

    private KvSpriteCache Cache(string pFormat) => new(string.Format(KvDef.Culture, pFormat, GetEventAssetFolerName()), true);
}
