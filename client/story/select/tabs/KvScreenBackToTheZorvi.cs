namespace Troupe.Client;

/// <summary>The voice dramas on offer. Where there are none, their time is over, and the player is sent to the title.</summary>
public class KvScreenBackToTheZorvi : Component
{
    [Set] public KvScrollGrid scrollGrid;

    protected override void OnStarted()
    {
        if (KvScreenStoryGroup.I?.responseVoiceDramas.voiceDramas is not { } voiceDramas) return;
        scrollGrid.Object.Active = voiceDramas.Count > 0;
        if (voiceDramas.Count > 0)
        {
            scrollGrid.itemNumPerGroup = voiceDramas.Count;
            scrollGrid.Create(0);
            return;
        }
        KvDialogErrorMessageWindow.SetCodes(KvLocalizeCode.c_COMMON__B_ZORVI_OUT_OF_PERIOD_ERROR);
        KvDialogCommonWindowBase.AddButton(false, KvLocalizeCode.c_COMMON__GO_TO_TITLE, KvDialogCommonWindowBase.Close);
        KvDialogCommonWindowBase.SetOnPopDownEnd(() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.TITLE));
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW);
    }
}
