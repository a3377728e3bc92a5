namespace Troupe.Client;

/// <summary>What an answer form asks, and what becomes of the answer.</summary>
public abstract class KvDialogInputAnswerFormDomainBase
{
    /// <summary>Gets the text at each press of OK; closing the form is up to it.</summary>
    public abstract void Answer(string pStr);

    public virtual string GetTitle() => "";

    public abstract string GetDescription();

    public virtual int GetMaxCharacterNum() => 10;

    public virtual bool IsActiveMaxCharacterNumText() => true;
}
