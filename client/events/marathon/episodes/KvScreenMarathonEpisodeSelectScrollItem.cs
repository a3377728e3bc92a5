/*
 * Fills one row of the episode list from a quest and the player's points, and passes a tap on to
 * the caller's callback. A row is playable only if the previous quest is released and no points
 * are missing.
 */
namespace Troupe.Client;

/// <summary>One episode: its name and cost, or what it takes to open it.</summary>
public class KvScreenMarathonEpisodeSelectScrollItem : Component
{
    [Set] public KvButtonFast buttonEX;
    [Set] public KvScrollItem scrollItem;
    [Set] public SceneObject grayOutImage, hasVoice, newIcon, clearIcon;
    [Set] public Text numberText, contentTitleText, costText, unlockConditionText;

    public void UpdateItemUi(int sEpisodeNum, KvMasterMarathonQuest pQuest, bool bIsReleasedPrevQuest, bool bIsCleared, Action cbSelect)
    {
        // Zero or less once the points suffice: 500 required and 420 held leave 80, which keeps
        // the row locked.
        int needed = pQuest.requiringPoint - KvEventContainer.I.LatestMarathonDetail!.user.marathon.totalPoint;
        int story = KvDef.FindDramaIdByQuestId(KvDef.eCHARAGEKI.MARATHON_QUEST_BEFORE, (int)pQuest.keyId);
        bool isPlayable = bIsReleasedPrevQuest && needed < 1;
        numberText.ShowPlain(sEpisodeNum);
        contentTitleText.Content = pQuest.name;
        costText.ShowPlain(pQuest.ap);
        newIcon.Active = isPlayable && !bIsCleared;
        clearIcon.Active = isPlayable && bIsCleared;
        grayOutImage.Active = !isPlayable;
        hasVoice.Active = KvMasterManager.GetMasterData<KvMasterDrama>().GetValueOrDefault(story)?.HasVoice() == true;
        // Missing points are named first. Episode 3 speaks of clearing episode 2 only when its
        // points are already there.
        unlockConditionText.Content = isPlayable ? ""
            : needed > 0 ? KvLocalizeManager.Format(KvLocalizeCode.c_MARATHON__EPISODE_REQUIRING_POINT_CONDITIONS, sEpisodeNum, needed)
            : KvLocalizeManager.Format(KvLocalizeCode.c_MARATHON__EPISODE_CLEAR_PREV_QUEST_CONDITIONS, sEpisodeNum - 1);
        buttonEX.Enabled = isPlayable;
        buttonEX.OnClickUp(() =>
        {
            // A release that ends a scroll of the list must not select the row under the finger.
            if (!scrollItem.IsMoved()) cbSelect();
        });
    }
}
