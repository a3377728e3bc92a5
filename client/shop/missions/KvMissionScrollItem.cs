/*
 * Fills one row of the mission list with a mission's texts, song, progress and rewards, and
 * answers clicks on its two buttons. OnStarted ties the row to the KvMissionScroll above it, which
 * is asked for data at the start and again at each index change, so SetData must reset every part
 * it shows. The fields userMission and missionType keep the latest data for the click handlers and
 * the new icon. Both handlers wait for callbacks, during which the row may have changed its
 * mission.
 */
using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>A mission: how far it has come, what it gives, and the way to where it is done.</summary>
public class KvMissionScrollItem : Component
{
    [Set] public KvScrollItemFast scrollItem;
    [Set] public Text missionTitleText, descriptionText, songTitleText, gaugeText, timeLimitText;
    [Set] public KvTicker songTitleTicker;
    [Set] public KvButtonFast detailsButton, receiveButton;
    [Set] public SceneObject songLine, newIconImage, stampImage, specialFrame;
    [Set] public KvUIGauge gauge;
    [Set] public KvMissionGridItem[] gridItems = [];

    private KvResponseUserMission userMission = new();
    private KvScreenMission.eMISSION_TYPE missionType;

    public void SetData(KvResponseUserMission mission, KvScreenMission.eMISSION_TYPE eMissionType)
    {
        // Stored first, because UpdateNewIcon and ShowState below read the fields and not the
        // parameters.
        userMission = mission;
        missionType = eMissionType;
        // A mission without a master row is shown with the defaults of an empty one.
        var master = mission.FindMasterMission() ?? new();
        UpdateNewIcon();
        missionTitleText.Content = master.title;
        descriptionText.Content = master.description;
        specialFrame.Active = master.ShouldBeHighlighted;

        var song = mission.IsSongMission() && mission.details.songId != 0
            ? KvMasterManager.GetMasterDataSingle<KvMasterSong>(mission.details.songId) : null;
        songLine.Active = song is not null;
        songTitleText.Content = song?.title ?? "";
        songTitleTicker.SetTickerMode(KvTicker.eTickerMode.Auto);

        timeLimitText.Content =
            missionType == KvScreenMission.eMISSION_TYPE.LIMITED ? KvScreenMission.CreateRemainingTimeString(mission.endAt, true) : "";
        // The cast comes before the division, so 3 of 10 gives 0.3 and not the 0 of an integer
        // division; a maxCount of 0 gives 0.
        gauge.UpdateGauge(mission.maxCount > 0 ? (float)mission.currentCount / mission.maxCount : 0);
        gaugeText.Content = $"{mission.currentCount}/{mission.maxCount}";
        var rewards = new KvAchieveMissionDetailData(master).rewardItems;
        foreach (var (i, cell) in gridItems.Index())
        {
            // With 2 rewards and 3 cells the third is hidden, since it may still show a reward of
            // the row's previous mission. Rewards beyond the number of cells are left out.
            cell.Object.Active = i < rewards.Length;
            if (i < rewards.Length) cell.SetData(rewards[i].itemId, rewards[i].itemType, rewards[i].itemQuantity);
        }
        ShowState();
    }

    /// <summary>
    /// The row's index must point into the same ordered list that KvScreenMission holds, and that
    /// screen must exist. An index past the end of the list gives no icon.
    /// </summary>
    public void UpdateNewIcon() => newIconImage.Active = KvScreenMission.I!.CheckIsNew(missionType, scrollItem.itemIndex);

    protected override void OnStarted()
    {
        var page = Object.GetAbove<KvMissionScroll>()!;
        // The subscription only reports later changes, so the index that the row has already is
        // served by the direct call after it.
        scrollItem.cb_OnItemIndexChanged += index => page.SetDataToItem(this, index);
        page.SetDataToItem(this, scrollItem.itemIndex);
        receiveButton.OnClickUp(Receive);
        detailsButton.OnClickUp(FollowLink);
    }

    private void ShowState()
    {
        // At most one of the three shows: the link while uncleared, the receive button once
        // cleared, the stamp once rewarded. An uncleared mission without a link shows none.
        detailsButton.Object.Active = !userMission.isCleared && userMission.HasLinkTo();
        receiveButton.Object.Active = userMission is { isCleared: true, hasGivenRewards: false };
        stampImage.Active = userMission is { isCleared: true, hasGivenRewards: true };
    }

    private void Receive()
    {
        if (scrollItem.IsMoved()) return;
        // Held in a local, because the row may have been given another mission by the time the
        // answer comes.
        var mission = userMission;
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseNull>(eAPITYPE.MISSIONS_RECEIVE_REWARDS, _ =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            // Set before the destroyed check, so the mission object is marked as rewarded even
            // when the row is gone. ShowState then draws whatever mission the row holds now.
            mission.hasGivenRewards = true;
            if (IsDestroyed) return;
            ShowState();
            KvDialogAchieveMission.SetInputParam([new(mission.FindMasterMission()!)], null);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.MISSION_ACHIEVE);
        }, new KvRequestReceiveMissionReward { userMissionId = mission.id });
    }

    /// <summary>A link to one particular quest would pass by a work run that is open: the player gives that up first.</summary>
    private void FollowLink()
    {
        // Only links that request a screen are followed; for a null link or another callback type
        // the click does nothing.
        if (scrollItem.IsMoved()
            || userMission.CreateBannerLink() is not { callbackType: KvBannerLinkBase.eCALLBACK_TYPE.REQ_SCREEN } link) return;
        if (link.screenPath != eSCREENPATHTYPE.PRODUCE_SELECT || link.transitionCallback is null)
        {
            link.MakeTransition();
            return;
        }
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvScreenWorkGroup.CheckIsInProgress((isInProgress, quest) =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            if (isInProgress) AskToCancelWork(quest, link);
            else link.MakeTransition();
        });
    }

    /// <summary>
    /// Configures the shared message window first and opens it last. The quest type decides both
    /// the dialog and the text, which names the quest's event.
    /// </summary>
    private static void AskToCancelWork(KvWorkPartQuestInfo quest, KvBannerLinkBase link)
    {
        var (kind, code) = quest.GetQuestType().GetWorkCancelPack(KvDef.eCANCEL_WORK_SCENE.MISSION);
        KvDialogMessageWindow.SetTexts("", KvLocalizeManager.Format(code!, quest.FindResponseEvent()?.title));
        KvDialogCommonWindowBase.AddButton(true, c_WORK__WORK_MENU_BUTTON_CANCEL_PRODUCE, () =>
        {
            KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            // The transition waits until the deletion has called back, so the link is not followed
            // while the old run is still there.
            KvScreenWorkGroup.Delete(() =>
            {
                KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
                KvDialogCommonWindowBase.Close();
                link.MakeTransition();
            });
        });
        KvUIManager.ReqDialog(kind);
    }
}
