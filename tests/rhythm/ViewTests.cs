/*
 * Checks the parts of the song's screen at chosen moments. Some tests ask a path, a timeline block
 * or a pool directly with made-up times; the others start a song and step it with PlayTo, then
 * read the presenter's views. Times in seconds follow from the charts: 48 ticks are a beat of 0.4
 * s, so 120 ticks are a second.
 */
using Troupe.Client;
using Troupe.Engine;
using State = Troupe.Client.ZrDef.TimelineBlockType;

namespace Troupe.Tests.RhythmTests;

/// <summary>What stands where and when on the screen of a song.</summary>
public sealed class ViewTests : RhythmTest
{
    /// <summary>
    /// The note is due at 100,000 and travels for 66,150 samples, so it sets off at 33,850. The 500
    /// ms before that, 22,050 samples, it waits at the start, hence 11,800. Half way is 100,000 -
    /// 33,075 = 66,925. Both outer limits belong to the time in which it shows.
    /// </summary>
    [Theory]
    [InlineData(11_799, false, 0)]
    [InlineData(11_800, true, 1)]
    [InlineData(33_850, true, 1)]
    [InlineData(66_925, true, 0.5f)]
    [InlineData(100_000, true, 0)]
    [InlineData(100_001, false, 0)]
    public void A_note_waits_travels_and_goes(long clock, bool shows, float part)
    {
        var path = ZrNotesTraceLinearCache.GetTracerByGenerateId(6);
        Assert.Equal(shows, path.GetPosition(100_000, clock, 66_150, out var place, out _, 500));
        if (shows) Assert.Equal(0, Vector3.Distance(new Vector3(50.3f * part, -255 + 547.7f * part, 0), place), 0.01);
    }

    [Fact]
    public void Phases_follow_the_clock()
    {
        static State At(ZrTimeLineBlock block, double seconds) => block.CheckState((long)(seconds * ZrDef.s_sSampleRate));
        // The block runs from second 10 to 40; at 40 itself it has already ended.
        var groove = new ZrTimeLineBlockGroove(10, 40, 0);
        Assert.Equal([State.WAIT, State.PerformanceStart, State.RhythmGame, State.SCORE_FEEDBACK, State.END],
            new[] { 9.9, 11.1, 37.9, 39.9, 40 }.Select(time => At(groove, time)));
        var performance = new ZrTimeLineBlockPerformance(50, 0);
        Assert.Equal(
            [State.PerformanceStart, State.SELECTING_CARD, State.SHOW_SELECTED_CARD, State.IN_QTE, State.STOP_PERFORMANCE, State.END],
            new[] { 50, 51, 54.9, 60, 66.3, 66.5 }.Select(time => At(performance, time)));
        // The second argument changes the number of QTEs: two with 0, one with 1.
        Assert.Equal((2, 1), (performance.pQTE.Count, new ZrTimeLineBlockPerformance(50, 1).pQTE.Count));
    }

    [Fact]
    public void The_fever_cut_in_stands_where_the_window_is_now()
    {
        Start(Song([new ZrChartNote(480, 1, 5, ZrDef.eNOTE_TYPE.NORMAL)]));
        Screen.Fit(2048, 1536);
        Model.FeverTrgd.Value = true;
        // Fever began on a 4:3 window and the window is now wider. No step follows before the
        // check, so the cut-in must not need another frame to find its place.
        Screen.Fit(1334, 750);
        Assert.NotEqual(0, ZrRhythmViewPresenter.I!.voltageView.feverOnCutin.LocalPosition.X);
    }

