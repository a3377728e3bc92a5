namespace Kv.Sugoroku;

/// <summary>The die, once the server has rolled it.</summary>
public interface IDiceView
{
    /// <summary>The face, from 1, stays until <see cref="HideAppearance"/>.</summary>
    Task PlayDecidingAppearanceAnimationAsync(int appearance, CancellationToken cancellationToken);

    void HideAppearance();
}
