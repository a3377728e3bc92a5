/*
 * Plays songs of one to three notes and touches them at chosen samples to see which judgement,
 * score and voltage follow. Begin starts a song and stops shortly before the note; StepTo then
 * brings the clock to an exact sample and lets the touch be seen there. A tap or flick has its
 * final judgement in eJudgeKeyOff, while a held note first gets eJudgeKeyOn for its head. Injected
 * input takes effect in the next Step, so the order of injecting and stepping decides the result.
 */
using Troupe.Client;
using Troupe.Engine;
using static Troupe.Client.ZrDef.eNOTE_TYPE;
using Judge = Troupe.Client.ZrDef.eNOTE_JUDGE_TYPE;

namespace Troupe.Tests.RhythmTests;

/// <summary>Single notes, touched at exact moments. The windows are 20, 70, 120 and 160 ms, and 100 for several fingers.</summary>
public sealed class JudgementTests : RhythmTest
{
    /// <summary>
    /// A beat is 48 ticks or 0.4 seconds, at 44,100 samples a second. Ticks place the notes,
    /// samples time the touches.
    /// </summary>
    private const int Beat = 48, SamplesPerBeat = 17_640;
    private static readonly Vector2 Middle = new(667, 200);

    /// <summary>A note four beats into the song, with its head at 70,560 samples.</summary>
    private static ZrNote Begin(ZrDef.eNOTE_TYPE kind, int beats = 0, int judgePerfect = 20)
    {
        // Without beats the length is 1, which makes a tap. The second note comes 14.4 seconds
        // after the first, out of reach of the touches.
        var param = Song(new ZrChartNote(Beat * 4, beats == 0 ? 1 : beats * Beat, 5, kind), new ZrChartNote(Beat * 40, 1, 5, NORMAL));
        param.sJudgePerfect = judgePerfect;
        Start(param);
        // Stops 0.4 seconds before the head, well outside the 160 ms in which an early touch is
        // noticed.
        PlayTo(1.2);
        return Model.pNotes![0][0];
    }

    /// <summary>Steps so that the next touches are seen when the clock stands so many samples from a moment.</summary>
    private static void StepTo(long sample, Action touch)
    {
        while (sample - Model.lNowSample > 900) Step(1, 1 / 60.0);
        // Frames of 735 samples have brought the clock to within 900 of the goal. The touch must
        // be injected now, because the step that follows is the one that sees it.
        touch();
        // This step is cut to what remains, and the tiny extra keeps rounding from losing a
        // sample. The goal must lie ahead of the clock, or the step would be negative.
        Step(1, (sample - Model.lNowSample) / (double)ZrDef.s_sSampleRate + 1e-7);
        Assert.InRange(Model.lNowSample - sample, -1, 1);
    }

    /// <summary>
    /// Fingers lie 50 apart in height, so a later move of finger 1 has to add that 50 to its
    /// target.
    /// </summary>
    private static void Down(int finger = 0) => Input.Inject(finger, TouchPhase.Began, Middle + new Vector2(0, finger * 50));

    private static void Up(int finger = 0) => Input.Inject(finger, TouchPhase.Ended, Middle + new Vector2(0, finger * 50));

    /// <summary>
    /// In samples the windows end at 882, 3,087, 5,292 and 7,056. So 800 off is PERFECT, 3,000
    /// GREAT and 5,200 GOOD. An early touch at 6,000 is a MISS and at 7,200 goes unnoticed, while a
    /// note left for 5,400 is LOST, because no late side exists beyond GOOD.
    /// </summary>
    [Theory]
    [InlineData(-800, Judge.PERFECT, 100, 2)]
    [InlineData(800, Judge.PERFECT, 100, 2)]
    [InlineData(-1000, Judge.GREAT, 75, 1)]
    [InlineData(3000, Judge.GREAT, 75, 1)]
    [InlineData(-5200, Judge.GOOD, 50, 0)]
    [InlineData(5200, Judge.GOOD, 50, 0)]
    [InlineData(-6000, Judge.MISS, 0, 0)]
    [InlineData(-7200, Judge.NONE, 0, 0)]
    [InlineData(5400, Judge.LOST, 0, 0)]
    public void A_tap_is_judged_and_paid_by_its_distance_and_only_early_ones_miss(int late, Judge expected, int score, int voltage)
    {
        var note = Begin(NORMAL);
        StepTo(note.lKeyOn + late, () => Down());
        Assert.Equal(expected, note.eJudgeKeyOff);
        Assert.Equal((score, voltage, score > 0 ? 1 : 0), (Model.sTotalScore, Model.VoltageGauge.Value, Model.NowChainCount.Value));
    }

