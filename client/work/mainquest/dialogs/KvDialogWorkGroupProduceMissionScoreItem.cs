namespace Troupe.Client;

/// <summary>A mission that asks for a score in a song.</summary>
public class KvDialogWorkGroupProduceMissionScoreItem : KvDialogProduceMissionItem
{
    [Set] public Text textScoreMissionSongName, textScoreMissionDifficulty, textRequiringScore;
    [Set] public Sprite spMissionAchieveSprite, spMissionNotAchieveSprite;

    public override void SetMissionData(KvMasterMainQuestConditionMission mission, KvMasterMainQuestConditionMissionRewardItem? reward,
                                        bool cleared)
    {
        base.SetMissionData(mission, reward, cleared);
        var asked = mission.GetCondition();
        var difficulty = (ZrDef.eDIFFICULTY)asked.difficulty;
        textScoreMissionSongName.Content = KvMasterManager.GetMasterData<KvMasterSong>().GetValueOrDefault(asked.songId)?.title ?? "";
        textScoreMissionDifficulty.Content = KvDef.GetSongDifficultyString(difficulty);
        textScoreMissionDifficulty.Color = KvDef.GetSongDifficultyTextColor(difficulty);
        textRequiringScore.Content = KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__MISSION_TARGET_SCORE, asked.totalScore);
        if (mission.IsSpecialMission()) missionAchieveIcon.Sprite = cleared ? spMissionAchieveSprite : spMissionNotAchieveSprite;
    }
}
