/*
 * Turns an idol's temper, height and id into the numbers of her Throat: temper sets the base,
 * height shifts it, and small draws seeded by her id tell apart idols of equal temper and height.
 */
using Troupe.World.Cast;

namespace Troupe.World.Music;

/// <summary>The idols' voices: temper, height and age make the timbre, and no two are alike.</summary>
internal static class Throats
{
    public static Throat Of(Idol idol)
    {
        var any = new Noise(idol.Id * 53);
        var (pitch, breath, clarity) = idol.Temper switch
        {
            Temper.Sunny => (61.0, 0.35, 0.65),
            Temper.Lively => (63.0, 0.25, 0.85),
            Temper.Gentle => (57.5, 0.6, 0.35),
            Temper.Cool => (55.5, 0.4, 0.5),
            Temper.Mischievous => (63.5, 0.35, 0.75),
            Temper.Shy => (61.5, 0.75, 0.3),
            Temper.Calm => (56.5, 0.55, 0.4),
            Temper.Dreamy => (59.5, 0.8, 0.25),
            _ => (57.0, 0.35, 0.65),
        };
        // Zero at a height of 158 and negative above it. At 148 it is 0.1, which adds 1 to the
        // pitch and 0.09 to the second number.
        double small = (158 - idol.Height) / 100.0;
        return new Throat(pitch + 10 * small + any.Next() * 0.9, 1.06 + small * 0.9 + any.Next() * 0.035, breath + any.Next() * 0.08,
            clarity + any.Next() * 0.1);
    }
}
