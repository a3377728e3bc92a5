/*
 * Describes jobs for cards, the rewards they may give and the cells that link the two. A job tests
 * one card at a time through CheckCondition; how many cards must pass is only stored here, in
 * conditionCount. GetExpectedRewardList joins cells and rewards on first use and keeps the result
 * in the job, while pictures are requested on demand and cached in their row.
 */
namespace Troupe.Client;

/// <summary>A job to which cards can be sent. A condition of -1 asks for nothing.</summary>
public class KvMasterOutwork : KvMasterData
{
    public int outworkSetId, no;
    public string title = "", imagePath = "";
    public int conditionElement = -1, conditionUnitId = -1, conditionCharacterId = -1, conditionRarity = -1, conditionLevel = -1;

    /// <summary>How many cards must meet the conditions.</summary>
    public int conditionCount = -1;

    public string conditionText = "";
    public int durationMinutes, acquireFansCount, dailyCountLimit;

    private KvSpriteCache? mbrOutworkBgCache;
    private List<KvMasterOutworkReward>? mbrExpectedRewardList;

    /// <summary>
    /// A limit of 0 or less means that there is none.
    /// </summary>
    public bool HasDailyCountLimit => dailyCountLimit > 0;

    // ---- conditions --------------------------------------------------------------------------------------

    public bool CheckCondition(KvUserCard card) =>
        CheckElement(card) && CheckUnitId(card) && CheckCharacterId(card) && CheckRarity(card) && CheckLevel(card);

    /// <summary>
    /// A card whose character or master row is not found fails once a condition is set, because
    /// null equals no number.
    /// </summary>
    public bool CheckElement(KvUserCard card) => conditionElement == -1 || IdolOf(card)?.element == conditionElement;

    public bool CheckUnitId(KvUserCard card) => conditionUnitId == -1 || IdolOf(card)?.unitId == conditionUnitId;

    public bool CheckCharacterId(KvUserCard card) =>
        conditionCharacterId == -1 || card.GetUserCharacter()?.characterId == conditionCharacterId;

    /// <summary>The card has the rarity or a higher one.</summary>
    public bool CheckRarity(KvUserCard card) => conditionRarity == -1 || card.GetMasterCard().rarity >= conditionRarity;

    public bool CheckLevel(KvUserCard card) => conditionLevel == -1 || card.level >= conditionLevel;

    private static KvMasterCharacter? IdolOf(KvUserCard card) => card.GetUserCharacter()?.GetMasterCharacter();

    // ---- rewards and pictures ----------------------------------------------------------------------------

    /// <summary>What the job may give, the best first; the list is kept and shared by all callers.</summary>
    public List<KvMasterOutworkReward> GetExpectedRewardList(KvMasterDataService service)
    {
        // Only the first call uses its service; later calls get the kept list, even with another
        // service. Callers must not change it.
        if (mbrExpectedRewardList is not null) return mbrExpectedRewardList;
        var rewards = service.GetMasterData<KvMasterOutworkReward>();
        // Cells that name a missing reward are dropped first, so the look-up by id below cannot
        // fail. Cells of equal priority keep their table order: priorities 10, 30, 30 put the
        // second cell first, then the third.
        return mbrExpectedRewardList = [.. service.GetMasterData<KvMasterOutworkRewardCell>().Values
            .Where(x => x.outworkId == keyId && rewards.ContainsKey(x.outworkRewardId))
            .OrderByDescending(x => x.priority).Select(x => rewards[x.outworkRewardId])];
    }

    /// <summary>
    /// Needed when the reward tables change while this job object is still in use.
    /// </summary>
    public void ResetExpectedRewardList() => mbrExpectedRewardList = null;

    /// <summary>
    /// The first call's service creates the cache; later calls reuse it and ignore theirs.
    /// </summary>
    public void GetOutworkBgSprite(Action<Sprite?> callback, KvSpriteService spriteService) =>
        (mbrOutworkBgCache ??= spriteService.RequestSpriteCache(imagePath)).GetAsync(callback);

    /// <summary>
    /// Keeps the cache object, so the next request goes through it again; does nothing before the
    /// first request.
    /// </summary>
    public void UnloadOutworkBgSprite() => mbrOutworkBgCache?.Unload();
}

/// <summary>A place in a job's list of rewards.</summary>
public class KvMasterOutworkRewardCell : KvMasterData
{
    /// <summary>
    /// outworkId is the job's keyId and outworkRewardId the reward's; a higher priority comes
    /// earlier in the list.
    /// </summary>
    public int outworkId, outworkRewardId, priority;
}

/// <summary>Something that jobs give.</summary>
public class KvMasterOutworkReward : KvMasterData
{
    public string imagePath = "";

    private KvSpriteCache? mbrThumbnailCache;

    public void GetThumbnailSprite(Action<Sprite?> callback, KvSpriteService spriteService) =>
        (mbrThumbnailCache ??= spriteService.RequestSpriteCache(imagePath)).GetAsync(callback);

    public void UnloadThumbnailSprite() => mbrThumbnailCache?.Unload();
}
