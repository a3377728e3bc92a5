namespace Troupe.World.Music;

/// <summary>One person's timbre, for speaking and singing.</summary>
/// <param name="Pitch">Where she speaks, in half tones.</param>
/// <param name="Size">Above 1 for a small, bright voice.</param>
/// <param name="Breath">From 0 to 1.</param>
/// <param name="Clarity">From 0, soft, to 1, ringing.</param>
internal sealed record Throat(double Pitch, double Size, double Breath, double Clarity)
{
    /// <summary>Sings or says syllables, the first at the beginning of the sound.</summary>
    /// <param name="sings">Holds each pitch and lets long tones swing, instead of sliding on.</param>
    public Voice Say(IReadOnlyList<Syllable> syllables, bool sings, int seed) => new Utterance(this, syllables, sings, seed);
}
