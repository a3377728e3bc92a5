namespace Troupe.Client;

/// <summary>
/// The ring of songs with the panel of the chosen one, whose preview plays. Its owner calls <see cref="Load"/>,
/// <see cref="SetMusicList"/> and the setters, and <see cref="CreateMusicList"/> once the pictures have come. There is one at a
/// time, and the sheet of previews must be the music that was requested last.
/// </summary>
public partial class KvMusicSelect : Component
{
    public enum eMUSICINFO_UI_TYPE { DEFAULT, ZORVI_LIVE, EVENT_LIVE }

    /// <summary>From the middle of one song of the ring to that of the next.</summary>
    public const float c_PITCH = 140;

    /// <summary>How long each of a song's marks is shown before the next.</summary>
    public const float c_MARK_SECONDS = 3;

    private const string c_TEMPLATE_PATH = "Prefab/KvMusicSelect", c_SPRITE_DIR_NAME = "KvMusicSelect";
    private const float c_SCROLL_DURATION = 0.2f, c_SCROLL_EASE = 3;

    [Set] public KvScrollLoop musicScroll;
    [Set] public KvButtonFast buttonPrev, buttonNext, buttonMusicDetail, buttonFilter;
    [Set] public SceneObject playTypeButtonsParent, objNoMatchView;
    [Set] public List<SceneObject> musicNoMatchHideObjects = [];
    public int maxDisplayItemCount = 5;

    private readonly List<KvSongSet> allSongSetList = [];
    private readonly List<KvMusicSelectItem> itemList = [];
    private List<KvSongSet> filteredSongSetList = [];
    private List<KvResponseSongDiscography> songDiscographies = [];
    private List<KvRequiringLiveSongDifficulty> missionList = [];
    private KvLiveAssetResolver assetResolver = null!;
    private KvMusicSelectPlayTypeButtons playTypeButtons = null!;
    private KvPlayType currentPlayType = KvPlayType.CreateDifficulty(ZrDef.eDIFFICULTY.DEBUT);
    private eMUSICINFO_UI_TYPE musicInfoUiType;
    private int currentSelectIndex = -1, firstIndex;
    private Action<KvSongSet>? cbOnChangeSelected;
    private Action<KvPlayType>? cbOnChangePlayType;
    private Action<List<KvSongSet>>? cbOnFilteredSong;

    public static KvMusicSelect? I { get; private set; }

    public static KvMusicSelect Load(SceneObject parent, Action<KvSongSet>? onSongChanged)
    {
        var select = KvDef.LoadObjectTemplate<KvMusicSelect>(c_TEMPLATE_PATH, parent)!;
        select.SetOnSongChanged(onSongChanged);
        return select;
    }

    public void SetOnSongChanged(Action<KvSongSet>? callback) => cbOnChangeSelected = callback;

    public void SetOnPlayTypeChanged(Action<KvPlayType>? callback) => cbOnChangePlayType = callback;

    /// <summary>Hears of every list that the player has filtered, also of an empty one.</summary>
    public void SetFilteredCallback(Action<List<KvSongSet>>? callback) => cbOnFilteredSong = callback;

    public void SetMusicInfoUi(eMUSICINFO_UI_TYPE eType) => musicInfoUiType = eType;

    /// <summary>The songs that these missions ask for are marked.</summary>
    public void SetMissionData(List<KvMasterMainQuestConditionMission> pMissions) =>
        missionList = pMissions.ConvertAll(mission => mission.GetCondition());

    /// <summary>Null while nothing is chosen, and when the filter leaves no song.</summary>
    public KvSongSet? GetCurrentSong() => filteredSongSetList.ElementAtOrDefault(currentSelectIndex);

    public KvPlayType GetCurrentPlayType() => currentPlayType;

    public KvLiveAssetResolver GetLiveAssetResolver() => assetResolver;

    public int GetDisplayItemCount() => Math.Min(maxDisplayItemCount, musicScroll.itemNumPerGroup);

    public bool IsMissionTarget(KvSongSet pSongSet) => missionList.Exists(mission => mission.songId == pSongSet.sSongID);

    protected override void OnCreated()
    {
        I = this;
        assetResolver = new();
    }

