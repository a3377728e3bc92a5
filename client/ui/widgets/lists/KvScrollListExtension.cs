namespace Troupe.Client;

/// <summary>For lists whose rows only show what they are given.</summary>
public static class KvScrollListExtension
{
    /// <summary>Makes the rows anew and shows each its entry; a pooled row is shown the next one as it moves on.</summary>
    /// <param name="sFirst">The entry at the near edge.</param>
    public static void Fill<TRow, TEntry>(this KvScrollList pList, IReadOnlyList<TEntry> pEntries, Action<TRow, TEntry> pShow,
        int sFirst = 0)
        where TRow : Component
    {
        pList.itemNumPerGroup = pEntries.Count;
        pList.Create(sFirst);
        foreach (var item in pList.GetScrollItems() ?? [])
        {
            var row = item.Get<TRow>()!;
            if (item is KvScrollItemFast pooled) pooled.cb_OnItemIndexChanged = Show;
            Show(item.itemIndex);

            void Show(int index)
            {
                if (index >= 0 && index < pEntries.Count) pShow(row, pEntries[index]);
            }
        }
    }
}
