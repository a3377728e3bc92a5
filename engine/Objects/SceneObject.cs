namespace Troupe.Engine;

/// <summary>
/// A node of the scene: a place and a rectangle, components and children. An object whose topmost ancestor is a
/// template never runs or draws; copy it to get one that does.
/// </summary>
public sealed partial class SceneObject : EngineObject
{
    private readonly List<SceneObject> children = [];
    private bool active = true;

    /// <summary>Makes an empty active object, in the scene or below a parent.</summary>
    public SceneObject(string name = "Object", SceneObject? parent = null) : this(name, parent, false) { }

    internal SceneObject(string name, SceneObject? parent, bool template)
    {
        Name = name;
        Parent = parent;
        InScene = parent is null ? !template : parent.InScene;
        if (parent is null)
        {
            if (InScene) Scene.Roots.Add(this);
        }
        else
        {
            parent.children.Add(this);
            Layout.Changed(parent);
            Layer = parent.Layer;
        }
        ActiveInTree = InScene && (parent is null || parent.ActiveInTree);
    }

    /// <summary>The object below which this one stands, or null.</summary>
    public SceneObject? Parent { get; private set; }

    /// <summary>In drawing order: the last one is on top.</summary>
    public IReadOnlyList<SceneObject> Children => children;

    /// <summary>For loops that must not allocate.</summary>
    internal List<SceneObject> ChildList => children;

    /// <summary>False for templates and everything below them.</summary>
    public bool InScene { get; private set; }

    /// <summary>The object's own switch; see <see cref="ActiveInTree"/>.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value) return;
            active = value;
            Scene.TreeChanged++;
            Layout.Changed(Parent);
            RefreshActive();
        }
    }

    /// <summary>Active itself, as are all ancestors, in the scene.</summary>
    public bool ActiveInTree { get; private set; }

    /// <summary>Which cameras draw it; see <see cref="Engine.Layer"/>.</summary>
    public int Layer { get; set; }

    /// <summary>The position among the children of the parent; writing clamps.</summary>
    public int Index
    {
        get => Siblings.IndexOf(this);
        set
        {
            var list = Siblings;
            int old = list.IndexOf(this), wanted = Math.Clamp(value, 0, list.Count - 1);
            if (old == wanted) return;
            list.RemoveAt(old);
            list.Insert(wanted, this);
            Scene.TreeChanged++;
            Layout.Changed(Parent);
        }
    }

    private List<SceneObject> Siblings => Parent is null ? Scene.Roots : Parent.children;

    /// <summary>Draws it over its siblings.</summary>
    public void PlaceLast() => Index = int.MaxValue;

    /// <summary>Draws it under its siblings.</summary>
    public void PlaceFirst() => Index = 0;

    /// <summary>
    /// Moves the object below another one, as its last child, or to the top of the scene. It keeps either its
    /// place in the world or its anchored place. A destroyed object stays where it was, and what is put below one is
    /// out of the scene.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepWorld = false)
    {
        if (IsDestroyed) return;
        for (var above = parent; above is not null; above = above.Parent)
            if (ReferenceEquals(above, this)) throw new ArgumentException($"{Name} cannot stand below itself");
        Vector3 position = default, scale = default;
        Quaternion rotation = default;
        if (keepWorld)
        {
            position = Position;
            rotation = Rotation;
            scale = WorldScale;
        }
        var before = Parent;
        if (before is not null || InScene) Siblings.Remove(this);
        Parent = parent;
        Siblings.Add(this);
        Scene.TreeChanged++;
        MarkMoved();
        if (HasStretch) MarkResized();
        if (keepWorld)
        {
            Position = position;
            Rotation = rotation;
            var outer = parent is null ? Vector3.One : parent.WorldScale;
            Scale = new Vector3(Ratio(scale.X, outer.X), Ratio(scale.Y, outer.Y), Ratio(scale.Z, outer.Z));
        }
        Layout.Changed(before);
        Layout.Changed(parent);
        Scene.MovedInTree(this);
        SetInScene(parent?.InScene ?? true);
        RefreshActive();

        static float Ratio(float own, float outer) => outer == 0 ? own : own / outer;
    }

    private void SetInScene(bool inScene)
    {
        if (InScene == inScene) return;
        InScene = inScene;
        foreach (var child in children) child.SetInScene(inScene);
    }

    /// <summary>Applies the active flags of the ancestors to this subtree: first all creation hooks, then the rest.</summary>
    internal void RefreshActive()
    {
        bool now = InScene && active && (Parent is null || Parent.ActiveInTree);
        if (now == ActiveInTree) return;
        SpreadActive(now);
        if (now) Scene.CreateTree(this);
        Scene.SwitchTree(this);
    }

    private void SpreadActive(bool parentActive)
    {
        bool now = parentActive && active;
        if (now == ActiveInTree) return;
        ActiveInTree = now;
        foreach (var child in children) child.SpreadActive(now);
    }

    /// <summary>Finds a descendant by its path of exact names, "a/b/c".</summary>
    public SceneObject? Find(string path)
    {
        var at = this;
        foreach (string part in path.Split('/'))
        {
            if (part.Length == 0) continue;
            at = at.FindChild(part);
            if (at is null) return null;
        }
        return at;
    }

    private SceneObject? FindChild(string name)
    {
        foreach (var child in children)
            if (child.Name == name) return child;
        return null;
    }

    /// <summary>Finds a descendant by name, depth first.</summary>
    public SceneObject? FindBelow(string name)
    {
        foreach (var child in children)
        {
            if (child.Name == name) return child;
            if (child.FindBelow(name) is { } found) return found;
        }
        return null;
    }

    /// <summary>True for the object itself and everything under it.</summary>
    public bool Contains(SceneObject? other)
    {
        for (; other is not null; other = other.Parent)
            if (ReferenceEquals(other, this)) return true;
        return false;
    }

    /// <summary>
    /// Copies the tree. Public fields, <see cref="SetAttribute"/> members and plain records go along, references
    /// inside the tree point into the copy, all else starts afresh. The copy stands below the given parent, else
    /// beside its original, placed alike, and carries the suffix "(Clone)".
    /// </summary>
    public SceneObject Copy(SceneObject? parent = null) => Copier.Copy(this, parent);

    protected override void Release() => Scene.Remove(this);

    internal bool ResizeIsDue;

    internal void Detach()
    {
        if (Parent is not null || InScene) Siblings.Remove(this);
        Scene.TreeChanged++;
        Layout.Changed(Parent);
        Parent = null;
        SetInScene(false);
        SpreadActive(false);
    }
}
