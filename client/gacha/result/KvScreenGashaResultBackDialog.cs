namespace Troupe.Client;

/// <summary>Asks whether to go back to the gachas.</summary>
public class KvScreenGashaResultBackDialog : Component
{
    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast buttonOK, buttonCancel;

    protected override void OnStarted()
    {
        buttonOK.OnClickUp(() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.GASHA));
        buttonCancel.OnClickUp(thisDialog.CloseDialog);
    }
}
