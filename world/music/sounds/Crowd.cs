/*
 * Scatters shouts and claps as pairs of a start in seconds and a factory, so a voice is built only
 * when its factory is called. Effect shifts the starts to where its layer begins. Each method
 * draws from one seeded noise while it is enumerated, so an added or moved draw changes what
 * follows.
 */
namespace Troupe.World.Music;

/// <summary>A hall full of people: many small voices and hands, none of them together.</summary>
internal static class Crowd
{
    /// <summary>People who cheer, swelling and sinking once; everyone shouts, takes breath and shouts again.</summary>
    public static IEnumerable<(double Time, Func<Voice> Make)> Cheer(double seconds, int people, int seed)
    {
        var any = new Noise(seed);
        for (int i = 0; i < people; i++)
        {
            var throat = new Throat(60, 0.92 + 0.3 * any.Part(), 1, 0.6 * any.Part());
            double home = 60 + 14 * any.Part(), side = any.Next(), end = seconds * (0.6 + 0.4 * any.Part());
            for (double time = seconds * 0.4 * any.Part() * any.Part(); time < end - 0.3;)
            {
                // Excitement is half a sine over the whole cheer: of 4 seconds, a shout centred at
                // 1 gets 0.71, at 2 the full 1. The cap keeps shouts that outlast the cheer from
                // going negative.
                double length = 0.3 + 0.6 * any.Part(), excitement = Math.Sin(Math.PI * Math.Min(1, (time + length / 2) / seconds));
                double pitch = home + 5 * excitement + 2 * any.Next();
                var vowel = any.Pick(Vowel.A, Vowel.A, Vowel.O, Vowel.E, Vowel.U);
                // Drawn here, not in the factory, so that calling factories late or out of order
                // leaves the noise's sequence alone.
                int own = any.Below(100_000);
                List<Syllable> shout =
                [
                    new(0, length * 0.25, pitch - 5, new(any.Pick(Onset.W, Onset.Y, Onset.H, Onset.None), vowel), 0.3 + 0.3 * excitement),
                    new(length * 0.25, length * 0.6, pitch + 3, new(Onset.None, vowel), 0.4 + 0.5 * excitement),
                    new(length * 0.6, length, pitch - 7, new(Onset.None, any.Pick(vowel, Vowel.U)), 0.2 + 0.3 * excitement),
                ];
                yield return (time, () => new Placed(throat.Say(shout, sings: false, own), side, 0.25));
                time += length + 0.05 + 0.35 * any.Part();
            }
        }
        // Those further back are only a noise.
        yield return (0, () => new Sweep(null, 900, 1300, seconds, 0.4, 0.06 * Math.Sqrt(people), seed));
    }

    /// <summary>Hands that clap, each in its own time.</summary>
    public static IEnumerable<(double Time, Func<Voice> Make)> Clap(double seconds, int people, int seed)
    {
        var any = new Noise(seed + 5);
        for (int i = 0; i < people; i++)
        {
            double pace = 0.19 + 0.09 * any.Part(), side = any.Next(), strength = 0.25 + 0.5 * any.Part();
            // The limit is drawn anew before each clap, so hands drop out one by one over the last
            // quarter.
            for (double time = any.Part() * 0.4; time < seconds * (0.75 + 0.25 * any.Part()); time += pace * (0.92 + 0.16 * any.Part()))
                yield return (time, () => new Placed(Instruments.PopKit.Play(new((int)Drum.Clap, 1, strength)), side, 0.4));
        }
    }
}
