namespace Troupe.Client;

/// <summary>A draw's cards in a dialog; a little after an SSR it opens the review prompt. Nothing in the game opens it.</summary>
public class KvDialogGashaResult : Component
{
    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast buttonClose;
    [Set] public KvScrollList idolList;

    public float popupReviewDelay = 2;
    public bool gotSSR;

    private float delayCount;

    protected override void OnStarted() => buttonClose.OnClickUp(thisDialog.CloseDialog);

    protected override void OnFrame()
    {
        if (!gotSSR || (delayCount += Time.Delta) < popupReviewDelay) return;
        gotSSR = false;
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.GASHA_REVIEW);
    }
}
