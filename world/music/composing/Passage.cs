namespace Troupe.World.Music;

internal enum PassageKind { Intro, Verse, SecondVerse, Rise, Chorus, Hook, Solo, Bridge, LastChorus, End }

/// <summary>A part of a piece of music, in bars from its beginning.</summary>
internal sealed record Passage(PassageKind Kind, int Bar, int Bars)
{
    public bool IsChorus => Kind is PassageKind.Chorus or PassageKind.LastChorus;
    public int EndBar => Bar + Bars;

    /// <summary>How strongly everybody plays, from 0 to 1.</summary>
    public double Force => Level switch { 0 => 0.6, 1 => 0.72, 2 => 0.86, _ => 1 };

    /// <summary>How much the band gives, from 0 to 3.</summary>
    public int Level => Kind switch
    {
        PassageKind.Verse or PassageKind.SecondVerse => 1,
        PassageKind.Intro or PassageKind.Rise => 2,
        PassageKind.Bridge or PassageKind.End => 0,
        _ => 3,
    };
}
