/*
 * Connects each control to a field of one loaded config object, which the controls change in
 * place. Only OK saves that object; cancel closes without saving.
 */
namespace Troupe.Client;

/// <summary>Edits the <see cref="KvDebugConfig"/>, for developers. Nothing in the game opens it.</summary>
public class KvDialogDebugMenu : Component
{
    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast btnOK, btnCancel, btnTrim, btnAutoPlay, btnEnable3D;
    [Set] public KvButtonFast[] btnsSpecMode = [], btnsNoteMode = [];

    /// <summary>Effects, sounds, voices.</summary>
    [Set] public KvButtonFast[] btnRhythmFlag = [];

    [Set] public KvStepButtons delayButtons;
    [Set] public Text txtDelay;

    /// <summary>Its text in the template is the format into which the lowest and the highest delay are put.</summary>
    [Set] public Text txtDelayRange;

    /// <summary>
    /// The lowest value must not exceed the highest, or Math.Clamp throws.
    /// </summary>
    public int delayRangeMin = -2000, delayRangeMax = 2000, delayMinimumUnit = 10;

    protected override void OnStarted()
    {
        var config = KvDebugConfig.LoadConfig();
        ConnectFlag(btnAutoPlay, config.autoPlay, on => config.autoPlay = on);
        ConnectFlag(btnEnable3D, config.enable3D, on => config.enable3D = on);
        ConnectFlag(btnRhythmFlag[0], config.rhythmEffectFlg, on => config.rhythmEffectFlg = on);
        ConnectFlag(btnRhythmFlag[1], config.rhythmSeFlg, on => config.rhythmSeFlg = on);
        ConnectFlag(btnRhythmFlag[2], config.rhythmVoiceFlg, on => config.rhythmVoiceFlg = on);
        KvToggleGroup.Connect(btnsSpecMode, (int)config.specMode, i => config.specMode = (ZlDef.eSPEC_MODE)i);
        KvToggleGroup.Connect(btnsNoteMode, (int)config.noteMode, i => config.noteMode = (ZrDef.eNOTE_VISUAL_TYPE)i);
        // The result overwrites the format in the text, so this can be done only once per dialog.
        txtDelayRange.Content = string.Format(KvDef.Culture, txtDelayRange.Content, delayRangeMin, delayRangeMax);
        delayButtons.Stepped += StepDelay;
        // A step of 0 moves nothing, but it brings a stored delay into the range and fills the
        // text.
        StepDelay(0);
        btnTrim.OnClickUp(() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.RHYTHM_TRIM));
        btnCancel.OnClickUp(thisDialog.CloseDialog);
        btnOK.OnClickUp(() =>
        {
            KvDebugConfig.SaveConfig(config);
            thisDialog.CloseDialog();
        });

        // The way is a number of units: at 1995, one step up gives 2005, which is cut to 2000 and
        // shown as "+2000". Zero is shown without a sign.
        void StepDelay(int way)
        {
            config.delay = Math.Clamp(config.delay + way * delayMinimumUnit, delayRangeMin, delayRangeMax);
            txtDelay.Content = config.delay.ToString("+#;-#;0", KvDef.Culture);
        }
    }

    /// <summary>
    /// The parameter bIsOn is captured by the handler and keeps the button's state from click to
    /// click, so the config only needs to be told the new value.
    /// </summary>
    private static void ConnectFlag(KvButtonFast pButton, bool bIsOn, Action<bool> cbFlipped)
    {
        pButton.SwitchToggle(bIsOn);
        pButton.OnClickUp(() =>
        {
            pButton.SwitchToggle(bIsOn = !bIsOn);
            cbFlipped(bIsOn);
        });
    }
}
