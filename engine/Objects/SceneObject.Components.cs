namespace Troupe.Engine;

public sealed partial class SceneObject
{
    internal readonly List<Component> ComponentList = [];
    internal SceneObject? CopyTarget;
    internal int CopyStamp;

    /// <summary>In the order in which their hooks run.</summary>
    public IReadOnlyList<Component> Components => ComponentList;

    /// <summary>Adds a component; on an active object it is created inside the call.</summary>
    public T Add<T>() where T : Component => (T)Add(typeof(T));

    /// <inheritdoc cref="Add{T}"/>
    public Component Add(Type type)
    {
        var component = Attach(type);
        if (ActiveInTree) Scene.Activate(component);
        return component;
    }

    internal Component Attach(Type type)
    {
        var component = (Component)Activator.CreateInstance(type, true)!;
        component.Object = this;
        component.Hooks = HookTable.For(type);
        component.Sequence = Scene.NextSequence();
        ComponentList.Add(component);
        if (component is IArranges) Layout.Due(component);
        Scene.TreeChanged++;
        return component;
    }

    /// <summary>The first component of the type on this object, or null. Interfaces and base types work too.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in ComponentList)
            if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    /// <summary>The component of the type, added if there is none.</summary>
    public T GetOrAdd<T>() where T : Component => Get<T>() ?? Add<T>();

    /// <summary>The first one on this object or below it, depth first.</summary>
    public T? GetBelow<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsSeen) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if (child.GetBelow<T>(includeInactive) is { } found) return found;
        return null;
    }

    /// <summary>The first one on this object or above it.</summary>
    public T? GetAbove<T>(bool includeInactive = false) where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
            if ((includeInactive || at.IsSeen) && at.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>All on this object and below it, depth first.</summary>
    public List<T> GetAllBelow<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        GetAllBelow(found, includeInactive);
        return found;
    }

    /// <summary>Appends to a list, for callers that must not allocate.</summary>
    public void GetAllBelow<T>(List<T> found, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsSeen) return;
        foreach (var component in ComponentList)
            if (component is T match && !component.IsDestroyed) found.Add(match);
        foreach (var child in children) child.GetAllBelow(found, includeInactive);
    }

    /// <summary>Templates are never active in the tree, so there the object's own switch counts.</summary>
    private bool IsSeen => InScene ? ActiveInTree : active;
}
