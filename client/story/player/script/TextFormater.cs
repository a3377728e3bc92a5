using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Kv;

/// <summary>Turns the raw pieces of a line into texts, numbers and flags. What does not convert throws.</summary>
public static partial class TextFormater
{
    public const string c_NAMESPACE_DELIMITER = "::";
    private const string Unknown = "{N/A}";

    // A variable that is set to twice itself in a loop would otherwise fill the memory within one frame.
    private const int LongestText = 16_384;

    public static string FormatText(string textWithoutQuotation) => FixTextTags(ParseVariableFromText(textWithoutQuotation));

    /// <summary>Puts the running story's variables in place of their names in braces.</summary>
    public static string ParseVariableFromText(string text)
    {
        if (!text.Contains('{')) return text;
        var machine = ScriptVM.GetInstance();
        var result = new StringBuilder();
        for (int i = 0; i < text.Length; i++)
        {
            int close = text[i] == '{' ? text.IndexOf('}', i) : i;
            if (close < 0) close = text.Length;
            string name = close == i ? "" : text[(text.LastIndexOf('{', close - 1) + 1)..close];
            if (name.Length == 0) result.Append(text[i]);
            else
            {
                result.Append(machine.GetEnvironment()?.FindVarClass(machine.BuildCombinedSymbolName(name))?.Text ?? Unknown);
                i = close;
            }
            if (result.Length > LongestText) throw new FormatException("the text is too long.");
        }
        return result.ToString();
    }

    public static string FixTextTags(string text) => text.Replace("<br>", "\n").Replace("<quote>", "\"");

    public static string KvFormatVarToString(string pTextNoQuotes) => FormatText(pTextNoQuotes);

    public static float KvFormatVarToFloat(string pTextNoQuotes) =>
        float.Parse(FormatText(pTextNoQuotes), CultureInfo.InvariantCulture) is var number && float.IsFinite(number)
            ? number : throw new FormatException($"'{pTextNoQuotes}' is no finite number.");

    public static int KvFormatVarToInt(string pTextNoQuotes) => int.Parse(FormatText(pTextNoQuotes), CultureInfo.InvariantCulture);

    public static bool KvFormatVarToBool(string pTextNoQuotes) => bool.Parse(FormatText(pTextNoQuotes));

    /// <summary>What stands between a leading quote and the next one; any other value as it is.</summary>
    public static string TrimQuotation(string value) =>
        value.StartsWith('"') && value.IndexOf('"', 1) is > 0 and var end ? value[1..end] : value;

    public static string FormatPath(string pathValueOnly) => pathValueOnly.Replace("\"", "");

    /// <summary>Cuts off the semicolons at the end of a line; blanks before them stay.</summary>
    public static string FormatLine(string wholeLine) =>
        wholeLine.IndexOf(';', wholeLine.AsSpan().TrimEnd(" ;").Length) is >= 0 and var end ? wholeLine[..end] : wholeLine;

    public static string RemoveSpaceOnHeadTail(string wholeLine) => wholeLine.Trim(' ', '\t');

    public static string CombineLabelHeader(string currentLabelHeader, string newLabelHeader) =>
        currentLabelHeader.Length == 0 ? newLabelHeader : currentLabelHeader + c_NAMESPACE_DELIMITER + newLabelHeader;

    /// <summary>As <see cref="FormatText"/> outside of a story: the values are given, and the namespace is the top of the stack.</summary>
    public static string External_FormatText(string text, Dictionary<string, object> customDict, Stack<string> useHeaders) =>
        FixTextTags(External_ParseVariableFromText(text, customDict, useHeaders));

    public static string External_ParseVariableFromText(string text, Dictionary<string, object> customDict, Stack<string> useHeaders) =>
        Reference().Replace(text, name =>
            customDict.TryGetValue(CombineLabelHeader(useHeaders.FirstOrDefault(""), name.Groups[1].Value), out object? value)
                ? FormattableString.Invariant($"{value}") : Unknown);

    [GeneratedRegex("{([^{}]+)}")]
    private static partial Regex Reference();
}
