namespace Troupe.Client;

/// <summary>
/// The last page before a live or a music video of the agency: the decks, of which the one shown last is remembered, and the start
/// button. Edits of a deck are saved at the start, and dropped when the player goes back.
/// </summary>
public abstract class KvScreenZorviLiveDeckSelectBase : Component
{
    [Set] public KvSwitchListItem switchListItem;
    [Set] public SceneObject unitInformationRoot, imageLiveStartGrayOut;
    [Set] public KvButtonFast buttonLiveStart, buttonLiveSetting;
    [Set] public Image imageJacket;
    [Set] public Text textMusicName;
    [Set] public KvTicker tickerMusicName;

    protected KvUnitInformation unitInformation = null!;
    protected KvUnitInformationInputParam unitParam = null!;

    private bool alreadyShownNonSupportedDialog;

    protected abstract KvSongSet SongSet { get; }

    /// <summary>The page is about to come in.</summary>
    protected abstract void Show();

    /// <summary>The start button was pressed, and the deck is saved.</summary>
    protected abstract void Start();

    protected virtual void OnLiveSettingClosed() { }

    protected void SetUp(bool bShowsStatus)
    {
        unitParam = new(KvUserDecks.Category.ZorviLive, KvDef.eCARD_STATUS.STANDARD)
        {
            doShowCondition = bShowsStatus, doShowUnitStatus = bShowsStatus, onIndexChanged = CbDeckChanged,
        };
        unitInformation = KvUnitInformation.CreateInstance(unitInformationRoot, unitParam);
        buttonLiveStart.OnClickUp(CbStart);
        buttonLiveSetting.OnClickUp(() => KvDialogLiveSetting.Open(new KvLiveSettingParamAtZorviLiveTop(), OnLiveSettingClosed));
        switchListItem.OnSwitchInStart = CbSwitchIn;
        switchListItem.OnSwitchInEnd = () => unitInformation.SetDoCheckSwipe(true);
        switchListItem.OnSwitchOutStart = () => unitInformation.SetDoCheckSwipe(false);
    }

    /// <summary>From here on there is no way back.</summary>
    protected void CommitToLive()
    {
        KvUIAudioPlayer.StopBgm(0.3f);
        KvScreenZorviLiveGroup.I!.SetOnBackKeyPressed(() => { });
        unitInformation.SetDoCheckSwipe(false);
    }

    /// <summary>Starts the deck that is shown, without any motivation, and has the top show the same choice afterwards.</summary>
    protected void StartLive(KvPlayType pPlayType, Func<KvScreenZethLiveParam, KvZethLiveStarter> pMakeStarter)
    {
        var deck = unitInformation.GetCurrentUserDeck();
        KvScreenZorviLiveTop.SetDefaultSelectSong(SongSet, pPlayType);
        if (!pPlayType.IsMV()) KvDef.DeleteLivePlayingData();
        KvZethLiveStarter.StartZethLive(pMakeStarter(new()
        {
            eLiveType = KvDef.eLIVE_TYPE.ZORVI_LIVE, pCurrentSong = SongSet.pMaster, pUserDeck = deck,
            eLiveDifficulty = pPlayType.IsMV() ? ZrDef.eDIFFICULTY.DEBUT : pPlayType.GetDifficulty(),
            pMotivationDict = deck.GetCards().Where(card => !card.IsNotSet()).ToDictionary(card => card.cardId, _ => 0f),
            pUserKizunaList = KvUserData.GetUserKizunas().kizunas,
        }), KvLoadingManager.eLOADTYPE.SCREEN_LIVE_PREPARATION);
    }

    private void CbSwitchIn()
    {
        if (!KvScreenZorviLiveGroup.I!.IsBackFromIdolList)
        {
            // Not sooner: since she left this page, the other one may have saved decks.
            unitInformation.ResetDeckChanges();
            alreadyShownNonSupportedDialog = false;
        }
        unitParam.songId = SongSet.sSongID;
        imageJacket.Sprite = SongSet.pJacketSprite;
        textMusicName.Content = SongSet.pMaster.title;
        tickerMusicName.SetTickerMode(KvTicker.eTickerMode.Auto);
        Show();
        unitInformation.UpdateDeckData(KvLocalDataManager.Get(KvDef.KeyZorviLiveDeckIndex, 0));
        UpdateStartButton();
    }

    private void CbDeckChanged(int sIndex)
    {
        KvLocalDataManager.Set(KvDef.KeyZorviLiveDeckIndex, sIndex);
        KvLocalDataManager.Save();
        UpdateStartButton();
    }

    private void UpdateStartButton() => imageLiveStartGrayOut.Active = !(buttonLiveStart.Enabled = unitInformation.CanStartLive());

    private void CbStart()
    {
        if (!alreadyShownNonSupportedDialog && KvScreenZorviLiveGroup.ShouldShowNonSupportedDialog(SongSet.sSongID))
        {
            alreadyShownNonSupportedDialog = true;
            KvScreenZorviLiveGroup.ShowNonSupportedDialog();
        }
        else KvUserData.GetUserDecks().SaveIfChanged(unitInformation.GetCurrentUserDeck(), Start);
    }
}
