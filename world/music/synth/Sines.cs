using System.Runtime.Intrinsics;

namespace Troupe.World.Music;

/// <summary>Sines, eight at a time and exact to a ten-thousandth.</summary>
internal static class Sines
{
    /// <param name="place">In periods, of any size.</param>
    public static Vector256<float> Of(Vector256<float> place)
    {
        // To a quarter before or after the middle of a period, where a short series is exact.
        var x = place - Vector256.Floor(place + Vector256.Create(0.5f));
        var folded = Vector256.Create(0.5f) - Vector256.Abs(x);
        x = Vector256.ConditionalSelect(Vector256.GreaterThan(Vector256.Abs(x), Vector256.Create(0.25f)), CopySign(folded, x), x);
        var square = x * x;
        return x * (Vector256.Create(6.2831853f) + square * (Vector256.Create(-41.341702f) + square * (Vector256.Create(81.605249f)
            + square * (Vector256.Create(-76.70586f) + square * Vector256.Create(42.05869f)))));
    }

    private static Vector256<float> CopySign(Vector256<float> value, Vector256<float> sign) => value | (sign & Vector256.Create(-0f));
}
