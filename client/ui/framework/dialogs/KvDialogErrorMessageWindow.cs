namespace Troupe.Client;

/// <summary>The window of failures; its text stays staged until it is gone. Reports are dropped while one is open, and for a second after it.</summary>
public class KvDialogErrorMessageWindow : KvDialogCommonWindowBase
{
    private const float c_QUIET_SECONDS = 1;

    private static readonly KvHandover<string> s_body = new("");
    private static int s_SHOWN_NUM;

    [Set] public Text bodyText;

    private string mbrBody;

    public static void SetTexts(string body) => s_body.Leave(body);

    /// <summary>A code that the table lacks is shown itself.</summary>
    public static void SetCodes(string body) => SetTexts(TextOf(body));

    public static bool IsShown() => s_SHOWN_NUM > 0;

    /// <summary>Tells of an unknown error, with the way to the title as the only one; dropped while a window is open.</summary>
    public static void TryShowDialog()
    {
        if (!IsShown())
            ShowGoToTitle(KvLocalizeCode.c_COMMON__UNKNOWN_ERROR, KvDialogDef.eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW);
    }

    internal static void ShowGoToTitle(string pBodyCode, KvDialogDef.eDIALOGPATHTYPE eDialogPathType)
    {
        SetCodes(pBodyCode);
        AddButton(false, KvLocalizeCode.c_COMMON__GO_TO_TITLE, KvDef.ResetAndReqTitle);
        SetOnPressBackKey(() => { });
        KvUIManager.ReqDialog(eDialogPathType, bUpdateLoadingScreen: false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        mbrBody = s_body.Peek();
        s_SHOWN_NUM++;
        // A loading that is still to run would take this window for its own and hide it.
        if (KvLoadingManager.I is not null && KvLoadingManager.IsLoadingProcessOnAwake())
        {
            KvWait.Release(0, () =>
            {
                if (!IsDestroyed) Object.Active = true;
            });
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        bodyText.Content = mbrBody;
        KvDef.SetButtonEnabled(Object, true, false);
        // It cannot wait until the guide has finished.
        if (KvTutorialManager.IsInTutorial()) KvTutorialManager.ShowTopDiaplogToTopLayer();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        s_body.Drop(mbrBody);
        KvWait.Release(c_QUIET_SECONDS, () => s_SHOWN_NUM--);
    }
}
