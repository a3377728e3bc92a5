/*
 * Checks the sound code without a device: cue sheets are written and read back in memory, decoded,
 * mixed, limited and played by the frames of Step. Tone makes the test signal, Make turns sources
 * into a loaded sheet and Play sets up a player that the test still has to start. Lower tests
 * drive CueSamples, Voice, Limiter and DeviceClock directly, while those with players see the
 * whole chain through status and position. Sources run at 48,000 samples a second and player
 * positions at 44,100.
 */
using Troupe.Engine;

namespace Troupe.Tests.EngineTests;

public sealed class SoundTests : GameTest
{
    private const int Rate = 48_000;

    private static float[] Tone(double seconds, float hertz, int channels = 1)
    {
        float[] samples = new float[(int)(seconds * Rate) * channels];
        // Channels are interleaved and carry the same wave: i / channels is a whole division, so
        // samples 6 and 7 of a stereo tone both belong to moment 3. The peak is 0.5.
        for (int i = 0; i < samples.Length; i++) samples[i] = 0.5f * MathF.Sin(i / channels * hertz * MathF.Tau / Rate);
        return samples;
    }

    private static CueSheet Make(params CueSource[] cues) => CueSheet.Load("set.acb", CueSheetWriter.Write(cues, false).Sheet);

    /// <summary>
    /// Despite its name it starts nothing. The settings in with are applied after the cue is set
    /// and before the test calls Start or Prepare.
    /// </summary>
    private static SoundPlayer Play(CueSheet sheet, string cue, Action<SoundPlayer>? with = null)
    {
        var player = new SoundPlayer();
        player.SetCue(sheet, cue);
        with?.Invoke(player);
        return player;
    }

    [Theory]
    [InlineData(1, 0, false)]
    [InlineData(2, 0, true)]
    [InlineData(1, 33_333, false)]
    [InlineData(1, 33_333, true)]
    public void A_sound_comes_back_in_its_place_from_any_start(int channels, int start, bool loop)
    {
        float[] tone = Tone(1, 440, channels);
        var source = new CueSource("a", 1, tone, channels) { LoopStart = 24_000, BitRate = 96_000 };
        var (bytes, _) = CueSheetWriter.Write([source], false);
        // Writing the same source twice must give the same bytes.
        Assert.Equal(bytes, CueSheetWriter.Write([source], false).Sheet);
        var sheet = CueSheet.Load("a", bytes);
        var cue = sheet.Entries[0];
        var samples = new CueSamples(sheet, cue, start);
        while (!samples.IsComplete) samples.Fill();
        var voice = new Voice().Open(cue, samples, start, loop, 0, () => 0);
        // Two output channels whatever the source has. A single run gets exactly the frames that
        // are left, so the voice must be over afterwards; a loop gets 60,000, enough to pass the
        // end from either start.
        float[] heard = new float[2 * (loop ? 60_000 : Rate - start)];
        voice.Mix(heard, heard.Length / 2, 0);
        Assert.Equal(!loop, voice.IsOver);
        double worst = 0;
        for (int i = 0; i < heard.Length / 2; i++)
        {
            // The place in the source that frame i should come from. Past the end it falls back by
            // the loop's length, 48,000 - 24,000: from start 33,333, frame 20,000 is 53,333 and so
            // 29,333.
            int at = start + i;
            while (at >= Rate) at -= 24_000;
            // Leaves out the first 240 frames, 5 ms, and 200 at both ends of the source, where the
            // result may differ from the tone.
            if (i > 240 && at is > 200 and < Rate - 200) worst = Math.Max(worst, Math.Abs(heard[i * 2] - tone[at * channels]));
        }
        Assert.True(worst < 0.05, $"off by {worst}");
    }

    [Fact]
    public void What_the_coder_lifts_stays_below_full_scale()
    {
        float[] clipped = Tone(2, 110);
        // A tone six times too loud, dying away every 9600 samples and cut flat at 0.84. The coder
        // may lift such flat tops, but not past 0.944; the lower bound of 0.8 rules out that it
        // was just made quieter.
        for (int i = 0; i < clipped.Length; i++) clipped[i] = Math.Clamp(6 * clipped[i] * MathF.Exp(-(i % 9600) / 3000f), -0.84f, 0.84f);
        var sheet = Make(new CueSource("clipped", 1, clipped));
        var samples = new CueSamples(sheet, sheet.Entries[0], 0);
        while (!samples.IsComplete) samples.Fill();
        float[] heard = new float[clipped.Length * 2];
        samples.Read(0, heard);
        Assert.InRange(heard.Max(Math.Abs), 0.8f, 0.944f);
    }

