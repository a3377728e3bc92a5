/*
 * Plays two hundred songs with random charts, settings, frame lengths, touches and pauses, and
 * checks rules that hold whatever happens: the clock hardly falls, voltage stays in range, and no
 * note is judged too often or left behind. Every draw comes from one Random made from the seed, so
 * a reported seed plays the same song again. Adding or moving a draw changes whatever is drawn
 * after it, and old seeds then mean other songs.
 */
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.RhythmTests;

/// <summary>
/// Random players on random charts; run it with <c>-explicit only -class '*RandomPlay*'</c>. What it finds becomes a small
/// test elsewhere.
/// </summary>
public sealed class RandomPlay : RhythmTest
{
    private const int Songs = 200;

    [Fact(Explicit = true)]
    public void Nothing_breaks_whatever_is_played_and_however()
    {
        for (int seed = 1; seed <= Songs; seed++)
        {
            var chance = new Random(seed);
            // Emptied for each song, so that an entry found below belongs to this seed.
            Logged.Clear();
            // The wrapper adds the seed to the message; without it a failure could not be played
            // again.
            try { Play(chance); }
            catch (Exception e) { throw new InvalidOperationException($"seed {seed}: {e.Message}", e); }
            Assert.True(Logged.TrueForAll(entry => entry.Kind == LogKind.Warning),
                $"seed {seed}: {Logged.Find(entry => entry.Kind != LogKind.Warning)}");
        }
    }

    private static void Play(Random chance)
    {
        var param = SampleSong.Param((ZrDef.eDIFFICULTY)chance.Next(3), chance.Next(4) > 0);
        param.pBntData = Chart(chance);
        param.fTraceLineLength = chance.Next(1, 6);
        param.sInitialVoltage = chance.Next(120);
        param.bRhythmUiEffect = chance.Next(5) > 0;
        param.sLatency = chance.Next(-300, 300);
        // Start goes on with a song that was kept in a pause, so whatever the last seed kept must
        // go first.
        KvDef.DeleteLivePlayingData();
        if (chance.Next(4) == 0) Damage(param.pBntData, chance);
        // A chart may be refused with one of these exceptions, which is a good outcome and ends
        // this seed. Any other exception fails it. End is still needed, because the start got part
        // of the way.
        try { Start(param); }
        catch (Exception e) when (e is InvalidDataException or IOException or KeyNotFoundException or ArgumentException or FormatException)
        {
            End();
            return;
        }
        if (chance.Next(2) == 0) ZethRhythmManager.Resume_VandrelPractice(chance.Next(1, 70));
        if (chance.Next(2) == 0) new SceneObject("fingers").Add<ScriptedFingers>().spread = 200;
        long clock = -1;
        for (int frame = 0; frame < 2500 && !ZrRhythmViewPresenter.GetIsEndResultBlock(); frame++)
        {
            Disturb(chance);
            // One frame in thirty or so lasts 0.3 seconds, like a stall, and can jump over whole
            // judgement windows.
            Step(1, chance.Next(30) == 0 ? 0.3 : 1 / 60.0);
            if (ZrRhythmViewPresenter.GetIsPause()) continue;
            // The clock may be set back a little to match the music, but by no more than half a
            // second, or 22,050 samples, from one running frame to the next.
            Assert.True(Model.lNowSample >= clock - 0.5 * ZrDef.s_sSampleRate, $"the clock falls from {clock} to {Model.lNowSample}");
            clock = Model.lNowSample;
            Assert.InRange(Model.VoltageGauge.Value, 0, 500);
        }
        // Notes that lay under a performance are given up one a frame after it.
        Step(Model.pNotes![0].Count, 0);
        int judged = Model.sPerfectCount + Model.sGreatCount + Model.sGoodCount + Model.sMissCount + Model.sLostCount;
        Assert.True(judged <= Model.sTotalNotesCount, "more judgements than notes");
        int index = Manager.pNowNoteIndex[0];
        var late = Model.pNotes[0].Skip(index).FirstOrDefault();
        // The first open note may not have ended more than two seconds ago. A pause or a
        // performance holds notes back rightly, so neither is checked.
        if (late is not null && !ZrRhythmViewPresenter.GetIsPause() && !Model.bPerformanceMode)
            Assert.True(late.lKeyOff > Model.lNowSample - 2 * ZrDef.s_sSampleRate || Model.lNowSample < 2,
                $"stuck at {late}, the clock at {Model.lNowSample}");
        // Copied to an array first, since destroying a root changes the list that is being walked.
        foreach (var root in Scene.TopObjects.Where(root => root.Name == "fingers").ToArray()) EngineObject.DestroyNow(root);
        End();
        Assert.Equal(1, Time.Scale);
    }

    private static byte[] Chart(Random chance)
    {
        var notes = new List<ZrChartNote>();
        // Ticks rise by at least 1, so no two notes share one, which the reader would refuse.
        for (int tick = chance.Next(200); tick < 8000 && notes.Count < 400; tick += chance.Next(1, 90))
        {
            var flag = chance.Next(3) > 0 ? ZrDef.eFLICKCHAINFLAG.FALSE : (ZrDef.eFLICKCHAINFLAG)chance.Next(13);
            // Three notes in four are taps, and paths run from -1 to 12. A link leads to an
            // earlier note or is -1, as the new note is not in the list yet.
            notes.Add(new ZrChartNote(tick,
                chance.Next(4) == 0 ? chance.Next(200) : 1, chance.Next(-1, 13), (ZrDef.eNOTE_TYPE)chance.Next(9))
            {
                eFlickChain = flag, sNextTick = chance.Next(2) == 0 && notes.Count > 0 ? notes[chance.Next(notes.Count)].sTick : -1,
            });
        }
        return ZrNotesWriter.Write(chance.Next(40, 300), 48, notes);
    }

    private static void Damage(byte[] chart, Random chance)
    {
        // Overwrites one to five bytes in place, so the array already given to the song is the one
        // that changes.
        for (int i = chance.Next(1, 6); i > 0; i--) chart[chance.Next(chart.Length)] = (byte)chance.Next(256);
    }

    private static void Disturb(Random chance)
    {
        // In a pause nothing but a rare Escape comes, once in about 250 frames, so pauses last a
        // while but can end.
        if (ZrRhythmViewPresenter.GetIsPause())
        {
            if (chance.Next(250) == 0) Input.Inject(Key.Escape);
            return;
        }
        // Finger and phase are drawn without regard to order, so a finger may move or end without
        // having begun.
        if (chance.Next(3) == 0)
            Input.Inject(chance.Next(5), (TouchPhase)chance.Next(5),
                Screen.Size * new Vector2(chance.NextSingle() * 0.9f, chance.NextSingle()));
        if (chance.Next(200) == 0) Input.Inject(Key.Escape);
        if (chance.Next(300) == 0) ZrRhythmViewPresenter.I!.CbPause();
    }
}
