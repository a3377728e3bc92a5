namespace Troupe.Client;

/// <summary>Curves of common shapes, for the times from 0 to 1. Ramps run between 0 and 1, or with a negative range from -1.</summary>
public static class ZethAnimationCurve
{
    public static Curve CreateCurve_Constant(float fConstValue) => Of(2, i => (i, fConstValue));

    /// <param name="fInterval">Waves in a unit of time; none gives a curve without keys.</param>
    public static Curve CreateCurve_Sin(float fInterval) => Wave(fInterval, -0.25f / fInterval, -1, 1);

    /// <inheritdoc cref="CreateCurve_Sin"/>
    public static Curve CreateCurve_Cos(float fInterval) => Wave(fInterval, 0, 1, -1);

    /// <summary>A hump up to 1, or a valley down to -1.</summary>
    public static Curve CreateCurve_Parabola(bool bConvex) => Wave(0.5f, bConvex ? -0.5f : -1.5f, -1, 1);

    /// <summary>Rising, it ends flat; falling, it begins so.</summary>
    public static Curve CreateCurve_EaseOut(bool bAscend, bool bRangeNegative) =>
        Wave(0.25f, bAscend ? -1 : -2, bRangeNegative ? -3 : -1, 1);

    /// <summary>Rising, it begins flat; falling, it ends so.</summary>
    public static Curve CreateCurve_EaseIn(bool bAscend, bool bRangeNegative) =>
        Wave(0.25f, bAscend ? 0 : -3, bRangeNegative ? -1 : 0, bRangeNegative ? 3 : 2);

    public static Curve CreateCurve_Linear(bool bAscend, bool bRangeNegative)
    {
        float low = bRangeNegative ? -1 : 0;
        var (from, to) = bAscend ? (low, 1f) : (1, low);
        return Of(2, i => (i, i == 0 ? from : to), to - from);
    }

    private static Curve Wave(float fInterval, float fStart, float fEven, float fOdd) =>
        Of(fInterval > 0 ? 4 * (int)MathF.Ceiling(fInterval) : 0, i => (fStart + i / (2 * fInterval), i % 2 == 0 ? fEven : fOdd));

    private static Curve Of(int sKeys, Func<int, (float Time, float Value)> pKeyOf, float fSlope = 0) => new()
    {
        Keys = [.. Enumerable.Range(0, sKeys).Select(pKeyOf)
            .Select(key => new CurveKey { Time = key.Time, Value = key.Value, InSlope = fSlope, OutSlope = fSlope })],
    };
}
