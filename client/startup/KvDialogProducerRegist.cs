/*
 * Takes the player's name, has the server register it and then finishes this step of the tutorial.
 * Decide checks the length and sends the request; OnRegistered updates the tutorial status and the
 * local name, runs the callback and closes the window. The callback waits in a static handover, so
 * it must be set before the window is created.
 */
namespace Troupe.Client;

/// <summary>Asks for the player's name at the end of the tutorial.</summary>
public class KvDialogProducerRegist : Component
{
    /// <summary>
    /// Compared with string.Length, which counts UTF-16 units, so an emoji takes two or more of the
    /// ten.
    /// </summary>
    private const int c_NAME_LENGTH_MAX = 10;

    private static readonly KvHandover<Action?> s_onRegisterSucceeded = new();

    [Set] public KvDialog selfDialog;
    [Set] public KvInputText producerInputText;
    [Set] public KvButtonFast decisionButton;
    [Set] public Text alertText;

    private Action? onRegisterSucceeded;

    /// <summary>Runs when the name is stored.</summary>
    public static void SetProducerRegistrationSucceededCallback(Action? pOnSucceeded) => s_onRegisterSucceeded.Leave(pOnSucceeded);

    protected override void OnCreated() => onRegisterSucceeded = s_onRegisterSucceeded.Take();

    protected override void OnStarted()
    {
        decisionButton.OnClickUp(Decide);
        KvDef.SetButtonEnabled(Object, true, false);
        producerInputText.Propose(KvLocalizeManager.GetMessage(KvLocalizeCode.c_COMMON__DEFAULT_PRODUCER_NAME)?.message ?? "");
        // The back key offers to quit the game and does not close this window, since closing it
        // would skip the registration.
        selfDialog.OnBackKeyPressed(() =>
        {
            KvDef.ShowGameQuitDialog();
            KvTutorialManager.ActivateTopDialogButtons();
        });
    }

    private void Decide()
    {
        string name = producerInputText.GetText();
        // Lengths 0 and 11 are refused, 1 and 10 pass. After a refusal the window stays open for
        // another try.
        if (name.Length is 0 or > c_NAME_LENGTH_MAX)
        {
            // The texts and the button are set first, for the message window requested after them.
            KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_TUTORIAL__NAME_LENGTH_ERROR_TITLE,
                KvLocalizeCode.c_TUTORIAL__NAME_LENGTH_ERROR_TEXT);
            KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__OK_BUTTON, KvDialogCommonWindowBase.Close);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SM);
            KvTutorialManager.ActivateTopDialogButtons();
            return;
        }
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseTutorial>(KvAPIDef.eAPITYPE.TUTORIAL_USER_REGISTRATION, OnRegistered,
            new KvRequestTutorialUserRegistration { name = name, status = (int)KvTutorialManager.eTUTORIAL.MYPAGE_REGISTER_USER });
    }

    private void OnRegistered(KvResponseTutorial response)
    {
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        // For the server the tutorial is over; here a last talk follows.
        response.isTutee = true;
        KvTutorialManager.I!.UpdateTutorialStatus(response);
        KvUserData.GetUserDataCommon().UpdateName(producerInputText.GetText());
        // Runs after the status and name are updated, so the callback can rely on both, and before
        // this window starts to close.
        onRegisterSucceeded?.Invoke();
        selfDialog.CloseDialog();
    }
}
