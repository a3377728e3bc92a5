/*
 * Describes memorials, the cards that belong to them, their categories, the pieces of composed
 * memorials and the messages for sharing. A memorial holds the common data; ordinary and custom
 * cards point to it by memorialId, and an ordinary card reads its title, category and front
 * pictures back through that link. Lookups go through the master tables at each call and are not
 * kept. Pictures are kept in caches that each record creates on the first request and that the
 * caller releases with the matching unload method.
 */
namespace Troupe.Client;

/// <summary>A keepsake of an idol.</summary>
public class KvMasterMemorial : KvMasterData
{
    public int categoryId;
    public string title = "";
    public int priority;
    public string frontImagePath = "";
    public int frontWordId, frontShareMessageId;
    public string thumbnailImagePath = "", rewardImagePath = "";

    /// <summary>
    /// One cache for each picture, null until its getter runs. The unload methods do nothing for a
    /// picture that was never requested.
    /// </summary>
    private KvSpriteCache? thumbnailSpriteCache, frontSpriteCache, rewardSpriteCache;

    public void GetThumbnailSpriteAsync(Action<Sprite?> callback) =>
        (thumbnailSpriteCache ??= new KvSpriteCache(thumbnailImagePath, true)).GetAsync(callback);

    public void GetFrontSpriteAsync(Action<Sprite?> callback) =>
        (frontSpriteCache ??= new KvSpriteCache(frontImagePath, true)).GetAsync(callback);

    public void GetRewardSpriteAsync(Action<Sprite?> callback) =>
        (rewardSpriteCache ??= new KvSpriteCache(rewardImagePath, true)).GetAsync(callback);

    public void UnloadThumbnailSprite() => thumbnailSpriteCache?.Unload();

    public void UnloadFrontSprite() => frontSpriteCache?.Unload();

    public void UnloadRewardSprite() => rewardSpriteCache?.Unload();

    /// <summary>
    /// Searches the table from its start at each call, so keep the result when it is needed
    /// repeatedly. Null means that no card points to this memorial; if several do, the first one
    /// found is returned.
    /// </summary>
    public KvMasterMemorialCard? FindMemorialCard() =>
        KvMasterManager.GetMasterData<KvMasterMemorialCard>().Values.FirstOrDefault(x => x.memorialId == keyId);

    /// <summary>
    /// The same search among the composed cards. A memorial may yield a result here, in
    /// FindMemorialCard, in both or in neither, so callers must check for null.
    /// </summary>
    public KvMasterMemorialCustomCard? FindCustomCard() =>
        KvMasterManager.GetMasterData<KvMasterMemorialCustomCard>().Values.FirstOrDefault(x => x.memorialId == keyId);
}

/// <summary>The card of a memorial: its back, its film, its comment and what unlocks it.</summary>
public class KvMasterMemorialCard : KvMasterData
{
    /// <summary>
    /// Must name an existing memorial, because the Memorial property looks it up without a
    /// fallback.
    /// </summary>
    public int memorialId;

    /// <summary>Empty when the card has no back.</summary>
    public string backImagePath = "";

    public string moviePath = "";
    public int commentCount;
    public string commentTitle = "", defaultComment1 = "", defaultComment2 = "";
    public int commentLength = 10;
    public int commentPositionTop, commentPositionRight, profileNamePositionTop, profileNamePositionRight;

    /// <summary>From when the card can be unlocked; 0 for never.</summary>
    public long startAt;

    public int currencyId;
    public string currencyType = "";
    public int requiredQuantity, backWordId, backShareMessageId;

    /// <summary>0 when the dialog has no button for sharing.</summary>
    public int releaseDialogShareMessageId;

    public int displayInReleaseDialog;

    /// <summary>
    /// These belong to the card and are separate from the caches in KvMasterMemorial, even where
    /// both use the same path. Unloading through one record does not call the caches of the other.
    /// </summary>
    private KvSpriteCache? mbrThumbnailCache, mbrFrontImageCache, mbrBackImageCache, mbrRewardImageCache;

