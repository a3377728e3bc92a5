/*
 * Extends the common row with the song, difficulty and score that a mission asks for.
 * SetMissionData fills the row, while the static ShowCondition needs no row and writes to whatever
 * texts it is given.
 */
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
        ShowCondition(mission, textScoreMissionSongName, textScoreMissionDifficulty, textRequiringScore);
        // This must follow the base call, which has already set the ordinary sprite for the same
        // state and would otherwise overwrite the special one.
        if (mission.IsSpecialMission()) missionAchieveIcon.Sprite = cleared ? spMissionAchieveSprite : spMissionNotAchieveSprite;
    }

    public static void ShowCondition(KvMasterMainQuestConditionMission pMission, Text pSong, Text pDifficulty, Text pScore)
    {
        var asked = pMission.GetCondition();
        var difficulty = (ZrDef.eDIFFICULTY)asked.difficulty;
        // A song that is missing from the table gives an empty title, while the difficulty and
        // score are still shown.
        pSong.Content = KvMasterManager.GetMasterData<KvMasterSong>().GetValueOrDefault(asked.songId)?.title ?? "";
        pDifficulty.Content = KvDef.GetSongDifficultyString(difficulty);
        pDifficulty.Color = KvDef.GetSongDifficultyTextColor(difficulty);
        pScore.Content = KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__MISSION_TARGET_SCORE, asked.totalScore);
    }
}
