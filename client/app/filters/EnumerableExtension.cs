namespace Kv.Filters;

public static class EnumerableExtension
{
    /// <summary>The matching elements in their order, found anew with each enumeration.</summary>
    public static IEnumerable<T> FilterBy<T>(this IEnumerable<T> source, IFilter<T> filter) => source.Where(filter.Match);
}
