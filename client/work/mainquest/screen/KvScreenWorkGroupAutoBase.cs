namespace Troupe.Client;

/// <summary>A sub-screen whose one choice auto mode makes after a while, unless the player is quicker.</summary>
public abstract class KvScreenWorkGroupAutoBase : KvScreenWorkGroupBase, KvIWorkAutoModeDisposable
{
    private IDisposable? autoPlayDisposable, autoValueChangedDisposable;

    public IDisposable? GetAutoPlayDisposable() => autoPlayDisposable;

    public void AutoPlayDispose()
    {
        autoValueChangedDisposable?.Dispose();
        autoPlayDisposable?.Dispose();
        autoPlayDisposable = null;
    }

    /// <summary>True once after each <see cref="RegisterAutoModeEvent"/>: the caller makes the choice.</summary>
    public bool TryTakeChoice()
    {
        bool isOpen = autoPlayDisposable is not null;
        AutoPlayDispose();
        return isOpen;
    }

    /// <summary>Opens the choice. Auto mode is asked for it whenever it has been on for so long.</summary>
    protected void RegisterAutoModeEvent(float seconds, Action choose)
    {
        AutoPlayDispose();
        autoValueChangedDisposable = KvWorkAutoMode.SetOnIsAutoChanged(isAuto =>
        {
            autoPlayDisposable?.Dispose();
            autoPlayDisposable = isAuto ? Disposable.Create(After(seconds, choose).Stop) : Disposable.Empty;
        });
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        AutoPlayDispose();
    }
}
