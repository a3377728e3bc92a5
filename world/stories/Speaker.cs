using Troupe.Client;
using Troupe.World.Cast;

namespace Troupe.World.Stories;

/// <summary>Who says a line. Idols have their own ids; the backlog knows the producer's and the stage manager's.</summary>
/// <param name="Voice">Whose throat speaks; null for those who are only read.</param>
/// <param name="Colour">Of the name plate, as scripts write it.</param>
internal sealed record Speaker(int Id, string Name, Idol? Voice = null, string Colour = "6b75a8ff")
{
    public static readonly Speaker Narrator = new(0, ""), Producer = new(901, "あなた");
    public static readonly Speaker Manager = new(KvAudioSource.c_GUIDE_ID, "案内係", Roster.Idol(3), "2fb3bdff");

    public static IEnumerable<Speaker> Shown => [.. Roster.Idols.Select(Of), Manager];

    /// <summary>She can stand on the stage.</summary>
    public bool IsShown => Voice is not null;

    public bool IsIdol => Id == Voice?.Id;

    public static Speaker Of(Idol idol) => new(idol.Id, idol.Name, idol, idol.Colour.ToRgba());

    /// <summary>By what a screenplay calls her; null for a name that nobody has, or more than one.</summary>
    public static Speaker? Find(string name) => name switch
    {
        "" => Narrator,
        ['*', _, ..] => new(900, name[1..]),
        _ when name == Producer.Name => Producer,
        _ => Shown.Where(x => x.Name.EndsWith(name, StringComparison.Ordinal)).ToList() is [var only] ? only : null,
    };
}
