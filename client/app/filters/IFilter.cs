namespace Kv.Filters;

/// <summary>A condition on list elements.</summary>
public interface IFilter<in T>
{
    bool Match(T value);
}