    [Fact]
    public void A_latency_makes_notes_due_later_than_they_are_heard()
    {
        var param = Song(new ZrChartNote(Beat * 4, 1, 5, NORMAL));
        param.sLatency = 200;
        Start(param);
        PlayTo(1.5);
        // 200 ms are 8,820 samples, by which the notes' clock runs behind the music.
        Assert.InRange(KvAudioManager.I!.sourceBGM!.GetPlayback().PlayedSamples - Model.lNowSample, 8000, 9600);
    }

    [Fact]
    public void Two_fingers_count_when_both_have_come_and_one_alone_is_good_at_best()
    {
        var note = Begin(DOUBLE);
        // This finger is 34 ms early and would be GREAT by itself. The note stays open, and the
        // moment of the second finger decides.
        StepTo(note.lKeyOn - 1500, () => Down());
        Assert.Equal(Judge.NONE, note.eJudgeKeyOff);
        StepTo(note.lKeyOn, () => Down(1));
        Assert.Equal(Judge.PERFECT, note.eJudgeKeyOff);
        End();

        note = Begin(DOUBLE);
        StepTo(note.lKeyOn, () => Down());
        // Eight frames are 133 ms, longer than the 100 ms that the note waits for its second
        // finger.
        for (int i = 0; i < 8 && note.eJudgeKeyOff == Judge.NONE; i++) Step(1, 1 / 60.0);
        Assert.Equal(Judge.GOOD, note.eJudgeKeyOff);
    }

    /// <summary>
    /// The end is judged like a tap: 5,000 samples early is GOOD, 12,000 is outside every window
    /// and a MISS, and holding on for 6,000 too long is LOST. In the second row the release is
    /// exact, but the GREAT head limits the result.
    /// </summary>
    [Theory]
    [InlineData(0, 0, Judge.PERFECT)]
    [InlineData(-2500, 0, Judge.GREAT)]
    [InlineData(0, -5000, Judge.GOOD)]
    [InlineData(0, -12000, Judge.MISS)]
    [InlineData(0, 6000, Judge.LOST)]
    public void A_held_note_is_judged_again_when_it_is_let_go_and_is_no_better_than_its_head(int headLate, int late, Judge expected)
    {
        var note = Begin(NORMAL, 2);
        StepTo(note.lKeyOn + headLate, () => Down());
        Assert.Equal((headLate == 0 ? Judge.PERFECT : Judge.GREAT, Judge.NONE), (note.eJudgeKeyOn, note.eJudgeKeyOff));
        StepTo(note.lKeyOff + late, () => Up());
        Step(1, 1 / 60.0);
        Assert.Equal(expected, note.eJudgeKeyOff);
        if (late == 0) Assert.Equal(2 * SamplesPerBeat, note.lValidHoldCount, 40.0);
    }

    /// <summary>
    /// Letting go at the exact end without a flick is a MISS. With the flick, its own moment
    /// counts: 2,500 samples late is 57 ms, so GREAT.
    /// </summary>
    [Theory]
    [InlineData(60, 0, Judge.PERFECT)]
    [InlineData(60, 2500, Judge.GREAT)]
    [InlineData(0, 0, Judge.MISS)]
    public void A_held_note_with_an_arrow_ends_by_its_flick_alone(int y, int late, Judge expected)
    {
        var note = Begin(FLICK_UP, 2);
        StepTo(note.lKeyOn, () => Down());
        StepTo(note.lKeyOff + late, () => Input.Inject(0, y == 0 ? TouchPhase.Ended : TouchPhase.Moved, Middle + new Vector2(0, y)));
        Assert.Equal(expected, note.eJudgeKeyOff);
    }

