/*
 * Shows the message of a maintenance error or a default text, and leads to the title by button or
 * back key. SetParameter has to be called before the screen is created, which is when the error is
 * taken.
 */
namespace Troupe.Client;

/// <summary>Tells of a maintenance, with the way to the title.</summary>
public class KvScreenMaintenance : Component
{
    private static readonly KvHandover<KvAPIError?> s_apiError = new();

    [Set] public KvScreen screen;
    [Set] public Text bodyText;
    [Set] public KvButtonFast titleButton;

    private KvAPIError? apiError;

    /// <summary>Sets what the screen shows when it opens next.</summary>
    public static void SetParameter(KvAPIError pError) => s_apiError.Leave(pError);

    protected override void OnCreated() => apiError = s_apiError.Take();

    protected override void OnStarted()
    {
        titleButton.OnClickUp(GoToTitle);
        screen.OnBackKeyPressed(GoToTitle);
        // The error's own text needs a scheduled maintenance as its action and a message that is
        // not empty; otherwise, also without an error, the default is shown.
        bodyText.Content = apiError is { action: KvAPIManager.c_ERROR_ACTION_SCHEDULED_MAINTENANCE, message.Length: > 0 } error
            ? Text.Plain(error.message) : KvLocalizeManager.GetMessage(KvLocalizeCode.c_MAINTENANCE__BODY_DEFAULT)?.message ?? "";
        KvDef.SetButtonEnabled(Object, true, false);
    }

    private static void GoToTitle()
    {
        // Skipped without a tutorial manager; the title is requested either way.
        KvTutorialManager.I?.UpdateTutorialStatue(false, 0);
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.TITLE);
    }
}
