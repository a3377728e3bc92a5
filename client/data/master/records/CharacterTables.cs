namespace Troupe.Client;

/// <summary>What an idol tells about herself; the row's id is hers.</summary>
public class KvMasterCharacterProfiles : KvMasterData
{
    public string birthday = "", age = "", bloodType = "", height = "", weight = "", formerJob = "", comment = "";

    public string AgeWithoutUnit() => age.Replace("才", "");
}

/// <summary>How far an idol's picture is moved on some screens; the row's id is hers.</summary>
public class KvMasterCharacterPositions : KvMasterData
{
    public int gashaEffectTop, gashaEffectRight, storyFileTop, storyFileRight, produceTop, produceRight;
}

/// <summary>What an idol says when asked for a kind of work.</summary>
public class KvMasterCharacterWorkType : KvMasterData
{
    public int characterId, workType, wordId;
    public string words = "";

    /// <summary>Calls back once the table is there; never when it has no such row.</summary>
    public static void FindAsync(int sMstCharaId, int sWorkType, Action<KvMasterCharacterWorkType> callback) =>
        KvMasterManager.GetMasterDataAsync<KvMasterCharacterWorkType>(table =>
        {
            if (table.Values.FirstOrDefault(x => x.characterId == sMstCharaId && x.workType == sWorkType) is { } row) callback(row);
        }, KvLoadMasterDataAsync.c_ONE_TIME_LOOP_COUNT_TO_MSTDIC);
}

/// <summary>A gesture of an idol.</summary>
public class KvMasterCharacterEmote : KvMasterData
{
    public int characterId;
    public string assetPath = "";
}

/// <summary>From when the model viewer offers a gesture.</summary>
public class KvMasterViewModeEmote : KvMasterData
{
    public int characterEmoteId, emoteSetId;
    public long startAt;
}

/// <summary>A kind of gesture that several idols have.</summary>
public class KvMasterViewModeEmoteSet : KvMasterData
{
    public int isStandby;
    public string title = "";
    public int priority;

    public bool IsStandby => isStandby != 0;
}

/// <summary>What an idol can wear in a live.</summary>
public class KvMasterCharacterLiveCostume : KvMasterData
{
    public int characterId;
    public string modelAssetPath = "", outroAssetPath = "", asset2dPath = "", performanceAssetPath = "";
    public int soloPerformanceIndex = -1, spPerformanceIndex = -1;
    public int priority;
    public string name = "", thumbnailPath = "";
    public int isNormal;

    private KvSpriteCache? mbrCachedSprite;

    public void GetThumbnailSprite(Action<Sprite?> callback) =>
        (mbrCachedSprite ??= new KvSpriteCache(thumbnailPath, true)).GetAsync(callback);

    public void UnloadThumbnailSprite() => mbrCachedSprite?.Unload();

    public bool IsNormalCostume() => isNormal != 0;
}
