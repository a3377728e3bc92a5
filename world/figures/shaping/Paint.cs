using SkiaSharp;
using Troupe.World.Art;

namespace Troupe.World.Figures;

/// <summary>How a point looks beside its picture.</summary>
/// <param name="Tint">Multiplies the picture.</param>
/// <param name="Line">The outline's width, 0 to 1.</param>
/// <param name="Shade">1 is always in shade, -1 always lit.</param>
internal readonly record struct Paint(SKColor Tint, SKColor Ink, float Line = 1, float Shade = 0)
{
    public static readonly SKColor SkinInk = new(176, 92, 86);

    public static implicit operator Paint(SKColor colour) => new(colour, colour.Ink());

    /// <summary>For a part whose picture has the colour in it already.</summary>
    public static Paint Pictured(SKColor colour) => new(SKColors.White, colour.Ink());

    public static Paint Skin(Look look) => new(look.Skin, SkinInk, 0.8f, -0.1f);
}
