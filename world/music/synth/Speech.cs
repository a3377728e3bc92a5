/*
 * Describes, for any moment of a syllable, how the mouth stands and how much voice and hiss sound.
 * A syllable's Start is where its vowel begins; the consonant lies before it, for as long as
 * LengthOf says, and BeginOf gives its first moment. At keeps no state: it is silent before the
 * consonant, then follows the consonant, then the vowel and its end.
 */
namespace Troupe.World.Music;

/// <summary>How consonants lead into vowels.</summary>
internal static class Speech
{
    /// <summary>Seconds before the vowel.</summary>
    public static double LengthOf(Onset onset) => onset switch
    {
        Onset.None => 0.015,
        Onset.R => 0.03,
        Onset.Y or Onset.W => 0.05,
        Onset.K or Onset.T or Onset.P => 0.05,
        Onset.B or Onset.D or Onset.G => 0.045,
        Onset.M or Onset.N => 0.06,
        Onset.H => 0.055,
        Onset.Stop => 0.03,
        _ => 0.075,
    };

    /// <summary>When a syllable's consonant begins.</summary>
    public static double BeginOf(Syllable syllable) => syllable.Start - LengthOf(syllable.Mora.Onset);

    /// <summary>The mouth's shape, the strength of the voice, and that and the pitch of the hiss, at a time.</summary>
    public static (Shape Shape, double Voiced, double Hiss, double HissPitch) At(Syllable syllable, double time, bool followed)
    {
        var (onset, vowel, soft) = syllable.Mora;
        var shape = Shape.Of(syllable.Mora);
        // Runs from 0 at the consonant's begin to 1 at the vowel. For a K with Start 1.00, the
        // time 0.98 gives 0.6, which is past 0.45, so the burst sounds. No length may be zero, as
        // it divides here.
        double length = LengthOf(onset), before = syllable.Start - time, part = 1 - before / length;
        if (before > length) return (shape, 0, 0, 3000);
        if (before > 0)
        {
            // A soft syllable starts from the palate whatever its consonant.
            var start = soft || onset is Onset.Y ? Shape.Palate : onset switch
            {
                Onset.M or Onset.B or Onset.P => Shape.Lips,
                Onset.W => new Shape(380, 760, 2400),
                Onset.R => Shape.Tongue,
                Onset.K or Onset.G => shape.Toward(Shape.Palate, 0.5),
                Onset.None or Onset.H or Onset.Stop => shape,
                _ => Shape.Teeth,
            };
            // Where the hiss is 0, its pitch of 3000 has no effect. The last case takes S and Ts;
            // Ts and Ch stay silent for their first 40 percent.
            return onset switch
            {
                Onset.None => (shape, part * 0.5, 0, 3000),
                Onset.M or Onset.N => (start, 0.42, 0, 3000),
                Onset.R => (start, 0.45, 0, 3000),
                Onset.Y or Onset.W => (start, 0.4 + 0.4 * part, 0, 3000),
                Onset.B or Onset.D or Onset.G => (start, part < 0.6 ? 0.12 : 0.3, part > 0.7 ? 0.14 : 0, BurstOf(onset, vowel)),
                Onset.K or Onset.T or Onset.P => (start, 0, part > 0.45 ? 0.4 : 0, BurstOf(onset, vowel)),
                Onset.H => (start, 0, 0.26 * Swell(part), vowel == Vowel.I ? 3600 : vowel == Vowel.U ? 1500 : shape.Second),
                Onset.Stop => (shape, 0, 0, 3000),
                Onset.Z or Onset.J => (start, 0.28, 0.2 * Swell(part), onset == Onset.Z ? 6200 : 3700),
                Onset.Sh or Onset.Ch => (start, 0, (onset == Onset.Ch && part < 0.4 ? 0 : 0.32) * Swell(part), 3900),
                _ => (start, 0, (onset is Onset.Ts && part < 0.4 ? 0 : 0.25) * Swell(part), 6600),
            };
        }
        if (onset == Onset.Stop) return (shape, 0, 0, 3000);
        // Here before is zero or negative, so the voice starts at 0.35 and is full after about 20
        // ms.
        double held = syllable.End - syllable.Start, rise = Math.Min(1, 0.35 + -before / 0.03);
        // With a syllable to follow, the voice only sinks to 0.8, which joins the two; otherwise
        // about a third is left after 35 ms.
        double fall = time < syllable.End ? 1 : followed ? 0.8 : Math.Exp(-(time - syllable.End) / 0.035);
        double muffled = vowel == Vowel.N ? 0.55 : 1;
        return (shape, rise * fall * muffled * (0.88 + 0.12 * Math.Exp(before / Math.Max(0.1, held))), 0, 3000);
    }

    /// <summary>Where the little noise lies with which lips, teeth or palate open.</summary>
    private static double BurstOf(Onset onset, Vowel vowel) => onset switch
    {
        Onset.P or Onset.B => 1000,
        Onset.T or Onset.D => 4000,
        _ => vowel is Vowel.I or Vowel.E ? 3000 : 1900,
    };

    /// <summary>
    /// Full from a quarter of the way to 0.85, then down to 0.25 at the vowel, not to silence.
    /// </summary>
    private static double Swell(double part) => Math.Min(1, Math.Min(part * 4, (1 - part) * 5 + 0.25));
}
