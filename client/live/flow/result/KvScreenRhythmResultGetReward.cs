namespace Troupe.Client;

/// <summary>
/// The last page of a result: the player's experience and points count up, the rewards open one by one, and then come the dialogs
/// of what was gained: a level, songs, a video, missions. Outside of the result screen its host hands the input over first.
/// </summary>
public class KvScreenRhythmResultGetReward : Component
{
    public enum eState { WAIT_SWITCH, STATE_INIT, COUNTING, SKIP_COUNT, OPEN_THUMBNAIL, SKIP_ANIMATION, ACTIVATE_OK, OK_ACTIVATED }

    private const int c_TUTORIAL_EVENT_ID = 3, c_LIVE_END_TUTORIAL_SET_ID = 25;

    private static KvRhythmResultInput? s_Input;
    private static Action? s_OkButtonCallback;

    [Set] public KvSwitchListItem switchListItem;
    [Set] public KvButtonFast buttonSkip, buttonOK;
    [Set] public Text rewardLabel, producerLevel, producerNowExp, producerMaxExp, producerPoint, producerAddPoint;
    [Set] public KvUIGauge producerExpGauge;
    [Set] public SceneObject producerLevelUpEff, producerLevelUpGaugeEff, objectNullText, sentPresentTextObject;
    [Set] public KvScrollGrid scrollGrid;

    /// <summary>By kind of reward.</summary>
    [Set] public Sprite[] rewardVeilSprites = [];

    private KvRhythmResultInput input = null!;
    private List<KvRhythmResultRewardGridItem> rewardItems = [];
    private eState nowState;
    private int thumbnailAnimIndex;
    private bool isLevelUp, isThumbnailAnimation, isAPIError;

    public static KvScreenRhythmResultGetReward? I { get; private set; }

    private KvCountUpLvAndExp<KvMasterLevel> Exp => input.ExpParams.pProducerExpCounter;

    private KvFromToValue Points => input.ExpParams.pProducerPointCounter;

    public static void SetInputParam(KvResponseLiveEnding pLiveEnding, KvResponseClearedMissions pClearedMissions,
        KvRhythmResultLiveParams pLiveParams, KvRhythmResultExpParams pExpParams) =>
        s_Input = new(pLiveEnding, pClearedMissions, pLiveParams, pExpParams);

    /// <summary>Runs after OK, and after the offer to befriend the guest where there is one.</summary>
    public static void SetOkButtonCallback(Action? cbOkButton) => s_OkButtonCallback = cbOkButton;

    /// <summary>By kind, cards before other things, else as the server has listed them.</summary>
    public static List<KvResponseLiveEndingReward> SortRewards(IEnumerable<KvResponseLiveEndingReward> pRewards) =>
        [.. pRewards.OrderBy(reward => KvDef.GetRewardTypeNum(reward.rewardType)).ThenBy(reward => !KvDef.IsCard(reward.item.itemType))];

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => (I, s_Input, s_OkButtonCallback) = (null, null, null);

    protected override void OnStarted()
    {
        if (KvTutorialManager.IsInTutorial()) s_OkButtonCallback = ContinueTutorial;
        input = s_Input ?? KvRhythmResultInput.Of(KvScreenRhythmResultGroup.I!);
        buttonOK.OnClickUp(CbOK);
        buttonSkip.OnClickUp(() => nowState = nowState < eState.ACTIVATE_OK ? eState.SKIP_ANIMATION : nowState);
        rewardLabel.Content =
            KvLocalizeManager.Format(input.LiveParams.IsStandardLive() ? "rhythmresult/produce_reward" : "rhythmresult/live_reward");
        producerAddPoint.Content = $"+{Points.GetAddValue()}";
        ShowCounters(false);
        ShowRewards(SortRewards(input.LiveEnding.rewards));
        switchListItem.OnSwitchInEnd = () => nowState = nowState == eState.WAIT_SWITCH ? eState.STATE_INIT : nowState;
    }

    private void ShowRewards(List<KvResponseLiveEndingReward> pRewards)
    {
        (objectNullText.Active, sentPresentTextObject.Active) = (pRewards.Count == 0, pRewards.Count > 0);
        if (pRewards.Count == 0) return;
        scrollGrid.itemNumPerGroup = pRewards.Count;
        scrollGrid.Create(0);
        rewardItems = [.. scrollGrid.GetScrollItemGroup()!.SelectMany(row => row.GetAllBelow<KvRhythmResultRewardGridItem>())];
        foreach (var (item, reward) in rewardItems.Zip(pRewards))
        {
            item.Init(rewardVeilSprites);
            item.SetRewardData(reward);
        }
    }

