using Kv.Filters;

namespace Troupe.Client;

/// <summary>Matches the rows whose ids are among those of other rows.</summary>
public class KvMasterDataIdFilter<T>(IEnumerable<T> rows) : IFilter<T> where T : KvMasterData
{
    private readonly long[] ids = [.. rows.Select(x => x.keyId)];

    public bool Match(T? value) => value is not null && ids.Contains(value.keyId);
}
