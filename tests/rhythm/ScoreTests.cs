/*
 * Plays small charts through the rhythm manager and checks the totals the model holds afterwards.
 * Play starts the song, adds scripted fingers and steps until the last note is over. Song sets the
 * base score to 100, so the expected totals can be added up by hand. The last test starts its song
 * without fingers, so its notes are lost.
 */
using Troupe.Client;
using static Troupe.Client.ZrDef.eNOTE_TYPE;

namespace Troupe.Tests.RhythmTests;

/// <summary>Points, chain, voltage and rank of a few notes. A perfect tap is worth 100.</summary>
public sealed class ScoreTests : RhythmTest
{
    /// <summary>
    /// Ticks to a beat, as Song writes them. A beat lasts 0.4 s: the five beats held below make two
    /// seconds.
    /// </summary>
    private const int Beat = 48;

    private static void Play(ZethRhythmParam param, float laziness = 0)
    {
        Start(param);
        new Engine.SceneObject("fingers").Add<ScriptedFingers>().laziness = laziness;
        PlayTo(Model.pNotes![0][^1].lKeyOff / (double)ZrDef.s_sSampleRate + 0.4);
    }

    private static ZethRhythmParam Taps(int count) =>
        Song([.. Enumerable.Range(4, count).Select(i => new ZrChartNote(i * Beat, 1, 5, NORMAL))]);

    [Fact]
    public void Ten_in_a_chain_give_a_bonus_and_the_rank_follows_the_score()
    {
        var param = Taps(12);
        param.sInitialScore = 50;
        (param.sRankThreshold_C, param.sRankThreshold_B, param.sRankThreshold_A, param.sRankThreshold_S) = (100, 200, 300, 1350);
        // 50 + 12 × 100 + 100 for the chain = 1350, which just reaches the highest threshold, and
        // that is enough for SS.
        Play(param);
        Assert.Equal((1350, 100, 12), (Model.sTotalScore, Model.sTotalChainBonus, Model.sMaxChainCount));
        Assert.Equal(ZrDef.eRANK_TYPE.RANK_SS, Model.RankType.Value);
    }

    [Fact]
    public void Fever_adds_by_the_voltage_above_its_line_and_ends_with_a_fall()
    {
        var param = Taps(4);
        param.sInitialVoltage = 95;
        param.sVoltageAddPerfect = 10;
        Play(param);
        // 105, 115, then the highest, 120, twice.
        Assert.Equal((120, 5 + 15 + 20 + 20), (Model.VoltageGauge.Value, Model.sTotalFeverBonus));
        End();

        param = Taps(2);
        param.sInitialVoltage = 101;
        param.sVoltageAddLostAboveFever = -4;
        // The first loss does not leave 101 - 4 = 97: the end of fever drops the voltage to 90,
        // and the second loss takes 3 more.
        Play(param, laziness: 1);
        Assert.Equal((90 - 3, 0, 2), (Model.VoltageGauge.Value, Model.sTotalScore, Model.sLostCount));
    }

    [Fact]
    public void Holding_is_worth_a_fifth_of_the_head_for_each_second()
    {
        // 100 for the head, 2 × 20 for holding and 100 for the tail; head and tail each add one to
        // the chain.
        Play(Song(new ZrChartNote(Beat * 4, Beat * 5, 5, NORMAL)));
        // Two seconds.
        Assert.Equal((240, 2), (Model.sTotalScore, Model.NowChainCount.Value));
    }

    [Fact]
    public void What_was_judged_last_before_a_performance_counts_once()
    {
        var param = SampleSong.Param(ZrDef.eDIFFICULTY.DEBUT);
        // One is lost in each frame, also in that in which the performance begins.
        param.pBntData = ZrNotesWriter.Write(SampleSong.Tempo, 4410,
            Enumerable.Range(0, 60).Select(i => new ZrChartNote(147_000 + i * 183, 1, 5, NORMAL)));
        Start(param);
        PlayTo(16);
        // The chart has 60 notes, so a higher count means that one was counted twice.
        Assert.InRange(Model.sLostCount, 20, 60);
    }
}
