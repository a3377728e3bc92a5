using System.Collections;
using System.Reflection;

namespace Troupe.Client;

/// <summary>Copies and compares records of any class, all the way down. They must not contain themselves.</summary>
public static class ZlUtility
{
    private const BindingFlags c_OWN = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Every property that can be written; nothing unless both are of exactly one class.</summary>
    public static void DeepCopy(object? pSource, object? pTarget)
    {
        if (pSource is null || pSource.GetType() != pTarget?.GetType()) return;
        foreach (var property in pSource.GetType().GetProperties(c_OWN))
            if (property is { CanRead: true, CanWrite: true } && property.GetIndexParameters().Length == 0)
                property.SetValue(pTarget, DeepClone(property.GetValue(pSource)));
    }

    public static object? DeepClone(object? pSource)
    {
        if (pSource is null or ValueType or string) return pSource;
        object clone = pSource is Array array ? array.Clone() : Activator.CreateInstance(pSource.GetType(), true)!;
        if (pSource is not IList items) DeepCopy(pSource, clone);
        else
            for (int i = 0; i < items.Count; i++)
            {
                if (clone is Array) ((IList)clone)[i] = DeepClone(items[i]);
                else ((IList)clone).Add(DeepClone(items[i]));
            }
        return clone;
    }

    /// <summary>Lists by their items, all else by its fields.</summary>
    public static bool DeepCompare(object? pA, object? pB)
    {
        if (pA is null or ValueType or string || pA.GetType() != pB?.GetType()) return Equals(pA, pB);
        if (pA is IList a && pB is IList b) return a.Count == b.Count && Enumerable.Range(0, a.Count).All(i => DeepCompare(a[i], b[i]));
        return pA.GetType().GetFields(c_OWN).All(field => DeepCompare(field.GetValue(pA), field.GetValue(pB)));
    }
}
