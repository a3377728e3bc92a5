namespace Troupe.Client;

/// <summary>Where an agency live is chosen.</summary>
public partial class KvScreenZorviLiveTop : Component
{
    internal static KvSongSet? s_pCurrentSongSet;
    internal static KvPlayType? s_pCurrentPlayType;

    /// <summary>What is chosen when it next opens.</summary>
    public static void SetDefaultSelectSong(KvSongSet pSongSet, KvPlayType pPlayType) =>
        (s_pCurrentSongSet, s_pCurrentPlayType) = (pSongSet, pPlayType);

    /// <summary>A song that the database lacks changes nothing.</summary>
    public static void SetDefaultSelectSong(int sSongId)
    {
        if (KvMasterManager.GetMasterData<KvMasterSong>().ContainsKey(sSongId)) s_pCurrentSongSet = new(sSongId);
    }
}
