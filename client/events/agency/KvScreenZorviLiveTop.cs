/*
 * Fetches the period, the songs, the guests and the rules, then lets the player pick a song and
 * play type and leads on to the guests or to the music video decks. OnCreated queues Load as part
 * of the loading. The answers may come in any order; a KvLoadCounter counts them, and CountStep
 * builds the song list and ends the loading once all are in. Song, play type and period are
 * static, because the deck pages set or read them, while guests and rules belong to the page
 * itself.
 */
namespace Troupe.Client;

/// <summary>The agency live's first page: the songs, and whom this week recommends. Song and play type are kept between visits.</summary>
public class KvScreenZorviLiveTop : Component
{
    private const string c_DATE_FORMAT_RECOMMEND_TERM = "yyyy.M.d (ddd)", c_SCREEN_NAME = "ZorviLive";

    private static readonly KvHandover<Action?> s_onStart = new();
    [OfPlayer] private static KvSongSet? s_pCurrentSongSet;
    [OfPlayer] private static KvPlayType? s_pCurrentPlayType;
    /// <summary>
    /// Static because KvScreenZorviLiveDeckSelect reads the period's id from it when the live
    /// starts.
    /// </summary>
    private static KvResponseZorviLive? s_pResponseZorviLive;

    [Set] public KvSwitchListItem switchListItem;
    [Set] public KvLiveStartButton buttonLive;
    [Set] public KvButtonFast buttonRule, buttonFriend, buttonLiveSetting;
    [Set] public SceneObject musicSeletParent;
    [Set] public Text textZorviLivePeriod, textRecommendIdolName1, textRecommendIdolName2;
    [Set] public Image imageRecommendIdol1, imageRecommendIdol2;

    /// <summary>
    /// Null until TakeSongs has run. OnStarted and the last step of CountStep use it unchecked, so
    /// both rely on the songs having come.
    /// </summary>
    private KvMusicSelect musicSelect = null!;
    private List<KvDescriptionSet> descriptionSetList = [];
    /// <summary>
    /// Starts as an empty answer instead of null, and is replaced when the guests arrive.
    /// CbLiveStart passes it on as it stands.
    /// </summary>
    private KvResponseZorviLiveGuests friendData = new();
    private Action? onStart;

    /// <summary>What is chosen when it next opens.</summary>
    public static void SetDefaultSelectSong(KvSongSet pSongSet, KvPlayType pPlayType)
    {
        s_pCurrentSongSet = pSongSet;
        s_pCurrentPlayType = pPlayType;
    }

    /// <summary>A song that the database lacks changes nothing.</summary>
    public static void SetDefaultSelectSong(int sSongId)
    {
        // Only the song changes here; the play type stays as it was, unlike in the other overload.
        if (KvMasterManager.GetMasterData<KvMasterSong>().ContainsKey(sSongId)) s_pCurrentSongSet = new(sSongId);
    }

    /// <summary>Runs once, when the page next starts.</summary>
    public static void SetCallbackOnStart(Action? callback) => s_onStart.Leave(callback);

    /// <summary>The period as the server last told it.</summary>
    public static KvResponseZorviLive? GetZorviLiveData() => s_pResponseZorviLive;

