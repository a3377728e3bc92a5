namespace Kv;

/// <summary>Cuts a line of a script into its name and arguments. There is no quoting: a comma always splits.</summary>
public static class LineParser
{
    public const string c_LABEL = "label:";
    private const string Blanks = " \t\r\n";

    /// <summary>Null for a blank line, a comment, and a line without a name.</summary>
    public static CommandData? ParseLine(string line)
    {
        var rest = TextFormater.FormatLine(line).AsSpan().TrimStart(Blanks);
        if (rest.StartsWith("//")) return null;
        while (rest.Length > 0 && !char.IsUpper(rest[0]) && !char.IsLower(rest[0])) rest = rest[1..];
        if (rest.Length == 0) return null;

        int length = rest.StartsWith(c_LABEL) ? c_LABEL.Length : rest.IndexOfAny(Blanks);
        if (length < 0) length = rest.Length;
        var pieces = rest[length..].ToString().Split([',', '\r', '\n']).Select(piece => piece.TrimStart(' ', '\t'));
        return new CommandData(rest[..length].ToString(), [.. pieces.Where(piece => piece.Length > 0)]);
    }
}
