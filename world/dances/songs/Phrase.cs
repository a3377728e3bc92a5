using Troupe.World.Music;

namespace Troupe.World.Dances;

/// <summary>Two bars of a song, which is one line of its words: what dance, cameras and lights go by.</summary>
/// <param name="Index">Within its passage.</param>
/// <param name="Soloist">The place of her who sings it alone.</param>
internal sealed record Phrase(Passage Passage, int Index, int? Soloist, Formation Formation)
{
    public const int Bars = 2;

    public PassageKind Kind => Passage.Kind;
    public int Bar => Passage.Bar + Index * Bars;

    /// <summary>The place of her whom the hall's big screen shows.</summary>
    public int OnScreen => Soloist ?? Bar / Bars % Formation.Places;

    public bool IsLast => Bar + Bars >= Passage.EndBar;
}