    public static void CbBack() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);

    protected override void OnCreated()
    {
        // Taken here but invoked only at the end of OnStarted, when the buttons are already
        // connected.
        onStart = s_onStart.Take();
        // Before any choice has been made the play type is null, and TakeSongs needs one, so the
        // first visit begins with DEBUT.
        s_pCurrentPlayType ??= KvPlayType.CreateDifficulty(ZrDef.eDIFFICULTY.DEBUT);
        KvLoadingManager.SetLoadingProcessOnAwake(() => KvUIAudioPlayer.RequestBgm(KvUIAudioPlayer.eBGM_TYPE.SONG, Load, Object.Name));
    }

    protected override void OnStarted()
    {
        KvCheckWhetherFirstVisit.ShowRuleIfFirstVisit(c_SCREEN_NAME, descriptionSetList);
        buttonLive.Connect(musicSelect, CbLiveStart);
        buttonLive.Refresh();
        buttonRule.OnClickUp(CbRule);
        buttonFriend.OnClickUp(CbFriend);
        buttonLiveSetting.OnClickUp(() => KvDialogLiveSetting.Open(new KvLiveSettingParamAtZorviLiveTop()));
        KvScreenIdolList.I?.SetOnExitViewMode(() =>
            KvUIAudioPlayer.RequestBgm(KvUIAudioPlayer.eBGM_TYPE.SONG, musicSelect.PlayPreview, Object.Name));
        onStart?.Invoke();
    }

    /// <summary>
    /// The rule pictures belong to this page and go with it. The list is still empty if the rules
    /// never arrived, and the loop then does nothing.
    /// </summary>
    protected override void OnDestroyed() => descriptionSetList.ForEach(page => page.DestroySprite());

    // ---- loading: three answers, two idols, the songs' pictures and the rules ----------------------------

    private void Load()
    {
        uint me = KvDef.GetUserID();
        var loads = new KvLoadCounter(this, CountStep);
        var calls = new KvAPICacheCluster();
        calls.AddCache(KvAPIDef.eAPITYPE.ZORVI_LIVE_GET, loads.Add<KvResponseZorviLive>(answer => TakePeriod(answer, loads)),
            new KvRequestZorviLive { user_id = me });
        calls.AddCache(KvAPIDef.eAPITYPE.SONG_GET, loads.Add<KvResponseSong>(answer => TakeSongs(answer, loads)),
            new KvRequestSongAll { user_id = me, targetType = KvDef.GetStringFromLiveType(KvDef.eLIVE_TYPE.ZORVI_LIVE) });
        calls.AddCache(KvAPIDef.eAPITYPE.ZORVI_LIVE_GUEST_GET, loads.Add<KvResponseZorviLiveGuests>(guests => friendData = guests),
            new KvRequestGeneric { user_id = me });
        KvAPIManager.ReqAPIParallel(calls);
        KvDescriptionSet.CreateList(KvDescriptionSet.eDESCRIPTION_TYPE.ZORVI_LIVE,
            loads.Add<List<KvDescriptionSet>>(pages => descriptionSetList = pages));
        // The seal comes after the three answers and the rules have been added. What an answer
        // needs besides, such as the idols' pictures, is added from within its own handler.
        loads.Seal();
    }

    private void CountStep(KvLoadCounter pLoads)
    {
        KvLoadingManager.SetProgress(pLoads.Progress, 1);
        if (!pLoads.IsDone) return;
        if (s_pResponseZorviLive!.zorviLive.id == 0)
        {
            // Between two periods there is no live to start.
            CbBack();
            return;
        }
        // This waits for the last step because it needs both the period and the songs, and either
        // may come first. The pickup difficulties go in before the list is created from them.
        musicSelect.SetCampaignPickupSongDifficulties(s_pResponseZorviLive.zorviLive.pickupSongDifficulties);
        musicSelect.CreateMusicList(s_pCurrentSongSet, s_pCurrentPlayType);
        KvLoadingManager.EndLoading();
    }

    private void TakePeriod(KvResponseZorviLive pResponse, KvLoadCounter pLoads)
    {
        s_pResponseZorviLive = pResponse;
        var recommended = pResponse.zorviLive.recommendedCharacterSet;
        KvAPICacheData.GetZorviLiveCache().Store(pResponse.zorviLive);
        // A missing entry comes out as 0. With a single id in the list the second place asks for
        // character 0, and if the database has none, the name is blank and the picture null.
        ShowIdol(recommended.characterIds.ElementAtOrDefault(0), textRecommendIdolName1, imageRecommendIdol1, pLoads);
        ShowIdol(recommended.characterIds.ElementAtOrDefault(1), textRecommendIdolName2, imageRecommendIdol2, pLoads);
        textZorviLivePeriod.Content = KvLocalizeManager.Format(KvLocalizeCode.c_ZORVILIVE__FORMAT_RECOMMEND_TERM,
            KvDef.ConvertUnixTimeToString(recommended.startAt, c_DATE_FORMAT_RECOMMEND_TERM),
            KvDef.ConvertUnixTimeToString(recommended.endAt, c_DATE_FORMAT_RECOMMEND_TERM));
    }

    /// <summary>The place of an idol who is not there stays empty.</summary>
    private static void ShowIdol(int sCharacterId, Text pName, Image pImage, KvLoadCounter pLoads)
    {
        var idol = KvMasterManager.GetMasterData<KvMasterCharacter>().GetValueOrDefault(sCharacterId);
        // The step is added for an absent idol too, so show must be called in both branches below;
        // otherwise the count would never be complete and the loading would not end.
        var show = pImage.Expect(cbThen: pLoads.Add());
        pName.Content = idol?.name ?? "";
        if (idol is null) show(null);
        else idol.GetSpriteStanding(show, false);
    }

    private void TakeSongs(KvResponseSong pResponse, KvLoadCounter pLoads)
    {
        musicSelect = KvMusicSelect.Load(musicSeletParent, CbSongChanged);
        // The song list gets a step of its own, so the loading also waits until it reports back.
        musicSelect.SetMusicList(pResponse, s_pCurrentPlayType!, pLoads.Add());
        musicSelect.SetMusicInfoUi(KvMusicSelect.eMUSICINFO_UI_TYPE.ZORVI_LIVE);
        musicSelect.SetHiScoreVisible(true);
        musicSelect.SetOnPlayTypeChanged(CbPlayTypeChanged);
        musicSelect.SetFilteredCallback(_ => buttonLive.Refresh());
    }

    // ---- the player's choices ----------------------------------------------------------------------------

    private void CbSongChanged(KvSongSet pSongSet)
    {
        s_pCurrentSongSet = pSongSet;
        KvScreenZorviLiveGroup.I!.SetBackgroundImage(pSongSet.pBackgroundSprite);
        buttonLive.Refresh();
    }

    private void CbPlayTypeChanged(KvPlayType pPlayType)
    {
        s_pCurrentPlayType = pPlayType;
        buttonLive.Refresh();
    }

    private void CbLiveStart(KvSongSet pSongSet, KvPlayType pPlayType)
    {
        // The input has to be left before the switch, because the next page reads it while coming
        // in. A music video goes directly to its decks; any other play type goes to the guests
        // first, with the difficulty and the guests fetched here.
        if (pPlayType.IsMV()) KvScreenZorviLiveDeckSelectForMV.SetInputParam(pSongSet);
        else KvScreenFriendSelect.I!.SetResponseData(pSongSet, pPlayType.GetDifficulty(), friendData, null);
        switchListItem.SwitchScreen((int)(pPlayType.IsMV()
            ? KvScreenZorviLiveGroup.eSCREEN_INDEX.DECK_SELECT_FOR_MV : KvScreenZorviLiveGroup.eSCREEN_INDEX.FRIEND_SELECT));
    }

    private void CbRule() => KvDialogImageDescription.Open(descriptionSetList);

    private static void CbFriend()
    {
        // The reset comes first, so that it cannot undo the return page set on the next line.
        KvScreenFriendList.ResetParameter();
        KvScreenFriendList.SetInputParameter(KvScreenDef.eSCREENPATHTYPE.ZORVI_LIVE_TOP);
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.FRIEND_LIST);
    }
}
