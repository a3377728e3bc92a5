/*
 * Composes a looping stereo tune and one short note for each pad, writes them into a cue sheet and
 * plays them. OnStarted wires the buttons and starts Make in the background; its result fills
 * sheet and heights, and the tune begins. Until then Play and PlayNote do nothing. OnFrame draws
 * the position and the loudness from the player's state.
 */
namespace Troupe.Client;

/// <summary>Plays a tune that is made here, and single notes over it, for the gallery.</summary>
public class KvGallerySound : Component
{
    /// <summary>
    /// The chords come round every 8 seconds, so the length should stay a multiple of 8 for the
    /// loop to close on a full round.
    /// </summary>
    private const int Rate = 48_000, Seconds = 16;

    /// <summary>A pentatonic scale, so that whatever is played over the tune sounds well.</summary>
    private static readonly double[] Scale = [.. new[] { 0, 2, 4, 7, 9, 12, 14, 16, 19, 21 }.Select(Pitch)];

    [Set] public KvButtonFast buttonPlay, buttonPause, buttonFade, buttonOnce;
    /// <summary>
    /// At most ten, since Make takes each pad's pitch from Scale by its index.
    /// </summary>
    [Set] public List<KvButtonFast> pads;
    /// <summary>
    /// There must be at least one wave box: Make divides the tune by their count to get one height
    /// for each.
    /// </summary>
    [Set] public List<Box> wave, level;
    [Set] public Slider volume;
    [Set] public Text state;
    public Color played, current, coming;

    private readonly SoundPlayer music = new() { FadeInMs = 400, FadeOutMs = 1500, Loop = true };
    /// <summary>
    /// Grows only when every player is busy; PlayNote reuses those that have finished.
    /// </summary>
    private readonly List<SoundPlayer> notes = [];
    private CueSheet? sheet;
    private float[] heights = [];
    private float loudness;

    protected override void OnStarted()
    {
        for (int i = 0; i < pads.Count; i++)
        {
            // A copy for each pad, because the handlers would otherwise share i and see its final
            // value. It is also the cue's name in Make.
            string note = $"{i}";
            pads[i].OnClickDown(() => PlayNote(note));
        }
        buttonPlay.OnClickUp(() => Play(true));
        buttonOnce.OnClickUp(() => Play(false));
        buttonFade.OnClickUp(() => music.Stop());
        buttonPause.OnClickUp(() =>
        {
            if (music.IsPaused) music.Resume();
            else music.Pause();
        });
        Background.Run(Make, made =>
        {
            (byte[]? bytes, heights) = made;
            // Must be set before Play, which returns without a sheet.
            sheet = CueSheet.Load("gallery", bytes);
            Play(true);
        });
    }

    private void Play(bool loop)
    {
        if (sheet is null) return;
        music.SetCue(sheet, "tune");
        music.Loop = loop;
        music.Start();
    }

    private void PlayNote(string name)
    {
        if (sheet is null) return;
        var player = notes.Find(note => note.Status is SoundStatus.Stopped or SoundStatus.Ended);
        if (player is null) notes.Add(player = new SoundPlayer());
        player.SetCue(sheet, name);
        player.Start();
    }

    protected override void OnFrame()
    {
        music.Volume = volume.Value;
        double now = Math.Max(0, music.PlayedSamples / 44_100.0) % Seconds;
        int at = (int)(now / Seconds * wave.Count);
        for (int i = 0; i < wave.Count; i++)
        {
            if (heights.Length > 0) wave[i].Object.Height = 8 + heights[i] * 112;
            wave[i].Color = i < at ? played : i == at ? current : coming;
        }
        bool sounds = music.Status == SoundStatus.Playing && !music.IsPaused && heights.Length > 0;
        // Jumps up at once but sinks by 1.5 a second, so a peak of 0.75 takes half a second to
        // vanish.
        loudness = MathF.Max(sounds ? heights[Math.Min(at, heights.Length - 1)] * volume.Value : 0, loudness - Time.RealDelta * 1.5f);
        for (int i = 0; i < level.Count; i++)
            level[i].Alpha = i < loudness * level.Count ? 1 : 0.15f;
        int together = notes.Count(note => note.Status == SoundStatus.Playing);
        state.Content = $"{(music.IsPaused ? "Paused" : music.Status)}  {now:00.00} / {Seconds}.00  +{together}";
    }

