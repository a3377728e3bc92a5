namespace Troupe.Client;

/// <summary>Tells screens with a notch. A desktop has none, so nothing here ever says yes.</summary>
public static class KvNotchedScreenJudger
{
    public const float NotchedScreenSeriesAspectRatio = 2.16f;

    internal static bool isNotchedScreen;

    public static bool IsNotchedScreen() => isNotchedScreen;

    /// <summary>Whether a screen of this size has the shape of the phones with a notch, whichever way it is held.</summary>
    public static bool IsNotchedScreenAspectRatio(int width, int height) =>
        MathF.Abs((float)Math.Max(width, height) / Math.Min(width, height) - NotchedScreenSeriesAspectRatio) < 0.01f;
}
