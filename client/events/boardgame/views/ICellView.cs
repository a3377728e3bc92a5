namespace Kv.Sugoroku;

/// <summary>One cell as the player sees it.</summary>
public interface ICellView
{
    void SetHighlight(bool enabled);

    /// <summary>It gives way under whoever lands on it.</summary>
    Task PlaySinkAnimationAsync(CancellationToken cancellationToken);

    /// <summary>A walk ends here.</summary>
    Task PlayReachAnimationAsync(CancellationToken cancellationToken);
}
