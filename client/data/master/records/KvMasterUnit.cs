/*
 * Builds the asset paths of a unit's pictures from its keyId and the names in eSPRITE_TYPE, then
 * loads, downloads or unloads them. The named getters all go through LoadSprite, which shares one
 * cache store keyed by picture type.
 */
namespace Troupe.Client;

/// <summary>A unit of idols with its pictures.</summary>
public class KvMasterUnit : KvMasterData
{
    /// <summary>The pictures of a unit; their files are named like the members.</summary>
    public enum eSPRITE_TYPE { GROUP, LOGO, GRAYLOGO, RELATIONSHIP, INTRODUCTION, MAX }

    public string name = "", tutorialImagePath = "";

    /// <summary>Hexadecimal digits without a number sign.</summary>
    public string imageColorRgba = "";

    private readonly KvMasterSprites<eSPRITE_TYPE> mbrCachedSprites = new();

    public void GetSpriteGroup(Action<Sprite?> callback) => LoadSprite(eSPRITE_TYPE.GROUP, callback);

    public void GetSpriteLogo(Action<Sprite?> callback) => LoadSprite(eSPRITE_TYPE.LOGO, callback);

    public void GetSpriteGrayLogo(Action<Sprite?> callback) => LoadSprite(eSPRITE_TYPE.GRAYLOGO, callback);

    public void GetSpriteRelationship(Action<Sprite?> callback) => LoadSprite(eSPRITE_TYPE.RELATIONSHIP, callback);

    public void GetSpriteIntroduction(Action<Sprite?> callback) => LoadSprite(eSPRITE_TYPE.INTRODUCTION, callback);

    /// <summary>
    /// The path method is handed over uncalled, along with the type it is to be called with.
    /// </summary>
    public void LoadSprite(eSPRITE_TYPE spriteType, Action<Sprite?> callback) =>
        mbrCachedSprites.Load(spriteType, GenerateSpriteAssetPath, callback);

    public void UnloadAllSprites() => mbrCachedSprites.UnloadAll();

    /// <summary>
    /// For keyId 3 and GRAYLOGO this gives "Unit/03/graylogo.png". Renaming an enum member
    /// therefore changes the file that is looked for.
    /// </summary>
    public string GenerateSpriteAssetPath(eSPRITE_TYPE spriteType) =>
        $"Unit/{keyId:00}/{spriteType.ToString().ToLowerInvariant()}.png";

    /// <summary>
    /// Counts from 0 up to but not including MAX, so MAX must stay last and the members must keep
    /// their consecutive default values. Download paths need the "Sprite/" prefix that load paths
    /// lack.
    /// </summary>
    public string[] GenerateAllSpritePathsToDownload() =>
        [.. Enumerable.Range(0, (int)eSPRITE_TYPE.MAX).Select(x => "Sprite/" + GenerateSpriteAssetPath((eSPRITE_TYPE)x))];

    /// <summary>
    /// The argument that the downloader reports is dropped, so the callback cannot tell how the
    /// download went.
    /// </summary>
    public void DownloadAllSprites(Action callback) =>
        KvAssetDownloadManager.ReqAssets(GenerateAllSpritePathsToDownload(), _ => callback());

    public Color GetUnitColor() => KvDef.CreateColorFromHtmlString("#" + imageColorRgba);
}
