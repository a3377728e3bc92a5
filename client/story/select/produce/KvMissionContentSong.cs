/*
 * Shows a mission's song, difficulty and score, all taken from its condition, after the base class
 * has filled the common parts.
 */
namespace Troupe.Client;

/// <summary>A mission that asks for a score in a song.</summary>
public class KvMissionContentSong : KvMissionContentBase
{
    /// <summary>
    /// The order is fixed by the condition's difficulty, which is the index here: 0 is debut, 1
    /// regular and 2 pro.
    /// </summary>
    private static readonly (string Code, string Color)[] c_DIFFICULTIES =
    [
        (KvLocalizeCode.c_COMMON__SONG_DIFFICULTY_DEBUT, "#0066ff"), (KvLocalizeCode.c_COMMON__SONG_DIFFICULTY_REGULAR, "#fd8a03"),
        (KvLocalizeCode.c_COMMON__SONG_DIFFICULTY_PRO, "#ed1b23"),
    ];

    [Set] public Text textSongName, textDifficulty, textScore;
    [Set] public KvTicker tickerSongName;

    public override void SetParameter(KvMasterMainQuestConditionMission pMstMission, bool bIsCleared)
    {
        base.SetParameter(pMstMission, bIsCleared);
        var asked = pMstMission.GetCondition();
        textSongName.Content = KvMasterManager.GetMasterData<KvMasterSong>().GetValueOrDefault(asked.songId)?.title ?? "";
        tickerSongName.SetTickerMode(KvTicker.eTickerMode.Auto);
        textScore.Content = $"{asked.totalScore}";
        // A difficulty of 3 or more leaves that text as it was, with song and score already set. A
        // negative one gets the free wording and keeps its colour; 1 gives the regular wording in
        // #fd8a03.
        if (asked.difficulty >= c_DIFFICULTIES.Length) return;
        string code = asked.difficulty < 0 ? KvLocalizeCode.c_COMMON__SONG_DIFFICULTY_FREE : c_DIFFICULTIES[asked.difficulty].Code;
        textDifficulty.Content = KvLocalizeManager.GetMessage(code)?.message ?? "";
        if (asked.difficulty >= 0) textDifficulty.Color = KvDef.CreateColorFromHtmlString(c_DIFFICULTIES[asked.difficulty].Color);
    }
}
