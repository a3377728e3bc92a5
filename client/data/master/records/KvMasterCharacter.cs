/*
 * Maps an idol's pictures to asset paths and loads, releases or downloads them; it also finds her
 * lines for kinds of work. The picture getters end in LoadSprite, which picks one of two sprite
 * sets by the isLoadingSprite flag and hands it GenerateSpriteAssetPath to turn the enum member
 * into a file path. A release must pass the same flag as the load, or it addresses the other set.
 * Downloading uses the same path builder but touches neither set.
 */
namespace Troupe.Client;

/// <summary>An idol with the pictures that show her. Loading screens hold pictures of their own and release only those.</summary>
public class KvMasterCharacter : KvMasterData
{
    /// <summary>The pictures of an idol; their files are named like the members.</summary>
    public enum eSPRITE_TYPE
    {
        /// <summary>
        /// The order and spelling matter: the lowercased name becomes the file name, GetSpriteName
        /// counts on from NAME_N, and MAX must stay last because the download list runs from 0 up
        /// to it.
        /// </summary>
        CATCHCOPY, COMIC, NAME_N, NAME_R, NAME_SR, NAME_SSR, RESUME, REVERSAL, SIGN, SIGN_BASIC, STANDING, STANDING_SMILE,
        THUMBNAIL_NORMAL, THUMBNAIL_GOOD, THUMBNAIL_SPECIAL, STANDING_3D_LEFT, STANDING_3D_RIGHT, STANDING_MINI, SUGOROKU, MAX,
    }

    public int unitId, tutorialPriority;
    public string name = "", nameKana = "", nameRoman = "", cutInWord = "Producer!";

    /// <summary>Hexadecimal digits without a number sign.</summary>
    public string imageColorRgba = "";

    /// <summary>
    /// KvMasterCard.FindElement copies this once and keeps it, with -1 standing for not read yet,
    /// so a later change here does not reach a card that already holds its copy.
    /// </summary>
    public int element;

    /// <summary>The line that the special lesson plays.</summary>
    public int changeWordId;

    private readonly KvMasterSprites<eSPRITE_TYPE> mbrCachedSprites = new(), mbrCachedLoadingSprites = new();

    public int masterCharacterId => (int)keyId;

    public void GetSpriteCatchCopy(Action<Sprite?> callback, bool isLoadingSprite) =>
        LoadSprite(eSPRITE_TYPE.CATCHCOPY, callback, isLoadingSprite);

    public void GetSpriteComic(Action<Sprite?> callback, bool isLoadingSprite) =>
        LoadSprite(eSPRITE_TYPE.COMIC, callback, isLoadingSprite);

    /// <summary>The name plate for a card's rarity; nothing happens for a rarity that has none.</summary>
    public void GetSpriteName(int sRarity, Action<Sprite?> callback, bool isLoadingSprite)
    {
        // The rarity is an offset from NAME_N, so the four name plates must stay adjacent and in
        // the order of eRARITY; an offset of 2 gives NAME_SR. Outside the range the callback is
        // not called either, so a caller must not wait for it.
        if (sRarity is >= (int)KvDef.eRARITY.N and <= (int)KvDef.eRARITY.SSR)
            LoadSprite(eSPRITE_TYPE.NAME_N + sRarity, callback, isLoadingSprite);
    }

    public void GetSpriteResume(Action<Sprite?> callback, bool isLoadingSprite) =>
        LoadSprite(eSPRITE_TYPE.RESUME, callback, isLoadingSprite);

    public void GetSpriteReversalSerif(Action<Sprite?> callback, bool isLoadingSprite) =>
        LoadSprite(eSPRITE_TYPE.REVERSAL, callback, isLoadingSprite);

    public void GetSpriteSign(Action<Sprite?> callback, bool isLoadingSprite) =>
        LoadSprite(eSPRITE_TYPE.SIGN, callback, isLoadingSprite);

    public void GetSpriteSignBasic(Action<Sprite?> callback, bool isLoadingSprite) =>
        LoadSprite(eSPRITE_TYPE.SIGN_BASIC, callback, isLoadingSprite);

    public void GetSpriteStanding(Action<Sprite?> callback, bool isLoadingSprite) =>
        LoadSprite(eSPRITE_TYPE.STANDING, callback, isLoadingSprite);

    public void GetSpriteStandingSmile(Action<Sprite?> callback, bool isLoadingSprite) =>
        LoadSprite(eSPRITE_TYPE.STANDING_SMILE, callback, isLoadingSprite);

    public void GetSpriteThumbnailNormal(Action<Sprite?> callback, bool isLoadingSprite) =>
        LoadSprite(eSPRITE_TYPE.THUMBNAIL_NORMAL, callback, isLoadingSprite);

