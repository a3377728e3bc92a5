namespace Troupe.Client;

/// <summary>Lives in the start scene: holds the progress checkers, and tells the player when a saved run had to be thrown away.</summary>
public class KvWorkPartDaemonContainer : Component
{
    public static KvWorkPartDaemonContainer? I { get; private set; }

    /// <summary>The code of what she is to be told. Saves are read while screens load, so it waits for a quiet moment.</summary>
    internal static string? Farewell { get; set; }

    public static KvWorkPartDaemonContainer? GetInstance() => I;

    protected override void OnCreated() => I = this;

    protected override void OnFrame()
    {
        if (Farewell is not { } farewell || !KvUIManager.I!.InternalIsIdle() || KvLoadingManager.IsAnyLoadingObject()) return;
        if (KvUIManager.IsDialogExistOnScreen() || KvUIManager.GetCurrentScreenPathType() is not
            (KvScreenDef.eSCREENPATHTYPE.MY_PAGE or KvScreenDef.eSCREENPATHTYPE.PRODUCE_SELECT or KvScreenDef.eSCREENPATHTYPE.WORK)) return;
        Farewell = null;
        KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_WORK__CONFIRM, farewell);
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__OK_BUTTON, KvDialogCommonWindowBase.Close);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }
}
