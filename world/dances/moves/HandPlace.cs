using System.Numerics;

namespace Troupe.World.Dances;

/// <summary>
/// Where a hand can be, in values that blend well: what lies between two places is a place that an arm can take, on an arc that
/// leads past the body. All is told for the left arm, in the chest's frame.
/// </summary>
/// <param name="Reach">The wrist as <see cref="Arm.ToReach"/> gives it.</param>
/// <param name="Elbow">Where the elbow's point looks.</param>
/// <param name="Wrist">The hand's twist in radians, and how far it bends towards the palm and towards the thumb.</param>
/// <param name="Curls">From the index to the little finger: 0 is straight, 1 a fist.</param>
/// <param name="Thumb">Its curl, and how wide the hand is fanned.</param>
internal sealed record HandPlace(Vector3 Reach, Vector3 Elbow, Vector3 Wrist, Vector4 Curls, Vector2 Thumb)
{
    public static HandPlace Read(string[] row)
    {
        float[] at = Repertoire.Numbers(row[1]);
        var wrist = new Vector3(at[0], at[1], -at[2]) / 100 + Arm.Shoulder with { X = 0 };
        var elbow = Direction(row[2]);
        var (_, forearm) = Arm.Solve(Arm.Shoulder, wrist, elbow);
        var fingers = row[3] == "-" ? Vector3.Transform(Arm.Rest.Along, forearm) : Direction(row[3]);
        var hand = Turns.Aim(Arm.Rest.Along, Arm.Rest.Palm, fingers, Direction(row[4]));
        var (curls, thumb) = ShapeOf(row[5]);
        return new(Arm.ToReach(wrist), elbow, Arm.ToWrist(Quaternion.Inverse(forearm) * hand), curls, thumb);
    }

    /// <summary>Farther out, unless the arm is straight. Hands before the body stay, for they may meet.</summary>
    public HandPlace Widened => Reach.Z > 0.3f || Arm.FromReach(Reach).X < 0.15f ? this : this with { Reach = Reach * 1.12f };

    private static Vector3 Direction(string letters) => Vector3.Normalize(letters.Aggregate(Vector3.Zero, (sum, letter) => sum + letter switch
    {
        'u' => Vector3.UnitY,
        'd' => -Vector3.UnitY,
        'o' => Vector3.UnitX,
        'i' => -Vector3.UnitX,
        'f' => -Vector3.UnitZ,
        'b' => Vector3.UnitZ,
        _ => throw new FormatException($"'{letters}' is no direction"),
    }));

    private static (Vector4 Curls, Vector2 Thumb) ShapeOf(string name) => name switch
    {
        "soft" => (new(0.08f, 0.22f, 0.26f, 0.16f), new(0.2f, 0.35f)),
        "open" => (new(0.02f, 0.06f, 0.08f, 0.02f), new(0, 1)),
        "flat" => (new(0.03f), new(0.25f, 0)),
        "fist" => (new(1), new(0.9f, 0)),
        "point" => (new(0, 1, 1, 1), new(0.9f, 0)),
        "peace" => (new(0, 0, 1, 1), new(1, 1.5f)),
        "pinch" => (new(0.55f, 0.35f, 0.15f, 0), new(0.55f, 0.6f)),
        "heart" => (new(0.5f), new(0.35f, 0)),
        "paw" => (new(0.75f), new(0.6f, 0.1f)),
        _ => throw new FormatException($"'{name}' is no shape of a hand"),
    };
}
