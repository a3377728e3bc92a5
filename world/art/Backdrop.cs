using SkiaSharp;

namespace Troupe.World.Art;

/// <summary>Paints the places behind the idols, 1334 x 750, from a few soft elements. The same name gives the same picture.</summary>
internal sealed partial class Backdrop
{
    public const int Width = 1334, Height = 750;

    private readonly SKCanvas canvas;
    private readonly Pen pen;
    private readonly Random random;

    private Backdrop(SKCanvas canvas, int seed)
    {
        this.canvas = canvas;
        pen = new Pen(canvas);
        random = new Random(seed);
    }

    private float Next(float from, float to) => from + (to - from) * random.NextSingle();

    private SKColor Pick(params ReadOnlySpan<SKColor> colours) => colours[random.Next(colours.Length)];

    private static SKPath Area(float x, float y, float w, float h) => Shapes.Box(x, y, w, h, 0.01f);

    private void Sky(params ReadOnlySpan<uint> colours)
    {
        var stops = new SKColor[colours.Length];
        for (int i = 0; i < stops.Length; i++) stops[i] = new SKColor(0xff000000 | colours[i]);
        using var shader = SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(0, Height), stops, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawPaint(paint);
    }

    /// <summary>Paints out of focus, as things far behind are seen.</summary>
    private void Far(float blur, Action draw)
    {
        using var filter = SKImageFilter.CreateBlur(blur, blur, SKShaderTileMode.Clamp, null, new SKRect(0, 0, Width, Height));
        using var paint = new SKPaint { ImageFilter = filter };
        canvas.SaveLayer(paint);
        draw();
        canvas.Restore();
    }

    private void Glow(float x, float y, float r, SKColor colour)
    {
        using var shader = SKShader.CreateRadialGradient(new SKPoint(x, y), r, [colour, colour.Fade(0.45f), colour.Fade(0)], [0, 0.35f, 1],
            SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Screen };
        canvas.DrawCircle(x, y, r, paint);
    }

    private void Bokeh(int count, float top, float bottom, params SKColor[] colours)
    {
        for (int i = 0; i < count; i++)
        {
            float x = Next(0, Width);
            float y = Next(top, bottom);
            float r = Next(10, 46);
            var c = Pick(colours);
            pen.Dot(x, y, r, r, c.Fade(Next(0.1f, 0.3f)));
            pen.Line(Pen.Oval(x, y, r, r), c.Light(0.5f).Fade(0.3f), 1.6f);
        }
    }

