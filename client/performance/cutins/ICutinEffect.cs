namespace Kv.CutinEffect;

/// <summary>A short overlay that announces something. Its host creates it, awaits its one play, and disposes of it.</summary>
public interface ICutinEffect : IDisposable
{
    /// <summary>Ends after the player's last tap. A play that fails or is cancelled leaves no loading display behind.</summary>
    Task PlayAsync(CancellationToken cancellationToken);
}
