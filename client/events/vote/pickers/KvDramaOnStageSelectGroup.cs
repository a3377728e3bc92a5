namespace Troupe.Client;

/// <summary>A row of the cast picker. The item that the template holds is the first, the others are its copies.</summary>
public abstract class KvDramaOnStageSelectGroup<TItem> : Component where TItem : Component
{
    [Set] public TItem firstItem;

    protected readonly List<TItem> items = [];

    protected void Build<T>(IReadOnlyList<T> entries, float groupScale, Action<TItem, T> init)
    {
        Object.Scale = new(groupScale, groupScale, 1);
        items.AddRange(entries.Select((_, i) => i == 0 ? firstItem : Copy(firstItem, Object)));
        foreach (var (item, entry) in items.Zip(entries)) init(item, entry);
    }
}
