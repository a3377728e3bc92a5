namespace Troupe.Client;

/// <summary>The switch that lets work go on by itself. There is one flag for the whole game, and every switch shows it.</summary>
public class KvWorkAutoMode : Component
{
    [Set] public KvButtonFast autoModeToggle;

    [field: OfPlayer]
    public static ReactiveProperty<bool> IsAutoProperty { get; } = new(false);

    public static bool IsAuto => IsAutoProperty.Value;

    /// <summary>Whether nobody should work on while the player looks elsewhere.</summary>
    protected virtual bool StopsWhenUnwatched => true;

    public static void DisableAuto() => IsAutoProperty.Value = false;

    /// <summary>Tells the present value at once, then each change.</summary>
    public static IDisposable SetOnIsAutoChanged(Action<bool> onIsAutoChanged) => IsAutoProperty.Subscribe(onIsAutoChanged);

    /// <summary>The same, for as long as the component lives.</summary>
    public static void SetOnIsAutoChanged(Component component, Action<bool> onIsAutoChanged) =>
        SetOnIsAutoChanged(onIsAutoChanged).RegisterTo(component.Lifetime);

    protected override void OnStarted()
    {
        if (KvTutorialManager.IsInTutorial())
        {
            DisableAuto();
            autoModeToggle.Object.Active = false;
            return;
        }
        autoModeToggle.OnClickUp(() => IsAutoProperty.Value = !IsAuto);
        SetOnIsAutoChanged(this, autoModeToggle.SwitchToggle);
    }

    protected override void OnFocused(bool focused) => OnPaused(!focused);

    protected override void OnPaused(bool paused)
    {
        if (paused && StopsWhenUnwatched) DisableAuto();
    }
}
