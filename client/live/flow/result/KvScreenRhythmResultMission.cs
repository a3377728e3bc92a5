/*
 * Builds one row per mission of the quest and then runs a chain of callbacks that ends with the OK
 * button. Each newly cleared row plays its stamp; the last stamp to end starts the completion
 * show, if it is due, and after it come the song dialog, the present dialog and OK. Each link
 * starts the next, so a step that fails to call on leaves the player without a button. The screen
 * group must exist already, since the server's answer and the quest id come from it.
 */
namespace Troupe.Client;

/// <summary>
/// The page of a quest's missions: those that the live has cleared are stamped in turn, a show follows when none is left, and then
/// the dialogs of what they give.
/// </summary>
public class KvScreenRhythmResultMission : Component
{
    private const string c_MISSION_COMP_EFF_PATH = "Prefab/ProduceMissionClear_Complete";
    private const float c_MINIMUM_DELAY = 1, c_ADD_DELAY = 0.37f, c_MISSION_COMP_EFF_SKIP_DELAY = 0.3f;

    [Set] public KvSwitchListItem switchListItem;
    [Set] public KvButtonFast buttonOK, buttonCompEffSkip;
    [Set] public SceneObject missionListItemParent, missionTitle, missionSpTitle;
    [Set] public KvRhythmResultMissionItem missionFreeItemToClone, missionSongItemToClone;
    [Set] public KvRhythmResultMissionSongReleaseItem missionSongReleaseItemToClone;

    /// <summary>What the missions give that this live has cleared.</summary>
    private readonly List<KvMainQuestMissionRewardSet> earned = [];

    private KvResponseLiveEndingQuestResult result = null!;
    private KvScreenRhythmResultMissionCompleteEffect? compEffect;
    /// <summary>
    /// Stamps that have ended so far; the chain moves on when this reaches the number of earned
    /// sets.
    /// </summary>
    private int animEndCount;
    private bool isComplete;

    protected override void OnStarted()
    {
        var group = KvScreenRhythmResultGroup.I!;
        result = group.GetResponseLiveEnding().questResult;
        buttonOK.OnClickUp(cbOnClickedOK);
        KvRhythmResultEffects.TakeAnyTap(buttonOK);
        buttonCompEffSkip.OnClickUp(() => compEffect?.EndAnimation());
        var before = KvAPICacheData.GetQuestsCache().GetQuests()!.quest.clearedConditionMissionIds;
        var missions = KvMasterManager.GetMasterData<KvMasterMainQuestConditionMission>().Values
            .Where(mission => mission.questId == group.GetQuestId()).OrderByDescending(mission => mission.priority).ToList();
        foreach (var mission in missions) AddRow(mission, before.Contains((int)mission.keyId));
        bool isSpMission = missions.Exists(mission => mission.IsSpecialMission());
        missionTitle.Active = !isSpMission;
        missionSpTitle.Active = isSpMission;
        // Joins the ids cleared earlier with those of this live, since this page adds the new ones
        // to the cache only on OK. With missions 1, 2 and 3, of which 1 and 2 were cleared before
        // and 3 now, the show is due. An empty list would pass as well, but then nothing is earned
        // and the flag is not read.
        isComplete = !isSpMission && missions.TrueForAll(x => before.Concat(result.clearedConditionMissionIds).Contains((int)x.keyId));
        // Without a new stamp no animation would ever call back, so OK has to be shown here.
        if (earned.Count == 0) ProcessAllEnd();
    }

    private void AddRow(KvMasterMainQuestConditionMission pMission, bool bWasCleared)
    {
        var rewards = KvDef.CreateMainQuestMissionRewardSet(pMission);
        var origin = pMission.IsMissionTypeSong() ? missionSongItemToClone : missionFreeItemToClone;
        var row = KvDef.Create<KvRhythmResultMissionItem>(origin.Object, missionListItemParent)!;
        row.SetMissionData(pMission, rewards.rewardItem);
        if (result.clearedConditionMissionIds.Contains((int)pMission.keyId))
        {
            // The delay uses the count before this row is added: the first stamp starts after 1
            // second, the second after 1.37, the third after 1.74. Even the first waits long
            // enough for the loop in OnStarted to add the rest.
            row.PlayMotifAnimation(c_MINIMUM_DELAY + c_ADD_DELAY * earned.Count, cbOnEndAnimation);
            earned.Add(rewards);
        }
        else if (bWasCleared) row.SkipMotifAnimation();
        if (pMission.IsSpecialMission() && rewards.rewardSong is { } song)
            KvDef.Create<KvRhythmResultMissionSongReleaseItem>(missionSongReleaseItemToClone.Object, missionListItemParent)!
                .SetRewardData(song);
    }

    private void cbOnEndAnimation()
    {
        // Runs once per stamp, and all but the last return here.
        if (++animEndCount < earned.Count) return;
        if (isComplete) compEffect = KvDef.LoadObjectTemplate<KvScreenRhythmResultMissionCompleteEffect>(c_MISSION_COMP_EFF_PATH, Object);
        if (compEffect == null)
        {
            ProcessCompleteAnimationEnd();
            return;
        }
        compEffect.SetOnEndAnimCallback(ProcessCompleteAnimationEnd);
        compEffect.PlayEffectAnimation();
        buttonCompEffSkip.Object.PlaceLast();
        KvWait.WaitSeconds(c_MISSION_COMP_EFF_SKIP_DELAY, () =>
        {
            // The show may have ended within the 0.3 seconds. Then compEffect is null, and the
            // skip button must stay hidden.
            if (compEffect != null) buttonCompEffSkip.Object.Active = true;
        });
    }

    private void ProcessCompleteAnimationEnd()
    {
        buttonCompEffSkip.Object.Active = false;
        compEffect = null;
        // One song gets a dialog, that of the last earned set that has one. As the rows are in
        // descending priority, this is the set of the lowest priority among them.
        if (earned.FindLast(rewards => rewards.rewardSong is not null)?.rewardSong is not { } song)
        {
            ShowPresents();
            return;
        }
        KvDialogReleaseSong.SetInputParam(song.itemId, ShowPresents);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.RELEASE_SONG);
    }

    private void ShowPresents()
    {
        foreach (var rewards in earned)
            if (rewards.rewardItem is { } item) KvDialogGetPresent.AddItem(item.itemId, item.itemType, item.quantity);
        // Closing the present dialog is what brings up the OK button.
        KvDialogGetPresent.SetCloseCallback(ProcessAllEnd);
        KvDialog.LetNextClose();
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.GET_PRESENT);
    }

    private void ProcessAllEnd() => buttonOK.Object.Active = true;

    private void cbOnClickedOK()
    {
        // Disabled first, so that a second tap cannot add the ids or switch the page again.
        buttonOK.Enabled = false;
        KvAPICacheData.GetQuestsCache().AddIds(result.clearedQuestId, result.clearedConditionMissionIds);
        switchListItem.SwitchScreen((int)KvScreenRhythmResultGroup.eSCREEN_INDEX.RHYTHM_RESULT_GET_EXP);
    }
}
