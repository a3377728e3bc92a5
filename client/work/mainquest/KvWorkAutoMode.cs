namespace Troupe.Client;

/// <summary>The switch that lets work go on by itself; one flag for the whole game.</summary>
public class KvWorkAutoMode : Component
{
    public static ReactiveProperty<bool> IsAutoProperty { get; } = new(false);

    public static bool IsAuto => IsAutoProperty.Value;

    public static void DisableAuto() => IsAutoProperty.Value = false;
}
