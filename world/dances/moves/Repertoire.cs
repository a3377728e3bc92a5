/*
 * Reads the tables of hands, poses, stances and moves once, when the class is first used, and
 * looks up the pose or stance for a move's key. Static fields are filled from top to bottom, so
 * Hands has to stay above Resting, Lifted and Poses, which take their hands from it. A name that
 * occurs twice in a dictionary's table, or a pose with an unknown hand, stops the whole class from
 * loading.
 */
using System.Globalization;

namespace Troupe.World.Dances;

/// <summary>All that the idols have learnt: the tables beside this file.</summary>
internal static class Repertoire
{
    private static readonly Dictionary<string, HandPlace> Hands =
        TextTable.Read("dances/moves/hands", row => (row[0], HandPlace.Read(row))).ToDictionary();

    private static readonly HandPlace Resting = Hands["hip"], Lifted = Hands["lift"];

    private static readonly Dictionary<string, Pose> Poses = TextTable.Read("dances/moves/poses", row => (row[0],
        new Pose(Hands[row[1]], Hands[row[2]], new(Numbers(row[3])), new(Numbers(row[4])),
            row[5] == "" ? default : Enum.Parse<Figures.Eyes>(row[5])))).ToDictionary();

    private static readonly Dictionary<string, Stance> Stances =
        TextTable.Read("dances/moves/stances", row => (row[0], Stance.Read(row))).ToDictionary();

    public static IReadOnlyList<Move> Legs { get; } = TextTable.Read("dances/moves/legs", MoveOf);
    public static IReadOnlyList<Move> Arms { get; } = TextTable.Read("dances/moves/arms", MoveOf);

    /// <summary>
    /// A name that no pose has throws here, when the key is used, not when the move is read.
    /// </summary>
    public static Pose PoseOf(Move.Key key) => key.IsMirrored ? Poses[key.Name].Mirrored : Poses[key.Name];

    /// <summary>The same, larger: hands reach farther, and none rests at a hip.</summary>
    public static Pose Widen(Pose pose)
    {
        // Records compare by value, so a hand with the same numbers as "hip" under another name is
        // lifted too.
        static HandPlace Wide(HandPlace hand) => hand == Resting ? Lifted : hand.Widened;
        return pose with { Right = Wide(pose.Right), Left = Wide(pose.Left) };
    }

    public static Stance StanceOf(Move.Key key) => key.IsMirrored ? Stances[key.Name].Mirrored : Stances[key.Name];

    /// <summary>
    /// HandPlace.Read calls this while Hands is still being filled, so it must not use any of the
    /// tables. Empty text gives an empty array.
    /// </summary>
    public static float[] Numbers(string text) =>
        [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(x => float.Parse(x, CultureInfo.InvariantCulture))];

    private static Move MoveOf(string[] row) => new(row[3]) { Name = row[0], Uses = row[1].Split(' '), Moods = row[2].Split(' ') };
}
