namespace Troupe.Client;

/// <summary>Tells when its rectangle has changed its size.</summary>
public class KvRectSizeChangeObserver : Component
{
    private Action? mbrOnChanged;

    public void SetAction(Action? pOnChanged) => mbrOnChanged = pOnChanged;

    protected override void OnResized() => mbrOnChanged?.Invoke();
}
