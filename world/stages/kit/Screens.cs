/*
 * Builds the screen's mesh for the set and, for each effect, a painted JPEG with a small looping
 * model that shows it. Files pairs the two: Paint draws the still, and Moving refers to it by the
 * name it is saved under, then lays turning rays and drifting motifs over it. Colours, motif and
 * tempo come from the decor, and the scattering is seeded by song and effect, so the same input
 * paints the same picture.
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

/// <summary>
/// The big screen and what it can show. Each effect is a still picture, which is all that the light show has of it, under rays and
/// particles that move.
/// </summary>
internal sealed class Screens(Decor decor)
{
    /// <summary>The pictures are painted around their middle, on so many units; the screen's camera sees 20 from bottom to top.</summary>
    private const float Width = 32, Height = 18, Filmed = 20 / Height;

    /// <summary>Behind the opening that each set leaves for it.</summary>
    public ModelNode Screen()
    {
        // It sinks into the night where the idols' heads are before it, and towards its sides.
        var dusk = new SKColor(70, 62, 150).Mix(decor.Wall, 0.25f);
        // The colour sits on the vertices, so the grid must be fine enough for both the bend and
        // the shading. In the middle column the mix starts at 0.05 and is fully white from v =
        // 0.56 up; at the sides the factor is 1 - 2 * 0.25, so it stops at a half.
        var screen = new Mould().Sheet(24, 12, (u, v) => Mould.Vertex(Flat.Bent((u - 0.5f) * 6.4f, 0.95f + v * 3.6f, Set.Depth + 0.12f),
            dusk.Mix(SKColors.White, MathF.Min(1, 0.05f + 1.7f * v) * (1 - 2 * (u - 0.5f) * (u - 0.5f))), new Vector2(u, v)))
            .Node(StageParts.Screen, new ModelMaterial("Backscreen"));
        screen.Components.Add(new XElement(nameof(ZlStageControllerBackscreen), new XAttribute("m_bCheckCamDist", true)));
        return screen;
    }

    /// <summary>For the song's data bundle.</summary>
    public IEnumerable<(string, byte[])> Files() => Enum.GetValues<ScreenEffect>().SelectMany(effect => ((string, byte[])[])
    [
        ($"{StageParts.StillOf(effect)}.jpg", Canvas.Jpeg(960, 540, canvas => Paint(canvas, effect), 88)),
        ($"{StageParts.NameOf(effect)}.glb", ModelWriter.Write(Moving(effect))),
    ]);

    private ModelNode Moving(ScreenEffect effect)
    {
        var root = new ModelNode(StageParts.NameOf(effect));
        var still = new ModelPicture(StageParts.StillOf(effect)) { Filter = TextureFilter.Linear };
        // Filmed enlarges the 32 by 18 units to about 35.6 by 20, which fills the camera's height.
        // The zoom below never goes under 1, or the borders would come into view.
        root.Children.Add(new Mould()
            .Sheet(1, 1, (u, v) => Mould.Vertex(new Vector3((u - 0.5f) * Width, (v - 0.5f) * Height, 2) * Filmed, SKColors.White,
                new(u, v)))
            .Node("still", new ModelMaterial("Scenery").With("_MainTex", still)));
        // Of 48 slices every fourth is kept: 12 rays, each 7.5 degrees wide, clear at radius 3 and
        // strongest at 22, which lies beyond the picture's corners at about 20.4.
        var rays = new Mould().Sheet(48, 1, (u, v) =>
            Mould.Vertex(new Vector3(MathF.Cos(u * MathF.Tau), MathF.Sin(u * MathF.Tau), 0) * (3 + 19 * v),
            decor.Second.Fade(v * (effect == ScreenEffect.Scene ? 0.14f : 0.4f))), (column, _) => column % 4 == 0);
        root.Children.Add(rays.Node("rays", new ModelMaterial("Additive")));
        bool pulses = effect is ScreenEffect.Emblem or ScreenEffect.Tunnel;
        float length = 8 * decor.Bar;
        // A pulsing still jumps to 1.07 on each beat and is back at 1 after nine tenths of it:
        // with a beat of 0.5 the keys are 0, 0.45, 0.5, 0.95. The others swell once and end at the
        // scale they began with. Invariant formatting keeps the decimal point whatever the
        // culture.
        var zoom = pulses
            ? Enumerable.Range(0, (int)MathF.Round(length / decor.Beat)).Select(beat => FormattableString.Invariant(
                $"{beat * decor.Beat:0.000} 1.07; {(beat + 0.9f) * decor.Beat:0.000} 1"))
            : [FormattableString.Invariant($"0 1; {length / 2} 1.08; {length} 1")];
        // The tracks find their targets by the node names given above, so both must change
        // together. The rays look the same after every 30 degrees, and 60 and 180 are multiples of
        // that, so the loop closes without a jump.
        root.Components.Add(new XElement(nameof(ClipPlayer), new XElement(nameof(Clip), new XAttribute("name", "run"),
            new XAttribute("length", length), new XAttribute("wrap", "loop"),
            Track("rays", "rotation", FormattableString.Invariant($"0 0; {length} {(pulses ? 180 : 60)}")),
            Track("still", "scale", string.Join("; ", zoom)))));
        root.Components.Add(XElement.Parse($"""
            <SpaceParticles name="motifs" z="-1" rate="7" life="3,5" ahead="4" shapeBox="36,20,0" startSize="0.5,1.7" startSpeed="0.6,2"
                            startColor="#{Hex(decor.Key)}b0,#{Hex(decor.Trim)}b0" usesSpin="true" spin="-1,1" usesColorOverLife="true"
                            colorOverLife="#ffffff00 #ffffff #ffffff #ffffff00">
              <MeshView material="Additive _MainTex={StageParts.Falling[0]}"/>
            </SpaceParticles>
            """));
        return root;

        // SKColor writes "#aarrggbb"; cutting three characters leaves rrggbb, to which the
        // template adds its own alpha at the end.
        static string Hex(SKColor colour) => colour.ToString()[3..];

        static XElement Track(string path, string property, string keys) =>
            new("Track", new XAttribute("path", path), new XAttribute("property", property), new XAttribute("keys", keys));
    }

    private void Paint(SKCanvas canvas, ScreenEffect effect)
    {
        var pen = new Pen(canvas);
        if (effect == ScreenEffect.Scene)
        {
            var whole = new SKRect(0, 0, 960, 540);
            canvas.DrawPlace(decor.Song.Scene, whole);
            // Through coloured glass, and twice through itself: that dims a pale place without making it grey.
            using var again = new SKPaint { BlendMode = SKBlendMode.Multiply, Color = SKColors.White.Fade(PaleOf(decor.Song.Scene)) };
            // Multiplying by itself at full strength turns 0.8 into 0.64 and 0.4 into 0.16; at
            // strength 0, for a dark place, nothing changes. The tint below uses the same
            // strength.
            canvas.DrawImage(Canvas.Place(decor.Song.Scene), whole, new SKSamplingOptions(SKFilterMode.Linear), again);
            using var glass = SKShader.CreateLinearGradient(default, new SKPoint(0, 540),
                [decor.Key.Light(0.6f), new SKColor(196, 180, 240), new SKColor(170, 160, 255)], SKShaderTileMode.Clamp);
            using var tint = new SKPaint { BlendMode = SKBlendMode.Multiply, Shader = glass, Color = again.Color };
            canvas.DrawRect(whole, tint);
        }
        // From here on one unit is 30 pixels and the origin is the middle, with y downwards. The
        // scene above is laid out in pixels, so it has to come first.
        canvas.Translate(480, 270);
        canvas.Scale(960 / Width);
        var random = new Random(decor.Song.Id * 7 + (int)effect);
        if (effect != ScreenEffect.Scene)
        {
            var middle = effect == ScreenEffect.Emblem ? decor.Key : decor.Wall.Mix(decor.Vivid, 0.5f);
            // The corners are about 18.4 units from the middle, so a radius of 19 brings them
            // almost to the night colour.
            using var glow = SKShader.CreateRadialGradient(default, 19, [middle, decor.Wall, decor.Night],
                SKShaderTileMode.Clamp);
            pen.Fill(Shapes.Box(-Width / 2, -Height / 2, Width, Height, 0), glow);
        }
        if (effect == ScreenEffect.Emblem) PaintEmblem(pen);
        if (effect == ScreenEffect.Tunnel) PaintTunnel(pen);
        for (int i = effect == ScreenEffect.Stars ? 170 : 80; i > 0; i--)
        {
            // Three numbers are drawn for each item whatever its shape, so changing one shape
            // leaves the places of the others alone.
            float x = (random.NextSingle() - 0.5f) * Width;
            float y = (random.NextSingle() - 0.5f) * Height;
            float size = random.NextSingle();
            var colour = (i % 3 == 0 ? decor.Second : i % 3 == 1 ? decor.Key : decor.Trim).Light(0.25f);
            // Of every four items one is a soft disc, one the motif and two are glints. The
            // motif's tilt comes from i, within -25 to 24 degrees: 5 gives 185 % 50 - 25 = 10.
            if (i % 4 == 0) pen.Soft(Pen.Oval(x, y, 0.4f + size, 0.4f + size), colour.Fade(0.2f), 0.1f);
            else if (i % 4 == 1) pen.At(x, y, i * 37 % 50 - 25, 0.2f + size / 2, 0.2f + size / 2, () =>
                pen.Fill(Motifs.Of(decor.Motif), colour.Fade(0.6f)));
            else pen.Fill(Shapes.Glint(x, y, 0.15f + 0.35f * size), colour.Light(0.5f).Fade(0.8f));
        }
        // Drawn last, so that no sparkle covers the title.
        if (effect == ScreenEffect.Stars)
            pen.Title(decor.Song.Title, 0, -0.4f, 2.6f, SKColors.White, decor.Key.Light(0.6f), decor.Wall.Mix(decor.Key, 0.4f), 19);
    }

    /// <summary>From 0 for a place by night to 1 for one by day.</summary>
    private static float PaleOf(string place)
    {
        using var pixels = Canvas.Place(place).PeekPixels();
        // Samples the centres of an 8 by 8 grid: for a width of 960 that is x = 60, 180 and so on
        // to 900.
        float light = Enumerable.Range(0, 64).Average(i => pixels.GetPixelColor((i % 8 * 2 + 1) * pixels.Width / 16,
            (i / 8 * 2 + 1) * pixels.Height / 16).Brightness());
        // An average of 0.25 or less gives 0, 0.5 gives a half, and 0.75 or more gives 1.
        return Math.Clamp((light - 0.25f) * 2, 0, 1);
    }

    private void PaintEmblem(Pen pen)
    {
        for (int ray = 0; ray < 40; ray += 2)
        {
            // Slots are 9 degrees wide and every other one is filled. The half step makes the
            // first ray run from 4.5 to 13.5 degrees, and radius 22 puts its far edge outside the
            // picture.
            static Node Far(int at) => new(22 * MathF.Cos((at + 0.5f) * MathF.Tau / 40), 22 * MathF.Sin((at + 0.5f) * MathF.Tau / 40), true);
            pen.Fill(Curve.Loop((0, 0, 1), Far(ray), Far(ray + 1)), (ray % 4 == 0 ? decor.Second : decor.Key).Fade(0.42f));
        }
        pen.Soft(Pen.Oval(0, -0.8f, 5.6f, 5.6f), decor.Trim.Fade(0.7f), 1);
        // Scales a badge of radius 100 to 4.6 units, so the halo of 5.6 shows around it. A song
        // without a unit gets a star badge of that size instead.
        pen.At(0, -0.8f, 0, 0.046f, 0.046f, () =>
        {
            if (decor.Song.Unit is { } unit)
            {
                Emblem.Draw(pen, unit);
                return;
            }
            pen.Fill(Pen.Oval(0, 0, 100, 100), decor.Key, decor.Wall);
            pen.Line(Pen.Oval(0, 0, 96, 96), SKColors.White, 7);
            pen.Fill(Shapes.Star(0, 0, 78, 5, 0.5f), SKColors.White, decor.Trim);
        });
    }

    private void PaintTunnel(Pen pen)
    {
        for (int ring = 0; ring < 9; ring++)
        {
            // Each ring is 1.42 times the last, from 1.3 to about 21.5, which reads as even steps
            // into the distance. The line widths are scaled along with it.
            float size = 1.3f * MathF.Pow(1.42f, ring);
            var colour = ring % 2 == 0 ? decor.Second : decor.Key;
            pen.At(0, 0, 0, size, size, () =>
            {
                // Only these motifs are used as rings; for others a blunt star of eight points
                // stands in.
                var shape = decor.Motif is "star" or "heart" or "diamond" or "flower" ? Motifs.Of(decor.Motif) : Shapes.Star(0, 0, 0.9f, 8,
                    0.8f);
                pen.Line(shape, colour.Fade(0.3f), 0.13f);
                pen.Line(shape, colour.Light(0.45f), 0.03f);
            });
        }
    }
}
