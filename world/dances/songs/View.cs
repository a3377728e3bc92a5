using System.Numerics;

namespace Troupe.World.Dances;

/// <summary>Where a camera is at one moment, and how much it sees.</summary>
/// <param name="Opening">Half the picture's width and height, one metre away.</param>
internal readonly record struct View(Vector3 At, Quaternion Turn, Vector3 Aim, Vector2 Opening)
{
    /// <summary>Half the height of the picture where it is aimed, in metres.</summary>
    private float Reach => Vector3.Distance(At, Aim) * Opening.Y;

    /// <summary>A point of the stage as it is seen: metres to the right, up, and away.</summary>
    public Vector3 See(Vector3 point) => Vector3.Transform(point - At, Quaternion.Inverse(Turn));

    /// <summary>How many metres a point that is seen lies within the picture's edges; outside it is less than 0.</summary>
    /// <param name="wider">How much wider the window is than usual.</param>
    public float Inside(Vector3 seen, float wider = 1) =>
        MathF.Min(seen.Z * Opening.X * wider - MathF.Abs(seen.X), seen.Z * Opening.Y - MathF.Abs(seen.Y));

    /// <summary>
    /// Whether a cut between the two would look like a jump: neither the side, nor the size, nor whom they show changes clearly.
    /// </summary>
    public bool Resembles(View other) =>
        Vector3.Dot(Vector3.Normalize(Aim - At), Vector3.Normalize(other.Aim - other.At)) > 0.9f
            && MathF.Abs(MathF.Log(Reach / other.Reach)) < 0.3f && Vector3.Distance(Aim, other.Aim) < MathF.Min(Reach, other.Reach);
}
