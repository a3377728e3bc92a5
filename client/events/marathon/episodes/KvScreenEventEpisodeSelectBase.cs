/*
 * Fills the list once at the start from the group's quests and the player's progress, and leads a
 * chosen episode to the preparation page.
 */
namespace Troupe.Client;

/// <summary>The episodes that the player has reached and the first one that she has not, the latest on top.</summary>
public abstract class KvScreenEventEpisodeSelectBase : Component
{
    [Set] public KvScrollList episodeScrollList;

    protected abstract KvScreenEventEpisodeSelectGroupBase Group { get; }

    /// <param name="pQuests">The first episode first.</param>
    public static List<KvMasterMarathonQuest> CreateDisplayQuestList(List<KvMasterMarathonQuest> pQuests, int sCleared, int sPoints) =>
        [.. pQuests.Take(pQuests.TakeWhile((quest, i) => i <= sCleared && quest.requiringPoint <= sPoints).Count() + 1).Reverse()];

    protected override void OnStarted()
    {
        var quests = Group.GetQuestList();
        var progress = KvEventContainer.I.LatestMarathonDetail!.user.marathon;
        int cleared = progress.clearedQuestIds.Count;
        // Say the quests require 0, 100, 200 and 300 points, one is cleared and the player has
        // 150. The first two are reached, so the third is added as the next goal and the rows run
        // 3, 2, 1. Numbers come from the full list, not from the row's place.
        episodeScrollList.Fill(CreateDisplayQuestList(quests, cleared, progress.totalPoint),
            (KvScreenMarathonEpisodeSelectScrollItem row, KvMasterMarathonQuest quest) => row.UpdateItemUi(
                quests.IndexOf(quest) + 1, quest, quests.IndexOf(quest) <= cleared, Group.CheckClearedQuest(quest), () =>
                {
                    // The quest is left before the switch, because the preparation page reads it
                    // while coming in.
                    KvScreenEventConfirmPrepareBase.SetSelectQuestData(quest);
                    Group.SwitchScreen(KvScreenEventEpisodeSelectGroupBase.eSCREEN_INDEX.CONFIRM_PREPARE);
                }));
    }
}
