namespace Troupe.Client;

/// <summary>One volume as a slider from 0 to 10, with its number and a button that silences it.</summary>
public class KvDialogSettingsVolumeSlider : Component
{
    private const float c_STEPS = 10;

    [Set] public Slider thisSlider;
    [Set] public Text valueText;
    [Set] public KvButtonFast muteButton;

    private Action? onSliderValueChanged, userOperationEnd;

    /// <summary>From 0 to 1.</summary>
    public float GetVolume() => thisSlider.Value / c_STEPS;

    /// <summary>Counts as a change.</summary>
    public void SetVolume(float value)
    {
        thisSlider.Value = value * c_STEPS;
        OnValueChanged(thisSlider.Value);
    }

    public void SetOnValueChangedCallBack(Action? action) => onSliderValueChanged = action;

    /// <summary>When the player lets the slider go.</summary>
    public void SetOnUserOperationEndCallback(Action? action) => userOperationEnd = action;

    protected override void OnStarted()
    {
        thisSlider.Changed += OnValueChanged;
        thisSlider.Released += _ => userOperationEnd?.Invoke();
        muteButton.OnClickUp(() => SetVolume(0));
    }

    private void OnValueChanged(float value)
    {
        muteButton.SwitchToggle(value != 0);
        valueText.ShowPlain((int)value);
        onSliderValueChanged?.Invoke();
    }
}
