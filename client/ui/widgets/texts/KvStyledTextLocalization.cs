namespace Troupe.Client;

/// <summary>The text of a code in the <see cref="StyledText"/> on the same object.</summary>
public class KvStyledTextLocalization : KvTextLocalizationBase
{
    public override void SetCode(string pCode)
    {
        code = pCode;
        if (Get<StyledText>() is not { } text) return;
        var message = KvLocalizeManager.GetMessage(pCode);
        text.Content = message?.message ?? "";
        if (message is { fontSize: > 0 }) text.FontSize = message.fontSize;
    }
}
