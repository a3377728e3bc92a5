namespace Troupe.Client;

/// <summary>What is played: the kind of live, the song and the deck.</summary>
public class KvRhythmResultLiveParams
{
    public KvDef.eLIVE_TYPE liveType;

    /// <summary>Null for a stage without a song, which only borrows the pages of experience and rewards.</summary>
    public KvSongSet? selectedSongSet;

    public KvUserDeck deck = new();

    public bool IsStandardLive() => liveType == KvDef.eLIVE_TYPE.STANDARD;

    public bool IsZorviLive() => liveType == KvDef.eLIVE_TYPE.ZORVI_LIVE;

    public bool IsEventLive() => liveType == KvDef.eLIVE_TYPE.MARATHON_EVENT;

    public bool CanAcquireKizunaAndTrustExp() => IsStandardLive() || IsEventLive();
}
