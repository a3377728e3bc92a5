using Kv.Filters;

namespace Troupe.Client;

/// <summary>Songs of one of the series; without any series, all songs.</summary>
public class KvSongSetDiscographyFilter(IEnumerable<int> ids) : IFilter<KvSongSet>
{
    private readonly int[] discographyIds = [.. ids];

    public KvSongSetDiscographyFilter(IEnumerable<KvResponseSongDiscography> discographies) : this(discographies.Select(x => x.id)) { }

    public bool Match(KvSongSet value) => discographyIds.Length == 0 || discographyIds.Contains(value.pMaster.seriesId);
}
