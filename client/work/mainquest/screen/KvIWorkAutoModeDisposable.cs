namespace Troupe.Client;

/// <summary>A sub-screen that takes one choice, from the player or from auto mode. Whoever disposes its token has made it.</summary>
public interface KvIWorkAutoModeDisposable
{
    /// <summary>Null once the choice is made.</summary>
    IDisposable? GetAutoPlayDisposable();

    void AutoPlayDispose();
}
