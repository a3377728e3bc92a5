namespace Troupe.Client;

/// <summary>An idol who sings a song.</summary>
public class KvMasterSongCharacters : KvMasterData
{
    public int songId, characterId;
}

/// <summary>How an idol dances a song in a position.</summary>
public class KvMasterSongCharacterMotion : KvMasterData
{
    public int songId, characterId, position;
    public string danceMotionAssetName = "", facialAssetName = "";
}

/// <summary>How an idol dances a song when a certain group is on stage.</summary>
public class KvMasterSongCharacterSpecialMotion : KvMasterData
{
    public int songId, characterId, position, groupId;
    public string danceMotionAssetName = "", facialAssetName = "";
}

/// <summary>A song in one difficulty: the scores of its ranks, the judgement windows in milliseconds, what fills the voltage.</summary>
public class KvMasterSongDifficulty : KvMasterData
{
    public int id, songId, difficulty, level;
    public int rankBMinScore, rankAMinScore, rankSMinScore, rankSsMinScore;
    public float traceLineLength;
    public int judgeOk, judgeGood, judgeGreat, judgePerfect, judgeMultTap;
    public float feverPointLostInFever, feverPointOkInFever, feverPointGoodInFever, feverPointGreatInFever, feverPointPerfectInFever;
    public float feverPointLostOutFever, feverPointOkOutFever, feverPointGoodOutFever, feverPointGreatOutFever, feverPointPerfectOutFever;
    public float feverPointLost, feverPointOk, feverPointGood, feverPointGreat, feverPointPerfect;
    public int acquireUserExp, acquireCardExp, acquireFansCount, acquireProducePoint, notesCount;
}

/// <summary>A mission of one difficulty.</summary>
public class KvMasterSongDifficultyMission : KvMasterData
{
    public int id;
    public string type = "";
    public int song_difficulty_id;
    public string title = "", description = "";
    public int num;
    public string conditions = "";
    public int item_id;
    public string item_type = "";
    public int level, quantity;
}

/// <summary>The parts of a song, in seconds from its start; the row's id is the song's.</summary>
public class KvMasterSongTiming : KvMasterData
{
    public float ttGroove1StartSecond, ttPerformance1StartSecond, ttGroove2StartSecond, ttPerformance2StartSecond;
    public float ttGroove3StartSecond, ttGroove3EndSecond;
}

/// <summary>What a card does in a live: up to two effects.</summary>
public class KvMasterPerformance : KvMasterData
{
    public int effect1Id = -1, effect2Id = -1;
    public string name = "", description = "";

    public List<KvMasterPerformanceEffect> FindPerformanceEffects() =>
        [.. new[] { KvDef.FindPerformanceEffect(effect1Id), KvDef.FindPerformanceEffect(effect2Id) }.OfType<KvMasterPerformanceEffect>()];
}

/// <summary>One effect of a performance.</summary>
public class KvMasterPerformanceEffect : KvMasterData
{
    public string type = "";

    /// <summary>The JSON of a <see cref="KvMasterPerformanceEffectTarget"/>.</summary>
    public string target = "";

    public int value;
    public string description = "";

    public KvMasterPerformanceEffectTarget GetEffectTarget()
    {
        var decoded = new KvMasterPerformanceEffectTarget();
        KvJson.Decode(target, decoded);
        return decoded;
    }
}

/// <summary>Whom an effect reaches.</summary>
public class KvMasterPerformanceEffectTarget
{
    public List<int> characters = [], attributes = [];
}

/// <summary>The music of the home desk in a period, whose ends count.</summary>
public class KvMasterMyDeskMusic : KvMasterData
{
    public int cueId;
    public long startAt, endAt;

    public bool IsPeriod()
    {
        var now = KvDef.CurrentClientDateTime();
        return KvDef.ConvertUnixTimeToUTC(startAt) <= now && now <= KvDef.ConvertUnixTimeToUTC(endAt);
    }
}