    /// <summary>
    /// The flick comes 57 ms after the touch and would be GREAT if it were timed itself; PERFECT
    /// shows that the touch counts. A move the wrong way leaves the note open, but lifting the
    /// finger without a flick ends it as a MISS.
    /// </summary>
    [Theory]
    [InlineData(FLICK_UP, 0, 60, Judge.PERFECT)]
    [InlineData(FLICK_LEFT, -60, 0, Judge.PERFECT)]
    [InlineData(FLICK_LEFT, 60, 0, Judge.NONE)]
    [InlineData(FLICK_LEFT, 0, 0, Judge.MISS)]
    public void A_flick_takes_the_judgement_of_its_touch_if_it_goes_the_right_way(ZrDef.eNOTE_TYPE kind, int x, int y, Judge expected)
    {
        var note = Begin(kind);
        StepTo(note.lKeyOn, () => Down());
        StepTo(note.lKeyOn + 2500, () =>
            Input.Inject(0, x == 0 && y == 0 ? TouchPhase.Ended : TouchPhase.Moved, Middle + new Vector2(x, y)));
        Assert.Equal(expected, note.eJudgeKeyOff);
    }

    [Theory]
    [InlineData(FLICK_UP_DOUBLE, 0, 60, 0, 60)]
    [InlineData(FLICK_LEFT_RIGHT, -60, 0, 60, 0)]
    public void Two_fingers_may_flick_one_after_the_other(ZrDef.eNOTE_TYPE kind, int x1, int y1, int x2, int y2)
    {
        var note = Begin(kind);
        StepTo(note.lKeyOn, () => { Down(); Down(1); });
        Input.Inject(0, TouchPhase.Moved, Middle + new Vector2(x1, y1));
        Step(2, 1 / 60.0);
        Assert.Equal(Judge.NONE, note.eJudgeKeyOff);
        Input.Inject(1, TouchPhase.Moved, Middle + new Vector2(x2, y2 + 50));
        Step(1, 1 / 60.0);
        Assert.Equal(Judge.PERFECT, note.eJudgeKeyOff);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_chain_is_stroked_through_the_middle_and_a_zigzag_by_turning_back(bool turns)
    {
        Start(Song(
            new ZrChartNote(Beat * 4, 1, 5, FLICK_RIGHT) { eFlickChain = ZrDef.eFLICKCHAINFLAG.TRUE, sNextTick = Beat * 5 },
            new ZrChartNote(Beat * 5, 1, 6, FLICK_LEFT) { eFlickChain = ZrDef.eFLICKCHAINFLAG.ZIGZAG },
            new ZrChartNote(Beat * 6, 1, 6, FLICK_RIGHT) { eFlickChain = ZrDef.eFLICKCHAINFLAG.TRUE }));
        PlayTo(1.2);
        var notes = Model.pNotes![0];
        Assert.Same(notes[1], notes[0].pNextNote_CHAIN);
        Input.Inject(0, TouchPhase.Began, Middle - new Vector2(80, 0));
        StepTo(notes[0].lKeyOn - 2500, () => Input.Inject(0, TouchPhase.Moved, Middle + new Vector2(80, 0)));
        // The stroke passed the middle 57 ms early, when a tap would be GREAT, and is still
        // PERFECT.
        Assert.Equal(Judge.PERFECT, notes[0].eJudgeKeyOff);
        if (turns) StepTo(notes[1].lKeyOn, () => Input.Inject(0, TouchPhase.Moved, Middle - new Vector2(80, 0)));
        // A stroke needs a touch of its own, unless the turn before it was missed.
        StepTo(notes[2].lKeyOn, () => Input.Inject(0, TouchPhase.Moved, Middle + new Vector2(80, 0)));
        PlayTo(2.8);
        // After a turn the finger has no new touch for the third note, which is LOST. Without the
        // turn the second note is LOST, and the finger, already on the right, still earns a GOOD
        // for the third. By 2.8 seconds the third note, due at 2.4, is past its last window.
        Assert.Equal(turns ? (Judge.PERFECT, Judge.LOST) : (Judge.LOST, Judge.GOOD), (notes[1].eJudgeKeyOff, notes[2].eJudgeKeyOff));
    }
}
