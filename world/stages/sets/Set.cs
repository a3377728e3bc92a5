using SkiaSharp;
using Troupe.World.Art;

namespace Troupe.World.Stages;

/// <summary>
/// What is built behind the idols: a wall with an opening for the big screen, and something low before it on the last step. Each kind of
/// set paints the right halves of these two <see cref="Flat"/>s and fixes lamps to them. Close shots see only what lies between 0.6 and
/// 2.2 metres, so the detail is there, darker than the idols' skin.
/// </summary>
internal abstract class Set(Decor decor, Lighting lighting, Flat wall)
{
    /// <summary>Of the wall's middle.</summary>
    public const float Depth = 4;

    protected const float Floor = Deck.Top, End = Flat.HalfWidth;

    private readonly Random random = new(decor.Song.Id);

    protected Decor Decor => decor;

    /// <summary>What is painted on now.</summary>
    protected Flat On { get; private set; } = wall;
    protected Pen Pen => On.Pen;

    public static List<Engine.ModelPart> Build(Decor decor, Lighting lighting)
    {
        using Flat wall = new(Depth, Floor - 0.04f, 6, 54), front = new(3.15f, Floor - 0.02f, 2.4f, 66);
        Set set = decor.Set switch
        {
            "theatre" => new TheatreSet(decor, lighting, wall),
            "garden" => new GardenSet(decor, lighting, wall),
            "neon" => new NeonSet(decor, lighting, wall),
            "dream" => new DreamSet(decor, lighting, wall),
            "street" => new StreetSet(decor, lighting, wall),
            _ => throw new InvalidDataException($"there is no set '{decor.Set}'"),
        };
        set.PaintWall();
        set.On = front;
        set.PaintFront();
        set.Glimmer();
        return [.. wall.Parts(Order.Wall), .. front.Parts(Order.Front)];
    }

    /// <summary>The screen shows through whatever it leaves clear within 3 metres of the middle, from 1.1 to 4.4 metres high.</summary>
    protected abstract void PaintWall();

    protected abstract void PaintFront();

    /// <summary>Large, faint lights at the height of the idols' heads, which a close shot takes for lamps out of focus.</summary>
    private void Glimmer()
    {
        for (int i = 0; i < 64; i++)
        {
            var colour = (i % 3) switch { 0 => decor.Key, 1 => decor.Second, _ => Decor.Warm };
            var at = On.At((i + Between(0, 1)) / 6.4f - 5, Between(1.15f, 2.2f));
            lighting.Ornament(at, Between(0.08f, 0.22f), Glow.Disc, colour.Fade(Between(0.14f, 0.34f)), 1);
        }
    }

    // ---- paint ---------------------------------------------------------------------------------------------

    protected float Between(float least, float most) => float.Lerp(least, most, random.NextSingle());

    /// <summary>From the night at 0 to the wall's own colour at 1, and on into coloured light.</summary>
    protected SKColor Shade(float light) => light <= 1 ? decor.Night.Mix(decor.Wall, light) : decor.Wall.Mix(decor.Vivid, light - 1);

    protected static SKPath Box(float left, float bottom, float right, float top, float corner = 0) =>
        Shapes.Box(left, bottom, right - left, top - bottom, corner);

