using SkiaSharp;

namespace Troupe.World.Art;

/// <summary>Draws shapes with soft gradients and coloured lines on a canvas. <see cref="Warp"/> bends all it draws.</summary>
internal sealed class Pen(SKCanvas canvas)
{
    public SKCanvas Canvas { get; } = canvas;
    public Func<SKPoint, SKPoint>? Warp { get; set; }

    public SKPath Bent(SKPath path) => Warp is null ? path : Curve.Bend(path, Warp);

    public void Fill(SKPath path, SKColor colour)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        Canvas.DrawPath(Bent(path), paint);
    }

    /// <summary>Fills from the top colour to the bottom colour, over the path's own height or the given span.</summary>
    public void Fill(SKPath path, SKColor top, SKColor bottom, float? from = null, float? to = null)
    {
        var bounds = path.Bounds;
        using var shader = SKShader.CreateLinearGradient(new SKPoint(0, from ?? bounds.Top), new SKPoint(0, to ?? bounds.Bottom),
            [top, bottom], SKShaderTileMode.Clamp);
        Fill(path, shader);
    }

    public void Fill(SKPath path, SKShader shader)
    {
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        Canvas.DrawPath(Bent(path), paint);
    }

    public void Line(SKPath path, SKColor colour, float width)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true, Color = colour, Style = SKPaintStyle.Stroke, StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
        };
        Canvas.DrawPath(Bent(path), paint);
    }

    public void Line(SKPath path, SKShader shader, float width)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true, Shader = shader, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round,
        };
        Canvas.DrawPath(Bent(path), paint);
    }

    /// <summary>A line that swells and tapers like one drawn with a brush.</summary>
    public void Brush(SKColor colour, float width, params ReadOnlySpan<Node> nodes) =>
        Fill(Curve.Ribbon(nodes, t => width / 2 * MathF.Pow(MathF.Sin(MathF.PI * (0.06f + 0.88f * t)), 0.8f)), colour);

    /// <summary>A line that starts thin and ends thick (or the other way round with a negative width).</summary>
    public void Taper(SKColor colour, float width, params ReadOnlySpan<Node> nodes) =>
        Fill(Curve.Ribbon(nodes, t => Math.Abs(width) / 2 * MathF.Sqrt(width > 0 ? t : 1 - t)), colour);

    public void Soft(SKPath path, SKColor colour, float blur)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = new SKPaint { IsAntialias = true, Color = colour, MaskFilter = filter };
        Canvas.DrawPath(Bent(path), paint);
    }

    public void Dot(float x, float y, float rx, float ry, SKColor colour) => Fill(Oval(x, y, rx, ry), colour);

    /// <summary>Draws with everything outside the path cut away.</summary>
    public void Inside(SKPath path, Action draw)
    {
        Canvas.Save();
        Canvas.ClipPath(Bent(path), SKClipOperation.Intersect, true);
        draw();
        Canvas.Restore();
    }

    /// <summary>Draws in a turned, scaled and moved frame. What is drawn there moves with the bend, but is not bent itself.</summary>
    public void At(float x, float y, float degrees, float scaleX, float scaleY, Action draw)
    {
        var warp = Warp;
        var place = warp?.Invoke(new SKPoint(x, y)) ?? new SKPoint(x, y);
        Warp = null;
        Canvas.Save();
        Canvas.Translate(place.X, place.Y);
        Canvas.RotateDegrees(degrees);
        Canvas.Scale(scaleX, scaleY);
        draw();
        Canvas.Restore();
        Warp = warp;
    }

    public static SKPath Oval(float x, float y, float rx, float ry, float degrees = 0)
    {
        using var builder = new SKPathBuilder();
        builder.AddOval(new SKRect(x - rx, y - ry, x + rx, y + ry));
        var path = builder.Detach();
        if (degrees != 0) path.Transform(SKMatrix.CreateRotationDegrees(degrees, x, y));
        return path;
    }
}