    private void Rays(float x, float y, SKColor colour, int count, float from, float to)
    {
        using var paint = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.Screen };
        for (int i = 0; i < count; i++)
        {
            float a = from + (to - from) * (i + Next(0.1f, 0.9f)) / count;
            float half = Next(0.015f, 0.06f);
            using var path = new SKPathBuilder();
            path.MoveTo(x, y);
            path.LineTo(x + MathF.Cos(a - half) * 1500, y + MathF.Sin(a - half) * 1500);
            path.LineTo(x + MathF.Cos(a + half) * 1500, y + MathF.Sin(a + half) * 1500);
            path.Close();
            using var shape = path.Detach();
            using var shader = SKShader.CreateRadialGradient(new SKPoint(x, y), 1200, [colour.Fade(0.34f), colour.Fade(0)],
                SKShaderTileMode.Clamp);
            paint.Shader = shader;
            canvas.DrawPath(shape, paint);
        }
    }

    private void Clouds(int count, float top, float bottom, SKColor colour, float size = 1)
    {
        for (int i = 0; i < count; i++)
        {
            float x = Next(-60, Width + 60);
            float y = Next(top, bottom);
            float s = size * Next(0.6f, 1.3f);
            using var path = new SKPathBuilder();
            for (int k = 0; k < 9; k++)
            {
                float t = k / 8f * 2 - 1;
                float r = s * (58 * (1 - t * t * 0.72f)) * Next(0.75f, 1.1f);
                path.AddCircle(x + t * 135 * s, y - r * 0.55f, r);
            }
            path.AddRoundRect(new SKRoundRect(new SKRect(x - 165 * s, y - 34 * s, x + 165 * s, y + 4 * s), 18 * s));
            using var shape = path.Detach();
            pen.Fill(shape, colour.Light(0.55f), colour.Fade(0.55f), y - 75 * s, y + 8 * s);
        }
    }

    private void Hills(float y, float height, SKColor colour, int bumps = 4)
    {
        var nodes = new List<Node> { (-40, Height + 20, 1) };
        for (int i = 0; i <= bumps * 2; i++)
            nodes.Add((-40 + (Width + 80f) * i / (bumps * 2), y + (i % 2 == 0 ? 0 : -height) * Next(0.6f, 1.2f)));
        nodes.Add((Width + 40, Height + 20, 1));
        pen.Fill(Curve.Loop(nodes.ToArray()), colour.Light(0.2f), colour.Shade(0.12f), y - height, Height);
    }

    private void Town(float ground, float height, SKColor colour, SKColor windows, float lit = 0.5f)
    {
        for (float x = -30f; x < Width;)
        {
            float w = Next(70, 130);
            float h = Next(0.45f, 1) * height;
            pen.Fill(Area(x, ground - h, w, h + 4), colour.Light(Next(0, 0.2f)), colour.Shade(0.1f));
            if (random.Next(3) > 0) pen.Fill(Curve.Loop((x - 8, ground - h, 1), (x + w / 2, ground - h - Next(25, 55), 1),
                (x + w + 8, ground - h, 1)), colour.Shade(0.25f));
            for (float wy = ground - h + 22; wy < ground - 30; wy += 44)
                for (float wx = x + 14; wx < x + w - 22; wx += 30)
                    pen.Fill(Shapes.Box(wx, wy, 15, 22, 4), random.NextSingle() < lit ? windows : colour.Shade(0.3f).Fade(0.5f));
            x += w + Next(-4, 6);
        }
    }

    private void Sea(float top, SKColor far, SKColor near)
    {
        pen.Fill(Area(0, top, Width, Height - top), far, near);
        for (int i = 0; i < 90; i++)
        {
            float t = MathF.Pow(random.NextSingle(), 1.6f);
            float x = Next(0, Width);
            float y = top + 6 + t * (Height - top);
            pen.Brush(SKColors.White.Fade(Next(0.15f, 0.6f)), 1.5f + t * 4, (x - 14 - 44 * t, y), (x, y + 2 * t), (x + 14 + 44 * t, y));
        }
    }

    private void Wall(SKColor colour, SKColor stripe, int stripes = 16)
    {
        pen.Fill(Area(0, 0, Width, Height), colour.Light(0.15f), colour.Shade(0.08f));
        for (int i = 0; i < stripes; i++) pen.Fill(Area(i * Width / stripes, 0, Width / stripes / 2f, Height), stripe.Fade(0.35f));
    }

    private void Floor(float y, SKColor colour)
    {
        pen.Fill(Area(0, y, Width, Height - y), colour.Light(0.2f), colour.Shade(0.2f));
        for (int i = -14; i <= 14; i++) pen.Taper(colour.Ink().Fade(0.35f), 3, (Width / 2 + i * 62, y), (Width / 2 + i * 150, Height));
        pen.Fill(Area(0, y - 8, Width, 10), colour.Shade(0.35f));
    }

    /// <summary>A tall window with a round top and what shines in.</summary>
    private void Window(float x, float y, float w, float h, SKColor top, SKColor bottom, SKColor frame)
    {
        SKPath Shape(float grow) => Curve.Loop((x - grow, y + h + grow, 1), (x - grow, y + w / 2), (x + w / 2, y - grow),
            (x + w + grow, y + w / 2), (x + w + grow, y + h + grow, 1));
        pen.Fill(Shape(13), frame.Light(0.2f), frame.Shade(0.1f));
        var glass = Shape(0);
        pen.Fill(glass, top, bottom);
        pen.Inside(glass, () =>
        {
            pen.Fill(Curve.Loop((x + w * 0.1f, y + h, 1), (x + w * 0.55f, y, 1), (x + w * 0.8f, y, 1), (x + w * 0.35f, y + h, 1)),
                SKColors.White.Fade(0.25f));
            pen.Fill(Area(x + w / 2 - 4, y, 8, h), frame);
            for (int k = 1; k < 4; k++) pen.Fill(Area(x, y + h * k / 4, w, 7), frame);
        });
    }

    /// <summary>
    /// Three boards full of things; <paramref name="thing"/> draws one at (x, y) standing on the board and tells its width.
    /// </summary>
    private void Shelf(float x, float y, float w, SKColor wood, Func<float, float, float> thing)
    {
        pen.Fill(Shapes.Box(x - 14, y - 96, w + 28, 354, 8), wood.Shade(0.35f));
        for (int row = 0; row < 3; row++)
        {
            float board = y + row * 112;
            pen.Fill(Area(x, board - 90, w, 94), wood.Shade(0.48f), wood.Shade(0.3f));
            for (float at = x + 8; at < x + w - 30;) at += thing(at, board) + Next(3, 9);
            pen.Fill(Area(x - 6, board, w + 12, 12), wood.Light(0.2f), wood);
        }
    }

    private float Book(float x, float y)
    {
        float w = Next(14, 26);
        float h = Next(52, 82);
        var c = Pick(new(0xff4b66a8), new(0xffb85a5a), new(0xffd9a552), new(0xff5a8f78), new(0xff8a6aa8), new(0xfff0e2c4));
        pen.Fill(Shapes.Box(x, y - h, w, h, 2), c.Light(0.1f), c.Shade(0.2f));
        pen.Fill(Area(x + 3, y - h + 10, w - 6, 5), new SKColor(255, 228, 160, 190));
        return w;
    }

    private float Bread(float x, float y)
    {
        var c = new SKColor(0xffe2a052);
        if (random.Next(2) == 0)
        {
            var loaf = Curve.Loop((x, y, 1), (x + 2, y - 30), (x + 26, y - 42), (x + 50, y - 30), (x + 52, y, 1));
            pen.Fill(loaf, c, c.Shade(0.3f));
            for (int i = 0; i < 3; i++) pen.Brush(new SKColor(255, 236, 190), 5, (x + 10 + i * 14, y - 30), (x + 18 + i * 14, y - 16));
            return 52;
        }
        for (int i = 0; i < 3; i++) pen.Fill(Pen.Oval(x + 14 + i * 17, y - 13 - (i == 1 ? 18 : 0), 15, 13), c.Light(0.2f), c.Shade(0.28f));
        return 62;
    }

    private float Cup(float x, float y)
    {
        var c = Pick(new(0xffffffff), new(0xfff3b7a6), new(0xff9fd2ca), new(0xfff5dc96));
        pen.Line(Pen.Oval(x + 37, y - 20, 9, 9), c.Shade(0.2f), 5);
        pen.Fill(Curve.Loop((x, y - 40, 1), (x + 36, y - 40, 1), (x + 32, y - 12), (x + 24, y), (x + 12, y), (x + 4, y - 12)),
            c.Light(0.2f), c.Shade(0.25f));
        return 48;
    }

    private float Parcel(float x, float y)
    {
        float w = Next(34, 62);
        float h = Next(28, 62);
        var c = Pick(new(0xffe5c08a), new(0xfff2e3c0), new(0xffd79a62), new(0xfff7d25c));
        pen.Fill(Shapes.Box(x, y - h, w, h, 3), c.Light(0.2f), c.Shade(0.18f));
        pen.Fill(Area(x + w / 2 - 3, y - h, 6, h), new SKColor(0xffd2644f));
        return w;
    }

    private float Gear(float x, float y)
    {
        float r = Next(16, 32);
        var c = Pick(new(0xffd9a95a), new(0xffa9a3c9), new(0xff7fc9b8), new(0xffc97f6a));
        Cog(x + r, y - r, r, c);
        return r * 2;
    }

    private void Cog(float x, float y, float r, SKColor c)
    {
        pen.Fill(Shapes.Star(x, y, r, 12, 0.82f), c.Light(0.2f), c.Shade(0.25f));
        pen.Fill(Pen.Oval(x, y, r * 0.74f, r * 0.74f), c, c.Shade(0.2f));
        pen.Dot(x, y, r * 0.3f, r * 0.3f, c.Shade(0.5f));
    }

    /// <summary>A string of round lamps from edge to edge.</summary>
    private void Lamps(float y, float sag, int count, SKColor colour, float r = 15)
    {
        Node At(float t) => (Width * t, y + sag * 4 * t * (1 - t));
        pen.Line(Curve.Line(At(0), At(0.25f), At(0.5f), At(0.75f), At(1)), colour.Ink().Fade(0.6f), 3);
        for (int i = 0; i < count; i++)
        {
            var p = At((i + 0.5f) / count);
            Glow(p.X, p.Y + r, r * 5, colour.Fade(0.5f));
            pen.Fill(Pen.Oval(p.X, p.Y + r, r, r * 1.1f), colour.Light(0.7f), colour);
        }
    }

    private void Firework(float x, float y, float r, SKColor colour)
    {
        Glow(x, y, r * 1.5f, colour.Fade(0.45f));
        for (int ring = 1; ring <= 3; ring++)
            for (int i = 0; i < 12 + ring * 6; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / (12 + ring * 6) + ring * 0.2f);
                float a = r * ring / 3 * 0.72f;
                float b = r * ring / 3;
                pen.Taper(colour.Light(0.25f * ring), 2 + ring, (x + cos * a, y + sin * a), (x + cos * b, y + sin * b + ring));
                pen.Dot(x + cos * b, y + sin * b + ring, 2.5f, 2.5f, SKColors.White.Fade(0.9f));
            }
    }

    private void Stars(int count, float bottom)
    {
        for (int i = 0; i < count; i++)
        {
            float x = Next(0, Width);
            float y = Next(0, bottom);
            float r = Next(0.8f, 2.6f);
            pen.Dot(x, y, r, r, SKColors.White.Fade(Next(0.4f, 1)));
            if (i % 14 == 0) pen.Fill(Shapes.Glint(x, y, r * 6), SKColors.White.Fade(0.85f));
        }
    }

    /// <summary>Strews small shapes over the picture: petals, snow, leaves, sparks.</summary>
    private void Strew(int count, Action<float, float, float> thing, float from = 4, float to = 13)
    {
        for (int i = 0; i < count; i++) thing(Next(0, Width), Next(0, Height), Next(from, to));
    }

    private void Petal(float x, float y, float r, SKColor colour)
    {
        var path = Curve.Loop((x, y - r, 1), (x + r * 0.7f, y), (x + r * 0.2f, y + r * 0.9f), (x, y + r * 0.65f, 1),
            (x - r * 0.2f, y + r * 0.9f), (x - r * 0.7f, y));
        path.Transform(SKMatrix.CreateRotationDegrees(Next(0, 360), x, y));
        pen.Fill(path, colour.Light(0.4f), colour);
    }

    private void Tree(float x, float ground, float r, SKColor leaves)
    {
        pen.Taper(new SKColor(0xff8a6250), -r * 0.34f, (x, ground), (x + 4, ground - r), (x, ground - r * 2));
        for (int i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            pen.Fill(Pen.Oval(x + cos * r * 0.66f, ground - r * 2.1f + sin * r * 0.5f, r * 0.62f, r * 0.56f), leaves.Light(0.3f),
                leaves.Shade(0.12f));
        }
    }

    private void Fern(float x, float y, float length, float lean, SKColor colour)
    {
        Node tip = (x + lean, y - length), mid = (x + lean * 0.25f, y - length * 0.6f);
        var line = Curve.Sample([new Node(x, y), mid, tip], 16);
        for (int i = 2; i <= 16; i++)
            foreach (int s in (int[])[-1, 1])
            {
                float w = length * 0.3f * (1 - i / 17f) + 5;
                pen.Fill(Curve.Ribbon([line[i], line[i] + new Node(s * w, -w * 0.35f)], t =>
                    6 * MathF.Sin(MathF.PI * (0.15f + 0.85f * t)) * length / 260, 5), colour.Light(0.1f + i * 0.02f));
            }
        pen.Taper(colour.Shade(0.25f), -4, x < 0 ? mid : (x, y), mid, tip);
    }

    private void Curtains(SKColor colour, float width)
    {
        foreach (int s in (int[])[0, 1])
            for (int i = 5; i >= 0; i--)
            {
                float X(float at) => s == 0 ? at : Width - at;
                float a = i * width / 6;
                float b = (i + 1.25f) * width / 6;
                var path = Curve.Loop((X(a), -10, 1), (X(b), -10, 1), (X(b * 0.94f), 250), (X(b * 0.62f), 470),
                    (X(b * 0.8f), Height + 10, 1), (X(a * 0.7f), Height + 10, 1), (X(a * 0.55f), 470), (X(a * 0.9f), 250));
                using var shader = SKShader.CreateLinearGradient(new SKPoint(X(a), 0), new SKPoint(X(b), 0),
                    [colour.Shade(0.45f), colour.Light(0.12f), colour.Shade(0.3f)], SKShaderTileMode.Clamp);
                pen.Fill(path, shader);
            }
        for (int i = 0; i < 8; i++)
        {
            float x = i * Width / 8f;
            var path = Curve.Loop((x - 6, -10, 1), (x + Width / 8f + 6, -10, 1), (x + Width / 8f + 4, 44), (x + Width / 16f, 98),
                (x - 4, 44));
            pen.Fill(path, colour.Shade(0.3f), colour.Light(0.08f));
            pen.Line(Curve.Line((x - 4, 46), (x + Width / 16f, 99), (x + Width / 8f + 4, 46)), new SKColor(0xffffd680), 5);
        }
    }
}
