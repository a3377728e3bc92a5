/*
 * Joins the master data with the player's mission progress and answers the screen's questions
 * about units, idols and rewards. The constructor restores the chosen unit; CbLoading then
 * requests the missions, builds one info object for each idol, fetches the background and reports
 * the end last. Questions about missions may be asked only after that, since they read a
 * dictionary that is empty until the answer arrives. The chosen index changes in memory during the
 * visit and is stored by OnDestroy.
 */
namespace Troupe.Client;

/// <summary>The units and their idols' roads. Only the chosen unit outlives a visit.</summary>
public sealed class KvScreenZorviWayDomain
{
    private const string c_SELECTED_UNIT_INDEX_KEY = "zorvi_way_selected_unit_index", c_BG_PATH = "99_System/01_UI/bg/Zizera_bg.png";

    private readonly KvMasterUnit[] masterUnits = [.. KvMasterManager.GetMasterData<KvMasterUnit>().Values];
    private readonly KvMasterCharacter[] masterCharacters = [.. KvMasterManager.GetMasterData<KvMasterCharacter>().Values];
    private readonly KvSpriteCache bgSpriteCache = new(c_BG_PATH, true);
    private Dictionary<long, KvScreenZorviWayCharacterInfo> characterMissionInfo = [];
    private int selectedUnitIndex;
    private Sprite? bgSprite;

    /// <summary>
    /// The stored index may come from a longer list of units: with 5 units a stored 7 becomes 4.
    /// Without units Min gives -1, which the outer Max raises to 0.
    /// </summary>
    public KvScreenZorviWayDomain() =>
        selectedUnitIndex = Math.Max(0, Math.Min(KvLocalDataManager.Get(c_SELECTED_UNIT_INDEX_KEY, 1, ""), masterUnits.Length - 1));

    /// <summary>
    /// The two requests run one after the other, and cbFinish hangs on the second, so the screen is
    /// not released before both answers are in.
    /// </summary>
    public void CbLoading(Action cbFinish) =>
        KvAPIManager.ReqAPI<KvResponseZorviWayUserMissions>(KvAPIDef.eAPITYPE.ZORVIWAY_MISSIONS, response =>
        {
            CreateCharacterMissionInfo(FilterZorviWayMissionFromMaster(), response);
            ReqBgSprite(cbFinish);
        });

    public static KvMasterMission[] FilterZorviWayMissionFromMaster() =>
        [.. KvMasterManager.GetMasterData<KvMasterMission>().Values.Where(x => x.Label == KvMasterMission.MissionLabel.ZorviWay)];

    /// <summary>An idol whom the answer leaves out has a road on which nothing is released.</summary>
    public void CreateCharacterMissionInfo(KvMasterMission[] pMasterMissions, KvResponseZorviWayUserMissions pResponseMissions) =>
        characterMissionInfo = masterCharacters.ToDictionary(idol => idol.keyId, idol => new KvScreenZorviWayCharacterInfo(
            [.. pMasterMissions.Where(x => x.conditionCharacterId == idol.keyId).OrderBy(x => x.num)],
            Array.Find(pResponseMissions.characters, x => x.characterId == idol.keyId)?.missions ?? []));

    public void ReqBgSprite(Action cbFinish) => bgSpriteCache.GetAsync(sprite =>
    {
        bgSprite = sprite;
        cbFinish();
    });

    public Sprite? GetBgSprite() => bgSprite;

    public static string GetTitleLocalizeCode() => KvLocalizeCode.c_ZORVI_WAY__TOP_HEADER_TITLE;

    public static string GetLastMissionMessage() => KvLocalizeManager.Format(KvLocalizeCode.c_ZORVI_WAY__LAST_MISSION);

    public int GetUnitNum() => masterUnits.Length;

    public KvMasterUnit GetMasterUnit(int sIndex) => masterUnits[sIndex];

    /// <summary>
    /// A new array at each call, in the order of the master data, which is also the order of the
    /// lanes. The screen's Refresh relies on the array being new.
    /// </summary>
    public KvMasterCharacter[] GetUnitCharacters(long sUnitId) => Array.FindAll(masterCharacters, x => x.unitId == sUnitId);

