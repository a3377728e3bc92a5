namespace Troupe.World.Dances;

internal static class Sorted
{
    /// <summary>The place of the last item of a sorted list that is not later than a moment; -1 when all are.</summary>
    public static int LastUpTo<T>(List<T> items, float moment, Func<T, float> momentOf)
    {
        int low = -1, high = items.Count - 1;
        while (low < high)
        {
            int middle = (low + high + 1) / 2;
            if (momentOf(items[middle]) <= moment) low = middle;
            else high = middle - 1;
        }
        return low;
    }
}
