namespace Troupe.Client;

/// <summary>A live could not be prepared. Closing goes to the title.</summary>
public class KvErrorDialogLive : Component
{
    [Set] public KvDialog selfDialog;
    [Set] public KvButtonFast btnClose;

    protected override void OnStarted()
    {
        btnClose.SetEnabled(true);
        btnClose.OnClickUp(OnReturnTitle);
        selfDialog.OnBackKeyPressed(() => { });
    }

    public void OnReturnTitle()
    {
        ZethRhythmManager.Resume(-1);
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.TITLE);
    }
}
