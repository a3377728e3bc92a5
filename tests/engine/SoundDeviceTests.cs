/*
 * Runs sound players against SDL's dummy audio driver while the engine's loop follows the real
 * clock. A test puts its script into a Steps component and calls Loop.Run, which blocks until the
 * script ends, fails or takes too long; the script waits on frames between its checks. Steps keeps
 * the exception, and the test throws it again once the loop is back. The driver hint has to be set
 * before a device is opened, and Dispose undoes both the hint and the running clock.
 */
using SDL;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.EngineTests;

/// <summary>The way through the sound library, on its device that nobody hears. It runs by the clock, for some seconds.</summary>
public sealed class SoundDeviceTests : GameTest
{
    private sealed class Steps : Component
    {
        /// <summary>
        /// Set after the component is added, yet before the loop runs, since OnStarted awaits it.
        /// </summary>
        public Func<Task> Run = null!;
        public Exception? Failure;

        protected override async void OnStarted()
        {
            // Nobody awaits an async void method, so a failed assertion is caught here and kept
            // for the test. Quit comes after success and failure alike, or Loop.Run would not
            // return.
            try { await Run(); }
            catch (Exception e) { Failure = e; }
            Loop.Quit();
        }

        protected override void OnFrame()
        {
            // Ends a script whose condition does not come true; without it the test would hang in
            // Loop.Run.
            if (Time.Real < 60) return;
            Failure = new TimeoutException("the sound does not go on");
            Loop.Quit();
        }
    }

    public override void Dispose()
    {
        // Gives the loop back to stepping by hand before the base cleans up.
        Loop.Begin(byHand: true);
        SDL3.SDL_ResetHint(SDL3.SDL_HINT_AUDIO_DRIVER);
        base.Dispose();
    }

    [Fact]
    public void Voices_wait_sound_pause_loop_and_end()
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy");
        Loop.Begin(byHand: false);
        var sheet = CueSheet.Load("sheet", CueSheetWriter.Write(
            [new CueSource("song", 1, new float[96_000]), new CueSource("tick", 2, new float[4_800])], false).Sheet);
        var steps = new SceneObject("steps").Add<Steps>();
        steps.Run = async () =>
        {
            // Sources hold 48,000 samples a second, but PlayedSamples counts 44,100. The song of
            // 96,000 lasts 2 seconds and ends at 88,200; a start at 1500 ms is 66,150, and one
            // round of the tick is 4,410.
            SoundPlayer song = new() { StartMs = 1500 }, loop = new() { Loop = true, FadeOutMs = 50 };
            song.SetCue(sheet, "song");
            loop.SetCue(sheet, "tick");
            song.Prepare();
            await Frames.Until(() => Sound.HasDevice && song.Status == SoundStatus.Playing);
            Assert.InRange(Sound.Delay, 0.005, 0.1);
            Timings_from_before_the_delay_was_counted_keep_their_meaning();
            await Frames.Count(5);
            // Playing here means ready: a prepared song stays at its start, frame after frame,
            // until Resume lets it go.
            Assert.Equal(66_150, song.PlayedSamples);

            song.Resume();
            loop.Start();
            await Frames.Until(() => song.PlayedSamples > 70_000);
            song.Pause();
            // What was mixed before the pause is still on its way, so the count is taken after the
            // device has mixed a while longer. Then the loop goes on and the song must not.
            double mixed = SoundDevice.Clock.Mixed;
            await Frames.Until(() => SoundDevice.Clock.Mixed > mixed + 0.1);
            long before = song.PlayedSamples;
            await Frames.Until(() => loop.PlayedSamples > 2 * 4_410);
            Assert.Equal(before, song.PlayedSamples);

            loop.Stop();
            song.Resume();
            // A loop that was stopped ends as Stopped once its fade is over, a song that ran out
            // as Ended.
            await Frames.Until(() => loop.Status == SoundStatus.Stopped && song.Status == SoundStatus.Ended);
            Assert.Equal(88_200, song.PlayedSamples);
        };
        Loop.Run();
        if (steps.Failure is not null) throw new InvalidOperationException(steps.Failure.Message, steps.Failure);
    }

    [Fact]
    public void What_ran_silently_is_heard_once_there_is_a_device()
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy");
        var sheet = CueSheet.Load("sheet", CueSheetWriter.Write([new CueSource("tune", 1, new float[96_000])], false).Sheet);
        SoundPlayer music = new() { Loop = true }, song = new();
        foreach (var player in (SoundPlayer[])[music, song]) player.SetCue(sheet, "tune");
        music.Start();
        song.Prepare();
        // A whole round and a half.
        Step(30, 0.1);
        var steps = new SceneObject("steps").Add<Steps>();
        steps.Run = async () =>
        {
            await Frames.Until(() => Sound.HasDevice && song.Status == SoundStatus.Playing && music.PlayedSamples > 44_100 + 4_410);
            // Three seconds of silent running moved the music on but not the song, which was
            // prepared and not let go.
            Assert.Equal((0, true), (song.PlayedSamples, song.IsWaiting));
            song.Resume();
            await Frames.Until(() => song.PlayedSamples > 0);

            // The device falls asleep, the next one is closed unasked while it wakes, and another takes its place.
            var asleep = SoundDevice.Clock;
            SoundDevice.Hold(true);
            await Frames.Until(() => !Sound.HasDevice);
            long before = music.PlayedSamples;
            // Another Clock object tells the next device from the one asleep, and Mixed above 0
            // that it is already at work when it is closed.
            await Frames.Until(() => music.PlayedSamples > before && SoundDevice.Clock != asleep && SoundDevice.Clock.Mixed > 0);
            SoundDevice.Close();
            await Frames.Until(() => Sound.HasDevice);
            before = music.PlayedSamples;
            await Frames.Until(() => music.PlayedSamples > before + 4_410);
        };
        Loop.FollowClock();
        Loop.Run();
        if (steps.Failure is not null) throw new InvalidOperationException(steps.Failure.Message, steps.Failure);
    }

    /// <summary>
    /// Needs an open device, as it reads the delay. With a delay of 10 ms, a stored 50 must load as
    /// 40, while 0 stays 0.
    /// </summary>
    private static void Timings_from_before_the_delay_was_counted_keep_their_meaning()
    {
        int delay = (int)Math.Round(Sound.Delay * 1000);
        foreach (var (stored, means) in new[] { (50, 50 - delay), (0, 0) })
        {
            KvLocalDataManager.SaveUserClass(new KvLocalDataLiveSetting { noteLatency = stored }, KvLocalDataLiveSetting.c_NAMESPACE);
            // The second round loads what the first one saved: 40 has to stay 40 and not lose the
            // delay again.
            for (int i = 0; i < 2; i++)
            {
                var setting = KvLocalDataLiveSetting.LoadLiveSetting();
                Assert.Equal(means, setting.noteLatency);
                KvLocalDataLiveSetting.SaveLiveSetting(setting);
            }
        }
    }
}
