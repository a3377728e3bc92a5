namespace Troupe.Client;

/// <summary>The player's gains over the rewards, as the result's last page and a stage's cut-in both show them. They set the pace.</summary>
public abstract class KvRhythmResultRewardBoard : Component
{
    [Set] public KvButtonFast buttonSkip, buttonOK;
    [Set] public Text rewardLabel, producerLevel, producerNowExp, producerMaxExp, producerPoint, producerAddPoint;
    [Set] public KvUIGauge producerExpGauge;
    [Set] public SceneObject producerLevelUpEff, producerLevelUpGaugeEff, objectNullText, sentPresentTextObject;
    [Set] public KvScrollGrid scrollGrid;

    /// <summary>By kind of reward.</summary>
    [Set] public Sprite[] rewardVeilSprites = [];

    protected KvRhythmResultInput input = null!;

    private List<KvRhythmResultRewardGridItem> rewardItems = [];
    private int thumbnailAnimIndex;
    private bool isLevelUp, isThumbnailAnimation;

    private KvCountUpLvAndExp<KvMasterLevel> Exp => input.ExpParams.pProducerExpCounter;

    private KvFromToValue Points => input.ExpParams.pProducerPointCounter;

    /// <summary>By kind, cards before other things, else as the server has listed them.</summary>
    public static List<KvResponseLiveEndingReward> SortRewards(IEnumerable<KvResponseLiveEndingReward> pRewards) =>
        [.. pRewards.OrderBy(reward => KvDef.GetRewardTypeNum(reward.rewardType)).ThenBy(reward => !KvDef.IsCard(reward.item.itemType))];

    /// <summary>Shows the counters at their start and the rewards under their veils.</summary>
    protected void Init()
    {
        producerAddPoint.Content = Points.GetAddValue() is not 0 and var gain ? $"+{gain}" : "";
        UpdateUI(false);
        var rewards = SortRewards(input.LiveEnding.rewards);
        objectNullText.Active = rewards.Count == 0;
        sentPresentTextObject.Active = rewards.Count > 0;
        if (rewards.Count == 0) return;
        scrollGrid.itemNumPerGroup = rewards.Count;
        scrollGrid.Create(0);
        // What cannot scroll lets a tap through to the page.
        if (rewards.Count <= scrollGrid.lineNum) scrollGrid.Get<ScrollView>()?.Viewport?.Get<Image>()?.TakesPointer = false;
        rewardItems = [.. scrollGrid.GetScrollItemGroup()!.SelectMany(row => row.GetAllBelow<KvRhythmResultRewardGridItem>())];
        foreach (var (item, reward) in rewardItems.Zip(rewards))
        {
            item.Init(rewardVeilSprites);
            item.SetRewardData(reward);
        }
    }

    /// <summary>One frame of counting; true at its end.</summary>
    protected bool StepCounters()
    {
        Points.Progress();
        UpdateUI(Exp.Progress());
        return Exp.IsEnd() && Points.IsEnd();
    }

    protected void SkipCounters()
    {
        Points.GotoTail();
        UpdateUI(Exp.Skip());
    }

    /// <summary>One frame of opening the rewards one by one; true when all are open.</summary>
    protected bool StepReveal()
    {
        if (isThumbnailAnimation) return false;
        if (thumbnailAnimIndex == rewardItems.Count)
        {
            rewardItems.ForEach(item => item.PlayLoopAnimation());
            return true;
        }
        isThumbnailAnimation = true;
        rewardItems[thumbnailAnimIndex++].PlayDisplayAnimation(() => isThumbnailAnimation = false);
        return false;
    }

    protected void SkipReveal() => rewardItems.ForEach(item => item.SkipDisplayAnimation());

    /// <summary>Takes the gains over; calls back after the dialogs of a new level, new songs and a new video.</summary>
    protected void ApplyToPlayer(Action cbOnEnd) => input.ApplyToPlayer(isLevelUp, () => input.ShowReleasedSongs(() =>
    {
        int songId = input.LiveEnding.user.mvReleasedSong.id;
        if (songId < 1)
        {
            cbOnEnd();
            return;
        }
        KvDialogReleaseSong.SetInputParam(songId, cbOnEnd);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.RELEASE_MV);
    }));

    /// <summary>Offers to befriend an agency live's guest; calls back at once where there is nobody to ask.</summary>
    protected void OfferFriendship(Action cbOnClose, Action? cbOnError)
    {
        var guest = input.LiveEnding.guest;
        bool mayBefriend = input.LiveParams.IsZorviLive() && guest is { id: not 0, isFriend: false, friendship.isRequesting: false };
        if (mayBefriend)
        {
            KvDialogFriendRequestDetail.SetParam(guest, cbOnClose, cbOnError);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.FRIEND_REQUEST_DETAIL);
        }
        else cbOnClose();
    }

    private void UpdateUI(bool bGainedLevel)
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
}
