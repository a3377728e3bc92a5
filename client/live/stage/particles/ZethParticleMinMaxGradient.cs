/*
 * Holds one or two colours, or one or two colour ramps, and converts them from and to a
 * ColorRange. The setters write the values, isColorConstant and eMode together, and the
 * constructors with arguments go through them. ZethParticleModules reads the flag when it blends a
 * colour, while ToParticleMinMaxGradient reads the mode, so code that writes the fields itself has
 * to keep both in step.
 */
namespace Troupe.Client;

/// <summary>A <see cref="ColorRange"/> as a record that data files can hold. Gradients are shared with whoever gave them.</summary>
public class ZethParticleMinMaxGradient
{
    public enum eMODE { SINGLE_COLOR, SINGLE_GRADIENT, TWO_COLORS, TWO_GRADIENTS }

    public Color colorMax = Color.White, colorMin = Color.White;
    public ColorRamp gradientMax = new(), gradientMin = new();
    /// <summary>
    /// A flag of its own, since colours have no order that could tell, as the constants of
    /// ZethParticleMinMaxCurve do.
    /// </summary>
    public bool isColorConstant;
    public eMODE eMode;

    public ZethParticleMinMaxGradient() { }

    public ZethParticleMinMaxGradient(Color color) => SetConstant(color);

    public ZethParticleMinMaxGradient(Color min, Color max) => SetConstant(min, max);

    public ZethParticleMinMaxGradient(ColorRamp pGradient) => SetGradient(pGradient);

    public ZethParticleMinMaxGradient(ColorRamp pMin, ColorRamp pMax) => SetGradient(pMin, pMax);

    public ZethParticleMinMaxGradient(ColorRange range) => FromParticleMinMaxGradient(range);

    public bool IsConstant() => isColorConstant;

    public Color GetConstantMin() => colorMin;

    public Color GetConstantMax() => colorMax;

    public ColorRamp GetGradientMin() => gradientMin;

    public ColorRamp GetGradientMax() => gradientMax;

    /// <summary>
    /// Both ends get the colour, so a blend between them gives it for any seed. The ramps keep what
    /// they held, and count again only after SetGradient.
    /// </summary>
    public void SetConstant(Color color)
    {
        colorMin = color;
        colorMax = color;
        isColorConstant = true;
        eMode = eMODE.SINGLE_COLOR;
    }

    public void SetConstant(Color min, Color max)
    {
        colorMin = min;
        colorMax = max;
        isColorConstant = true;
        eMode = eMODE.TWO_COLORS;
    }

    /// <summary>
    /// Both ends are the same ramp object, so a change to it shows at both. The colours stay as
    /// they were and are not read while the flag is false.
    /// </summary>
    public void SetGradient(ColorRamp pGradient)
    {
        gradientMin = pGradient;
        gradientMax = pGradient;
        isColorConstant = false;
        eMode = eMODE.SINGLE_GRADIENT;
    }

    public void SetGradient(ColorRamp pMin, ColorRamp pMax)
    {
        gradientMin = pMin;
        gradientMax = pMax;
        isColorConstant = false;
        eMode = eMODE.TWO_GRADIENTS;
    }

    public void FromParticleMinMaxGradient(ColorRange range)
    {
        // A single ramp or colour is taken from the range's Min side.
        switch (range.Mode)
        {
            case RangeMode.Curve: SetGradient(range.MinRamp!); break;
            case RangeMode.TwoCurves: SetGradient(range.MinRamp!, range.MaxRamp!); break;
            case RangeMode.TwoConstants: SetConstant(range.Min, range.Max); break;
            default: SetConstant(range.Min); break;
        }
    }

    /// <summary>
    /// The single modes give back the min side, which their setters made equal to the max side. A
    /// ramp is handed on as the same object, not copied here.
    /// </summary>
    public ColorRange ToParticleMinMaxGradient() => eMode switch
    {
        eMODE.SINGLE_GRADIENT => new ColorRange(gradientMin),
        eMODE.TWO_GRADIENTS => new ColorRange(gradientMin, gradientMax),
        eMODE.TWO_COLORS => new ColorRange(colorMin, colorMax),
        _ => colorMin,
    };
}
