using System.Numerics;
using SkiaSharp;
using Troupe.Engine;

namespace Troupe.World.Stages;

/// <summary>A mesh of a stage while it is put together. Both sides of its triangles show, but for the floor's.</summary>
internal sealed class Mould
{
    private readonly List<MeshVertex> vertices = [];
    private readonly List<int> triangles = [];

    public static Color ColorOf(SKColor colour) => new(colour.Red / 255f, colour.Green / 255f, colour.Blue / 255f, colour.Alpha / 255f);

    public static MeshVertex Vertex(Vector3 at, SKColor colour, Vector2 uv = default) =>
        new(at, default, uv) { Color = MeshVertex.Pack(ColorOf(colour)) };

    /// <summary>A sheet of so many cells, whose vertices are asked for by their place on it, from 0 to 1.</summary>
    /// <param name="keeps">Which cells there are, by column and row; all without it.</param>
    public Mould Sheet(int columns, int rows, Func<float, float, MeshVertex> vertexAt, Func<int, int, bool>? keeps = null)
    {
        int?[,] made = new int?[columns + 1, rows + 1];
        for (int row = 0; row < rows; row++)
        {
            for (int column = 0; column < columns; column++)
            {
                if (keeps?.Invoke(column, row) == false) continue;
                int a = Corner(column, row), b = Corner(column + 1, row), c = Corner(column + 1, row + 1), d = Corner(column, row + 1);
                triangles.AddRange([a, b, c, a, c, d]);
            }
        }
        return this;

        int Corner(int column, int row)
        {
            if (made[column, row] is { } known) return known;
            vertices.Add(vertexAt((float)column / columns, (float)row / rows));
            return (made[column, row] = vertices.Count - 1).Value;
        }
    }

    /// <summary>A light that faces the camera, drawn a little towards it so that it does not cut what it is fixed on.</summary>
    /// <param name="twinkle">How much, how fast, and when.</param>
    public void Lamp(Vector3 at, float size, Glow glow, SKColor colour, Vector3 twinkle = default) => Sheet(1, 1, (u, v) =>
        Vertex(at, colour, Glows.Uv(glow, u, v)) with { Outline = new Vector3(u - 0.5f, v - 0.5f, -0.4f) * size, Normal = twinkle });

    public ModelPart Part(ModelMaterial material, Order order = Order.Lamps) =>
        new([.. vertices], [.. triangles], material) { SortingOrder = (int)order };

    /// <summary>An object that is this mesh alone.</summary>
    public ModelNode Node(string name, ModelMaterial material, Order order = Order.Lamps) =>
        new(name) { Parts = { Part(material, order) } };
}
