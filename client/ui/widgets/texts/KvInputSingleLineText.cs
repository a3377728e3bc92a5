namespace Troupe.Client;

/// <summary>A field without line breaks, in which blanks alone count as nothing.</summary>
public class KvInputSingleLineText : KvInputText
{
    protected override bool TakesLineBreaks => false;

    protected override void _GenerateValidText()
    {
        string text = CutInputText().ReplaceLineEndings("");
        SetValidText(string.IsNullOrWhiteSpace(text) ? "" : text);
    }
}
