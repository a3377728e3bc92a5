using System.Globalization;

namespace Troupe.Engine;

/// <summary>A number of a particle: fixed or following a curve, alike for all or drawn between two for each one.</summary>
public readonly record struct CurveRange(RangeMode Mode, float Min, float Max, Curve? MinCurve, Curve? MaxCurve, float Multiplier)
{
    public CurveRange(float min, float max) : this(RangeMode.TwoConstants, min, max, null, null, 1) { }

    public CurveRange(float multiplier, Curve curve) : this(RangeMode.Curve, 0, 0, curve, curve, multiplier) { }

    public CurveRange(float multiplier, Curve min, Curve max) : this(RangeMode.TwoCurves, 0, 0, min, max, multiplier) { }

    public bool IsConstant => Mode is RangeMode.Constant or RangeMode.TwoConstants;

    /// <summary>The constant or the lower one; of curves the first key of the lower one.</summary>
    public float First => IsConstant ? Min : MinCurve?.Keys is [var key, ..] ? key.Value * Multiplier : 0;

    public static implicit operator CurveRange(float constant) => new(RangeMode.Constant, constant, constant, null, null, 1);

    /// <param name="time">From 0 to 1.</param>
    /// <param name="chance">From 0 for the lower to 1 for the upper one.</param>
    public float At(float time, float chance) => IsConstant
        ? float.Lerp(Min, Max, chance) : float.Lerp(MinCurve?.At(time) ?? 0, MaxCurve?.At(time) ?? 0, chance) * Multiplier;

    /// <summary>From "2", from "1,3" for between two, or from "0 1 1 0" for a curve through these; null for other text.</summary>
    public static CurveRange? Parse(string text)
    {
        string[] words = text.Split([',', ' '], StringSplitOptions.RemoveEmptyEntries);
        float[] numbers = new float[words.Length];
        for (int i = 0; i < words.Length; i++)
            if (!float.TryParse(words[i], CultureInfo.InvariantCulture, out numbers[i])) return null;
        if (text.Contains(',')) return numbers is [var min, var max] ? new CurveRange(min, max) : null;
        if (numbers.Length < 2) return numbers is [var only] ? (CurveRange)only : null;
        var keys = numbers.Select((value, i) => new CurveKey { Time = i / (numbers.Length - 1f), Value = value });
        return new CurveRange(1, new Curve { Keys = [.. keys] });
    }
}
