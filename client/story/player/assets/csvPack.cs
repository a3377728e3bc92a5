using System.Text;

namespace Kv;

/// <summary>
/// A table of a drama: a line of names, then records. Nothing is quoted or trimmed; all fields but the last may hold line feeds,
/// and the last ends with one.
/// </summary>
public sealed class csvPack
{
    public readonly List<csvRow> csvRows = [];

    /// <exception cref="FormatException">A record has too many fields, or the data end inside of one.</exception>
    public static csvPack Load(byte[] pData)
    {
        ReadOnlySpan<byte> rest = pData.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? pData.AsSpan(3) : pData;
        string[] names = Encoding.Latin1.GetString(Take(ref rest, '\n')).Split(',');
        var pack = new csvPack();
        while (rest.Length > 0)
        {
            var cells = new List<csvCell>(names.Length);
            for (int i = 0; i < names.Length; i++)
                cells.Add(new csvCell(names[i], Encoding.UTF8.GetString(Take(ref rest, i < names.Length - 1 ? ',' : '\n'))));
            if (cells[^1].value.Contains(',')) throw new FormatException($"record {pack.csvRows.Count + 1} has too many fields");
            pack.csvRows.Add(new csvRow(cells));
        }
        return pack;
    }

    private static ReadOnlySpan<byte> Take(scoped ref ReadOnlySpan<byte> rest, char until)
    {
        int end = rest.IndexOf((byte)until);
        if (end < 0) throw new FormatException("the table ends in the middle of a line");
        var field = rest[..end];
        rest = rest[(end + 1)..];
        return field;
    }

    public csvRow? GetRow(int index) => csvRows.ElementAtOrDefault(index);

    public List<csvRow> GetRows(string fieldName, string value) => csvRows.FindAll(row => row.GetCell(fieldName)?.value == value);

    public override string ToString() => csvRows.Count == 0 ? "[csvPack] ToString: (Empty)"
        : $"[csvPack] numRows: {csvRows.Count}\n" + string.Concat(csvRows.Select((row, i) => row.ToString(i == 0) + "\n"));
}

public sealed class csvRow(List<csvCell>? cells)
{
    public readonly List<csvCell> csvCellList = cells ?? [];

    public csvCell? GetCell(string fieldName) => csvCellList.Find(cell => cell.fieldName == fieldName);

    public override string ToString() => ToString(false);

    /// <param name="bExtended">With the names of the fields above.</param>
    public string ToString(bool bExtended) =>
        (bExtended ? $"{string.Join(",\t", csvCellList.Select(cell => cell.fieldName))}\n{new string('-', 33)}\n" : "")
        + string.Join(", ", csvCellList.Select(cell => cell.value.Replace("\n", "<br>")));
}

public sealed record csvCell(string fieldName, string value)
{
    public override string ToString() => $"{fieldName},{value}\n";
}
