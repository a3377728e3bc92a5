namespace Troupe.Client;

/// <summary>The text of a code in the <see cref="StyledText"/> on the same object.</summary>
public class KvStyledTextLocalization : KvTextLocalizationBase
{
    protected override Lettering? Write(string content)
    {
        var text = Get<StyledText>();
        text?.Content = content;
        return text;
    }
}
