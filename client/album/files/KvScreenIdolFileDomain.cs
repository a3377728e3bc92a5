/*
 * Gathers the data behind the idols' files and opens the dialogs and screens their buttons lead
 * to. Initialize must run first: it picks the idols of a unit, sorts their lines by character, and
 * counts sprites and server answers into the caller's load counter. The release figures are then
 * computed on demand from those answers and the user data. Each way on leaves its input with the
 * target before requesting it.
 */
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>What the idols' files show, and where their buttons lead.</summary>
public class KvScreenIdolFileDomain(KvUIService uIService, KvMasterDataService masterDataService, KvApiService apiService,
    KvUserDataService userDataService)
{
    private KvMasterWords? currentWord;
    /// <summary>
    /// Both answers start as empty objects, so they can be read before the server has replied.
    /// </summary>
    private KvResponseUserDramas responseUserDramas = new();
    private KvResponseVoiceBookItems response = new();
    /// <summary>
    /// Null until Initialize has run, and FindCommentList and UpdateCurrentWord fail before that.
    /// </summary>
    private ILookup<int, KvMasterWords> characterWordDic = null!;

    public List<KvMasterCharacter> loadIdolList { get; private set; } = [];

    public void Initialize(int sUnitId, KvLoadCounter pLoads)
    {
        loadIdolList = GetIdolList(sUnitId);
        // Keeps only lines that belong to a character, have a voice file and are meant for the
        // idol's file. A lookup gives an empty sequence for an unknown id, so an idol without
        // lines needs no check.
        characterWordDic = masterDataService.GetMasterData<KvMasterWords>().Values
            .Where(word => word.EqualsTargetType(KvMasterWords.eTARGET_TYPE.CHARACTER) && word.fileName.Length > 0 && word.IsIdolFile)
            .ToLookup(word => word.targetId);
        foreach (var idol in loadIdolList)
        {
            // The sprites are not kept here; the requests only make the counter wait for them.
            // UnLoadSprites releases them for the same list.
            idol.GetSpriteStanding(pLoads.Add<Sprite?>(), false);
            idol.GetSpriteCatchCopy(pLoads.Add<Sprite?>(), false);
            idol.GetSpriteThumbnailNormal(pLoads.Add<Sprite?>(), false);
        }
        LoadReleased(pLoads);
    }

    /// <summary>Which of the idols' memories and lines the player has by now.</summary>
    public void LoadReleased(KvLoadCounter pLoads)
    {
        // Can be called again later to renew the figures without loading the sprites anew. Both
        // calls share one request, as each needs just the user id.
        var request = new KvRequestGeneric { user_id = userDataService.GetUserId() };
        apiService.ReqAPI(KvAPIDef.eAPITYPE.USER_DRAMAS, pLoads.Add<KvResponseUserDramas>(x => responseUserDramas = x), request);
        apiService.ReqAPI(KvAPIDef.eAPITYPE.VOICE_BOOK_ITEMS, pLoads.Add<KvResponseVoiceBookItems>(x => response = x), request);
    }

    /// <summary>Everybody for an id below 1.</summary>
    public List<KvMasterCharacter> GetIdolList(int sUnitId) =>
        [.. masterDataService.GetMasterData<KvMasterCharacter>().Values.Where(idol => sUnitId < 1 || idol.unitId == sUnitId)];

    public KvResponseUserDramas GetResponseUserDrama() => responseUserDramas;

    public void UnLoadSprites() => loadIdolList.ForEach(idol => idol.UnloadAllSprites(false));

    // ---- her line ----------------------------------------------------------------------------------------

    /// <summary>Null for an idol without lines.</summary>
    public KvMasterWords? GetCurrentWord() => currentWord;

    public List<KvMasterWords> FindCommentList(int sCharacterId) => [.. characterWordDic[sCharacterId]];

    /// <summary>Picks any of her lines, and ends the one that is being spoken.</summary>
    public void UpdateCurrentWord(int sCharacterId)
    {
        var words = FindCommentList(sCharacterId);
        // Next leaves out its upper bound, so with 4 lines the index is 0 to 3. The line picked
        // may be the one spoken last.
        var picked = words.Count == 0 ? null : words[Loop.Random.Next(words.Count)];
        // A different file lets the old voice be unloaded, while the same file is only stopped and
        // stays loaded for the next playing. UnloadVoice reads currentWord, so the new line is
        // stored only afterwards.
        if (picked?.fileName != currentWord?.fileName) UnloadVoice();
        else KvUIAudioPlayer.StopVoice(0);
        currentWord = picked;
    }

    public void UnloadVoice()
    {
        // Nothing has been picked yet, or the idol has no lines.
        if (currentWord is null) return;
        KvUIAudioPlayer.StopVoice(0);
        KvUIAudioPlayer.UnloadVoice(currentWord.fileName);
    }

    // ---- how much has been collected ---------------------------------------------------------------------

    /// <summary>The part of all levels that her bonds can gain, in whole percent.</summary>
    public int GetKizunaRelaseRate(int sCharacterId)
    {
        // Level 1 is where a bond starts, so it is taken off both sums. Two bonds at levels 3 and
        // 1, each with a maximum of 5, have gained 2 of 8, which gives 200 / 8 = 25.
        var bonds = new KvKizunaSets(sCharacterId, null).GetKizunaSetList().ConvertAll(set => set.GetUserData());
        int gained = bonds.Sum(bond => bond.GetLevel() - 1);
        // The test for 0 also covers an idol without bonds, where the division would be by zero.
        // Whole numbers round down, so 100 is reached only when all levels are gained.
        return gained == 0 ? 0 : gained * 100 / bonds.Sum(bond => bond.CalcMaxLevel() - 1);
    }

    public int GetIdolMemoryReleaseRate(KvMasterCharacter pIdol) =>
        responseUserDramas.GetReleaseRate([.. KvDef.FindDramaByCharacterId(pIdol.masterCharacterId).Keys]);

    /// <summary>
    /// Counts the items valid for lNow that the last answer from LoadReleased shows as released.
    /// </summary>
    public int GetVoiceListReleaseNum(int sCharacterId, long lNow) =>
        KvScreenVoiceListDomain.GetMasterVoiceItems(masterDataService, sCharacterId, lNow)
            .Count(item => KvScreenVoiceListDomain.IsReleased(item, response));

    /// <summary>
    /// Builds a new album domain for each call, so the count follows the current user data.
    /// </summary>
    public int GetCardAlbumReleaseNum(int sCharacterId) =>
        new KvScreenAlbumDomain(sCharacterId, masterDataService, userDataService).ObtainedCardCount;

    /// <summary>
    /// If the player does not have the idol, the comparison with null gives false.
    /// </summary>
    public bool HasAnyLiveCostumes(KvMasterCharacter pIdol) =>
        userDataService.GetUserCharacter(pIdol.masterCharacterId)?.GetLiveCostumes().Length > 0;

    // ---- ways on -----------------------------------------------------------------------------------------

    public void ShowResume(KvMasterCharacter pIdol)
    {
        // The dialog takes the idol when it is created, so it has to be left there before the
        // request.
        KvDialogResume.SetInputParam(pIdol);
        uIService.ReqDialog(eDIALOGPATHTYPE.RESUME);
    }

    public void ShowRelationship(KvMasterCharacter pIdol) =>
        ShowUnitImage(pIdol, c_IDOLFILE__RELATIONSHIOP, KvMasterUnit.eSPRITE_TYPE.RELATIONSHIP);

    public void ShowIntroduction(KvMasterCharacter pIdol) =>
        ShowUnitImage(pIdol, c_IDOLFILE__AFFILIATION_UNIT, KvMasterUnit.eSPRITE_TYPE.INTRODUCTION);

    private void ShowUnitImage(KvMasterCharacter pIdol, string pTitleCode, KvMasterUnit.eSPRITE_TYPE eType)
    {
        // The idol's unit must be in the master data, as a missing key throws here.
        var unit = masterDataService.GetMasterData<KvMasterUnit>()[pIdol.unitId];
        KvDialogImage.SetInputParam(KvLocalizeManager.Format(pTitleCode), unit.GenerateSpriteAssetPath(eType));
        uIService.ReqDialog(eDIALOGPATHTYPE.IMAGE);
    }

    public void TransitToIdolMemory(KvMasterCharacter pIdol)
    {
        // The story screen and its idol selection are set separately: the one gets the idol to
        // list, the other the idol and unit to return to.
        KvScreenStoryGroup.SetInputParam(KvScreenStoryGroup.eSTORYTYPE.IDOL_MEMORY_LIST, false, true, pIdol.masterCharacterId);
        KvIdolMemoryIdolSelect.SetRestoreCharacterId(pIdol.masterCharacterId);
        KvIdolMemoryIdolSelect.SetUnitId(pIdol.unitId);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.STORY_FILE);
    }

    public void TransitToKizunaPictureBook(KvMasterCharacter pIdol)
    {
        KvScreenKizunaPictureBook.SetInputParams(pIdol.masterCharacterId);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.KIZUNA_PICTURE_BOOK);
    }

    /// <summary>Only for an idol of whom the player has a card.</summary>
    public void TransitToVoiceList(KvMasterCharacter pIdol)
    {
        // Having a card is the condition, not having a released line. The voice list receives the
        // answer already loaded here.
        if (GetCardAlbumReleaseNum(pIdol.masterCharacterId) > 0)
        {
            KvScreenVoiceList.SetInputParameter(pIdol.masterCharacterId, response);
            KvUIManager.ReqScreen(eSCREENPATHTYPE.VOICE_LIST);
            return;
        }
        // Without a card the player stays and is told, by the idol's name, that her voice cannot
        // be played.
        KvDialogMessageWindow.SetTexts("", KvLocalizeManager.Format(c_IDOLFILE__VOICE_CAN_NOT_PLAYED, pIdol.name));
        uIService.ReqDialog(eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }

    public void TransitToCardAlbum(KvMasterCharacter pIdol)
    {
        KvScreenAlbum.SetCharacterId(pIdol.masterCharacterId);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.ALBUM);
    }

    public void ScoutIdol(KvMasterCharacter pIdol)
    {
        // Nothing is scouted yet; this opens the tutorial's dialog for the idol chosen.
        KvDialogTutorialFirstScout.SetFirstScoutCharacterId(pIdol.masterCharacterId);
        uIService.ReqDialog(eDIALOGPATHTYPE.TUTORIAL_FIRST_IDOL_SELECT);
    }
}