    /// <summary>
    /// Looked up afresh at each access, and the forwarding properties below all pass through here.
    /// The master tables must be loaded before any of them is read.
    /// </summary>
    public KvMasterMemorial Memorial => KvMasterManager.GetMasterData<KvMasterMemorial>()[memorialId];
    public string title => Memorial.title;
    public int categoryId => Memorial.categoryId;
    public int priority => Memorial.priority;
    public string thumbnailImagePath => Memorial.thumbnailImagePath;
    public string rewardImagePath => Memorial.rewardImagePath;
    public string frontImagePath => Memorial.frontImagePath;
    public int frontWordId => Memorial.frontWordId;
    public int frontShareMessageId => Memorial.frontShareMessageId;

    /// <summary>
    /// The path comes from the memorial and is resolved only when the cache is first created; later
    /// calls reuse the cache without a lookup.
    /// </summary>
    public void RequestThumbnail(Action<Sprite?> callback) =>
        (mbrThumbnailCache ??= new KvSpriteCache(thumbnailImagePath, true)).GetAsync(callback);

    public void RequestCardFront(Action<Sprite?> callback) =>
        (mbrFrontImageCache ??= new KvSpriteCache(frontImagePath, true)).GetAsync(callback);

    /// <summary>Calls back at once with nothing when the card has no back.</summary>
    public void RequestCardBack(Action<Sprite?> callback)
    {
        // The early answer runs the callback before this method returns, so a caller must have its
        // state ready before it asks. No cache is created for an empty path.
        if (backImagePath.Length == 0) callback(null);
        else (mbrBackImageCache ??= new KvSpriteCache(backImagePath, true)).GetAsync(callback);
    }

    public void RequestRewardImage(Action<Sprite?> callback) =>
        (mbrRewardImageCache ??= new KvSpriteCache(rewardImagePath, true)).GetAsync(callback);

    /// <summary>
    /// Releases the front and the back only. The thumbnail and the reward picture have their own
    /// methods, so a list can keep its thumbnails when a card view closes.
    /// </summary>
    public void UnloadCardImage()
    {
        mbrFrontImageCache?.Unload();
        mbrBackImageCache?.Unload();
    }

    public void UnloadReward() => mbrRewardImageCache?.Unload();

    public void UnloadThumbnail() => mbrThumbnailCache?.Unload();

    /// <summary>
    /// The start itself counts: with startAt 1000 the answer is false at 999 and true at 1000. The
    /// test for 0 is needed because any current time would be past 0. Price and ownership are not
    /// considered here.
    /// </summary>
    public bool IsUnlockable() => startAt != 0 && KvDef.GetCurrentClientTime() >= startAt;

    public bool ShouldDisplayInReleaseDialog() => displayInReleaseDialog != 0;

    public bool ShouldShowShareButton() => releaseDialogShareMessageId != 0;
}

/// <summary>A category of memorials.</summary>
public class KvMasterMemorialCategory : KvMasterData
{
    public string title = "";
    public int priority;
    public string imagePath = "";
    public int isDisplayedAlways;

    private KvSpriteCache? mbrImageCache;

    /// <summary>The category is listed even when the player has nothing in it.</summary>
    public bool IsDisplayedAlways() => isDisplayedAlways > 0;

    /// <summary>One of the player's cards belongs to the category.</summary>
    public bool IsIncludedInGroup(IEnumerable<KvResponseMemorialCard> memorialCards, IEnumerable<KvResponseCustomCard> customCards) =>
        memorialCards.Any(x => x.GetMasterMemorial()?.categoryId == keyId) ||
        customCards.Any(x => x.GetMasterMemorial()?.categoryId == keyId);

    /// <summary>
    /// Looks at the master data alone, not at what the player holds. Reading categoryId resolves
    /// the memorial of each card visited, so a card with a missing memorial can break the search
    /// even when it belongs to another category.
    /// </summary>
    public bool HasUnlockableMemorial() =>
        KvMasterManager.GetMasterData<KvMasterMemorialCard>().Values.Any(x => x.categoryId == keyId && x.IsUnlockable());

