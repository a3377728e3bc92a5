namespace Kv.Filters;

/// <summary>Matches what all its filters match; without any, everything.</summary>
public class AndFilter<T>(IEnumerable<IFilter<T>> filters) : IFilter<T>
{
    private readonly IFilter<T>[] filters = [.. filters];

    public bool Match(T value) => Array.TrueForAll(filters, f => f.Match(value));
}
