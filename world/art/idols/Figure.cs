using SkiaSharp;
using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>
/// A whole idol. The face's middle is (0, 0), 125 from crown to chin; soles are at about y = 512 and raised arms reach
/// x = 150. Whoever draws it chooses the frame.
/// </summary>
internal sealed class Figure(Look look, Outfit outfit, Pose pose, Mood mood)
{
    public static Figure Of(Idol idol, bool stage, int pose, Mood mood)
    {
        var look = Look.Of(idol);
        return new Figure(look, stage ? Outfit.Stage(look) : Outfit.Everyday(look), Pose.Of(look.Temper, pose), mood);
    }

    /// <summary>Before drawing her among others: makes her as tall as her file says, while all stand on one floor.</summary>
    public static void Measure(SKCanvas canvas, Idol idol)
    {
        const float average = 158, floor = 512;
        canvas.Scale(idol.Height / average, idol.Height / average, 0, floor);
    }

    private static readonly SKRect Extent = new(-190, -165, 190, 525);

    /// <summary>Draws the figure in light from the upper left, with <paramref name="glow"/> along its right edges.</summary>
    /// <param name="guise">What her face shows in place of her mood; learns where it lies.</param>
    public void Draw(SKCanvas canvas, SKColor? glow = null, Guise? guise = null)
    {
        // drawn beside the picture, so that only what shows is drawn, and only once
        var matrix = canvas.TotalMatrix;
        if (!canvas.GetDeviceClipBounds(out var area)) return;
        area = SKRectI.Intersect(area, SKRectI.Ceiling(matrix.MapRect(Extent), true));
        if (area.Width <= 0 || area.Height <= 0) return;
        using var surface = SKSurface.Create(new SKImageInfo(area.Width, area.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        var own = surface.Canvas;
        own.SetMatrix(SKMatrix.CreateTranslation(-area.Left, -area.Top).PreConcat(matrix));
        var pen = new Pen(own);
        if (guise is null) PaintBehind(pen);
        else guise.Behind.Draw(own, PaintBehind);
        PaintFeatures(pen, guise);
        if (guise is null) PaintBefore(pen);
        else guise.Before.Draw(own, PaintBefore);
        guise?.Face = guise.Face.PostConcat(SKMatrix.CreateTranslation(area.Left, area.Top));
        using (var light = SKShader.CreateLinearGradient(new SKPoint(-90, -60), new SKPoint(110, 420),
            [new SKColor(255, 240, 200, 22), new SKColor(255, 255, 255, 0), new SKColor(84, 52, 140, 40)], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = light, BlendMode = SKBlendMode.SrcATop })
            own.DrawPaint(paint);
        own.ResetMatrix();
        if (glow is { } colour) Rim(surface, colour, matrix.MapRadius(1));
        canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawSurface(surface, area.Left, area.Top);
        canvas.Restore();
    }

    /// <summary>Light along the right edges: the figure's silhouette less the same silhouette moved aside and blurred.</summary>
    private static void Rim(SKSurface surface, SKColor colour, float zoom)
    {
        using var image = surface.Snapshot();
        using var over = new SKPaint { BlendMode = SKBlendMode.SrcATop };
        using var tint = SKColorFilter.CreateBlendMode(colour, SKBlendMode.SrcIn);
        using var tinted = new SKPaint { ColorFilter = tint };
        using var blur = SKImageFilter.CreateBlur(1.1f * zoom, 1.1f * zoom);
        using var cut = new SKPaint { BlendMode = SKBlendMode.DstOut, ImageFilter = blur };
        surface.Canvas.SaveLayer(over);
        surface.Canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default, tinted);
        surface.Canvas.DrawImage(image, -2.6f * zoom, 1.2f * zoom, SKSamplingOptions.Default, cut);
        surface.Canvas.Restore();
    }

    private void PaintBehind(Pen pen)
    {
        var hair = new Hair(pen, look);
        var body = new Body(pen, look, outfit, pose);
        Bent(pen, body.DrawBack);
        Head(pen, hair.DrawBack, 0);
        Bent(pen, body.DrawTrunk);
        Head(pen, () =>
        {
            var face = new Face(pen, look, mood);
            face.DrawSkin();
            hair.DrawFringeShadow(face.Shadow);
        }, pose.Turn);
    }

    private void PaintFeatures(Pen pen, Guise? guise) => Head(pen, () =>
    {
        guise?.Face = pen.Canvas.TotalMatrix;
        new Face(pen, look, mood).DrawFeatures(guise);
    }, pose.Turn);

    private void PaintBefore(Pen pen)
    {
        Head(pen, () =>
        {
            new Hair(pen, look).DrawFront();
            new Face(pen, look, mood).DrawBrows();
        }, pose.Turn);
        Bent(pen, new Body(pen, look, outfit, pose).DrawFront);
    }

    private void Bent(Pen pen, Action draw)
    {
        pen.Warp = Stance;
        draw();
        pen.Warp = null;
    }

    private void Head(Pen pen, Action draw, float turn)
    {
        pen.Canvas.Save();
        var neck = Stance(new SKPoint(0, 64));
        pen.Canvas.Translate(neck.X, neck.Y - 55);
        pen.Canvas.RotateDegrees(pose.Tilt + pose.Lean * 0.5f, 0, 58);
        pen.Canvas.Scale(1.2f, 1.2f, 0, 58);
        // looking aside moves the middle of the face, not its edges; what hangs down swings against the hips
        pen.Warp = p =>
        {
            float fall = Math.Max(0, p.Y - 24) / 100;
            return new SKPoint(p.X + turn * Math.Max(0, 1 - p.X * p.X / 2700) * Math.Clamp(1.5f - p.Y / 110, 0,
                1) - pose.Hip * 2.2f * MathF.Pow(fall, 1.5f), p.Y);
        };
        draw();
        pen.Warp = null;
        pen.Canvas.Restore();
    }

    /// <summary>
    /// The weight rests on one leg: the hips move there and rise, the shoulders lean the other way. The waist sits high, which
    /// makes the legs long. The head stays where it is.
    /// </summary>
    private SKPoint Stance(SKPoint p)
    {
        static float Peak(float y, float at, float above, float below) => MathF.Exp(-MathF.Pow((y - at) / (y < at ? above : below), 2));
        float hips = Peak(p.Y, 205, 62, 150);
        float shoulders = Peak(p.Y, 80, 60, 50);
        float x = Math.Clamp(p.X, -70, 70) / 40;
        float y = p.Y < Top ? p.Y : p.Y < Waist ? Top + (p.Y - Top) * 0.84f
            : 510 - (510 - p.Y) * (510 - Top - (Waist - Top) * 0.84f) / (510 - Waist);
        static float Bend(float y) => MathF.Pow(Math.Max(0, 230 - y) / 100, 1.3f);
        return new SKPoint(p.X + pose.Hip * hips + pose.Lean * (Bend(p.Y) - Bend(64)), y
            + pose.Hip * 0.42f * x * (shoulders - hips * 0.8f));
    }

    private const float Top = 88, Waist = 172;
}
