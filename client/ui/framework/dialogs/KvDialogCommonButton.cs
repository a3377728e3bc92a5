/*
 * Applies one KvDialogCommonButtonData to a button when it starts: text, outline, sound, look and
 * action.
 */
namespace Troupe.Client;

/// <summary>A button in the row of a common window.</summary>
public class KvDialogCommonButton : Component
{
    private const string c_outlineColorBlue = "#288589", c_outlineColorRed = "#aa5563";

    [Set] public KvButtonFast buttonEX;
    [Set] public Text buttonText;

    /// <summary>
    /// Read once in OnStarted, so it must be set before then; KvDialogCommonWindowBase does so
    /// right after copying the button.
    /// </summary>
    public KvDialogCommonButtonData buttonData { private get; set; } = new();

    protected override void OnStarted()
    {
        buttonText.Content = buttonData.buttonText;
        buttonText.OutlineColor = Color.Parse(buttonData.isBlue ? c_outlineColorBlue : c_outlineColorRed);
        buttonEX.cueId = buttonData.isBlue ? SeCueType.UI_PUSH_004 : SeCueType.UI_PUSH_001;
        // The toggle selects the colour here: on for blue, off for red.
        buttonEX.SwitchToggle(buttonData.isBlue);
        if (buttonData.buttonCallback is { } callback) buttonEX.OnClickUp(callback);
    }
}
