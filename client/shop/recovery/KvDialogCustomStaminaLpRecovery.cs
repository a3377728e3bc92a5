using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>The offer to refill, under the caller's title and with how much is missing.</summary>
public class KvDialogCustomStaminaLpRecovery : KvDialogStaminaLpRecovery
{
    private static string s_TitleText = "", s_InsufficientText = "";
    private static int s_InsufficientNum;

    public static void SetInputParam(KvDef.eRECOVERY_TYPE eType, string pTitle, string pInsufficientText, int sInsufficientNum)
    {
        SetRecoveryType(eType);
        s_TitleText = pTitle;
        s_InsufficientText = pInsufficientText;
        s_InsufficientNum = sInsufficientNum;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        titleText.Content = KvLocalizeManager.Format(c_COMMON__CUSTOMIZE_CONFIRM, s_TitleText);
        insufficientText.Content =
            KvLocalizeManager.Format(c_COMMON__CUSTOMIZE_INSUFFICIENT, Recovery.Name, s_InsufficientNum, s_InsufficientText);
        s_TitleText = "";
        s_InsufficientText = "";
        s_InsufficientNum = 0;
    }
}
