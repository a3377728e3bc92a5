namespace Troupe.World;

/// <summary>The tables of text beside the sources: a row a line, fields between "|", lines with "#" left out.</summary>
internal static class TextTable
{
    /// <param name="table">Its folder and name: "cast/idols".</param>
    public static List<T> Read<T>(string table, Func<string[], T> row)
    {
        using var stream = typeof(TextTable).Assembly.GetManifestResourceStream($"{table}.txt")!;
        using var reader = new StreamReader(stream);
        return [.. reader.ReadToEnd().Split('\n').Where(x => x.Length > 0 && x[0] != '#')
            .Select(x => row(x.Split('|', StringSplitOptions.TrimEntries)))];
    }
}