    public void RequestThumbnail(Action<Sprite?> callback) =>
        (mbrImageCache ??= new KvSpriteCache(imagePath, true)).GetAsync(callback);

    public void UnloadThumbnail() => mbrImageCache?.Unload();
}

/// <summary>A memorial that the player composes.</summary>
public class KvMasterMemorialCustomCard : KvMasterData
{
    public int memorialId;
    public string defaultLayout = "", imagePath = "";
}

/// <summary>A piece for a composed memorial.</summary>
public class KvMasterMemorialCustomItem : KvMasterData
{
    public const string ItemType = "Memorial::CustomItem";

    /// <summary>
    /// Invalid comes first and is therefore also the default value of the enum.
    /// </summary>
    public enum CustomItemType { Invalid, Idol, Decoration, Prop, Effect }

    /// <summary>
    /// The numbers of these members are the values stored in category, from 0 for None to 6 for
    /// Zorvi. Inserting or reordering members would give existing items another face.
    /// </summary>
    public enum Expression { None, Normal1, Normal2, Enjoy, Surprise, Wink, Zorvi }

    public string type = "";
    /// <summary>
    /// For idol pieces category holds the number of the expression, and characterId ties together
    /// the pieces that show the same idol.
    /// </summary>
    public int category, characterId;
    public string name = "", imagePath = "", thumbnailImagePath = "";
    public int priority;

    private KvSpriteCache? cachedImage, cachedThumbnailImage;

    /// <summary>
    /// Removes the prefix and compares the rest with the member names, so
    /// "Memorial::CustomItem::Prop" gives Prop. Case matters, and unknown text gives Invalid.
    /// Because nameof supplies the accepted words, renaming a member changes which data is
    /// recognised.
    /// </summary>
    public CustomItemType GetCustomItemType() => type.Replace("Memorial::CustomItem::", "") switch
    {
        nameof(CustomItemType.Idol) => CustomItemType.Idol,
        nameof(CustomItemType.Decoration) => CustomItemType.Decoration,
        nameof(CustomItemType.Prop) => CustomItemType.Prop,
        nameof(CustomItemType.Effect) => CustomItemType.Effect,
        _ => CustomItemType.Invalid,
    };

    /// <summary>
    /// A plain cast: 5 gives Wink, but a number outside the enum passes through without an error.
    /// The result means something only for idol pieces, which the caller has to check.
    /// </summary>
    public Expression GetExpression() => (Expression)category;

    /// <summary>The same idol with another face.</summary>
    public KvMasterMemorialCustomItem? GetExpression(Expression expression) =>
        KvMasterManager.GetMasterData<KvMasterMemorialCustomItem>().Values.FirstOrDefault(x =>
            x.GetCustomItemType() == CustomItemType.Idol && x.characterId == characterId && x.category == (int)expression);

    public void GetSpriteAsync(Action<Sprite?> callback) =>
        (cachedImage ??= new KvSpriteCache(imagePath, true)).GetAsync(callback);

    public void UnloadSprite() => cachedImage?.Unload();

    /// <summary>
    /// Uses its own cache, so the thumbnail and the full picture can be loaded and released
    /// independently.
    /// </summary>
    public void GetThumbnailSpriteAsync(Action<Sprite?> callback) =>
        (cachedThumbnailImage ??= new KvSpriteCache(thumbnailImagePath, true)).GetAsync(callback);

    public void UnloadThumbnailSprite() => cachedThumbnailImage?.Unload();
}

/// <summary>What is posted when a picture is shared.</summary>
public class KvMasterShareMessages : KvMasterData
{
    public enum eCopyRightPos { RIGHT, LEFT, NONE }

    public string message = "", imagePath = "", copyRightPosition = "";

    public bool HasImage() => imagePath.Length > 0;

    /// <summary>
    /// Only these lower-case words are recognised; an empty or differently written text gives NONE.
    /// </summary>
    public eCopyRightPos CopyRightPosition() => copyRightPosition switch
    {
        "right" => eCopyRightPos.RIGHT,
        "left" => eCopyRightPos.LEFT,
        _ => eCopyRightPos.NONE,
    };
}
