/*
 * Shows one quest of the chosen area and leads to its preparation. On start the row passes itself
 * to KvScreenAreaQuestSelect, which calls SetQuest with the quest at its index. A locked quest
 * gets its condition and a disabled button; an open one gets title, cost, stars and one status
 * mark. SetQuest adds stars and only switches status marks on, so it expects a fresh row.
 */
namespace Troupe.Client;

/// <summary>A quest with its cost and a star for each mission, or the word of what opens it.</summary>
public class KvScreenAreaQuestSelectQuestListItem : Component
{
    private const string c_CAMPAIGN_COST_COLOR = "#0066ff", c_COST_COLOR = "#333333";

    [Set] public KvScrollItem item;
    [Set] public KvButtonFast button;
    [Set] public Text textTitle, textCost, textUnlockCondition;
    [Set] public KvScreenAreaQuestSelectMotif motif;
    [Set] public SceneObject imageDisable, hasVoice, statusComplete, statusClear, statusNew;

    private KvMasterMainQuest mstQuest;

    private static KvScreenProduceSelectGroup Group => KvScreenProduceSelectGroup.I!;

    protected override void OnStarted()
    {
        // This comes before SetQuestItem, so a locked quest still ends up disabled in the
        // tutorial.
        if (KvTutorialManager.IsInTutorial()) button.SetEnabled(true);
        KvScreenAreaQuestSelect.I!.SetQuestItem(item.itemIndex, this);
    }

    public void SetQuest(KvMasterMainQuest quest)
    {
        mstQuest = quest;
        int id = (int)quest.keyId, drama = KvDef.FindDramaIdByQuestId(KvDef.eCHARAGEKI.MAIN_QUEST_BEFORE, id, -1);
        hasVoice.Active = KvMasterManager.GetMasterData<KvMasterDrama>().GetValueOrDefault(drama)?.HasVoice() == true;
        if (!Group.CheckQuestReleased(quest))
        {
            button.SetEnabled(false);
            imageDisable.Active = true;
            textUnlockCondition.Content = quest.releaseConditionText;
            return;
        }
        textTitle.Content = quest.name;
        int cost = quest.ap;
        // In the tutorial the coefficient is not applied, so the cost stays at the quest's ap in
        // the plain colour. Otherwise ApplyCoefficient sets the cost, and its result picks the
        // colour.
        bool isReduced = !KvTutorialManager.IsInTutorial() && KvAPICacheData.GetQuestCoefficientsCache().ApplyCoefficient(quest, out cost);
        textCost.Content = $"{cost}";
        textCost.Color = KvDef.CreateColorFromHtmlString(isReduced ? c_CAMPAIGN_COST_COLOR : c_COST_COLOR);
        button.OnClickUp(CbSelectQuest);

        var missions = Group.GetConditionMissionsByQuestId(id);
        foreach (var mission in missions.Order())
        {
            var mark = Copy(motif, motif.Object.Parent);
            mark.Object.Active = true;
            mark.SetSprite(Group.CheckConditionMissionCleared(mission.keyId), mission.IsSpecialMission());
        }
        // Missions come before the quest itself: 3 of 3 cleared shows complete, while 2 of 3 shows
        // clear if the quest is cleared and new if not.
        bool isComplete = Group.GetClearedConditionMissionIds(missions).Count == missions.Count;
        (isComplete ? statusComplete : Group.CheckQuestCleared(id) ? statusClear : statusNew).Active = true;
    }

    private void CbSelectQuest()
    {
        if (item.IsMoved()) return;
        // The quest id is left before the switch, so that it is there when the preparation screen
        // comes in.
        KvScreenConfirmPrepare.SetInputParam((int)mstQuest.keyId);
        Group.SwitchScreen(KvScreenProduceSelectGroup.eSCREEN_INDEX.CONFIRM_PREPARE);
    }
}
