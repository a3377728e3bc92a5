using Newtonsoft.Json;

namespace Troupe.Client;

/// <summary>
/// Records to JSON text and back, by exact field name: public fields and those marked <see cref="SetAttribute"/>,
/// the base class's first. Numbers, truth values, texts, enumerations (as numbers), records, arrays and lists are
/// written; fields of any other type (maps, pictures, callbacks) are left alone both ways.
/// </summary>
public static class KvJson
{
    /// <summary>The record as one line of text. A missing text or list is written as an empty one.</summary>
    public static string Encode(object inClass)
    {
        var text = new StringWriter(System.Globalization.CultureInfo.InvariantCulture);
        using var writer = new JsonTextWriter(text);
        KvJsonType.For(inClass.GetType()).Write(writer, inClass);
        return text.ToString();
    }

    /// <summary>
    /// Overwrites an existing record. Members that the text lacks keep their value, unknown ones are skipped, nested
    /// records are filled in place and lists replaced. Afterwards no text, list or record in it is null, but for a record
    /// inside one of its own kind. Empty text changes nothing.
    /// </summary>
    /// <exception cref="ArgumentException">The text is not JSON, or not of the record's shape.</exception>
    public static void Decode(string? inJsonStr, object outClass)
    {
        if (string.IsNullOrWhiteSpace(inJsonStr)) return;
        using var reader = new JsonTextReader(new StringReader(inJsonStr))
        {
            DateParseHandling = DateParseHandling.None,
        };
        try
        {
            var type = KvJsonType.For(outClass.GetType());
            reader.Read();
            if (!type.Fits(reader.TokenType)) throw new ArgumentException($"not the JSON of a {outClass.GetType().Name}");
            type.Read(reader, outClass);
        }
        catch (JsonException e) { throw new ArgumentException($"not JSON: {e.Message}", e); }
    }
}
