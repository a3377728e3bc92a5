/*
 * Fills one mission's entry with the song, the difficulty and the score that its condition asks
 * for, after the base class has set title and reward.
 */
namespace Troupe.Client;

/// <summary>A mission that asks for a score in a song.</summary>
public class KvRhythmResultMissionScoreItem : KvRhythmResultMissionItem
{
    [Set] public Text textScoreMissionSongName, textScoreMissionDifficulty, textRequiringScore;
    [Set] public ClipPlayer spAnimMotif;

    public override void SetMissionData(KvMasterMainQuestConditionMission pMissionData,
        KvMasterMainQuestConditionMissionRewardItem? pReward)
    {
        base.SetMissionData(pMissionData, pReward);
        var asked = pMissionData.GetCondition();
        // A song that the master data does not know leaves the name empty.
        textScoreMissionSongName.Content = KvMasterManager.GetMasterData<KvMasterSong>().GetValueOrDefault(asked.songId)?.title ?? "";
        textScoreMissionDifficulty.Content = KvDef.GetSongDifficultyString((ZrDef.eDIFFICULTY)asked.difficulty);
        textScoreMissionDifficulty.Color = KvDef.GetSongDifficultyTextColor((ZrDef.eDIFFICULTY)asked.difficulty);
        textRequiringScore.Content = KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__MISSION_TARGET_SCORE, asked.totalScore);
        // The base class stamps through animMotif, so swapping the player here makes its stamp use
        // the special motif. The targets are worked out before anything is assigned, so the object
        // switched off is still the plain motif's.
        if (pMissionData.IsSpecialMission()) (animMotif.Object.Active, spAnimMotif.Object.Active, animMotif) = (false, true, spAnimMotif);
    }
}
