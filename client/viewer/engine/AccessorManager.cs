/*
 * Keeps an ordered list and raises an event after an addition or a successful removal, which lets
 * the owner tie clean-up to removal.
 */
namespace ModelViewEngine.Controller;

/// <summary>Accessors in the order of their coming, which tells of each change.</summary>
public sealed class AccessorManager<T> where T : AccessorBehaviour
{
    private readonly List<T> _accessors = [];

    public event Action<T>? OnAccessorAdded, OnAccessorRemoved;

    public int Count => _accessors.Count;

    public T this[int index] => _accessors[index];

    public T[] GetAllAccessors() => [.. _accessors];

    public void Add(T accessor)
    {
        _accessors.Add(accessor);
        OnAccessorAdded?.Invoke(accessor);
    }

    public void Remove(T accessor)
    {
        if (_accessors.Remove(accessor)) OnAccessorRemoved?.Invoke(accessor);
    }

    /// <summary>
    /// Walks a copy, because Remove shortens the list on the way.
    /// </summary>
    public void Clear() => Array.ForEach(GetAllAccessors(), Remove);
}
