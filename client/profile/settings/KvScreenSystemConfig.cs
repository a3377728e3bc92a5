/*
 * Shows a titled page of switches whose state lives in the buttons themselves. OnStarted wires
 * them: the two home voice buttons go through ShowHomeVoice as a pair, the other two flip on their
 * own, and the reset button opens a window with two answers.
 */
namespace Troupe.Client;

/// <summary>
/// The settings as a screen of their own. Nothing leads here and it stores nothing: see <see cref="KvDialogSystemSettings"/>.
/// </summary>
public class KvScreenSystemConfig : Component
{
    /// <summary>Text codes.</summary>
    public string screenName = "", resetTitle = "", resetBody = "", resetCancel = "", resetOk = "";

    [Set] public KvButtonFast homeVoiceOnButton, homeVoiceOffButton, voiceResetButton, staminaButton, lpButton;

    protected override void OnStarted()
    {
        KvUIScreenTitle.Load(Object, screenName,
            () => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MENU),
            KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        ShowHomeVoice(true);
        homeVoiceOnButton.OnClickUp(() => ShowHomeVoice(true));
        homeVoiceOffButton.OnClickUp(() => ShowHomeVoice(false));
        // There is no field for the state: whether objectA is active tells if the switch is on, so
        // each button needs that object.
        foreach (var button in new[] { staminaButton, lpButton }) button.OnClickUp(() => button.SwitchToggle(!button.objectA!.Active));
        voiceResetButton.OnClickUp(() =>
        {
            KvDialogMessageWindow.SetCodes(resetTitle, resetBody);
            KvDialogCommonWindowBase.AddButton(false, resetCancel, KvDialogCommonWindowBase.Close);
            KvDialogCommonWindowBase.AddButton(true, resetOk, KvDialogCommonWindowBase.Close);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
        });
    }

    /// <summary>
    /// One call sets both buttons to opposite states, so the pair cannot show on and off together.
    /// </summary>
    private void ShowHomeVoice(bool isOn)
    {
        homeVoiceOnButton.SwitchToggle(isOn);
        homeVoiceOffButton.SwitchToggle(!isOn);
    }
}
