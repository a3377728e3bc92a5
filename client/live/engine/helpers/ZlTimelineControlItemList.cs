namespace Troupe.Client;

/// <summary>What the commands of a 3D show find by its id.</summary>
public interface ITimelineControlItem
{
    int Id { get; }
    string Name { get; }
}

/// <summary>All items of one kind, in the order in which they came. Whoever adds one removes it.</summary>
public static class ZlTimelineControlItemList<T> where T : class, ITimelineControlItem
{
    private static readonly List<T> ItemList = [];

    public static IReadOnlyList<T> GetItems => ItemList;

    public static void Add(T pItem)
    {
        if (!ItemList.Contains(pItem)) ItemList.Add(pItem);
    }

    public static void Remove(T pItem) => ItemList.Remove(pItem);

    /// <summary>The first one with this id.</summary>
    public static T? GetItem(int sId)
    {
        foreach (var item in ItemList)
            if (item.Id == sId) return item;
        return null;
    }

    public static bool Contains(int sId) => GetItem(sId) is not null;

    public static void Clear() => ItemList.Clear();
}
