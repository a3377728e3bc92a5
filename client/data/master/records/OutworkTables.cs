namespace Troupe.Client;

/// <summary>A job to which cards can be sent. A condition of -1 asks for nothing.</summary>
public class KvMasterOutwork : KvMasterData
{
    public const int c_MAX_CARDS = 5;

    public int outworkSetId, no;
    public string title = "", imagePath = "";
    public int conditionElement = -1, conditionUnitId = -1, conditionCharacterId = -1, conditionRarity = -1, conditionLevel = -1;

    /// <summary>How many cards must meet the conditions.</summary>
    public int conditionCount = -1;

    public string conditionText = "";
    public int durationMinutes, acquireFansCount, dailyCountLimit;

    private KvSpriteCache? mbrOutworkBgCache;
    private List<KvMasterOutworkReward>? mbrExpectedRewardList;

    public bool HasDailyCountLimit => dailyCountLimit > 0;

    public int DurationSeconds => durationMinutes * 60;

    /// <summary>The stamina that ends a job at once: so much for every so many minutes begun.</summary>
    public static int CalcShorteningCost(long lRemainingSeconds, int sMinutes, int sQuantity) =>
        (int)Math.Ceiling(Math.Max(0, lRemainingSeconds) / (60.0 * Math.Max(1, sMinutes))) * Math.Max(0, sQuantity);

    // ---- conditions --------------------------------------------------------------------------------------

    public bool CheckCondition(KvUserCard card) =>
        CheckCondition(card.GetMasterCard(), card.GetMasterCard().GetMasterCharacter(), card.level);

    /// <summary>Enough of the cards meet the conditions.</summary>
    public bool IsMetBy(List<KvUserCard> cards) => cards.Count(CheckCondition) >= conditionCount;

    /// <summary>Rarity and level may be higher than asked.</summary>
    public bool CheckCondition(KvMasterCard card, KvMasterCharacter idol, int level) =>
        (conditionElement == -1 || idol.element == conditionElement) && (conditionUnitId == -1 || idol.unitId == conditionUnitId)
        && (conditionCharacterId == -1 || idol.keyId == conditionCharacterId) && card.rarity >= conditionRarity && level >= conditionLevel;

    // ---- rewards and pictures ----------------------------------------------------------------------------

    /// <summary>What the job may give, the best first; the list is kept and shared by all callers.</summary>
    public List<KvMasterOutworkReward> GetExpectedRewardList(KvMasterDataService service)
    {
        if (mbrExpectedRewardList is not null) return mbrExpectedRewardList;
        var rewards = service.GetMasterData<KvMasterOutworkReward>();
        return mbrExpectedRewardList = [.. service.GetMasterData<KvMasterOutworkRewardCell>().Values
            .Where(x => x.outworkId == keyId && rewards.ContainsKey(x.outworkRewardId))
            .OrderByDescending(x => x.priority).Select(x => rewards[x.outworkRewardId])];
    }

    public void ResetExpectedRewardList() => mbrExpectedRewardList = null;

    public void GetOutworkBgSprite(Action<Sprite?> callback, KvSpriteService spriteService) =>
        (mbrOutworkBgCache ??= spriteService.RequestSpriteCache(imagePath)).GetAsync(callback);

    public void UnloadOutworkBgSprite() => mbrOutworkBgCache?.Unload();
}

/// <summary>A place in a job's list of rewards.</summary>
public class KvMasterOutworkRewardCell : KvMasterData
{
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
