namespace Troupe.Client;

/// <summary>Volumes and notifications. Only the button that saves keeps anything: any other way out puts the old volumes back.</summary>
public class KvDialogSystemSettings : Component
{
    public enum eSYSTEM_SETTINGS_TYPE { VOLUME, NOTIFICATION }

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton, saveSettingsButton, volumeButton, notificationButton;
    [Set] public KvDialogVolumeSettingsParts volumeSettingsManager;
    [Set] public KvDialogNotificationSettingsParts notificationSettingsManager;

    protected override void OnStarted()
    {
        // The page may never be shown, and saving must not take its switches for off then.
        notificationSettingsManager.LoadNotificationSettings();
        thisDialog.SetOnPopDownEnd(volumeSettingsManager.RestoreCachecVolumeSetting);
        closeButton.OnClickUp(thisDialog.CloseDialog);
        saveSettingsButton.OnClickUp(CbSaveSystemSettings);
        volumeButton.OnClickUp(() => SwitchSettingsType(eSYSTEM_SETTINGS_TYPE.VOLUME));
        notificationButton.OnClickUp(() => SwitchSettingsType(eSYSTEM_SETTINGS_TYPE.NOTIFICATION));
        SwitchSettingsType(eSYSTEM_SETTINGS_TYPE.VOLUME);
    }

    public void SwitchSettingsType(eSYSTEM_SETTINGS_TYPE settingsType)
    {
        bool isVolume = settingsType == eSYSTEM_SETTINGS_TYPE.VOLUME;
        volumeButton.SwitchToggle(isVolume);
        notificationButton.SwitchToggle(!isVolume);
        volumeSettingsManager.Object.Active = isVolume;
        notificationSettingsManager.Object.Active = !isVolume;
    }

    private void CbSaveSystemSettings()
    {
        notificationSettingsManager.SaveNotificationSettings();
        thisDialog.SetOnPopDownEnd(null);
        thisDialog.CloseDialog();
    }
}