    protected override void OnStarted()
    {
        if (filteredSongSetList.Count > 0) SetSelected(firstIndex);
    }

    protected override void OnFrame() => flashingIcon.Update();

    protected override void OnDestroyed()
    {
        I = null;
        if (musicInfoUiType == eMUSICINFO_UI_TYPE.DEFAULT) KvSongSetFilterBuilder.Of(musicInfoUiType).Reset();
        allSongSetList.ForEach(song => song.DestroySprite());
    }

    // ---- the songs ---------------------------------------------------------------------------------------

    /// <summary>Takes the songs that the database knows and loads their pictures. The callback comes in a later frame.</summary>
    public void SetMusicList(KvResponseSong pResponse, KvPlayType pSelectedPlayType, Action? cbDownLoadFinished)
    {
        var known = KvMasterManager.GetMasterData<KvMasterSong>();
        allSongSetList.AddRange(pResponse.songs.Where(song => known.ContainsKey(song.id)).Select(song => new KvSongSet(song)));
        songDiscographies = pResponse.discographies;
        currentPlayType = pSelectedPlayType;
        // Without songs the answers come inside the call, before the owner has made its settings.
        var loads = new KvLoadCounter(this, counter =>
        {
            if (counter.IsDone) KvWait.WaitFrame(1, Finish);
        });
        LoadPictures(song => song.jacketImagePath, (song, sprite) => song.pJacketSprite = sprite);
        LoadPictures(song => song.backgroundImagePath, (song, sprite) => song.pBackgroundSprite = sprite);
        loads.Seal();

        void LoadPictures(Func<KvMasterSong, string> path, Action<KvSongSet, Sprite?> keep)
        {
            var done = loads.Add();
            KvSpriteManager.RequestSprites(allSongSetList.ConvertAll(song => path(song.pMaster)), sprites =>
            {
                foreach (var (song, sprite) in allSongSetList.Zip(sprites)) keep(song, sprite);
                if (IsDestroyed) allSongSetList.ForEach(song => song.DestroySprite());
                done();
            }, c_SPRITE_DIR_NAME);
        }

        void Finish()
        {
            if (IsDestroyed) return;
            InitWidgets();
            cbDownLoadFinished?.Invoke();
        }
    }

    /// <summary>Marks what the running campaigns favour. An entry for all songs ends the list, whether it runs or not.</summary>
    public void SetCampaignPickupSongDifficulties(List<KvResponsePickupSongDifficulties> pEntries)
    {
        long now = KvDef.GetCurrentClientTime();
        foreach (var entry in pEntries)
        {
            bool runs = entry.startAt <= now && now < entry.endAt;
            if (entry is { songId: 0, songDifficultyId: 0 })
            {
                if (runs) allSongSetList.ForEach(song => song.pCampaignTargetDifficultyList.AddRange(
                    [(int)ZrDef.eDIFFICULTY.DEBUT, (int)ZrDef.eDIFFICULTY.REGULAR, (int)ZrDef.eDIFFICULTY.PRO]));
                return;
            }
            if (runs && KvMasterManager.GetMasterData<KvMasterSongDifficulty>().TryGetValue(entry.songDifficultyId, out var chart))
                allSongSetList.Find(song => song.sSongID == entry.songId)?.pCampaignTargetDifficultyList.Add(chart.difficulty);
        }
    }

    /// <summary>Shows the songs that pass the filter, the given one in the middle. Old conditions that leave none are dropped.</summary>
    public void CreateMusicList(KvSongSet? pSelected, KvPlayType? pPlayType)
    {
        Filter();
        bool mayReset = musicInfoUiType == eMUSICINFO_UI_TYPE.EVENT_LIVE
            || musicInfoUiType == eMUSICINFO_UI_TYPE.ZORVI_LIVE && pSelected is not null && pPlayType is not null;
        if (filteredSongSetList.Count == 0 && mayReset)
        {
            KvSongSetFilterBuilder.Of(musicInfoUiType).Reset();
            Filter();
        }
        firstIndex = BuildRing(pSelected);
    }

    public void FreezeScrollList() => musicScroll.theScrollRect!.Enabled = buttonPrev.Enabled = buttonNext.Enabled = false;

