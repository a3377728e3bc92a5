namespace Troupe.Engine;

/// <summary>A colour of a particle: fixed or following a ramp, alike for all or drawn between two for each one.</summary>
public readonly record struct ColorRange(RangeMode Mode, Color Min, Color Max, ColorRamp? MinRamp, ColorRamp? MaxRamp)
{
    public ColorRange(Color min, Color max) : this(RangeMode.TwoConstants, min, max, null, null) { }

    public ColorRange(ColorRamp ramp) : this(RangeMode.Curve, Color.White, Color.White, ramp, ramp) { }

    public ColorRange(ColorRamp min, ColorRamp max) : this(RangeMode.TwoCurves, Color.White, Color.White, min, max) { }

    public bool IsConstant => Mode is RangeMode.Constant or RangeMode.TwoConstants;

    public static implicit operator ColorRange(Color color) => new(RangeMode.Constant, color, color, null, null);

    /// <inheritdoc cref="CurveRange.At"/>
    public Color At(float time, float chance) => IsConstant
        ? Color.Lerp(Min, Max, chance) : Color.Lerp(MinRamp?.At(time) ?? Color.White, MaxRamp?.At(time) ?? Color.White, chance);

    /// <summary>From colours written as the numbers of <see cref="CurveRange.Parse"/>; null for other text.</summary>
    public static ColorRange? Parse(string text)
    {
        string[] words = text.Split([',', ' '], StringSplitOptions.RemoveEmptyEntries);
        var colors = new Color[words.Length];
        for (int i = 0; i < words.Length; i++)
            if (!Color.TryParse(words[i], out colors[i])) return null;
        if (text.Contains(',')) return colors is [var min, var max] ? new ColorRange(min, max) : null;
        return colors is [var only] ? (ColorRange)only : new ColorRange(new ColorRamp(colors));
    }
}
