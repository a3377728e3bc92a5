using Kv.Filters;

namespace Troupe.Client;

/// <summary>The conditions chosen for a list of songs. A song passes when it meets all that are set.</summary>
public class KvSongSetFilterBuilder
{
    public int[]? FilterUnitIds { get; set; }

    public KvSongSetMvFilter.FilterFlags MvFilterFlags { get; set; }

    public KvSongSetMissionFilter.FilterFlags MissionFilterFlags { get; set; }

    public int[]? FilterDiscographyIds { get; set; }

    /// <summary>Each kind of carousel keeps conditions of its own, for the life of the program.</summary>
    public static KvSongSetFilterBuilder Of(KvMusicSelect.eMUSICINFO_UI_TYPE eUiType) => eUiType switch
    {
        KvMusicSelect.eMUSICINFO_UI_TYPE.DEFAULT => KvParamCache.MusicSelectFilterBuilderForZorviProduce,
        KvMusicSelect.eMUSICINFO_UI_TYPE.ZORVI_LIVE => KvParamCache.MusicSelectFilterBuilderForZorviLive,
        KvMusicSelect.eMUSICINFO_UI_TYPE.EVENT_LIVE => KvParamCache.MusicSelectFilterBuilderForEventLive,
        _ => throw new NotSupportedException($"対応していないUiType : {eUiType}"),
    };

    public IFilter<KvSongSet> Build()
    {
        var filters = new List<IFilter<KvSongSet>>();
        if (FilterUnitIds is { Length: > 0 }) filters.Add(new KvSongSetUnitFilter(FilterUnitIds));
        if (MvFilterFlags != 0) filters.Add(new KvSongSetMvFilter(MvFilterFlags));
        if (MissionFilterFlags != 0) filters.Add(new KvSongSetMissionFilter(MissionFilterFlags));
        if (FilterDiscographyIds is { Length: > 0 }) filters.Add(new KvSongSetDiscographyFilter(FilterDiscographyIds));
        return new AndFilter<KvSongSet>(filters);
    }

    public void Reset()
    {
        FilterUnitIds = null;
        MvFilterFlags = 0;
        MissionFilterFlags = 0;
        FilterDiscographyIds = null;
    }
}
