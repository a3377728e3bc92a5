namespace Troupe.Client;

/// <summary>The text of a code in the <see cref="Text"/> on the same object.</summary>
public class KvTextLocalization : KvTextLocalizationBase
{
    protected override Lettering? Write(string content)
    {
        var text = Get<Text>();
        text?.Content = content;
        return text;
    }
}
