/*
 * Stands between the mission screen and the data. The instance methods read one idol's
 * characterInfo and move it on, while the static ones send the two reward requests and write the
 * answered costumes, cards and decks into KvUserData. KvScreenZorviWayMission calls the static
 * ones by their bare names through using static, most of them from CbReciveReward.
 */
namespace Troupe.Client;

/// <summary>One idol's missions, the last one first, and what their rewards change of the player's.</summary>
public sealed class KvScreenZorviWayMissionDomain(KvMasterCharacter masterCharacter, KvScreenZorviWayCharacterInfo characterInfo)
{
    public Color GetUnitColor() => KvMasterManager.GetMasterData<KvMasterUnit>()[masterCharacter.unitId].GetUnitColor();

    public KvMasterCharacter GetMasterCharacter() => masterCharacter;

    public string GetHeaderTitle() => KvLocalizeManager.Format(KvLocalizeCode.c_ZORVI_WAY__MISSION_HEADER_TITLE, masterCharacter.name);

    public int GetMissionLength() => characterInfo.GetMissionLength();

    /// <summary>The current mission's place in the list.</summary>
    public int GetInitialIndex() => characterInfo.GetMissionRestProgress();

    /// <summary>
    /// Counts from the end, so index 0 is the last mission. A step number of the road, which counts
    /// from the start, must not be passed here.
    /// </summary>
    public KvScreenZorviWayMissionInfo GetMissionInfo(int sIndex) => characterInfo.LastMissionInfo(sIndex);

    public void UpdateToNextMission(KvResponseZorviWayUserMission? pNextMission) => characterInfo.UpdateToNextMission(pNextMission);

    public static void RequestReciveReward(KvMasterMission pMasterMission, Action<KvResponseZorviWayReciveReward> cbSuccess) =>
        KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.ZORVIWAY_REWARDS, cbSuccess,
            new KvRequestZorviWayReciveReward { missionId = (int)pMasterMission.keyId });

    public static void RequestCleardMission(Action<KvResponseClearedMissions> cbSuccess) =>
        KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.MISSIONS_REWARDS, cbSuccess);

    public static void AddUserCharacterCostumes(KvResponseCharacter[] pResponseCharacters)
    {
        foreach (var idol in pResponseCharacters) KvUserData.GetUserCharacters().UpdateFromResponse(idol);
    }

    public static KvUserCard? FindUserCard(ulong uUserCardId) => KvUserData.GetUserCards().cards.Find(x => x.id == uUserCardId);

    /// <summary>
    /// Adds without looking for the id; CbReciveReward calls FindUserCard first, which keeps a held
    /// card from being entered twice.
    /// </summary>
    public static void AddUserCard(KvUserCard pUserCard) => KvUserData.GetUserCards().cards.Add(pUserCard);

    public static void RarityUp(KvUserCard pBefore, KvUserCard pAfter) => pBefore.ReplaceCard(pAfter);

    /// <summary>
    /// Each rise asks for two pictures, before and after, and cards without a costume drop out, so
    /// two rises make at most four loads. The sprites are not kept here; KvScreenZorviWayRarityUp
    /// asks for them again when it shows the cards.
    /// </summary>
    public static void DownloadRarityUpImage(List<KvScreenZorviWayRarityUpParam> pRarityUpParams, Action cbFinish) => KvShopViews.LoadEach(
        [.. pRarityUpParams.SelectMany(x => new[] { x.pBeforeUserCard, x.pAfterUserCard })
            .Select(x => KvDef.GetCardCostumeFromMasterCard(x.GetMasterCard(), KvDef.eCHANGE_STATE.CHANGE)).OfType<KvMasterCardCostume>()],
        (KvMasterCardCostume costume, Action done) => costume.GetSpriteFullScreen(_ => done()), cbFinish);

    public static void UpdateDecks(List<KvResponseDecksSub> pDecks)
    {
        // A deck the player's data does not know is passed over.
        foreach (var deck in pDecks) KvUserData.GetUserDecks().FindUserDeckById(deck.id)?.ReadFromResponse(deck);
        if (pDecks.Count > 0) KvScreenWorkGroup.ReloadDataStore();
    }

    /// <summary>
    /// The first match wins: new card, rise, costume, and otherwise plain item.
    /// </summary>
    public static string GetAchievementText(KvResponseZorviWayRewardData pRewardData, bool bIsRarityUp, bool bIsNewCard) =>
        KvLocalizeManager.Format(bIsNewCard ? KvLocalizeCode.c_ZORVI_WAY__RECEIVE_CARD
            : bIsRarityUp ? KvLocalizeCode.c_ZORVI_WAY__RECEIVE_RARITYUP
            : pRewardData.characters.Length > 0 ? KvLocalizeCode.c_ZORVI_WAY__RECEIVE_COSTUME : KvLocalizeCode.c_ZORVI_WAY__RECEIVE_ITEM);

    /// <summary>
    /// True only when the reward holds neither characters nor cards; null data gives false.
    /// </summary>
    public static bool IsRewardSendToPresent(KvResponseZorviWayRewardData pRewardData) => pRewardData is { characters: [], cards: [] };

    public static void ReqPresentBoxDialog(SceneObject pParent) =>
        KvDialogPresentBox.Open(new() { requestPresentListApi = true, effectParent = pParent });
}
