namespace Kv;

/// <summary>Finds cells by their code, "lines@id::3@words": a table, the field and value of a row, and the field to read.</summary>
public static class csvFunc
{
    private const string KeySeparators = "@", FieldSeparators = "::";

    /// <summary>That of the story that plays.</summary>
    public static IExternalDataProvider? ExternalDataProvider { get; set; }

    public static bool ParseCode(string code, out string csvfilename, out string fieldname, out string fieldvalue,
        out string fieldnameToUse)
    {
        csvfilename = fieldname = fieldvalue = fieldnameToUse = "";
        if (code.Split(KeySeparators, StringSplitOptions.RemoveEmptyEntries) is not [var file, var key, var field, ..]) return false;
        csvfilename = file;
        fieldnameToUse = field;
        if (key.Split(FieldSeparators, StringSplitOptions.RemoveEmptyEntries) is not [var name, var value]) return false;
        fieldname = name;
        fieldvalue = value;
        return true;
    }

    /// <summary>Null for what is no code; no rows for a table that is not there.</summary>
    public static List<csvRow>? GetRowFromCode(string code) => ParseCode(code, out string file, out string name, out string value, out _)
        ? ExternalDataProvider?.ProvideCsv(file)?.GetRows(name, value) ?? [] : null;

    public static csvCell? GetCellFromCode(string code) =>
        ParseCode(code, out _, out _, out _, out string field) ? GetCellBeside(code, field) : null;

    /// <summary>Another cell of the code's row.</summary>
    public static csvCell? GetCellBeside(string code, string fieldName) => GetRowFromCode(code)?.FirstOrDefault()?.GetCell(fieldName);
}
