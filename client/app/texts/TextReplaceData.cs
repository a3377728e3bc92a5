namespace Troupe.Client;

/// <summary>A placeholder's key and what takes its place.</summary>
public struct TextReplaceData(string beforeText, string afterText)
{
    public string beforeText = beforeText;
    public string afterText = afterText;
}
