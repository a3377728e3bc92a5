/*
 * Models the ground of a song's set in the song's colours: a glossy floor, an apron at its front
 * and three curved steps at its back. Floor returns a finished node. Stairs returns only treads
 * and risers and hands the bulbs, sheens and ribbons to the Lighting it was given, so it must run
 * before that object's parts are taken. The two Paint methods draw the pictures for these meshes,
 * and their scale has to agree with the texture coordinates.
 */
using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Art;
using Canvas = Troupe.World.Art.Canvas;
using Curve = Troupe.World.Art.Curve;

namespace Troupe.World.Stages;

/// <summary>What every set stands on: the glossy floor with its lit apron, and three steps behind the idols.</summary>
internal sealed class Deck(Decor decor, Lighting lighting)
{
    /// <summary>The height of the last step, and of the audience's ground.</summary>
    public const float Top = Steps * Rise, Ground = -1.3f;

    private const int Steps = 3, Columns = 28;
    private const float Rise = 0.18f, Tread = 0.34f, FirstStep = 2.1f, Front = -1.85f, Wide = Flat.HalfWidth;

    /// <summary>On the second step, which holds a row of dancers.</summary>
    public static Vector3 OnSteps(float x) => Flat.Bent(x, 2 * Rise, FirstStep + 1.5f * Tread);

    public ModelNode Floor()
    {
        var picture = new ModelPicture(Canvas.Jpeg(1400, 600, PaintFloor, 90));
        var floor = new Mould().Sheet(Columns, 5, (u, v) =>
        {
            var at = Vector3.Lerp(Edge((2 * u - 1) * Wide, 0), Flat.Bent((2 * u - 1) * Wide, 0, FirstStep + 0.05f), v);
            // Goes by the vertex's real position, so the curved edges do not bend the picture. The
            // middle of the stage falls at 0.5, and x = 3.5 at 3.5 / 14 + 0.5 = 0.75, which is
            // pixel 1050 of 1400, just where PaintFloor's 100 pixels to a metre put it.
            return Mould.Vertex(at, SKColors.White, new Vector2(at.X / 14 + 0.5f, at.Z / 6 + 0.5f));
        }).Node(StageParts.Floor, new ModelMaterial("GlossyFloor").With("_MainTex", picture));
        floor.Components.Add(new XElement(nameof(ZlStageMirrorReflection), new XAttribute("textureSize", 512),
            new XAttribute("clipPlaneOffset", 0), new XAttribute("reflectLayers", 1 << Layer.Default)));
        return floor;
    }

    /// <summary>Steps and apron, whose lamps go to the lighting.</summary>
    public IEnumerable<ModelPart> Stairs()
    {
        Mould treads = new(), risers = new();
        for (int step = 0; step < Steps; step++)
        {
            // Each tread ends where the next riser stands, with fronts at 2.1, 2.44 and 2.78. The
            // last has no riser behind it and runs on for 1.6.
            float depth = FirstStep + step * Tread, top = (step + 1) * Rise, deep = step + 1 < Steps ? Tread : 1.6f;
            Riser(risers, x => Flat.Bent(x, top, depth), Rise);
            treads.Sheet(Columns, 1, (u, v) => Mould.Vertex(Flat.Bent((2 * u - 1) * Wide, top, depth + v * deep),
                decor.Wall.Mix(decor.Night, 0.4f + 0.4f * v + 0.2f * MathF.Abs(2 * u - 1))));
            Outwards(x => Flat.Bent(x, top - 0.005f, depth - 0.02f), 0.2f, 0.6f);
            for (int i = 0; i * 0.44f < Wide - 0.4f; i++)
            {
                foreach (int side in (int[])[-1, 1])
                {
                    // Bulbs are 0.44 apart, and every other step is shifted by half of that: 0.11
                    // and 0.55 on the first, 0.33 and 0.77 on the second. Both bulbs of a mirrored
                    // pair get the same number.
                    var at = Flat.Bent(side * (i + 0.25f + step % 2 * 0.5f) * 0.44f, top - Rise * 0.55f, depth - 0.02f);
                    lighting.Bulb(at, 0.15f, i + step);
                    if (step == 0) lighting.Sheen(at, i);
                }
            }
        }
        Riser(risers, x => Edge(x, 0), 0.3f);
        // Carries the apron on from the foot of its riser, 0.3 below the floor, down to the
        // audience's ground, where it ends in black.
        treads.Sheet(Columns, 1, (u, v) => Mould.Vertex(Edge((2 * u - 1) * Wide, float.Lerp(Ground, -0.3f, v)),
            SKColors.Black.Mix(decor.Night.Mix(decor.Wall, 0.3f), v)));
        Outwards(x => Edge(x, -0.01f) - Vector3.UnitZ * 0.02f, 0.2f, 1);
        Outwards(x => Flat.Bent(x, 0.003f, FirstStep - 0.75f), 1.5f, 0.16f, Vector3.UnitZ);
        for (int i = -12; i <= 12; i++) lighting.Bulb(Edge(i * 0.52f, -0.17f), 0.26f, Math.Abs(i));
        var picture = new ModelPicture(Canvas.Jpeg(128, 64, PaintRiser, 92)) { Repeats = true, Filter = TextureFilter.Linear };
        return [treads.Part(new ModelMaterial("SceneryPlain")), risers.Part(new ModelMaterial("Scenery").With("_MainTex", picture))];
    }

