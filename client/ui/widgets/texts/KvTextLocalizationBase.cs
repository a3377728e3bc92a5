namespace Troupe.Client;

/// <summary>Shows the text of a code beside it, again whenever the object is shown. Without a code it changes nothing.</summary>
public abstract class KvTextLocalizationBase : Component
{
    public string code = "";

    private bool wasEnabled;

    public string GetCode() => code;

    /// <summary>Takes another code; one that the table lacks empties the text.</summary>
    public void SetCode(string pCode)
    {
        code = pCode;
        var message = KvLocalizeManager.GetMessage(pCode);
        if (Write(message?.message ?? "") is { } text && message is { fontSize: > 0 }) text.FontSize = message.fontSize;
    }

    /// <summary>Fills the text beside it, and gives it back if there is one.</summary>
    protected abstract Lettering? Write(string content);

    protected override void OnCreated() => Refresh();

    protected override void OnEnabled()
    {
        // The first time follows the creation, and who made the text may have changed it since.
        if (wasEnabled) Refresh();
        wasEnabled = true;
    }

    private void Refresh()
    {
        if (code.Length > 0) SetCode(code);
    }
}