    [Fact]
    public void What_plays_is_decoded_before_what_nobody_hears_yet_until_it_is_well_ahead()
    {
        var sheet = Make(new CueSource("song", 1, Tone(5, 200)), new CueSource("tick", 2, Tone(0.5, 900)));
        CueSamples song = new(sheet, sheet.Entries[0], Rate), tick = new(sheet, sheet.Entries[1], 0);
        tick.Keep();
        song.Use(Rate);
        // The lower Patience is decoded first. The song is in use from second 1 and goes before
        // the tick, which is merely kept.
        Assert.True(song.Patience < tick.Patience);
        // Filling without reading puts the song far ahead, so the tick gets its turn. Reading one
        // second uses up that lead and turns the order round again.
        for (int i = 0; i < 101; i++) song.Fill();
        Assert.True(song.Patience > tick.Patience);
        song.Read(Rate, new float[Rate * 2]);
        Assert.True(song.Patience < tick.Patience);
    }

    [Fact]
    public void A_prepared_song_waits_runs_on_the_loops_clock_and_ends()
    {
        var sheet = Make(new CueSource("song", 7, Tone(2, 200)));
        Assert.Equal(2000, sheet.Find(7)!.LengthMs);
        var player = Play(sheet, "song", p => p.StartMs = 500);
        Assert.Equal((SoundStatus.Stopped, -1L), (player.Status, player.PlayedSamples));
        player.Prepare();
        Assert.Equal(SoundStatus.Preparing, player.Status);
        Step(5, 0.1);
        // Half a second has passed, but the song waits at its start: 500 ms of 44,100 a second is
        // 22,050.
        Assert.Equal((SoundStatus.Playing, 22_050L), (player.Status, player.PlayedSamples));
        player.Resume();
        // Sound does not follow the scaled time: at scale 0, five steps of 0.1 still move it by
        // 22,050.
        Time.Scale = 0;
        Step(5, 0.1);
        Assert.Equal(44_100, player.PlayedSamples);
        player.Pause();
        Step(5, 0.1);
        Assert.Equal((44_100L, true), (player.PlayedSamples, player.IsPaused));
        player.Resume();
        // One second is left and 1.1 pass; the position stops at the end, 88,200, and does not run
        // over.
        Step(11, 0.1);
        Assert.Equal((SoundStatus.Ended, 88_200L), (player.Status, player.PlayedSamples));

        // Beyond the end: ready all the same, over once it is let go.
        player.StartMs = 9000;
        player.Prepare();
        Step(5);
        Assert.Equal(SoundStatus.Playing, player.Status);
        player.Resume();
        Step();
        Assert.Equal(SoundStatus.Ended, player.Status);
    }

    [Fact]
    public void Loops_go_on_fades_end_and_an_unloaded_sheet_is_silent()
    {
        var sheet = Make(new CueSource("tick", 1, Tone(0.1, 900)));
        var loop = Play(sheet, "tick", p => { p.Loop = true; p.FadeOutMs = 300; });
        var single = Play(sheet, "tick");
        loop.Start();
        single.Start();
        // Ten times the length of the tick, so the single one is over and the loop still sounds.
        Step(10, 0.1);
        Assert.Equal((SoundStatus.Playing, SoundStatus.Ended), (loop.Status, single.Status));
        loop.Stop();
        // With a fade of 300 ms the loop still counts as playing after 0.2 seconds and is stopped
        // after 0.4.
        Step(2, 0.1);
        Assert.Equal(SoundStatus.Playing, loop.Status);
        Step(2, 0.1);
        Assert.Equal(SoundStatus.Stopped, loop.Status);
        loop.Start();
        // Takes effect at once, without a step or a fade, and a later Start stays without effect.
        EngineObject.DestroyNow(sheet);
        Assert.Equal(SoundStatus.Stopped, loop.Status);
        loop.Start();
        Assert.Equal(SoundStatus.Stopped, loop.Status);
    }

