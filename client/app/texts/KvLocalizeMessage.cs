using System.Globalization;

namespace Troupe.Client;

/// <summary>One text of the table.</summary>
public class KvLocalizeMessage
{
    public string code = "";

    /// <summary>May hold line breaks and the tags that text widgets understand.</summary>
    public string message = "";

    /// <summary>A size above 0 replaces that of the text widget.</summary>
    public int fontSize = -1;

    public KvLocalizeMessage Clone() => (KvLocalizeMessage)MemberwiseClone();

    public bool ContainsWord(string pWord) =>
        code.Contains(pWord) || message.Contains(pWord) || fontSize.ToString(CultureInfo.InvariantCulture).Contains(pWord);
}
