/*
 * Builds the parameters of a song in memory: Param puts sound, chart, lyrics, cards and score
 * limits into one ZethRhythmParam. Sound and chart are made apart and share only the tempo, 0.4
 * seconds a beat, and a start at zero, which keeps the notes on the beat. The chart is made anew
 * for each call, while the sound is made on first use and then kept.
 */
namespace Troupe.Client;

/// <summary>A made-up song of 72 seconds: a beat to hear, a chart to see, five idols to pick.</summary>
internal static class SampleSong
{
    public const float Tempo = 150;
    private const int TicksPerBeat = 48, Length = 72, Rate = 48_000;

    private static readonly Lazy<(byte[] Sheet, byte[]? Bank)> Sound = new(MakeSound);

    /// <summary>Without phases it is one long groove from its fourth second on.</summary>
    public static ZethRhythmParam Param(ZrDef.eDIFFICULTY eDifficulty, bool bPhases = true)
    {
        var param = new ZethRhythmParam
        {
            pAcbData = Sound.Value.Sheet, pAwbData = Sound.Value.Bank,
            pBntData = ZrNotesWriter.Write(Tempo, TicksPerBeat, Notes(eDifficulty)),
            bOmit3D = true, eDifficulty = eDifficulty, pSongTitle = "星降るスポットライト", sJudgePerfect = 40,
            pLyrics = new ZlLyrics { theLyrics = [.. Enumerable.Range(0, Length / 4).Select(Line)] },
            pCardParamList = [.. Enumerable.Range(0, 5).Select(Card)],
            sBaseScore = 300, sRankThreshold_C = 12_000, sRankThreshold_B = 25_000, sRankThreshold_A = 38_000, sRankThreshold_S = 52_000,
        };
        if (!bPhases) return param;
        // The three spans in Notes lie inside these grooves, the first from 3.2 to 11.5 seconds
        // within 1 to 14, so a phase and its span must move together.
        param.fGroove1StartSec = 1;
        param.fPerform1StartSec = 14;
        param.fGroove2StartSec = 31;
        param.fPerform2StartSec = 43;
        param.fGroove3StartSec = 57.5f;
        param.fGroove3EndSec = 70;
        return param;
    }

    private static ZlLyricsItem Line(int sIndex) => new()
    {
        lyricLine = sIndex % 2 == 0 ? "<星,ほし>が<降,ふ>るステージで" : "きみの<名前,なまえ>をうたうよ", showFrom = sIndex * 4, showTo = sIndex * 4 + 3.6f,
    };

    private static ZethRhythmCardParam Card(int sSlot) => new()
    {
        sCardId = sSlot + 1, sCharacterId = sSlot + 1, fMotivation = 25 * sSlot, pCharaName = $"アイドル{sSlot + 1}",
        pCardSkillName = "きらめきステップ", pCardSkillDesc = "スコアとボルテージがアップ", pOutroWaitTimeList = [6, 6, 6],
        pCardSpSkillName = "とっておきのフィナーレ", pCardSpSkillDesc = "スコアが大きくアップ", pSpSkillParamList = [new() { sAddValue = 5_000 }],
        pSkillParamList =
        [
            new() { sAddValue = 2_000, sAddValueKizuna = 3_000 },
            new() { eSkillType = ZethRhythmSkillParam.eSKILL_TYPE.SKILL_ADD_VOLTAGE, sAddValue = 10, sAddValueKizuna = 15 },
        ],
    };

    /// <summary>Every kind of note in turn, closer together the harder it is.</summary>
    private static IEnumerable<ZrChartNote> Notes(ZrDef.eDIFFICULTY eDifficulty)
    {
        ZrDef.eNOTE_TYPE[] kinds =
        [
            ZrDef.eNOTE_TYPE.NORMAL, ZrDef.eNOTE_TYPE.NORMAL, ZrDef.eNOTE_TYPE.FLICK_LEFT, ZrDef.eNOTE_TYPE.NORMAL,
            ZrDef.eNOTE_TYPE.FLICK_UP, ZrDef.eNOTE_TYPE.DOUBLE, ZrDef.eNOTE_TYPE.NORMAL, ZrDef.eNOTE_TYPE.FLICK_RIGHT,
        ];
        // A step is 96 ticks for DEBUT, 24 for PRO and 48 otherwise: 0.8, 0.2 and 0.4 seconds.
        int step = TicksPerBeat * (eDifficulty == ZrDef.eDIFFICULTY.DEBUT ? 2 : 1) / (eDifficulty == ZrDef.eDIFFICULTY.PRO ? 2 : 1);
        int count = 0, path = 5, way = 1;
        foreach (var (from, to) in ((float, float)[])[(3.2f, 11.5f), (33, 40.5f), (59.5f, 69)])
        {
            int last = TickAt(to);
            // The first note falls on the next step even when the span starts on one: 3.2 seconds
            // are tick 384, and with a step of 48 it comes at 432.
            for (int tick = (TickAt(from) / step + 1) * step; tick < last; tick += step, count++)
            {
                // Turns round before the path would leave 0 to 11, so 10 follows 11.
                if (path + way is < 0 or > 11) way = -way;
                path += way;
                bool isLong = count % 11 == 10;
                // Every eleventh note is long. Count 10 is even and gives a NORMAL; count 21 is
                // odd and takes kinds[5], a DOUBLE.
                var kind = isLong && count % 2 == 0 ? ZrDef.eNOTE_TYPE.NORMAL : kinds[count % kinds.Length];
                yield return new ZrChartNote(tick, isLong ? TicksPerBeat * 2 : 1, path, kind);
                // Skips the held time, so that the next head comes one step after the tail.
                if (isLong) tick += TicksPerBeat * 2;
            }
        }

        static int TickAt(float seconds) => (int)(seconds * Tempo / 60 * TicksPerBeat);
    }

    private static (byte[], byte[]?) MakeSound()
    {
        float[] samples = new float[Length * Rate];
        float beat = 60 / Tempo;
        float[] bass = [55, 55, 65.4f, 49];
        for (int i = 0; i < samples.Length; i++)
        {
            float now = i / (float)Rate, since = now % beat;
            // The phase falls ever more slowly, so each beat starts high and drops in pitch as it
            // fades.
            float kick = MathF.Sin(380 * MathF.Exp(-since * 18)) * MathF.Exp(-since * 9);
            float tone = MathF.Sin(2 * MathF.PI * bass[(int)(now / beat / 4) % 4] * 2 * now) * 0.25f;
            // The peak stays within (0.5 + 0.25) * 0.6 = 0.45.
            samples[i] = (kick * 0.5f + tone) * 0.6f;
        }
        return CueSheetWriter.Write([new CueSource("song", 0, samples)], true);
    }
}