    protected override void OnFrame()
    {
        switch (nowState)
        {
            case eState.STATE_INIT: nowState = eState.COUNTING; break;
            case eState.COUNTING:
                Points.Progress();
                ShowCounters(Exp.Progress());
                if (Exp.IsEnd() && Points.IsEnd()) nowState = eState.SKIP_COUNT;
                break;
            case eState.SKIP_COUNT:
                SkipCounters();
                nowState = eState.OPEN_THUMBNAIL;
                break;
            case eState.OPEN_THUMBNAIL when !isThumbnailAnimation: OpenNextReward(); break;
            case eState.SKIP_ANIMATION:
                SkipCounters();
                rewardItems.ForEach(item => item.SkipDisplayAnimation());
                nowState = eState.ACTIVATE_OK;
                break;
            case eState.ACTIVATE_OK:
                KvRhythmResultEffects.OfferOk(buttonSkip, buttonOK);
                input.ApplyToPlayer(isLevelUp, () => input.ShowReleasedSongs(ShowReleasedVideo));
                nowState = eState.OK_ACTIVATED;
                break;
        }
    }

    private void SkipCounters()
    {
        Points.GotoTail();
        ShowCounters(Exp.Skip());
    }

    private void ShowCounters(bool bGainedLevel)
    {
        var level = Exp.GetLvAndExp();
        producerLevel.ShowPlain(level.GetLevel());
        producerNowExp.ShowPlain(level.CalcExpFromCurrentLevel());
        producerMaxExp.ShowPlain(level.CalcExpFromCurrentLevelToNextLevel());
        producerPoint.ShowPlain(Points.sNow);
        producerExpGauge.UpdateGauge(level.CalcCurrentExpRate());
        isLevelUp |= bGainedLevel;
        if (bGainedLevel) KvRhythmResultEffects.KickLevelUp(producerLevelUpEff, producerLevelUpGaugeEff);
    }

    private void OpenNextReward()
    {
        if (thumbnailAnimIndex == rewardItems.Count)
        {
            rewardItems.ForEach(item => item.PlayLoopAnimation());
            nowState = eState.ACTIVATE_OK;
            return;
        }
        isThumbnailAnimation = true;
        rewardItems[thumbnailAnimIndex++].PlayDisplayAnimation(() => isThumbnailAnimation = false);
    }

    private void ShowReleasedVideo()
    {
        int songId = input.LiveEnding.user.mvReleasedSong.id;
        if (songId < 1)
        {
            input.ClearedMissions.RequestMissionAchieveDialogs();
            return;
        }
        KvDialogReleaseSong.SetInputParam(songId, () => input.ClearedMissions.RequestMissionAchieveDialogs());
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.RELEASE_MV);
    }

    private void CbOK()
    {
        const KvDialogDef.eDIALOGPATHTYPE offer = KvDialogDef.eDIALOGPATHTYPE.FRIEND_REQUEST_DETAIL;
        KvWorkAutoMode.DisableAuto();
        buttonOK.Object.Active = false;
        var guest = input.LiveEnding.guest;
        bool mayBefriend = input.LiveParams.IsZorviLive() && guest is { id: not 0, isFriend: false, friendship.isRequesting: false };
        // Only the dialog leads on from here, so one that cannot be opened must not be asked for.
        if (mayBefriend && !isAPIError && Resources.Exists(KvDialogDef.GetDialogPath(offer)))
        {
            KvDialogFriendRequestDetail.SetParam(guest, () => s_OkButtonCallback?.Invoke(),
                () => isAPIError = buttonOK.Object.Active = true);
            KvUIManager.ReqDialog(offer);
        }
        else s_OkButtonCallback?.Invoke();
    }

    /// <summary>Home leads on to the tutorial's next step.</summary>
    private static void ContinueTutorial() => KvScreenTutorialBase.ShowDescription(c_TUTORIAL_EVENT_ID, () =>
        KvTutorialManager.I!.ShowTutorialExplanation(c_LIVE_END_TUTORIAL_SET_ID, () =>
            KvTutorialManager.PutTutorialState(KvTutorialManager.eTUTORIAL.IDOL_STORY, () =>
                KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE, KvLoadingManager.eLOADTYPE.SCREEN_SHORT))));
}
