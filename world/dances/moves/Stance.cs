using System.Numerics;

namespace Troupe.World.Dances;

/// <summary>How she stands, in metres and degrees.</summary>
/// <param name="Right">Out, to the front, lifted, and how far the heel is raised; none leaves the foot where it is.</param>
/// <param name="Weight">1 on the right foot, -1 on the left.</param>
/// <param name="Turn">Of the hips, to her right.</param>
internal sealed record Stance(Vector4? Right, Vector4? Left, float Weight, float Lowered, float Turn)
{
    public Stance Mirrored => new(Left, Right, -Weight, Lowered, -Turn);

    public static Stance Read(string[] row) =>
        new(Foot(row[1]), Foot(row[2]), Repertoire.Numbers(row[3])[0], Repertoire.Numbers(row[4])[0] / 100, Repertoire.Numbers(row[5])[0]);

    private static Vector4? Foot(string text) =>
        text == "-" ? null : new Vector4([.. Repertoire.Numbers(text), 0, 0]) * new Vector4(0.01f, 0.01f, 0.01f, 1);
}
