namespace Troupe.Client;

/// <summary>Opens dialogs one after the other, each when none is on the screen; its owner updates it once per frame.</summary>
public class KvReservedDialogProcessor
{
    private readonly Queue<Action> reservedDialogs = [];

    /// <param name="cbOpenDialog">Opens one dialog.</param>
    public void AddDialog(Action cbOpenDialog) => reservedDialogs.Enqueue(cbOpenDialog);

    public void ClearReservedDialog() => reservedDialogs.Clear();

    public void Update()
    {
        if (!KvUIManager.IsDialogExistOnScreen() && reservedDialogs.TryDequeue(out var open)) open();
    }

    public void RequestScreenAndClear(KvScreenDef.eSCREENPATHTYPE eScreenPathType)
    {
        ClearReservedDialog();
        KvUIManager.ReqScreen(eScreenPathType);
    }
}
