/*
 * Collects a birthday as three typed numbers and passes a valid one to
 * KvDialogPurchaseAgeInputConfirm. Read gives null for 30 February, for text that is no number or
 * for a day still to come; then an error is shown and this dialog stays open. Once the server has
 * taken the date, the callback left through SetParameter runs and the dialog closes.
 */
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Asks for the player's birthday. Who does not tell it leaves the shop.</summary>
public class KvDialogPurchaseBirthdayInput : Component
{
    private static readonly KvHandover<Action?> s_onClose = new();

    [Set] public KvDialog dialog;
    [Set] public KvButtonFast cancelButton, policyButton, okButton;
    [Set] public KvInputText yearInputText, monthInputText, dayInputText;

    private Action? cbClose;

    /// <param name="cbClose">Runs once the birthday is registered.</param>
    public static void SetParameter(Action? cbClose) => s_onClose.Leave(cbClose);

    /// <summary>None for what is no date of the calendar, or lies after <paramref name="now"/>.</summary>
    public static DateTime? Read(string year, string month, string day, DateTime now) =>
        (Number(year), Number(month), Number(day)) is var (y, m, d)
        && y is >= 1 and <= 9999 && m is >= 1 and <= 12 && d >= 1 && d <= DateTime.DaysInMonth(y, m)
        && new DateTime(y, m, d, 0, 0, 0, DateTimeKind.Utc) is var date && date <= now ? date : null;

    protected override void OnCreated() => cbClose = s_onClose.Take();

    protected override void OnStarted()
    {
        cancelButton.OnClickUp(KvScreenPurchaseShop.cbOnClickUpBackButton);
        // The back key shares the action of the cancel button, so both ways of refusing end alike.
        dialog.OnBackKeyPressed(KvScreenPurchaseShop.cbOnClickUpBackButton);
        policyButton.OnClickUp(() => KvUIManager.ReqDialog(eDIALOGPATHTYPE.TERMS_OF_SERVICE));
        okButton.OnClickUp(cbOnClickUpOKButton);
    }

    private void cbOnClickUpOKButton()
    {
        // Taken at each tap and in UTC, to match the UTC midnight that Read builds: today's date
        // passes, tomorrow's does not.
        var now = KvDef.ConvertUnixTimeToUTC(KvDef.GetCurrentClientTime());
        if (Read(yearInputText.GetText(), monthInputText.GetText(), dayInputText.GetText(), now) is not { } birthday)
        {
            KvShopWindows.Tell(c_SHOP__AGE_VERIFICATION_ERROR, c_SHOP__AGE_VERIFICATION_ERROR_TEXT,
                kind: eDIALOGPATHTYPE.MESSAGE_WINDOW_SM);
            return;
        }
        // Runs only after the registration has succeeded. Cancelling the confirmation does not
        // reach it, so nothing here closes this dialog then.
        KvDialogPurchaseAgeInputConfirm.SetParameter(birthday, true, () =>
        {
            cbClose?.Invoke();
            dialog.CloseDialog();
        });
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.PURCHASE_AGE_INPUT_CONFIRM);
    }

    /// <summary>0 for what is none.</summary>
    private static int Number(string text) => int.TryParse(text, out int number) ? number : 0;
}
