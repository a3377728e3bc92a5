/*
 * Turns the share of time that has passed into the share of the way, by one formula for each Ease
 * and without any state. At clamps the time, then picks the formula; Linear takes the last arm.
 */
namespace Troupe.Engine;

/// <summary>The shapes behind <see cref="Ease"/>.</summary>
public static class Easing
{
    /// <summary>
    /// Makes InBack run below 0 until t is about 0.63, and OutBack above 1 in mirror image.
    /// </summary>
    private const float Overshoot = 1.70158f;

    /// <summary>How far a movement has come (0 at the start, 1 at the end) when this part of its time has passed.</summary>
    public static float At(this Ease ease, float t)
    {
        t = Math.Clamp(t, 0, 1);
        float left = 1 - t;
        return ease switch
        {
            Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
            Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
            Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
            Ease.InQuad => t * t,
            Ease.OutQuad => 1 - left * left,
            Ease.InOutQuad => t < 0.5f ? 2 * t * t : 1 - 2 * left * left,
            Ease.InCubic => t * t * t,
            Ease.OutCubic => 1 - left * left * left,
            Ease.InOutCubic => t < 0.5f ? 4 * t * t * t : 1 - 4 * left * left * left,
            Ease.InBack => t * t * ((Overshoot + 1) * t - Overshoot),
            Ease.OutQuart => 1 - left * left * left * left,
            Ease.OutBack => 1 - left * left * ((Overshoot + 1) * left - Overshoot),
            Ease.OutElastic => t is 0 or 1 ? t : MathF.Pow(2, -10 * t) * MathF.Sin((t * 10 - 0.75f) * (2 * MathF.PI / 3)) + 1,
            Ease.OutBounce => Bounce(t),
            Ease.Step => t < 1 ? 0 : 1,
            _ => t,
        };
    }

    /// <summary>
    /// Four arcs of one parabola, each touching 1 where it meets the next. For t = 0.5 the shift is
    /// 1.5 / 2.75 = 0.545, so the result is 7.5625 * 0.0455² + 0.75 = 0.766.
    /// </summary>
    private static float Bounce(float t)
    {
        const float steep = 7.5625f, part = 2.75f;
        if (t < 1 / part) return steep * t * t;
        var (shift, floor) = t < 2 / part ? (1.5f, 0.75f) : t < 2.5f / part ? (2.25f, 0.9375f) : (2.625f, 0.984375f);
        t -= shift / part;
        return steep * t * t + floor;
    }
}
