namespace Troupe.World.Music;

/// <summary>A beat of speech or song in time. The vowel begins at <see cref="Start"/>, the consonant a little earlier.</summary>
internal readonly record struct Syllable(double Start, double End, double Pitch, Mora Mora, double Strength = 0.8);
