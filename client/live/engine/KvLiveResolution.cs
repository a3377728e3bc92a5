namespace Troupe.Client;

/// <summary>The size of the picture into which a 3D show is drawn. The window keeps its own, and the drawn show never changes it.</summary>
public static class KvLiveResolution
{
    public enum Resolution { DEFAULT = 0, FULLHD_1080p = 1, HD_720p = 2, SD_360p = 3 }

    /// <summary>The window's own pixels.</summary>
    public static int DefaultWidth => (int)MathF.Round(Screen.Size.X * Screen.Scale);

    public static int DefaultHeight => (int)MathF.Round(Screen.Size.Y * Screen.Scale);

    public static void SetResolution(Resolution eResolution) => SetRenderingResolution(
        eResolution switch { Resolution.FULLHD_1080p => 1920, Resolution.HD_720p => 1280, Resolution.SD_360p => 640, _ => 0 });

    /// <summary>In the shape of the window.</summary>
    public static int GetHeight(int sWidth) => sWidth * DefaultHeight / DefaultWidth;

    /// <param name="sWidth">0 for the window's own; the height follows from its shape.</param>
    public static void SetRenderingResolution(int sWidth) => Screen.VolumeWidth = sWidth;
}
