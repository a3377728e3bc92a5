namespace Troupe.Client;

/// <summary>All that has been said, as one page without speakers.</summary>
public class KvDialogCharagekiFullScreenLog : KvDialogCharagekiLogBase
{
    [Set] public Text textArea;

    protected override void OnStarted()
    {
        base.OnStarted();
        textArea.Content =
            string.Concat(Entries.Where(entry => entry.csvPath.Contains("@words")).Select(entry => entry.textFormated + "\n"));
    }
}
