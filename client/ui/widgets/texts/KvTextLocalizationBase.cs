namespace Troupe.Client;

/// <summary>Shows the text of a code beside it, again whenever the object is shown. Without a code it changes nothing.</summary>
public abstract class KvTextLocalizationBase : Component
{
    public string code = "";

    private bool wasEnabled;

    public string GetCode() => code;

    /// <summary>Takes another code; one that the table lacks empties the text.</summary>
    public abstract void SetCode(string pCode);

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
