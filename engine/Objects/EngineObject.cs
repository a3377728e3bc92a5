using System.Diagnostics.CodeAnalysis;

namespace Troupe.Engine;

/// <summary>
/// Everything that can be destroyed while others still hold it: scene objects, components, sprites, textures.
/// Once destroyed it compares equal to null. <c>?.</c>, <c>??</c> and <c>is null</c> do not see that; test
/// references of interface type with <see cref="Alive"/>.
/// </summary>
public abstract class EngineObject
{
    /// <summary>The name under which it is found and logged.</summary>
    public virtual string Name { get; set; } = "";

    /// <summary>True from the end of the frame in which it was destroyed.</summary>
    public bool IsDestroyed { get; private set; }

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        if (ReferenceEquals(a, b)) return true;
        if (a is null) return b!.IsDestroyed;
        return b is null && a.IsDestroyed;
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public sealed override bool Equals(object? other) => ReferenceEquals(this, other);

    public sealed override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    public override string ToString() => $"{Name} ({GetType().Name})";

    /// <summary>True for a reference that is set and not destroyed, whatever its static type.</summary>
    public static bool Alive([NotNullWhen(true)] object? reference) =>
        reference is EngineObject o ? !o.IsDestroyed : reference is not null;

    /// <summary>Destroys at the end of this frame, or of the frame in which the seconds (game time) have passed.</summary>
    public static void Destroy(EngineObject? target, float afterSeconds = 0)
    {
        if (target is null || target.IsDestroyed) return;
        Scene.Doom(target, afterSeconds);
    }

    /// <summary>Destroys inside the call.</summary>
    public static void DestroyNow(EngineObject? target)
    {
        if (target is null || target.IsDestroyed) return;
        target.Release();
        target.IsDestroyed = true;
    }

    /// <summary>
    /// Copies an object with its tree, or the object that carries the given component, and returns the copy's
    /// counterpart of what was passed. See <see cref="SceneObject.Copy"/>.
    /// </summary>
    public static T Copy<T>(T original, SceneObject? parent = null) where T : EngineObject => original switch
    {
        SceneObject o => (T)(EngineObject)o.Copy(parent),
        Component c => (T)(EngineObject)Copier.CopyWith(c, parent),
        _ => throw new ArgumentException($"{original} is shared, not copied"),
    };

    /// <summary>Gives back what it holds; called once, before it starts to compare equal to null.</summary>
    protected virtual void Release() { }

    internal void MarkDestroyed() => IsDestroyed = true;
}
