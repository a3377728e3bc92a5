namespace Troupe.Client;

/// <summary>A slider between two buttons that repeat while they are held. It never goes below 1.</summary>
public class KvQuantityView : Component
{
    [Set] public Slider slider;
    [Set] public KvButtonFast addButton, subButton;
    [Set] public Text quantityText;

    public int Quantity => (int)slider.Value;

    /// <summary><paramref name="onChanged"/> also runs at once.</summary>
    public void Initialize(int quantity, int largest, Action onChanged)
    {
        slider.Max = Math.Max(1, largest);
        slider.Min = 1;
        slider.Value = quantity;
        slider.Changed += _ => Refresh();
        addButton.RepeatWhileHeld(() => Step(1));
        subButton.RepeatWhileHeld(() => Step(-1));
        Refresh();

        void Refresh()
        {
            quantityText.ShowPlain(Quantity);
            addButton.SetUsable(Quantity < largest);
            subButton.SetUsable(Quantity > 1);
            onChanged();
        }
    }

    private void Step(int by)
    {
        if (Quantity + by < slider.Min || Quantity + by > slider.Max) return;
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_005);
        slider.Value = Quantity + by;
    }
}
