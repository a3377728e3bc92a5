namespace Troupe.Client;

/// <summary>The sounds with which a dialog pops up and down.</summary>
public class KvDialogSeAttachment : Component
{
    [Set] public KvDialog selfDialog;
    public SeCueType popUpSeCueId = SeCueType.UI_WINDOW_001, popDownSeCueId = SeCueType.NONE;

    protected override void OnCreated()
    {
        selfDialog.SetOnPopUpEnter(() => KvUIAudioPlayer.PlaySe(popUpSeCueId));
        selfDialog.SetOnPopDownEnter(() => KvUIAudioPlayer.PlaySe(popDownSeCueId));
    }
}
