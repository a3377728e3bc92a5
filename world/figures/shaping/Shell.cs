/*
 * Gathers the triangles of one mesh: shapes such as Lathe and Cord describe themselves as a grid
 * of rows and columns and hand it to Skin. Skin carries the grid into the current Frame, joins
 * corners that coincide, makes the faces, finds out which side is outside, and only then appends
 * to Points and Triangles. In sets a nested Frame around such calls. Joining works within one call
 * of Skin, so two skins that touch keep separate points and normals.
 */
using System.Numerics;

namespace Troupe.World.Figures;

/// <summary>A mesh in the making. Everything is a grid of points with a skin over it; points that meet are joined.</summary>
internal sealed partial class Shell(bool fine)
{
    /// <summary>A finished point, in metres.</summary>
    public readonly record struct Point(Corner Corner, Vector3 Normal, Vector3 LineNormal);

    public List<Point> Points { get; } = [];
    /// <summary>
    /// Three indices into Points for each triangle, counted across all calls of Skin.
    /// </summary>
    public List<int> Triangles { get; } = [];
    public bool Fine => fine;

    /// <summary>From the measure in which points are given to metres.</summary>
    public Matrix4x4 Frame { get; private set; } = Matrix4x4.Identity;

    public T Pick<T>(T ifFine, T ifCoarse) => fine ? ifFine : ifCoarse;

    /// <summary>Builds in a frame that lies within the present one.</summary>
    public void In(Matrix4x4 frame, Action build)
    {
        var outer = Frame;
        // Vectors are rows here, so the inner frame acts first and the outer one on its result.
        Frame = frame * outer;
        build();
        Frame = outer;
    }

    /// <summary>
    /// Skins rows of points. The outside is where <see cref="Corner.Round"/> points or else away from the middle of each row;
    /// a <paramref name="lining"/> looks the other way.
    /// </summary>
    public void Skin(float[] rows, float[] columns, Func<float, float, Corner> at, bool lining = false)
    {
        int width = columns.Length;
        var corners = new Corner[rows.Length * width];
        int[] joined = new int[corners.Length];
        var places = new Dictionary<(int, int, int), int>();
        for (int i = 0; i < corners.Length; i++)
        {
            var corner = at(rows[i / width], columns[i % width]);
            var place = Vector3.Transform(corner.At, Frame);
            corners[i] = corner with { At = place, Round = Unit(Vector3.TransformNormal(corner.Round, Frame)) };
            // Rounds to steps of 0.05 mm, so 0.12345 m becomes 2469. Corners with equal keys take
            // the index of the first, which is how a ring's end at π closes onto its start at -π.
            var key = ((int)MathF.Round(place.X * 2e4f), (int)MathF.Round(place.Y * 2e4f), (int)MathF.Round(place.Z * 2e4f));
            joined[i] = places.TryAdd(key, i) ? i : places[key];
        }

        var faces = new List<(int A, int B, int C)>();
        var normals = new Vector3[corners.Length];
        for (int i = 0; i < corners.Length - width; i++)
        {
            if (i % width == width - 1) continue;
            int a = i, b = i + 1, c = i + width, d = i + width + 1;
            if (corners[a].IsGap || corners[b].IsGap || corners[c].IsGap || corners[d].IsGap) continue;
            // Mirrored halves, so that a picture bends alike on both sides.
            bool left = i % width * 2 < width - 1;
            // With 7 columns, cells 0 to 2 are left and 3 to 5 right. Both cuts wind alike, as the
            // single sign below requires.
            Face(a, b, left ? c : d);
            Face(left ? b : a, d, c);
        }

        // Needs the normals of all faces summed first. One sign serves the whole grid and turns
        // normals and winding together.
        float sign = Outwardness(corners, joined, normals, width) > 0 != lining ? 1 : -1;
        var numbers = new Dictionary<(int, Vector2, Paint), int>();
        foreach (var (a, b, c) in faces) Triangles.AddRange([Number(a), Number(sign > 0 ? c : b), Number(sign > 0 ? b : c)]);

        void Face(int a, int b, int c)
        {
            // Where a row shrinks to one place, as at a ball's pole, one triangle of each cell has
            // no area and is dropped.
            if (joined[a] == joined[b] || joined[b] == joined[c] || joined[a] == joined[c]) return;
            faces.Add((a, b, c));
            var normal = Unit(Vector3.Cross(corners[b].At - corners[a].At, corners[c].At - corners[a].At));
            foreach (var (own, one, other) in (ReadOnlySpan<(int, int, int)>)[(a, b, c), (b, c, a), (c, a, b)])
            {
                float cosine = Vector3.Dot(Unit(corners[one].At - corners[own].At), Unit(corners[other].At - corners[own].At));
                // Weighted by the angle at the corner, so a square's corner counts 90° whether the
                // cut leaves it whole or splits it into two of 45°.
                normals[joined[own]] += normal * MathF.Acos(Math.Clamp(cosine, -1, 1));
            }
        }

        int Number(int i)
        {
            var corner = corners[i];
            // Corners at one place share a normal but stay separate points where Uv or Paint
            // differ, so a seam in the picture leaves no break in the light.
            var key = (joined[i], corner.Uv, corner.Paint);
            if (!numbers.TryAdd(key, Points.Count)) return numbers[key];
            var own = Unit(normals[joined[i]]) * sign;
            if (own == Vector3.Zero) own = Vector3.UnitY;
            Points.Add(new Point(corner, Leaning(corner.RoundLight), Leaning(corner.RoundLine)));
            return Points.Count - 1;

            Vector3 Leaning(float share) => Vector3.Lerp(own, corner.Round, share) is var v && v.Length() > 0.01f ? Unit(v) : own;
        }
    }

    private static float Outwardness(Corner[] corners, int[] joined, Vector3[] normals, int width)
    {
        float sum = 0;
        for (int row = 0; row < corners.Length; row += width)
        {
            var middle = Vector3.Zero;
            for (int i = row; i < row + width; i++) middle += corners[i].At / width;
            for (int i = row; i < row + width; i++)
                sum += Vector3.Dot(Unit(normals[joined[i]]), corners[i].Round != default ? corners[i].Round : Unit(corners[i].At - middle));
        }
        return sum;
    }

    /// <summary>
    /// Zero for anything shorter than 1e-10, since normalizing a zero vector gives NaN, which would
    /// spread through the sums.
    /// </summary>
    private static Vector3 Unit(Vector3 v) => v.LengthSquared() > 1e-20f ? Vector3.Normalize(v) : Vector3.Zero;
}
