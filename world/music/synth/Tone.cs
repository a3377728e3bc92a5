namespace Troupe.World.Music;

/// <summary>What an instrument is asked to play.</summary>
/// <param name="Pitch">In half tones; 69 is the A of 440 Hz.</param>
/// <param name="Strength">From 0 to 1.</param>
/// <param name="Seed">Makes otherwise equal tones a little different.</param>
internal readonly record struct Tone(double Pitch, double Seconds, double Strength = 0.8, int Seed = 0)
{
    public double Hertz => HertzOf(Pitch);

    public static double HertzOf(double pitch) => 440 * Math.Pow(2, (pitch - 69) / 12);
}
