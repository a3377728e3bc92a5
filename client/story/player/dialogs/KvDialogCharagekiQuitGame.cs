namespace Troupe.Client;

/// <summary>What the back key asks during the tutorial's story: whether to quit the game.</summary>
public class KvDialogCharagekiQuitGame : KvDialogCharagekiWithAnim
{
    [Set] public Text titleText, messageText;

    protected override void InternalStart()
    {
        titleText.Content = KvDef.ExitDialogTitle;
        messageText.Content = KvDef.ExitDialogMessage;
    }

    protected override void cbOK() => Loop.Quit();
}
