using Kv.Filters;

namespace Troupe.Client;

/// <summary>Applies a filter to something made from each element.</summary>
public class SelectFilter<TSource, TDest>(IFilter<TDest> innerFilter, Func<TSource, TDest> convert) : IFilter<TSource>
{
    public bool Match(TSource value) => innerFilter.Match(convert(value));
}