    [Fact]
    public void A_damaged_sheet_is_refused_by_name()
    {
        // With true the streams go into a bank beside the sheet; with false, as below, they lie in
        // the sheet itself.
        var (sheet, bank) = CueSheetWriter.Write([new CueSource("song", 1, Tone(0.5, 300))], true);
        string path = Path.Combine(Files.DataFolder, "song"), awb = path + ".awb";
        Files.Write(path + ".acb", sheet);
        Files.Write(awb, bank);
        Assert.Single(CueSheet.Load(path + ".acb", awb).Cues);
        byte[] whole = CueSheetWriter.Write([new CueSource("song", 1, Tone(0.5, 300))], false).Sheet;
        // Changes one bit in a copy, so the next case starts from whole bytes again.
        static byte[] Flip(byte[] bytes, int at) { byte[] copy = (byte[])bytes.Clone(); copy[at] ^= 64; return copy; }
        (string Case, Action Load)[] all =
        [
            ("missing", () => CueSheet.Load(path + "2.acb")),
            ("no bank", () => CueSheet.Load("song.acb", sheet)),
            ("empty", () => CueSheet.Load("song.acb", [])),
            ("table", () => CueSheet.Load("song.acb", Flip(whole, 20))),
            ("stream", () => CueSheet.Load("song.acb", Flip(whole, whole.Length - 9))),
            ("cut", () => CueSheet.Load("song.acb", whole[..^9])),
            ("cut bank", () => { Files.Write(awb, bank.AsSpan(0, bank!.Length - 9)); CueSheet.Load(path + ".acb", awb); }),
        ];
        // The case that cuts the bank overwrites its file and therefore stands last. Whatever the
        // damage, an IOException must name the sheet.
        foreach (var (name, load) in all)
            Assert.True(Assert.ThrowsAny<IOException>(load).Message.Contains("song"), name);
    }

    [Fact]
    public void A_loud_sum_is_held_back_and_what_is_soft_before_and_after_is_left_alone()
    {
        var limiter = new Limiter();
        float[] sum = Tone(2, 100, 2);
        // Samples, not frames: these 4,000 are 2,000 frames of stereo, lifted from a peak of 0.5
        // to 1.5.
        for (int i = 20_000; i < 24_000; i++) sum[i] *= 3;
        float[] before = [.. sum];
        // Works in place on pieces of 480 frames, as a mixer would hand them over. The length of
        // 192,000 divides evenly, so the last piece is whole.
        for (int at = 0; at < sum.Length; at += 960) limiter.Hold(sum.AsSpan(at, 960), 2);
        Assert.InRange(sum.Max(Math.Abs), 0.8f, Limiter.Ceiling + 0.0001f);
        // Equal sample by sample, so the limiter neither shifts the sound nor touches what comes
        // more than 1,000 samples before the loud part. At the end the last half second is
        // untouched again.
        Assert.Equal(before[..19_000], sum[..19_000]);
        Assert.Equal(before[^Rate..], sum[^Rate..]);
    }

    [Fact]
    public void The_device_clock_follows_drift_and_hides_jitter()
    {
        var clock = new DeviceClock();
        var random = new Random(3);
        // The device runs slower than the clock by 2 parts in 10,000, with blocks of about 10.7
        // ms.
        const double block = 512.0 / Rate, drift = 1.0002;
        double worst = 0, before = 0;
        for (int i = 0; i < 3000; i++)
        {
            // Pairs of blocks, each up to 2 ms late.
            double due = i / 2 * 2 * block * drift;
            clock.Pulled(block, due + random.NextDouble() * 0.002);
            double now = clock.At(due + block * drift);
            // Measures once a pair, after both blocks are in, and gives the clock 400 blocks to
            // settle.
            if (i % 2 == 0 || i < 400) continue;
            double off = now - (due + block * drift) / drift;
            // A steady offset is allowed; what counts is how much it changes from pair to pair,
            // under 1 ms although the blocks come up to 2 ms late.
            if (before != 0) worst = Math.Max(worst, Math.Abs(off - before));
            before = off;
        }
        Assert.True(worst < 0.001, $"uneven by {worst * 1000} ms");
    }
}