    [Fact]
    public void The_chain_shows_from_five_and_the_score_is_filled_with_faint_zeros()
    {
        Start(Song([.. Enumerable.Range(4, 8).Select(i => new ZrChartNote(i * 48, 1, 5, ZrDef.eNOTE_TYPE.NORMAL))]));
        new SceneObject("fingers").Add<ScriptedFingers>();
        var view = ZrRhythmViewPresenter.I!;
        // The notes fall at 1.6, 2.0, 2.4, 2.8 and 3.2 s and so on: four are judged by 3.1 s, and
        // the fifth, but not the sixth, by 3.5 s.
        PlayTo(3.1);
        Assert.Equal((4, false), (Model.NowChainCount.Value, view.notesView.showComboRoot.Active));
        PlayTo(3.5);
        Assert.Equal((5, true, "5"),
            (Model.NowChainCount.Value, view.notesView.showComboRoot.Active, view.notesView.comboValueText.Content));

        var score = view.scoreView;
        // Zeros fill up to seven digits. A score of 0 is all faint zeros without a digit of its
        // own, and one of eight digits is neither cut nor given an empty font tag.
        Assert.All(new[] { (0, "0000000", ""), (4321, "000", "4321"), (12_345_678, "", "12345678") }, expected =>
        {
            score.SetScore(expected.Item1);
            string zeros = expected.Item2.Length > 0 ? score.grayColorFontTag + expected.Item2 + "</font>" : "";
            Assert.Equal(zeros + expected.Item3, score.showTotalScoreText.Content);
        });
    }

    [Fact]
    public void A_held_note_that_is_let_go_late_fades_with_a_picture_though_it_has_left_the_screen()
    {
        // From the second to the third second.
        Start(Song(new ZrChartNote(240, 120, 5, ZrDef.eNOTE_TYPE.NORMAL)));
        // The finger comes down 20 ms before the head and is lifted about 50 ms after the tail.
        PlayTo(1.98);
        Input.Inject(0, TouchPhase.Began, Screen.Size / 2);
        PlayTo(3.05);
        var fade = ZrRhythmViewPresenter.I!.notesView.noteEffRoot.Find("fadeHit_0_[0]")!;
        var icon = fade.Find("icon")!.Get<Image>()!;
        // Without this, a picture left from earlier would pass the check; now only the release can
        // have set it.
        icon.Sprite = null;
        Input.Inject(0, TouchPhase.Ended, Screen.Size / 2);
        Step(1, 1 / 60.0);
        Assert.True(fade.Active);
        Assert.NotNull(icon.Sprite);
    }

    [Fact]
    public void A_pool_lends_what_is_hidden_and_never_grows()
    {
        var pool = new ZrEffectPool();
        var root = new SceneObject("root");
        pool.CreatePool("spark", new SceneObject("source"), 2, root);
        var first = pool.FindObject()!;
        Assert.Equal("spark[0]", first.Name);
        // The test does not activate what it gets, yet the third call finds nothing: lending alone
        // has to mark an object as taken, and hiding it gives it back.
        pool.FindObject();
        Assert.Null(pool.FindObject());
        first.Active = false;
        Assert.Same(first, pool.FindObject());
    }

    [Fact]
    public void A_watched_song_shows_its_words_and_judges_nothing()
    {
        var param = Song(new ZrChartNote(48, 1, 5, ZrDef.eNOTE_TYPE.NORMAL));
        param.bMovieMode = true;
        param.bShowLyrics = true;
        // The line is cut at the brackets: X is the written part, y the small reading above it,
        // and pieces that are not needed stay empty.
        param.pLyrics = new ZlLyrics { theLyrics = [new() { lyricLine = "ab<X,y>cd", showFrom = 0.5f, showTo = 1.5f }] };
        Start(param);
        PlayTo(1);
        var words = ZrRhythmViewPresenter.I!.view.pLyricsTextSet.Object;
        Text Part(string name) => words.Find(name)!.Get<Text>()!;
        Assert.Equal(["ab", "X", "cd", ""], Enumerable.Range(0, 4).Select(i => Part($"TextLyrics{i}").Content));
        Assert.Equal("y", Part("TextRuby1").Content);
        // The reading is centred over its word: half of the word's width plus 3, counted from the
        // word's own X.
        float x = Part("TextLyrics1").Object.LocalPosition.X, middle = (Part("TextLyrics1").PreferredWidth + 3) / 2;
        Assert.Equal(x + middle, Part("TextRuby1").Object.LocalPosition.X, 0.01);
        PlayTo(2);
        // At 2 s the line, shown until 1.5 s, is gone, and the untouched note at 0.4 s has not
        // been counted as lost.
        Assert.Equal(("", 0), (Part("TextLyrics0").Content, Model.sLostCount));
    }
}