    public void GetSpriteThumbnailGood(Action<Sprite?> callback, bool isLoadingSprite) =>
        LoadSprite(eSPRITE_TYPE.THUMBNAIL_GOOD, callback, isLoadingSprite);

    public void GetSpriteThumbnailSpecial(Action<Sprite?> callback, bool isLoadingSprite) =>
        LoadSprite(eSPRITE_TYPE.THUMBNAIL_SPECIAL, callback, isLoadingSprite);

    public void GetSpriteStandingKizunaLeft(Action<Sprite?> callback, bool isLoadingSprite) =>
        LoadSprite(eSPRITE_TYPE.STANDING_3D_LEFT, callback, isLoadingSprite);

    public void GetSpriteStandingKizunaRight(Action<Sprite?> callback, bool isLoadingSprite) =>
        LoadSprite(eSPRITE_TYPE.STANDING_3D_RIGHT, callback, isLoadingSprite);

    public void GetSpriteStandingMini(Action<Sprite?> callback, bool isLoadingSprite) =>
        LoadSprite(eSPRITE_TYPE.STANDING_MINI, callback, isLoadingSprite);

    public void GetSpriteSugoroku(Action<Sprite?> callback, bool isLoadingSprite) =>
        LoadSprite(eSPRITE_TYPE.SUGOROKU, callback, isLoadingSprite);

    /// <summary>
    /// The path builder is passed as a method, so the sprite set receives the enum member and the
    /// means to derive its path, not a finished path.
    /// </summary>
    public void LoadSprite(eSPRITE_TYPE spriteType, Action<Sprite?> callback, bool isLoadingSprite) =>
        Sprites(isLoadingSprite).Load(spriteType, GenerateSpriteAssetPath, callback);

    public void UnloadAllSprites(bool isLoadingSprite) => Sprites(isLoadingSprite).UnloadAll();

    /// <summary>Releases what a card shows: the signature and the name plates.</summary>
    public void UnloadSpritesForCard(bool isLoadingSprite) => Sprites(isLoadingSprite).Unload(
        eSPRITE_TYPE.SIGN_BASIC, eSPRITE_TYPE.NAME_N, eSPRITE_TYPE.NAME_R, eSPRITE_TYPE.NAME_SR, eSPRITE_TYPE.NAME_SSR);

    private KvMasterSprites<eSPRITE_TYPE> Sprites(bool isLoadingSprite) =>
        isLoadingSprite ? mbrCachedLoadingSprites : mbrCachedSprites;

    /// <summary>
    /// The id is padded to three digits and the member name lowercased independently of the
    /// device's language: id 7 with SIGN_BASIC ends in 007/Illust/sign_basic.png. The download list
    /// puts "Sprite/" in front; loading passes the path without it.
    /// </summary>
    public string GenerateSpriteAssetPath(eSPRITE_TYPE spriteType) =>
        $"99_System/01_UI/01_Idol/01_Character/{masterCharacterId:000}/Illust/{spriteType.ToString().ToLowerInvariant()}.png";

    /// <summary>All pictures but those of which only some idols have one.</summary>
    public string[] GenerateAllSpritePathsToDownload() =>
        [.. Enumerable.Range(0, (int)eSPRITE_TYPE.MAX).Select(x => (eSPRITE_TYPE)x)
            .Where(x => x is not (eSPRITE_TYPE.STANDING_SMILE or eSPRITE_TYPE.SUGOROKU))
            .Select(x => "Sprite/" + GenerateSpriteAssetPath(x))];

    /// <summary>
    /// The argument that the request hands back is dropped, so the callback learns only that it was
    /// called. STANDING_SMILE and SUGOROKU are not part of the request.
    /// </summary>
    public void DownloadAllSprites(Action callback) =>
        KvAssetDownloadManager.ReqAssets(GenerateAllSpritePathsToDownload(), _ => callback());

    /// <summary>The player has met her.</summary>
    public bool IsBelonged() => KvServiceLocator.GetOrCreateInstance().pUserDataService.GetUserCharacter(masterCharacterId) is not null;

    /// <summary>What she says when asked for a kind of work; empty when she has no line for it.</summary>
    public string FindRequestWord(OrderedDictionary<int, KvMasterCharacterWorkType>? table, int sWorkType) =>
        table?.Values.FirstOrDefault(x => x.characterId == masterCharacterId && x.workType == sWorkType)?.words ?? "";

    /// <summary>
    /// The line arrives through the callback, not as a return value. A null table or a missing row
    /// yields an empty string, and with a null callback the table is still requested but no line is
    /// looked up.
    /// </summary>
    public void LoadRequestWords(int sWorkType, Action<string>? callback) =>
        KvMasterManager.GetMasterDataAsync<KvMasterCharacterWorkType>(
            table => callback?.Invoke(FindRequestWord(table, sWorkType)), KvLoadMasterDataAsync.c_ONE_TIME_LOOP_COUNT_TO_MSTDIC);
}
