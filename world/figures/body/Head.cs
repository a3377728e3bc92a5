/*
 * Models the head as a closed surface whose half width at each height is Wide, so that a picture
 * laid on straight from the front fits. Upper and Lower pass their rows to Part, which takes each
 * corner from At, adds Nose and looks up the face sheet for its half. Front gives the depth of the
 * same surface, without the nose, for what lies before the face, such as Brows.
 */
using System.Numerics;
using SkiaSharp;
using Troupe.World.Art;

namespace Troupe.World.Figures;

/// <summary>
/// The head, as wide as the drawn face at every height, with that face projected on it from the front. It is cut in two
/// between nose and mouth, so that eyes and mouth pick their cells apart.
/// </summary>
internal static class Head
{
    private const float Cut = 29, Chin = 51.6f;

    public static void Upper(Shell shell) => Part(shell, FaceSheets.Eyes,
        shell.Pick<float[]>([-58, -50, -38, -24, -12, -2, 7, 14, 19, 22.5f, 25.2f, 27, Cut], [-58, -46, -24, -2, 12, 20, 25.2f, Cut]));

    /// <summary>
    /// Both halves end on the Cut row and share their angles, so their rims meet without a gap.
    /// </summary>
    public static void Lower(Shell shell) => Part(shell, FaceSheets.Mouth,
        shell.Pick<float[]>([Cut, 32, 35.5f, 39, 42.5f, 45.5f, 48, 50, 51.1f, Chin], [Cut, 34, 39, 44, 48, 50.8f, Chin]));

    /// <summary>A patch before the forehead.</summary>
    public static void Brows(Shell shell) => shell.In(Measure.Head, () =>
    {
        var area = FaceSheets.Brows.Area;
        // The depth is taken at y = -16 for both rows, so the patch stands upright, 1 before the
        // skin there.
        shell.Skin([area.Top, area.Bottom], Spline.Steps(8, area.Left, area.Right), (y, x) =>
            new Corner(new(x, y, Front(x, -16) + 1), new Paint(SKColors.White, SKColors.White, 0, -1), Skeleton.Head)
            {
                Uv = FaceSheets.Brows.At(x, y), Round = Measure.Out, RoundLight = 1,
            });
    });

    public static void Ears(Shell shell, Look look)
    {
        Node[] ear = [(0, -10), (4.5f, -8.5f), (6, -3), (4.6f, 4), (1, 9.5f), (-3, 9), (-5, 0), (-4, -7)];
        foreach (int side in (int[])[-1, 1])
            shell.In(Measure.Facing(new(47, 12, -3), new(0.9f, 0, 0.3f), 10) * Matrix4x4.CreateScale(side, 1, 1) * Measure.Head, () =>
                shell.Skin([-1, 0, 0.8f, 1], Spline.Steps(8, 0, 8), (height, k) =>
                {
                    // The root shrinks the outline to a point at heights -1 and 1 and leaves it
                    // whole at 0. The last column is k = 8, which wraps to node 0 and closes the
                    // ring.
                    var at = ear[(int)MathF.Round(k) % 8] * MathF.Sqrt(1 - height * height);
                    var paint = Paint.Skin(look) with { Tint = look.Skin.Mix(new SKColor(233, 130, 138), height == 1 ? 0.6f : 0.1f) };
                    return new Corner(new(at.X, at.Y, height == 1 ? 0.5f : height * 2.4f), paint, Skeleton.Head);
                }));
    }

    /// <summary>How far forward the skin lies at a point of the face.</summary>
    public static float Front(float x, float y) => At(y, MathF.Asin(Math.Clamp(x / Wide(y), -1, 1))).Z;

