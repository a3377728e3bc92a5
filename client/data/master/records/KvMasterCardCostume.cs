namespace Troupe.Client;

/// <summary>A costume of a card with its pictures, which are loaded when asked for and released by the caller.</summary>
public class KvMasterCardCostume : KvMasterData
{
    /// <summary>The pictures of a costume; their files are named like the members.</summary>
    public enum eSPRITE_TYPE { THUMBNAIL, TANZAKU, STANDING, MYDESK, MAX }

    public int cardId;

    /// <summary>The key of the constant that holds the costume's <see cref="KvDef.eCHANGE_STATE"/>.</summary>
    public string type = "";

    public string flavorText = "";
    public int positionTop, positionRight, resultPositionTop, resultPositionRight;

    /// <summary>Not 0: the full-screen picture is the standing one before the common background.</summary>
    public int useCommonBgImage;

    private readonly KvMasterSprites<eSPRITE_TYPE> mbrCachedSprites = new();
    private int mbrRarity = -1;

    private eSPRITE_TYPE FullScreen => UseCommonBgImage() ? eSPRITE_TYPE.STANDING : eSPRITE_TYPE.MYDESK;

    public void GetSpriteThumbnail(Action<Sprite?> callback) => LoadSprite(eSPRITE_TYPE.THUMBNAIL, callback);

    public void GetSpriteTanzaku(Action<Sprite?> callback) => LoadSprite(eSPRITE_TYPE.TANZAKU, callback);

    public void GetSpriteStanding(Action<Sprite?> callback) => LoadSprite(eSPRITE_TYPE.STANDING, callback);

    public void GetSpriteMydesk(Action<Sprite?> callback) => LoadSprite(eSPRITE_TYPE.MYDESK, callback);

    public void GetSpriteFullScreen(Action<Sprite?> callback) => LoadSprite(FullScreen, callback);

    public void LoadSprite(eSPRITE_TYPE spriteType, Action<Sprite?> callback) =>
        mbrCachedSprites.Load(spriteType, GenerateSpriteAssetPath, callback);

    public void UnloadSpriteFullScreen() => mbrCachedSprites.Unload(FullScreen);

    public void UnloadFaceIconSprite(bool isThumbnail) =>
        mbrCachedSprites.Unload(isThumbnail ? eSPRITE_TYPE.THUMBNAIL : eSPRITE_TYPE.TANZAKU);

    public void UnloadAllSprites() => mbrCachedSprites.UnloadAll();

    public string GenerateSpriteAssetPath(eSPRITE_TYPE spriteType) =>
        $"03_Card/{cardId}/{GetCostumeTypeId():00}/{spriteType.ToString().ToLowerInvariant()}.png";

    public string[] GenerateAllSpritePathsToDownload()
    {
        eSPRITE_TYPE[] types = UseCommonBgImage()
            ? [eSPRITE_TYPE.THUMBNAIL, eSPRITE_TYPE.TANZAKU, eSPRITE_TYPE.STANDING]
            : [eSPRITE_TYPE.THUMBNAIL, eSPRITE_TYPE.TANZAKU, eSPRITE_TYPE.STANDING, eSPRITE_TYPE.MYDESK];
        return [.. types.Select(x => "Sprite/" + GenerateSpriteAssetPath(x))];
    }

    public void DownloadAllSprites(Action callback) =>
        KvAssetDownloadManager.ReqAssets(GenerateAllSpritePathsToDownload(), _ => callback());

    /// <summary>The value of the constant named by <see cref="type"/>; 0 when there is none.</summary>
    public int GetCostumeTypeId() =>
        KvMasterManager.GetMasterDataConst().TryGetValue(type, out var constant) ? constant.GetValueToInt() : 0;

    public bool UseCommonBgImage() => useCommonBgImage != 0;

    public int GetRarity() => mbrRarity == -1 ? mbrRarity = KvDef.GetMasterCardByCardID(cardId).rarity : mbrRarity;
}
