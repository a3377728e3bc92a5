namespace Troupe.Client;

/// <summary>A kind of points (a currency); the row's id is a <see cref="KvDef.ePOINT_TYPE"/>.</summary>
public class KvMasterPoints : KvMasterData
{
    public string type = "", imagePath = "";
    public int possessionLimit;

    private KvSpriteCache? mbrCachedThumbnail;
    private KvMasterPointMiniThumbnail? miniThumbnail;

    public void GetSpriteIcon(Action<Sprite?> callback) =>
        (mbrCachedThumbnail ??= new KvSpriteCache(imagePath, true)).GetAsync(callback);

    public void UnloadSprite() => mbrCachedThumbnail?.Unload();

    /// <summary>The small icon that ships with the game.</summary>
    public Sprite? GetMiniIcon()
    {
        if (miniThumbnail?.sprite == null)
            miniThumbnail = Resources.Load<KvMasterPointMiniThumbnail>($"ScriptableObject/MasterPoints/{keyId}/MiniThumbnail");
        return miniThumbnail?.sprite;
    }
}

/// <summary>The small icon of a kind of points, which ships with the game.</summary>
public class KvMasterPointMiniThumbnail
{
    public Sprite? sprite;
}

/// <summary>A medal.</summary>
public class KvMasterMedals : KvMasterData
{
    public string displayTitle = "", title = "", imagePath = "";
    public int category;
    public string releaseConditionText = "";
    public int priority;

    /// <summary>What a numbered medal counts; empty for a plain one.</summary>
    public string unit = "";

    public int animationLabel = -1;

    private KvSpriteCache? mbrCachedSprite;

    public void GetSpriteAsync(Action<Sprite?> callback) =>
        (mbrCachedSprite ??= new KvSpriteCache(imagePath, true)).GetAsync(callback);

    public void UnloadSprite()
    {
        mbrCachedSprite?.Unload();
        mbrCachedSprite = null;
    }

    public string GetDisplayTitle() => displayTitle.Length > 0 ? displayTitle : title;

    public bool IsNumbered() => unit.Length > 0;
}

/// <summary>A level of the player.</summary>
public class KvMasterLevel : KvMasterLevelBase
{
    public int apMax, friendsCountMax, rewardSetId;
}

/// <summary>What one limit break of a card costs.</summary>
public class KvMasterLimitBreakingCondition : KvMasterData
{
    public int id, rarity, cardCategoryId, itemId, itemCount;
}