    private static void Part(Shell shell, FaceSheets.Grid grid, float[] rows)
    {
        float[] half = shell.Pick<float[]>([3.5f, 9, 18, 28, 38, 48, 58, 68, 79, 92, 115, 145, 180], [6, 20, 35, 49, 63, 78, 96, 135, 180]);
        float[] angles = [.. half.Reverse().Select(x => -x).Append(0).Concat(half).Select(float.DegreesToRadians)];
        shell.In(Measure.Head, () => shell.Skin(rows, angles, (y, angle) =>
        {
            var at = At(y, angle);
            // No line round the nose; and light treats the face as nearly flat, so that it never falls in blotches.
            var paint = new Paint(SKColors.White, Paint.SkinInk,
                0.85f * Math.Max(Spline.Ramp(0.1f, 0.5f, MathF.Abs(angle)), Spline.Ramp(40, 48, y)), -0.75f);
            // Past a quarter turn the x of a corner falls back towards 0 and would show the face
            // again, so the back keeps to the column at 49.
            float inPicture = MathF.Abs(angle) < MathF.PI / 2 ? at.X : MathF.CopySign(49, angle);
            return new Corner(at + Measure.Out * Nose(at.X, y, angle), paint, Skeleton.Head)
            {
                Uv = grid.At(inPicture, y), Round = Outward(y, angle), RoundLight = 1, RoundLine = 1,
            };
        }));
    }

    private static float Wide(float y) => Spline.Value(y,
        (-58, 0), (-50, 29), (-38, 39.5f), (-24, 44.5f), (-1, 46), (15, 44.2f), (30.5f, 37.6f), (43.6f, 23.4f), (48, 15.8f), (50.8f, 7.6f),
            (Chin, 0));

    private static Vector3 At(float y, float angle)
    {
        float front = Spline.Value(y, (-58, 0), (-50, 25), (-38, 37), (-24, 42.5f), (-8, 43), (8, 41), (20, 42), (29, 42), (36, 40.6f),
            (43, 37.4f), (48, 34.8f), (50.8f, 31.4f), (Chin, 27));
        float back =
            Spline.Value(y, (-58, 0), (-50, -28), (-24, -45), (0, -43), (15, -35), (29, -20), (38, -7), (45, 7), (50, 19), (Chin, 27));
        float middle = float.Lerp(back, front, Spline.Value(y, (0, 0.52f), (29, 0.44f)));
        var (sin, cos) = MathF.SinCos(angle);
        // Flat where the eyes are, a wedge towards the chin.
        float square = Spline.Value(y, (-50, 2), (-20, 2.4f), (12, 2.55f), (30, 2.45f), (48, 2.1f));
        // Exponent 2 would give a circle; a higher one is flatter in front. At y = 12 and sin 0.7
        // it reaches 0.82 of the depth against 0.71. Both formulas give middle at the sides, so
        // front and back join.
        float z = cos < 0 ? middle + (middle - back) * cos
            : middle + (front - middle) * MathF.Pow(Math.Max(0, 1 - MathF.Pow(MathF.Abs(sin), square)), 1 / square);
        return new Vector3(Wide(y) * sin, y, z);
    }

    /// <summary>
    /// Past 1 radian there is no nose, since x returns to 0 at the back of the head. At y = 25.2 it
    /// stands out 4.3 at x = 0 and 1.6 at x = 4.
    /// </summary>
    private static float Nose(float x, float y, float angle) => MathF.Abs(angle) > 1 ? 0
        : MathF.Exp(-x * x / 16)
            * Spline.Value(y, (7, 0), (14, 0.4f), (20, 1.9f), (25.2f, 4.3f), (27, 3.1f), (Cut, 1.2f), (33, 0.5f), (39, 0));

    private static Vector3 Outward(float y, float angle)
    {
        // At crown and chin the rings shrink to a point, and a zero cross product cannot be
        // normalized; the limits keep y - 1 and y + 1 inside the head.
        y = Math.Clamp(y, -56, 50.4f);
        return Vector3.Normalize(Vector3.Cross(At(y, angle + 0.1f) - At(y, angle - 0.1f), At(y + 1, angle) - At(y - 1, angle)));
    }
}
