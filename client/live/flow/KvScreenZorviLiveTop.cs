namespace Troupe.Client;

/// <summary>Where an agency live is chosen.</summary>
public partial class KvScreenZorviLiveTop : Component
{
    internal static int s_DefaultSongId;

    /// <summary>The song that is chosen when it opens.</summary>
    public static void SetDefaultSelectSong(int sSongId) => s_DefaultSongId = sSongId;
}
