using System.Diagnostics.CodeAnalysis;

namespace ModelViewEngine.Controller;

public sealed class CharacterAccessor : AccessorBehaviour
{
    /// <summary>A new one ends the one before it.</summary>
    [DisallowNull]
    public IAnimationSupplier? AnimationSupplier
    {
        get;
        set
        {
            field?.Dispose();
            field = value;
            value.Initialize(this);
        }
    }

    public void Initialize(SceneObject parent, Vector3 pos)
    {
        Object.SetParent(parent);
        Object.LocalPosition = pos;
    }

    /// <summary>Her motion waits while she is hidden.</summary>
    public void SetVisibility(bool isVisible)
    {
        if (!isVisible) AnimationSupplier?.Pause();
        Object.Active = isVisible;
        if (isVisible) AnimationSupplier?.Resume();
    }
}
