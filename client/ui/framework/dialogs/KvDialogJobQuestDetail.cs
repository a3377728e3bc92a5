namespace Troupe.Client;

/// <summary>A page about a job, written in its template.</summary>
public class KvDialogJobQuestDetail : Component
{
    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast buttonClose;

    protected override void OnStarted() => buttonClose.OnClickUp(thisDialog.CloseDialog);
}
