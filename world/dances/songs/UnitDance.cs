using Troupe.World.Cast;
using Troupe.World.Music;

namespace Troupe.World.Dances;

/// <summary>
/// What the three in the middle dance in the song of their own unit: the usual steps, with gestures of their own. It takes the leader in the
/// middle and a fellow at each side; two that are a unit by themselves may stand either way.
/// </summary>
internal sealed record UnitDance(Move Signature, Move Last)
{
    public const int Places = 3;

    private static readonly Dictionary<int, UnitDance> All = TextTable.Read("dances/moves/units", row =>
        (int.Parse(row[0]), new UnitDance(new(row[1]), new($"cheer . {row[2]}")))).ToDictionary();

    /// <summary>Null for a song of everybody's.</summary>
    public static UnitDance? Of(Song song) => song.Unit is null ? null : All[song.UnitId];

    /// <summary>Their own gestures in a phrase, if they have any there.</summary>
    public Move? In(Phrase phrase) => phrase.Kind switch
    {
        PassageKind.End => Last,
        PassageKind.Intro => Signature,
        PassageKind.Chorus or PassageKind.LastChorus when phrase.Index < 2 => Signature,
        _ => null,
    };

    /// <summary>Every way to stand, as the idol of each place.</summary>
    public static List<Dictionary<int, Idol>> LineUpsOf(Unit unit)
    {
        var leader = Roster.Idol(unit.LeaderId);
        var fellows = unit.Members.Where(x => x != leader).ToList();
        return fellows.Count == 1
            ? [new() { [0] = leader, [1] = fellows[0] }, new() { [0] = leader, [2] = fellows[0] }]
            : [.. from left in fellows from right in fellows where left != right
                select new Dictionary<int, Idol> { [0] = leader, [1] = left, [2] = right }];
    }
}
