namespace Troupe.Client;

/// <summary>The notes under a table of rates.</summary>
public class KvDialogGashaAvailableIdolNotice : Component
{
    [Set] public Text textNotice;

    public void SetText(string text) => textNotice.Content = text;
}
