using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Troupe.Client;

/// <content>Collections and callbacks.</content>
public static partial class KvDef
{
    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] IEnumerable<T>? sequence) => sequence?.Any() != true;

    public static bool IsOnlyOne<T>([NotNullWhen(true)] IEnumerable<T>? sequence) => sequence?.Take(2).Count() == 1;

    /// <summary>Stores the additional pairs into the first dictionary, over those that it has, and returns it.</summary>
    public static Dictionary<TKey, TValue> MergeDictionary<TKey, TValue>(Dictionary<TKey, TValue>? first,
        Dictionary<TKey, TValue>? additional, bool checkOverwrite = false) where TKey : notnull
    {
        first ??= [];
        foreach (var pair in additional ?? []) first[pair.Key] = pair.Value;
        return first;
    }

    /// <summary>Appends a line for each pair.</summary>
    public static StringBuilder CreateLogText<TKey, TValue>(Dictionary<TKey, TValue>? pairs, StringBuilder? builder = null)
        where TKey : notnull =>
        (builder ?? new()).AppendJoin('\n', (pairs ?? []).Select(pair => $"Key : {pair.Key}, Value : {pair.Value}"));

    /// <summary>The callback for whoever only knows objects; an object of another type is an error.</summary>
    public static Action<object>? ConvertAction<T>(Action<T>? callback) =>
        callback is null ? null : value => callback((T)value);

    /// <summary>The callback for whoever only knows dictionaries.</summary>
    public static Action<IDictionary> ConvertCallbackActionType<T>(Action<Dictionary<int, T>> callback) =>
        pairs => callback((Dictionary<int, T>)pairs);
}
