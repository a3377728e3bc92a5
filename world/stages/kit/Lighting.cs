using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Art;

namespace Troupe.World.Stages;

/// <summary>All lamps that are fixed to a set, gathered into the parts that a script switches.</summary>
internal sealed class Lighting(Decor decor)
{
    /// <summary>Neighbouring bulbs hang on different circuits, so that light can run along them.</summary>
    public const int Circuits = 3;

    private readonly Group[] bulbs = [.. Enumerable.Range(0, Circuits).Select(_ => new Group())];
    private readonly Group ornaments = new(), ribbons = new();
    private readonly Random random = new(decor.Song.Id);

    public void Bulb(Vector3 at, float size, int circuit) => bulbs[circuit % Circuits].At(at).Lamp(at, size, Glow.Bulb, SKColors.White);

    /// <summary>A bulb's long reflection, which lies on the floor from a point towards the audience.</summary>
    public void Sheen(Vector3 from, int circuit) => bulbs[circuit % Circuits].At(from).Sheet(1, 1, (u, v) => Mould.Vertex(
        new Vector3(from.X + (u - 0.5f) * 0.2f, 0.004f, from.Z - (1 - v) * 2.2f), SKColors.White.Fade(0.34f),
            Glows.Uv(Glow.Haze, u, v * 0.7f)));

    /// <summary>A lamp that keeps its own colour.</summary>
    /// <param name="twinkle">From 0 to 1.</param>
    public void Ornament(Vector3 at, float size, Glow glow, SKColor colour, float twinkle) => ornaments.At(at)
        .Lamp(at, size, glow, colour, new Vector3(twinkle, 1 + 2.5f * random.NextSingle(), random.NextSingle() * MathF.Tau));

    /// <summary>A line of light through some points, along which pulses run from the first to the last.</summary>
    /// <param name="across">Which way it is wide; in the plane of the flats without it.</param>
    public void Ribbon(IReadOnlyList<Vector3> points, float width, float strength = 1, Vector3? across = null)
    {
        float[] ways = new float[points.Count];
        for (int i = 1; i < ways.Length; i++) ways[i] = ways[i - 1] + Vector3.Distance(points[i - 1], points[i]);
        ribbons.At(points[0]).Sheet(points.Count - 1, 1, (u, v) =>
        {
            int i = (int)MathF.Round(u * (points.Count - 1));
            var along = points[Math.Min(i + 1, points.Count - 1)] - points[Math.Max(i - 1, 0)];
            var aside = across ?? Vector3.Normalize(new Vector3(-along.Y, along.X, 0));
            return Mould.Vertex(points[i] + aside * (v - 0.5f) * width, SKColors.White.Fade(strength), new Vector2(ways[i] / 1.7f, v));
        });
    }

    public IEnumerable<ModelNode> Parts()
    {
        var running = ribbons.Node(StageParts.Ribbons, Glows.Running(decor.Key));
        running.Components.Add(new XElement(nameof(ZlStageControllerUvAnim), new XAttribute("UV_Speed", "0.012,0")));
        return
        [
            running, ornaments.Node(StageParts.Ornaments, Glows.Lamps(SKColors.White)),
            .. bulbs.Select((circuit, i) => circuit.Node(StageParts.Bulbs[i], Glows.Lamps(Decor.Warm))),
        ];
    }

    /// <summary>The lamps of one part. Those on the wall are drawn before the flat that stands in front of them.</summary>
    private sealed class Group
    {
        private readonly Mould onWall = new(), others = new();

        public Mould At(Vector3 place) => place.Z > Flat.Bent(place.X, 0, Set.Depth - 0.2f).Z ? onWall : others;

        public ModelNode Node(string name, ModelMaterial material) =>
            new(name) { Parts = { onWall.Part(material, Order.WallLamps), others.Part(material) } };
    }
}