    private void Filter() => filteredSongSetList = allSongSetList.FindAll(KvSongSetFilterBuilder.Of(musicInfoUiType).Build().Match);

    /// <summary>Makes the ring anew and turns it to a song, or to the first one where that is not in it; returns the place.</summary>
    private int BuildRing(KvSongSet? pSongSet)
    {
        int count = filteredSongSetList.Count, index = Math.Max(0, filteredSongSetList.FindIndex(x => x.sSongID == pSongSet?.sSongID));
        itemList.Clear();
        musicScroll.itemNumPerGroup = count;
        musicScroll.Create();
        musicScroll.theScrollRect!.Content!.LocalPosition = new(0, musicScroll.itemToClone!.heightY / 2 + c_PITCH * index, 0);
        objNoMatchView.Active = count == 0;
        musicNoMatchHideObjects.ForEach(part => part.Active = count > 0);
        musicScroll.theScrollRect.Enabled = buttonPrev.Object.Active = buttonNext.Object.Active = count > 1;
        return index;
    }

    private void InitWidgets()
    {
        HidePanelsOfKind();
        playTypeButtons = KvMusicSelectPlayTypeButtons.Load(musicInfoUiType, playTypeButtonsParent);
        playTypeButtons.OnClickUp(ChangePlayType);
        buttonPrev.OnClickUp(() => musicScroll.MovePrevItem(c_SCROLL_DURATION, c_SCROLL_EASE));
        buttonNext.OnClickUp(() => musicScroll.MoveNextItem(c_SCROLL_DURATION, c_SCROLL_EASE));
        buttonMusicDetail.OnClickUp(() =>
        {
            KvDialogMusicDetail.SetMusicParam(GetCurrentSong()!);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MUSIC_DETAIL);
        });
        buttonFilter.OnClickUp(() =>
        {
            KvDialogMusicSelectSort.SetInitParam(musicInfoUiType, songDiscographies);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MUSIC_SELECT_SORT);
            KvDialogMusicSelectSort.I?.SetOnDecideClicked(CbSortDecided);
        });
    }

    private void CbSortDecided()
    {
        var before = GetCurrentSong();
        Filter();
        currentSelectIndex = BuildRing(before);
        if (GetCurrentSong() is { } song) ChangeSong(song);
        cbOnFilteredSong?.Invoke(filteredSongSetList);
    }

    // ---- the choice --------------------------------------------------------------------------------------

    /// <summary>An item of the ring asks for its song.</summary>
    public void SetItem(int sIndex, KvMusicSelectItem pItem)
    {
        if (sIndex < 0) return;
        pItem.SetData(filteredSongSetList[sIndex], currentPlayType);
        if (!itemList.Contains(pItem)) itemList.Add(pItem);
    }

    /// <summary>The item in the middle tells its place.</summary>
    public void SetSelected(int sIndex)
    {
        if (sIndex == currentSelectIndex) return;
        if (currentSelectIndex != -1) KvUIAudioPlayer.PlaySe(SeCueType.UI_SLIDE_001);
        currentSelectIndex = sIndex;
        ChangeSong(filteredSongSetList[sIndex]);
    }

    /// <summary>Plays the chosen song from its beginning, again and again.</summary>
    public void PlayPreview()
    {
        if (GetCurrentSong() is { } song) KvUIAudioPlayer.PlayBgm(song.sSongID, true, 0, 0.3f);
    }

    private void ChangeSong(KvSongSet pSongSet)
    {
        PlayPreview();
        ShowSong(pSongSet);
        cbOnChangeSelected?.Invoke(pSongSet);
        if (!pSongSet.bIsLocked && !pSongSet.IsPossibleToPlay(currentPlayType))
            ChangePlayType(KvPlayType.CreateDifficulty(ZrDef.eDIFFICULTY.PRO));
    }

    private void ChangePlayType(KvPlayType pPlayType)
    {
        if (GetCurrentSong() is not { } song) return;
        currentPlayType = pPlayType;
        ShowPlayType(song);
        itemList.ForEach(item => item.SetPlayType(pPlayType));
        cbOnChangePlayType?.Invoke(pPlayType);
    }
}
