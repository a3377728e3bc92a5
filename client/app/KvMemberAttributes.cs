using System.Reflection;

namespace Troupe.Client;

/// <summary>Reads what stands on the members of an enumeration.</summary>
internal static class KvMemberAttributes
{
    /// <summary>All members that have such an attribute, each with its own.</summary>
    public static IEnumerable<KeyValuePair<TMember, TAttribute>> Read<TMember, TAttribute>()
        where TMember : struct, Enum where TAttribute : Attribute
    {
        foreach (var field in typeof(TMember).GetFields(BindingFlags.Public | BindingFlags.Static))
        {
            if (field.GetCustomAttribute<TAttribute>() is { } attribute) yield return new((TMember)field.GetValue(null)!, attribute);
        }
    }
}
