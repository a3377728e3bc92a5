namespace Kv.Filters;

/// <summary>Matches what any of its filters matches; without any, everything.</summary>
public class OrFilter<T>(IEnumerable<IFilter<T>> filters) : IFilter<T>
{
    private readonly IFilter<T>[] filters = [.. filters];

    public bool Match(T value) => filters.Length == 0 || Array.Exists(filters, f => f.Match(value));
}
