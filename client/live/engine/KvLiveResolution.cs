namespace Troupe.Client;

/// <summary>The size in which lives are drawn.</summary>
public static partial class KvLiveResolution
{
    public enum Resolution { DEFAULT = 0, FULLHD_1080p = 1, HD_720p = 2, SD_360p = 3 }
}
