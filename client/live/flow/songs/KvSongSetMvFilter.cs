using Kv.Filters;

namespace Troupe.Client;

/// <summary>Songs whose music video is open, or those whose video is not.</summary>
public class KvSongSetMvFilter(KvSongSetMvFilter.FilterFlags flags) : IFilter<KvSongSet>
{
    [Flags]
    public enum FilterFlags { None = 0, Playable = 1, NotPlayable = 2 }

    public bool Match(KvSongSet value) => flags switch
    {
        FilterFlags.Playable => value.bIsMvPlayable,
        FilterFlags.NotPlayable => !value.bIsMvPlayable,
        _ => true,
    };
}
