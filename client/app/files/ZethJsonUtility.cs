/*
 * Converts an object's public instance fields to JSON text and fills an existing object from such
 * text, matching names exactly. On the way out FieldsOf and ToToken call each other for nested
 * objects; on the way in Fill and ToValue do the same. Nothing is kept between calls, and
 * malformed text surfaces as the parser's exception.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using Newtonsoft.Json.Linq;

namespace Troupe.Client;

/// <summary>
/// Maps public fields to a loose kind of JSON in which every number is a text. Records of the game go through
/// <see cref="KvJson"/>.
/// </summary>
public static class ZethJsonUtility
{
    public static string ToJson(object? inClass) =>
        inClass is null ? "" : FieldsOf(inClass).ToString(Newtonsoft.Json.Formatting.None);

    public static void FromJson(string? inJsonStr, object? outClass)
    {
        if (outClass is not null && !string.IsNullOrEmpty(inJsonStr)) Fill(outClass, JObject.Parse(inJsonStr));
    }

    private static FieldInfo[] Fields(object of) => of.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public);

    private static JObject FieldsOf(object value) =>
        new(Fields(value).Select(field => new JProperty(field.Name, ToToken(field.GetValue(value)))));

    /// <summary>
    /// The order of cases matters: lists must be caught before the last case, which would write
    /// their public fields instead of their items. Numbers and truth values become invariant texts,
    /// so 5 gives "5" and true gives "True".
    /// </summary>
    private static JToken ToToken(object? value) => value switch
    {
        null => "",
        string text => text,
        IList list => new JArray(list.Cast<object?>().Select(ToToken)),
        ValueType => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
        _ => FieldsOf(value),
    };

    private static void Fill(object target, JObject from)
    {
        // Fields that the text does not name keep their value, and names without a field are
        // ignored.
        foreach (var field in Fields(target))
            if (from.TryGetValue(field.Name, out var token)) field.SetValue(target, ToValue(token, field.FieldType));
    }

    private static object? ToValue(JToken token, Type type)
    {
        switch (token)
        {
            case { Type: JTokenType.Null }:
                return type == typeof(string) ? "" : null;
            case JArray array when type.IsArray:
                var items = Array.CreateInstance(type.GetElementType()!, array.Count);
                for (int i = 0; i < array.Count; i++) items.SetValue(ToValue(array[i], type.GetElementType()!), i);
                return items;
            // Any other target must be a list with a parameterless constructor, whose first type
            // argument is the item type.
            case JArray array:
                var list = (IList)Activator.CreateInstance(type)!;
                foreach (var item in array) list.Add(ToValue(item, type.GetGenericArguments()[0]));
                return list;
            case JObject record:
                object value = Activator.CreateInstance(type, true)!;
                Fill(value, record);
                return value;
            default:
                // Json.NET converts the text back to the field's type, so "5" becomes the int 5.
                return token.ToObject(type);
        }
    }
}
