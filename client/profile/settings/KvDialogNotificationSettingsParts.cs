namespace Troupe.Client;

/// <summary>What the player wants to be told while the game is put away. Nothing is stored before it is saved.</summary>
public class KvDialogNotificationSettingsParts : Component
{
    [Set] public KvButtonFast staminaButton, lpButton, outworkButton;

    private readonly Dictionary<string, bool> isActive = [];
    private bool wasShown;

    private (KvButtonFast Button, string Key)[] Switches =>
        [(staminaButton, KvDef.KeyStaminaNotification), (lpButton, KvDef.KeyLpNotification), (outworkButton, KvDef.KeyOutworkNotification)];

    public void LoadNotificationSettings()
    {
        foreach (var (button, key) in Switches) button.SwitchToggle(isActive[key] = KvLocalDataManager.Get(key, true));
    }

    public void SaveNotificationSettings()
    {
        foreach (var (key, isOn) in isActive) KvLocalDataManager.Set(key, isOn);
        KvLocalDataManager.Save();
        if (wasShown) ValidateAppSettings();
    }

    protected override void OnStarted()
    {
        foreach (var (button, key) in Switches) button.OnClickUp(() => button.SwitchToggle(isActive[key] = !isActive[key]));
        wasShown = true;
        ValidateAppSettings();
    }

    /// <summary>Says so where nobody would show what the player has asked for. No desktop's settings can be opened for that.</summary>
    private void ValidateAppSettings()
    {
        if (!isActive.ContainsValue(true) || LocalNotificationManager.IsNotificationPermitted()) return;
        KvDialogMessageWindow.SetTexts("", KvLocalizeManager.Format(KvLocalizeCode.c_SYSTEM__NOTIFICATION_SETTINGS_ALERT));
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__OK_BUTTON, KvDialogCommonWindowBase.Close);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }
}
