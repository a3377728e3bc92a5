using Troupe.Engine;
using Troupe.World.Figures;
using Troupe.World.Music;

namespace Troupe.World.Dances;

/// <summary>A face through a dance. It begins with the looks of her poses and with blinks; lips and feelings are written over that.</summary>
internal sealed class Acting
{
    private const int Rate = 60;

    private readonly Eyes[] eyes;
    private readonly Mouth[] mouth;
    private readonly Brows[] brows;

    /// <param name="shuts">Whether a look that begins at that beat may shut her eyes. Otherwise only her mouth smiles.</param>
    public Acting(Dancer dancer, float seconds, int seed, Predicate<float>? shuts = null)
    {
        int frames = FrameOf(seconds) + 1;
        eyes = new Eyes[frames];
        mouth = new Mouth[frames];
        brows = new Brows[frames];
        float secondsOfABeat = 60 / dancer.Feel.Tempo;
        foreach (var (i, (beat, look)) in dancer.Looks.Index())
        {
            float from = beat * secondsOfABeat - 0.1f, next = i + 1 < dancer.Looks.Count ? dancer.Looks[i + 1].Beat * secondsOfABeat : seconds;
            // A look that lasts for one quick beat would be a flicker; one that lasts for ever, a mask.
            if (look == Eyes.Open || next - from < 0.7f) continue;
            float to = MathF.Min(next - 0.2f, from + (look == Eyes.Soft ? 3 : 1.3f));
            if (look is not (Eyes.Smile or Eyes.Closed) || shuts?.Invoke(beat) != false) Write(eyes, from, to, look);
            if (look is Eyes.Smile or Eyes.WinkLeft or Eyes.WinkRight) Write(mouth, from, to, Mouth.Smile);
            if (look is Eyes.Smile or Eyes.Wide) Write(brows, from, to, Brows.Raised);
        }

        var any = new Noise(seed);
        for (int frame = 40 + any.Below(120); frame + 30 < frames; frame += 120 + any.Below(180))
        {
            if (eyes.AsSpan(frame - 20, 50).ToArray().Any(x => x is not (Eyes.Open or Eyes.Soft))) continue;
            eyes.AsSpan(frame, 9).Fill(Eyes.Half);
            eyes.AsSpan(frame + 2, 4).Fill(Eyes.Closed);
        }
    }

    /// <summary>One syllable. The lips are a little ahead of the sound, and close before m, b and p.</summary>
    public void Say(float from, float to, Mora mora)
    {
        const float Ahead = 2f / Rate, Consonant = 4f / Rate;
        var shape = mora.Vowel switch
        {
            Vowel.A => Mouth.A,
            Vowel.I => Mouth.I,
            Vowel.U => Mouth.U,
            Vowel.E => Mouth.E,
            Vowel.O => Mouth.O,
            _ => Mouth.Closed,
        };
        Write(mouth, from - Ahead, to, shape);
        if (mora.Onset == Onset.None) return;
        var narrow = mora.Onset is Onset.M or Onset.B or Onset.P ? Mouth.Closed : shape is Mouth.U or Mouth.O ? Mouth.U : Mouth.I;
        Write(mouth, from - Ahead - Consonant, from - Ahead, narrow);
    }

    /// <summary>Closes the lips where nothing else is shown.</summary>
    public void Hush(float from, float to) => Write(mouth, from, to, Mouth.Closed, onlyOverRest: true);

    public void Smile(float from, float to)
    {
        Write(eyes, from, to, Eyes.Smile, onlyOverRest: true);
        Write(mouth, from, to, Mouth.Smile, onlyOverRest: true);
    }

    /// <summary>Keeps a look to the end, with a laughing mouth.</summary>
    public void Hold(float from, Eyes look)
    {
        float end = (float)eyes.Length / Rate;
        Write(eyes, from, end, look);
        Write(mouth, from, end, Mouth.Smile);
    }

    public void Feel(float from, float to, Brows feeling) => Write(brows, from, to, feeling, onlyOverRest: true);

    public Mouth MouthAt(float seconds) => mouth[FrameOf(seconds)];

    public Clip ToClip(ClipWrap wrap = ClipWrap.Once) => new()
    {
        Length = (eyes.Length - 1f) / Rate, Wrap = wrap,
        Tracks =
        [
            Tracks.Cell(Expression.EyesPath, Rate, Array.ConvertAll(eyes, x => (int)x)),
            Tracks.Cell(Expression.MouthPath, Rate, Array.ConvertAll(mouth, x => (int)x)),
            Tracks.Cell(Expression.BrowsPath, Rate, Array.ConvertAll(brows, x => (int)x)),
        ],
    };

    private static int FrameOf(float seconds) => (int)MathF.Round(seconds * Rate);

    private static void Write<T>(T[] frames, float from, float to, T value, bool onlyOverRest = false) where T : struct, Enum
    {
        for (int frame = Math.Max(0, FrameOf(from)); frame < Math.Min(frames.Length, FrameOf(to)); frame++)
            if (!onlyOverRest || EqualityComparer<T>.Default.Equals(frames[frame], default)) frames[frame] = value;
    }
}
