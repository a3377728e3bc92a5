/*
 * Shows a birthday split into year, month and day, either to be confirmed before it is registered
 * or only to be read. SetParameter leaves the date, the mode and the callback before the dialog is
 * requested, and OnCreated takes them. OK sends the date to the server, and only a successful
 * answer leads to the local copy, the closing and the callback, in that order.
 */
using static Troupe.Client.KvAPIDef;

namespace Troupe.Client;

/// <summary>Shows a birthday: the one that is about to be registered, or the one that is.</summary>
public class KvDialogPurchaseAgeInputConfirm : Component
{
    private static readonly KvHandover<(DateTime Birthday, bool IsInputting, Action? OnEndProcess)> s_input = new();

    [Set] public KvDialog dialog;
    [Set] public Text yearNumText, monthNumText, dayNumText;
    [Set] public SceneObject inputtingParent, inputtedParent;
    [Set] public KvButtonFast cancelButton, okButton, closeButton;

    private DateTime birthday;
    private bool isInputting;
    private Action? onEndProcess;

    /// <param name="callback">Runs once the server has taken the birthday.</param>
    public static void SetParameter(DateTime pBirthday, bool bInputting, Action? callback) =>
        s_input.Leave((pBirthday, bInputting, callback));

    protected override void OnCreated() => (birthday, isInputting, onEndProcess) = s_input.Take();

    protected override void OnStarted()
    {
        yearNumText.Content = $"{birthday.Year:0000}";
        monthNumText.Content = $"{birthday.Month:00}";
        dayNumText.Content = $"{birthday.Day:00}";
        // The mode only switches which of the two parents is shown; the buttons are wired the same
        // way in both.
        inputtingParent.Active = isInputting;
        inputtedParent.Active = !isInputting;
        cancelButton.OnClickUp(dialog.CloseDialog);
        closeButton.OnClickUp(dialog.CloseDialog);
        okButton.OnClickUp(RequestRegisterBirthday);
    }

    private void RequestRegisterBirthday()
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseUpdateUserInfo>(eAPITYPE.UPDATE_PRODUCER_INFO, _ =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            // Saved only after the server has taken it, and before the callback, since the check
            // for minors at a purchase reads this copy.
            KvPurchaseOrbelManager.SaveUserBirthday(birthday);
            dialog.CloseDialog();
            onEndProcess?.Invoke();
        }, new KvRequsetRegisterBirthday { userId = KvUserData.GetUserId(), birthday = KvDef.ConvertUTCDateTimeToUnixTime(birthday) });
    }
}