    public bool HasScoutedUnitIdol(int sUnitIndex) =>
        GetUnitCharacters(masterUnits[sUnitIndex].keyId).Any(x => GetCharacterMissionInfo(x.keyId).IsClearedFirestMission());

    /// <summary>
    /// FindWayToReward keeps the units that pass this and folds their distance into half a ring.
    /// With 8 units and unit 1 chosen, unit 7 gives (7 - 1 + 12) % 8 - 4 = -2: two back and not six
    /// on. Of the 12, 8 keep the dividend positive and 4 are the half ring taken off again.
    /// </summary>
    public bool HasRewardWaiting(int sUnitIndex) =>
        GetUnitCharacters(masterUnits[sUnitIndex].keyId).Any(x => GetCharacterMissionInfo(x.keyId).CanReciveRewards());

    /// <summary>How many units away the nearest reward waits, the shorter way round the ring; null where none does.</summary>
    public int? FindWayToReward() => Enumerable.Range(0, masterUnits.Length).Where(HasRewardWaiting)
        .Select(unit => (int?)(unit - selectedUnitIndex + masterUnits.Length * 3 / 2) % masterUnits.Length - masterUnits.Length / 2)
        .MinBy(way => Math.Abs(way!.Value));

    public int GetSelectedUnitIndex() => selectedUnitIndex;

    public void SetSelecetedUnitIndex(int sSelectedIndex) => selectedUnitIndex = sSelectedIndex;

    /// <summary>
    /// Throws for an id that is not among the master characters; each of these has an entry once
    /// loading is done, even if the answer left it out.
    /// </summary>
    public KvScreenZorviWayCharacterInfo GetCharacterMissionInfo(long sCharacterId) => characterMissionInfo[sCharacterId];

    /// <summary>
    /// The longest road sets the length: idols with 10, 12 and 11 missions give 12. An empty array
    /// makes Max throw, here and in FindInitialStepIndex.
    /// </summary>
    public int FindMaxStepColumn(KvMasterCharacter[] pMasterCharacters) =>
        pMasterCharacters.Max(x => GetCharacterMissionInfo(x.keyId).GetMissionLength());

    /// <summary>
    /// The progress of the foremost idol: 2, 5 and 3 give 5.
    /// </summary>
    public int FindInitialStepIndex(KvMasterCharacter[] pMasterCharacters) =>
        pMasterCharacters.Max(x => GetCharacterMissionInfo(x.keyId).GetMissionProgress());

    public static Vector3 CalcScrollPosition(Vector3 vFrom, Vector3 vAdd) => vFrom + vAdd;

    /// <summary>The next idol for whom a reward waits: herself, then those who follow; null when there is none.</summary>
    public KvMasterCharacter? FindNextReward(KvMasterCharacter pFrom)
    {
        int first = Array.IndexOf(masterCharacters, pFrom);
        // Goes once round all idols, not just those of one unit: from index 3 of 5 the order is 3,
        // 4, 0, 1, 2. An idol not in the list gives -1, with which Skip drops nothing and Take
        // yields nothing, so the search starts at the first.
        return masterCharacters.Skip(first).Concat(masterCharacters.Take(first))
            .FirstOrDefault(idol => GetCharacterMissionInfo(idol.keyId).CanReciveRewards());
    }

    /// <summary>In the canvas's units, which are the world's.</summary>
    public static Vector3 CalcChibiCharaMoveDistance(Vector3 vCurrentWorldPosition, Vector3 vNextWorldPosition) =>
        (vNextWorldPosition - vCurrentWorldPosition) with { Z = 0 };

    public static void OpenDiscriptionDialog() => KvDialogImageDescription.Open(
        KvDescriptionSet.ConvertDiscriptionTypeToString(KvDescriptionSet.eDESCRIPTION_TYPE.ZORVI_WAY), 0, false);

    public static void BackScreen() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);

    public void OnDestroy()
    {
        KvLocalDataManager.Set(c_SELECTED_UNIT_INDEX_KEY, selectedUnitIndex, "");
        KvLocalDataManager.Save("");
        bgSpriteCache.Unload();
    }
}
