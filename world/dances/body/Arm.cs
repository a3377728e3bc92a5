using System.Numerics;
using Troupe.World.Figures;

namespace Troupe.World.Dances;

/// <summary>The geometry of the left arm while the chest is at rest; the right one is its mirror image.</summary>
internal static class Arm
{
    public static readonly Limbs Rest = Skeleton.Left;
    public static readonly Vector3 Shoulder = Rest.Arm.At;

    /// <summary>The middle of what an arm can reach. Straight ways on a map around it lead past head and trunk.</summary>
    private static readonly Quaternion Middle = Turns.Between(Vector3.UnitZ, Vector3.Normalize(new(0.55f, -0.1f, -0.83f)));

    /// <summary>How far a wrist twists and bends, in radians.</summary>
    private const float MostTwist = 2.2f, MostBend = 1.25f;

    public static (Quaternion Upper, Quaternion Lower) Solve(Vector3 shoulder, Vector3 wrist, Vector3 elbow) =>
        Turns.Limb(wrist - shoulder, elbow, Rest.Elbow.Local.Length(), Rest.Hand.Local.Length(), Rest.Along, -Skeleton.Forward);

    /// <summary>A wrist's direction from the shoulder as a point on the map, and its distance.</summary>
    public static Vector3 ToReach(Vector3 wrist)
    {
        var seen = Vector3.Transform(wrist - Shoulder, Quaternion.Inverse(Middle));
        return new(ToMap(Vector3.Normalize(seen)), seen.Length());
    }

    public static Vector3 FromReach(Vector3 reach) => Shoulder + Vector3.Transform(FromMap(new(reach.X, reach.Y)), Middle) * reach.Z;

    /// <summary>A hand's turn under its forearm as twist and bend, within what a wrist can do.</summary>
    public static Vector3 ToWrist(Quaternion hand)
    {
        var fingers = Vector3.Transform(Rest.Along, hand);
        var twist = Quaternion.Inverse(Turns.Between(Rest.Along, fingers)) * hand;
        float angle = 2 * MathF.Atan(Vector3.Dot(new(twist.X, twist.Y, twist.Z), Rest.Along) / twist.W);
        var bend = ToMap(new(Vector3.Dot(fingers, Rest.Palm), Vector3.Dot(fingers, Skeleton.Forward), Vector3.Dot(fingers, Rest.Along)));
        bend *= MathF.Min(1, MostBend / MathF.Max(bend.Length(), 1e-4f));
        return new(Math.Clamp(angle, -MostTwist, MostTwist), bend.X, bend.Y);
    }

    public static Quaternion FromWrist(Vector3 wrist)
    {
        var bend = FromMap(new(wrist.Y, wrist.Z));
        return Turns.Between(Rest.Along, Rest.Palm * bend.X + Skeleton.Forward * bend.Y + Rest.Along * bend.Z) * Twist(wrist.X);
    }

    public static Quaternion Twist(float radians) => Quaternion.CreateFromAxisAngle(Rest.Along, radians);

    /// <summary>Directions on a map whose middle is +z, and on which the distance from there is the angle.</summary>
    private static Vector2 ToMap(Vector3 direction)
    {
        var flat = new Vector2(direction.X, direction.Y);
        return flat / MathF.Max(flat.Length(), 1e-6f) * MathF.Atan2(flat.Length(), direction.Z);
    }

    private static Vector3 FromMap(Vector2 point)
    {
        float angle = MathF.Max(point.Length(), 1e-6f);
        return new(point / angle * MathF.Sin(angle), MathF.Cos(angle));
    }
}
