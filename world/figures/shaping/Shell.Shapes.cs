using System.Numerics;
using SkiaSharp;
using Troupe.World.Art;

namespace Troupe.World.Figures;

internal sealed partial class Shell
{
    /// <summary>The angles of a closed ring.</summary>
    public float[] Ring(int ifFine, int ifCoarse) => Spline.Steps(Pick(ifFine, ifCoarse), -MathF.PI, MathF.PI);

    /// <summary>A shape turned about the z axis, by radii at heights; it gets paler towards its end.</summary>
    public void Lathe(float[] ring, Paint paint, Pull pull, params (float Radius, float Z)[] profile) =>
        Skin(Spline.Steps(profile.Length - 1, 0, profile.Length - 1), ring, (row, angle) =>
        {
            var (radius, z) = profile[(int)MathF.Round(row)];
            var paler = paint with { Tint = paint.Tint.Light(0.2f * row / profile.Length) };
            return new Corner(new(radius * MathF.Sin(angle), radius * MathF.Cos(angle), z), paler, pull);
        });

    public void Ball(Vector3 at, Vector3 radii, Paint paint, Pull pull) =>
        Skin(Spline.Steps(Pick(5, 3), 0, MathF.PI), Ring(10, 6), (down, angle) => new Corner(
            at + radii * new Vector3(MathF.Sin(down) * MathF.Sin(angle), MathF.Sin(down) * MathF.Cos(angle), MathF.Cos(down)), paint,
                pull));

    /// <summary>A band with closed ends along a line: half as thick as x of its size towards <paramref name="up"/>, y across.</summary>
    public void Cord(Vector3[] line, int steps, Vector2 size, Func<Vector3, Vector3> up, Paint paint, Pull pull) =>
        Skin([-1, .. Spline.Steps(steps), 2], Ring(6, 4), (t, angle) =>
        {
            var at = Spline.Through(line, t);
            var along = Spline.Along(line, Math.Clamp(t, 0, 1));
            if (t is < 0 or > 1) return new Corner(at + along * size.X * MathF.Sign(t), paint, pull);
            var across = Vector3.Normalize(Vector3.Cross(along, up(at)));
            return new Corner(at + Vector3.Cross(across, along) * size.X * MathF.Sin(angle) + across * size.Y * MathF.Cos(angle), paint,
                pull);
        });

    /// <summary>A drawn shape blown up: all of its outline must be in sight of <paramref name="middle"/>.</summary>
    /// <param name="pull">By the point's y.</param>
    public void Cushion(Node[] outline, Node middle, float thickness, SKColor colour, Func<float, Pull> pull, float z = 0) =>
        Skin(Pick<float[]>([-1, 0, 0.62f, 1], [-1, 0, 1]), Spline.Steps(outline.Length, 0, outline.Length), (height, k) =>
        {
            var at = middle + (outline[(int)MathF.Round(k) % outline.Length] - middle) * MathF.Sqrt(1 - height * height);
            var paint = new Paint(colour.Light(0.22f * Math.Max(height, 0)), colour.Ink(), 0.75f, -0.15f);
            return new Corner(new(at.X, at.Y, z + height * thickness), paint, pull(at.Y)) { Round = Measure.Out * height };
        });
}