    protected override void OnDestroyed()
    {
        // The players go before the sheet they play from.
        DestroyNow(music);
        notes.ForEach(DestroyNow);
        DestroyNow(sheet);
    }

    // ---- the tune ----------------------------------------------------------------------------------------

    private (byte[] Sheet, float[] Heights) Make()
    {
        float[] tune = new float[Rate * Seconds * 2];
        // Half tones from middle C: C major, G major, A minor, F major.
        int[][] chords = [[0, 4, 7], [-5, -1, 2], [-3, 0, 4], [-7, -3, 0]];
        // The fixed seed gives the same melody each time.
        var random = new Random(7);
        for (int beat = 0; beat < Seconds * 4; beat++)
        {
            double start = beat / 4.0;
            // Each chord lasts 8 beats, or 2 seconds: beat 40 gives 5 % 4, the second chord.
            int[] chord = chords[beat / 8 % 4];
            if (beat % 8 == 0) Add(tune, start, Pitch(chord[0] - 12), 0.3, 1.2, 0.5);
            if (beat % 4 == 2) foreach (int tone in chord) Add(tune, start, Pitch(tone), 0.09, 0.7, 0.3);
            // Picks places 3 to 8 of the scale and rests on each chord's last beat.
            if (beat % 8 != 7) Add(tune, start, Scale[random.Next(3, 9)], beat % 2 == 0 ? 0.22 : 0.12, 0.35, 0.7);
        }
        const float Peak = 0.8f;
        float loudest = tune.Max(Math.Abs);
        for (int i = 0; i < tune.Length; i++) tune[i] *= Peak / loudest;
        var cues = new List<CueSource> { new("tune", 0, tune, 2) { BitRate = 128_000 } };
        for (int i = 0; i < pads.Count; i++)
        {
            // One second in stereo. The note lasts 0.75 seconds, so nothing wraps round to its
            // start.
            float[] note = new float[Rate * 2];
            Add(note, 0, Scale[i] * 2, 0.5, 0.15, 0.5);
            cues.Add(new CueSource($"{i}", i + 1, note, 2));
        }
        // Squared, the picture shows the beat better.
        float[] heights = [.. tune.Chunk(tune.Length / wave.Count)
            .Select(part => MathF.Pow(part.Max(Math.Abs) / Peak, 2)).Take(wave.Count)];
        return (CueSheetWriter.Write(cues, false).Sheet, heights);
    }

    private static double Pitch(int halfTones) => 261.63 * Math.Pow(2, halfTones / 12.0);

    /// <summary>A plucked note; what rings beyond the end goes on at the start, since the tune is a loop.</summary>
    private static void Add(float[] to, double start, double hertz, double volume, double fade, double right)
    {
        int count = to.Length / 2, first = (int)(start * Rate);
        // After five times the fade under 1 % is left, so the note can end unheard.
        for (int i = 0; i < Math.Min(count, fade * 5 * Rate); i++)
        {
            double time = i / (double)Rate, turn = time * hertz * Math.Tau;
            double wave = Math.Sin(turn) + 0.35 * Math.Sin(turn * 2) * Math.Exp(-time * 6)
                + 0.15 * Math.Sin(turn * 3) * Math.Exp(-time * 12);
            // The first 1/300 second rises from zero, which avoids a click.
            float sample = (float)(wave * volume * Math.Min(1, time * 300) * Math.Exp(-time / fade));
            // Wraps by frame, then doubles for the two channels: frame 774,000 of 768,000 lands on
            // 6,000, index 12,000.
            int at = (first + i) % count * 2;
            to[at] += sample * (float)(1 - right);
            to[at + 1] += sample * (float)right;
        }
    }
}