    /// <summary>
    /// The front bows outwards in a parabola: z is -1.85 in the middle, and -1.85 + 0.035 * 16 =
    /// -1.29 at x = 4.
    /// </summary>
    private static Vector3 Edge(float x, float y) => new(x, y, Front + 0.035f * x * x);

    private static void Riser(Mould mould, Func<float, Vector3> top, float height) => mould.Sheet(Columns, 1, (u, v) =>
    {
        float x = (2 * u - 1) * Wide;
        var light = SKColors.White.Mix(SKColors.Black, 0.5f * x * x / (Wide * Wide));
        // Across, the picture repeats every 0.44. Upwards it keeps between 0.02 and 0.98, because
        // smoothing at the very edge of a repeating picture would mix in the opposite edge.
        return Mould.Vertex(top(x) - Vector3.UnitY * (1 - v) * height, light, new Vector2(x / 0.44f, 0.02f + 0.96f * v));
    });

    /// <summary>Light that runs from the middle to both ends.</summary>
    private void Outwards(Func<float, Vector3> line, float width, float strength, Vector3? across = null)
    {
        foreach (int side in (int[])[-1, 1])
            lighting.Ribbon([.. Enumerable.Range(0, 15).Select(i => line(side * Wide * i / 14))], width, strength, across ?? Vector3.UnitY);
    }

    private void PaintRiser(SKCanvas canvas)
    {
        var pen = new Pen(canvas);
        pen.Fill(Shapes.Box(0, 0, 128, 64, 0), decor.Wall.Mix(decor.Night, 0.45f), decor.Night.Mix(decor.Wall, 0.12f));
        pen.Line(Shapes.Box(7, 16, 114, 38, 12), decor.Trim.Fade(0.2f), 2);
        pen.Fill(Shapes.Box(0, 0, 128, 6, 0), decor.Trim.Mix(decor.Wall, 0.5f));
    }

    /// <summary>From above, 14 by 6 metres around the middle of the stage.</summary>
    private void PaintFloor(SKCanvas canvas)
    {
        canvas.Clear(decor.Night.Mix(decor.Wall, 0.2f));
        canvas.Translate(700, 300);
        canvas.Scale(100);
        var pen = new Pen(canvas);
        pen.Soft(Pen.Oval(0, -0.3f, 4.2f, 2.1f), decor.Wall.Mix(decor.Night, 0.35f).Fade(0.85f), 0.9f);
        // Paints every second one of 32 sectors. The far points lie outside the picture's 14 by 6
        // metres, so the rays run off its edges instead of ending on the floor.
        for (int ray = 0; ray < 32; ray += 2)
        {
            static Node Far(int at) => new(9 * MathF.Cos((at + 0.5f) * MathF.Tau / 32), 6 * MathF.Sin((at + 0.5f) * MathF.Tau / 32), true);
            pen.Fill(Curve.Loop((0, 0, 1), Far(ray), Far(ray + 1)), decor.Night.Fade(0.2f));
        }
        pen.Fill(Pen.Oval(0, 0, 1.25f, 1.05f), decor.Wall.Mix(decor.Night, 0.15f));
        // The 0.84 is 1.05 / 1.25, the proportion of the oval beneath.
        pen.At(0, 0, 0, 1, 0.84f, () => pen.Fill(Motifs.Of(decor.Motif), decor.Trim.Fade(0.28f)));
        foreach (var (x, z, width) in ((float, float, float)[])[(1.25f, 1.05f, 0.05f), (2.9f, 1.6f, 0.07f), (3.1f, 1.75f, 0.03f),
            (5, 2.7f, 0.05f)])
            pen.Line(Pen.Oval(0, 0, x, z), decor.Trim.Fade(0.5f), width);
        pen.Soft(Pen.Oval(0, 0, 2.5f, 0.9f), decor.Vivid.Fade(0.14f), 0.5f);
    }
}
