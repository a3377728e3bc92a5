namespace Troupe.Client;

/// <summary>
/// How the screen relates to the one that everything is laid out for. Wider screens count as that one; taller ones
/// count as they are.
/// </summary>
public static class KvScreenResolutionUtility
{
    public static readonly Vector2 DefaultScreenResolution = new(1334, 750), MaxScreenResolution = new(1334, 1000);

    public static bool IsWiderThanDefaultScreen() => ComputeDefaultAspectRatio() < Screen.Size.X / Screen.Size.Y;

    public static float ComputeDefaultAspectRatio() => DefaultScreenResolution.X / DefaultScreenResolution.Y;

    /// <summary>Of the tallest shape that is still followed.</summary>
    public static float ComputeMaxAspectRatio() => MaxScreenResolution.X / MaxScreenResolution.Y;

    public static int GetScreenWidth() => (int)MathF.Round(Resolution.X);

    public static int GetScreenHeight() => (int)MathF.Round(Resolution.Y);

    /// <summary>The usual resolution on a wider screen; else the pixels that are drawn to.</summary>
    private static Vector2 Resolution => IsWiderThanDefaultScreen() ? DefaultScreenResolution : Screen.Size * Screen.Scale;

    public static float ComputeCurrentAspectRatio() => (float)GetScreenWidth() / GetScreenHeight();

    /// <summary>How much higher the screen is once it is as wide as the usual one.</summary>
    public static float ComputeScaledDeltaHeightFromDefaultScreen() => IsWiderThanDefaultScreen() ? 0
        : DefaultScreenResolution.X / Screen.Size.X * Screen.Size.Y - DefaultScreenResolution.Y;
}
