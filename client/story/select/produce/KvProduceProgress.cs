namespace Troupe.Client;

/// <summary>How far a chapter or an area is: the shares of its quests and missions that are cleared, and a mark.</summary>
public class KvProduceProgress : Component
{
    [Set] public Text textClearRate, textMissionRate;
    [Set] public SceneObject clearBar, missionBar;

    /// <summary>Holds the marks; its row shows it while it is the chosen one.</summary>
    [Set] public SceneObject imageStatus;
    [Set] public SceneObject statusComplete, statusClear, statusNew;

    public void Show(int sQuests, int sClearedQuests, List<KvMasterMainQuestConditionMission> pMissions)
    {
        int clearRate = Show(textClearRate, clearBar, sClearedQuests, sQuests);
        int missionRate = Show(textMissionRate, missionBar, KvScreenProduceSelectGroup.I!.GetClearedConditionMissionIds(pMissions).Count,
            pMissions.Count);
        statusComplete.Active = missionRate == 100;
        statusClear.Active = missionRate < 100 && clearRate == 100;
        statusNew.Active = missionRate < 100 && sClearedQuests == 0;
    }

    private static int Show(Text text, SceneObject bar, int done, int all)
    {
        int rate = done * 100 / Math.Max(1, all);
        text.Content = $"{rate}";
        bar.AnchorMax = new(rate / 100f, 1);
        bar.Active = rate > 0;
        return rate;
    }
}
