using SkiaSharp;

namespace Troupe.World.Art;

/// <summary>Colours as a painter mixes them: shadows turn cool and rich, lights turn warm and pale.</summary>
internal static class Tone
{
    public static SKColor Mix(this SKColor a, SKColor b, float t) => new(
        Byte(a.Red + (b.Red - a.Red) * t), Byte(a.Green + (b.Green - a.Green) * t),
        Byte(a.Blue + (b.Blue - a.Blue) * t), Byte(a.Alpha + (b.Alpha - a.Alpha) * t));

    public static SKColor Fade(this SKColor c, float alpha) => c.WithAlpha(Byte(c.Alpha * alpha));

    /// <summary>The colour in shade: as if seen through violet glass.</summary>
    public static SKColor Shade(this SKColor c, float amount = 0.3f) => new(
        Byte(c.Red * (1 - 0.46f * amount)), Byte(c.Green * (1 - 0.78f * amount)), Byte(c.Blue * (1 - 0.5f * amount)), c.Alpha);

    /// <summary>The colour in light: paler and warmer.</summary>
    public static SKColor Light(this SKColor c, float amount = 0.3f) => c.Mix(new SKColor(255, 250, 238, c.Alpha), amount);

    /// <summary>The colour for outlines around an area of this colour.</summary>
    public static SKColor Ink(this SKColor c)
    {
        c.ToHsl(out float h, out float s, out float l);
        return SKColor.FromHsl(Toward(h, 330, 0.14f), Math.Clamp(s * 0.8f, 20, 50), Math.Clamp(l * 0.42f, 16, 38));
    }

    public static float Brightness(this SKColor c) => (0.299f * c.Red + 0.587f * c.Green + 0.114f * c.Blue) / 255;

    private static float Toward(float hue, float target, float t)
    {
        float d = (target - hue + 540) % 360 - 180;
        return (hue + d * t + 360) % 360;
    }

    private static byte Byte(float v) => (byte)Math.Clamp(v + 0.5f, 0, 255);
}
