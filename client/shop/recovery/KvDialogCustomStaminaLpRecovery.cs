/*
 * Puts the caller's own title and shortage text on the ordinary refill dialog. SetInputParam fills
 * two handovers, the recovery type for the base class and the texts for this one, and both must be
 * left before the dialog is created.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>The offer to refill, under the caller's title and with how much is missing.</summary>
public class KvDialogCustomStaminaLpRecovery : KvDialogStaminaLpRecovery
{
    private static readonly KvHandover<(string Title, string Text, int Shortage)> s_input = new(("", "", 0));

    private string title, text;
    private int shortage;

    public static void SetInputParam(KvDef.eRECOVERY_TYPE eType, string pTitle, string pInsufficientText, int sInsufficientNum)
    {
        SetRecoveryType(eType);
        s_input.Leave((pTitle, pInsufficientText, sInsufficientNum));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        (title, text, shortage) = s_input.Take();
    }

    protected override void OnStarted()
    {
        // The base runs first, so the texts set below are the ones that remain.
        base.OnStarted();
        titleText.Content = KvLocalizeManager.Format(c_COMMON__CUSTOMIZE_CONFIRM, title);
        insufficientText.Content = KvLocalizeManager.Format(c_COMMON__CUSTOMIZE_INSUFFICIENT, Recovery.Name, shortage, text);
    }
}
