/*
 * Wires the support buttons to their dialogs and plays a supporter voice once it has loaded. The
 * frequent questions lead to an outside page, so a message window asks before it opens. The age
 * button depends on whether a birthday is registered.
 */
using static Troupe.Client.KvDialogDef;

namespace Troupe.Client;

/// <summary>Questions, contact and the legal pages, with a word from the stage manager.</summary>
public class KvScreenSupportTop : Component
{
    [Set] public KvButtonFast frequentlyQuestions, questions, termsOfService, copyRight, confirmSetAge;

    protected override void OnStarted()
    {
        KvUIAudioPlayer.RequestSupporterVoice(() =>
        {
            // The voice may finish loading after the player has left, and must not start over
            // another screen.
            if (!IsDestroyed) KvUIAudioPlayer.PlaySupporterVoice(KvAcbManager.eSUPPORTER_VOICE_CUE_ID.SUPPORTER_SUPPORT, false);
        }, KvUIManager.I!.currentScreenName);

        frequentlyQuestions.OnClickUp(OfferFrequentQuestions);
        questions.OnClickUp(() => KvUIManager.ReqDialog(eDIALOGPATHTYPE.QUESTION));
        termsOfService.OnClickUp(() => KvUIManager.ReqDialog(eDIALOGPATHTYPE.TERMS_OF_SERVICE));
        copyRight.OnClickUp(() =>
        {
            // Disabled until the callback reports back, so repeated taps do not stack up requests.
            copyRight.SetEnabled(false);
            KvDef.ReqCopyRight(() => copyRight.SetEnabled(true));
        });

        // The click handler below reads the birthday without a null check; it relies on the button
        // being enabled only when one is registered.
        bool hasBirthday = KvPurchaseOrbelManager.IsUserBirthdayRegistered();
        confirmSetAge.SetEnabled(hasBirthday);
        confirmSetAge.SwitchToggle(hasBirthday);
        confirmSetAge.OnClickUp(() =>
        {
            KvDialogPurchaseAgeInputConfirm.SetParameter(KvPurchaseOrbelManager.UserBirthday!.Value, false, null);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.PURCHASE_AGE_INPUT_CONFIRM);
        });
    }

    protected override void OnDestroyed()
    {
        // Playback stops before the voice data is unloaded, since it must not be released while in
        // use.
        KvUIAudioPlayer.StopVoice(0);
        KvUIAudioPlayer.UnloadSupporterVoice();
    }

    private static void OfferFrequentQuestions()
    {
        KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_TITLE__FAQ, KvLocalizeCode.c_SUPPORT__FREQUENTLY_QUESTION_DETAIL);
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__OK_BUTTON, () =>
        {
            KvDef.OpenServerPage(KvLocalizeManager.Format(KvLocalizeCode.c_SUPPORT__FREQUENTLY_QUESTION_LINK_GOOGLE_PLAY));
            KvDialogCommonWindowBase.Close();
        });
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }
}