    /// <summary>Straight lines through x, y, x, y …</summary>
    protected static SKPath Lines(bool closed, params ReadOnlySpan<float> places)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(places[0], places[1]);
        for (int i = 2; i < places.Length; i += 2) path.LineTo(places[i], places[i + 1]);
        if (closed) path.Close();
        return path.Detach();
    }

    /// <summary>From the top down the right side, and round: upright up to the spring, and half an oval above it.</summary>
    protected static SKPath Arch(float x, float half, float bottom, float spring, float top)
    {
        using var path = new SKPathBuilder();
        var oval = new SKRect(x - half, 2 * spring - top, x + half, top);
        path.ArcTo(oval, 90, -90, true);
        path.LineTo(x + half, bottom);
        path.LineTo(x - half, bottom);
        path.ArcTo(oval, 180, -90, false);
        path.Close();
        return path.Detach();
    }

    protected static SKPath Sag(float fromX, float fromY, float toX, float toY, float sag)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(fromX, fromY);
        path.QuadTo((fromX + toX) / 2, (fromY + toY) / 2 - 2 * sag, toX, toY);
        return path.Detach();
    }

    /// <summary>Something round and upright: light in its middle, dark at its sides.</summary>
    protected void Round(SKPath path, SKColor light, SKColor dark)
    {
        using var shader = SKShader.CreateLinearGradient(new SKPoint(path.Bounds.Left, 0), new SKPoint(path.Bounds.Right, 0),
            [dark, light, light.Mix(dark, 0.4f), dark], [0, 0.32f, 0.6f, 1], SKShaderTileMode.Clamp);
        Pen.Fill(path, shader);
    }

    /// <summary>A moulding of the set's metal.</summary>
    protected void Trim(SKPath path, float width, float light = 1)
    {
        Pen.Line(path, decor.Night.Fade(0.55f), width * 1.5f);
        Pen.Line(path, Shade(0.7f).Mix(decor.Trim, 0.5f * light), width);
        Pen.Line(path, Shade(1).Mix(decor.Trim, 0.9f * light), width * 0.35f);
    }

    /// <summary>A tube of light, with its glow on what has been painted.</summary>
    protected void Neon(SKPath path, SKColor colour, float width)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, width * 2.4f);
        using var glow = new SKPaint
        {
            Color = colour.Fade(0.75f), MaskFilter = blur, Style = SKPaintStyle.Stroke, StrokeWidth = width * 4,
            BlendMode = SKBlendMode.SrcATop,
        };
        Pen.Canvas.DrawPath(path, glow);
        Pen.Line(path, colour, width);
        Pen.Line(path, colour.Light(0.7f), width * 0.4f);
    }

    /// <summary>Light or shade on what has been painted, fading from a point.</summary>
    protected void Wash(float x, float y, float across, float up, SKColor colour) => Pen.At(x, y, 0, across, up, () =>
    {
        using var shader = SKShader.CreateRadialGradient(default, 1, [colour, colour.Fade(0.36f), colour.Fade(0.08f), colour.Fade(0)],
            [0, 0.4f, 0.75f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.SrcATop, IsDither = true };
        Pen.Canvas.DrawCircle(0, 0, 1, paint);
    });

    protected void Cut(SKPath path)
    {
        using var paint = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.Clear };
        Pen.Canvas.DrawPath(path, paint);
    }

    protected void Motif(float x, float y, float size, SKColor colour, float degrees = 0) =>
        Pen.At(x, y, degrees, size, -size, () => Pen.Fill(Motifs.Of(decor.Motif), colour.Light(0.35f), colour));

    /// <summary>Calls for evenly spaced points of a path, as far as they lie on this half and above the floor.</summary>
    protected static void Along(SKPath path, float spacing, Action<float, float, int> at)
    {
        using var measure = new SKPathMeasure(path);
        int count = Math.Max(1, (int)MathF.Round(measure.Length / spacing));
        for (int i = 0; i < count; i++)
            if (measure.GetPosition((i + 0.5f) * measure.Length / count) is { X: >= 0 and < End, Y: > Floor } point)
                at(point.X, point.Y, i);
    }

    // ---- lamps, on both halves -------------------------------------------------------------------------------

    /// <summary>Bulbs that the script switches.</summary>
    protected void Bulbs(SKPath path, float spacing, float size) => Along(path, spacing, (x, y, i) =>
    {
        Wash(x, y, size * 0.7f, size * 0.7f, decor.Trim.Fade(0.3f));
        Pen.Dot(x, y, size * 0.1f, size * 0.1f, Shade(1).Mix(decor.Trim, 0.55f));
        foreach (int side in (int[])[-1, 1]) lighting.Bulb(On.At(side * x, y), size, i);
    });

    /// <inheritdoc cref="Lighting.Ornament"/>
    protected void Lamp(float x, float y, float size, Glow glow, SKColor colour, float twinkle = 0.2f)
    {
        lighting.Ornament(On.At(x, y), size, glow, colour, twinkle);
        if (x > 0) lighting.Ornament(On.At(-x, y), size, glow, colour, twinkle);
    }

    /// <summary>A small light in one of the set's colours.</summary>
    protected void Fairy(float x, float y, float size, int which) =>
        Lamp(x, y, size, which % 7 == 3 ? Glow.Glint : Glow.Bulb,
            (which % 4) switch { 0 => decor.Key, 2 => decor.Second, _ => Decor.Warm }, 0.65f);

    /// <summary>A ball of milky glass with a light in it.</summary>
    protected void Globe(float x, float y, float radius, SKColor colour)
    {
        Pen.Fill(Pen.Oval(x, y, radius, radius), colour.Mix(decor.Wall, 0.35f), colour.Mix(decor.Wall, 0.1f));
        Lamp(x, y, radius * 7, Glow.Bulb, colour.Fade(0.62f));
    }

    /// <summary>Running light along a path's right half, from its end to its start.</summary>
    protected void Ribbon(SKPath path, float width)
    {
        var points = new List<(float X, float Y)>();
        Along(path, 0.14f, (x, y, _) => points.Insert(0, (x, y)));
        foreach (int side in (int[])[-1, 1])
            lighting.Ribbon(points.ConvertAll(point => On.At(side * point.X, point.Y) - System.Numerics.Vector3.UnitZ * 0.03f), width);
    }
}
