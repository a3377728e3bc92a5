namespace Troupe.Engine;

/// <summary>
/// Where the object stands. x goes right, y up, z away from the viewer; angles are degrees and turn about z, then
/// x, then y. The rectangle hangs on its parent's by anchors (0 to 1): an edge whose two anchors differ stretches.
/// The local and the anchored position are two views of one value.
/// </summary>
public sealed partial class SceneObject
{
    private Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), anchored, sizeDelta;
    private float depth;
    private Vector3 scale = Vector3.One, angles;
    private Quaternion rotation = Quaternion.Identity;
    private Matrix4x4 world = Matrix4x4.Identity;
    private bool worldIsOld = true;

    /// <summary>For <see cref="Layout"/>: whether a component here gives places or sizes, and whether it is to run.</summary>
    internal bool Arranges, LayoutIsDue;
    internal int LayoutDepth;

    /// <summary>Counts up whenever <see cref="WorldMatrix"/> was computed anew.</summary>
    internal int WorldVersion { get; private set; }

    public Vector2 AnchorMin { get => anchorMin; set { if (anchorMin != value) { anchorMin = value; MarkResized(); MarkMoved(); } } }

    public Vector2 AnchorMax { get => anchorMax; set { if (anchorMax != value) { anchorMax = value; MarkResized(); MarkMoved(); } } }

    /// <summary>The point of the rectangle (0 to 1) that stands at the position and about which it turns and grows.</summary>
    public Vector2 Pivot { get => pivot; set { if (pivot != value) { pivot = value; MarkResized(); MarkMoved(); } } }

    /// <summary>The pivot's place, seen from the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get { Layout.Settle(); return anchored; }
        set { if (anchored != value) { anchored = value; MarkMoved(); } }
    }

    /// <summary>The size, seen from the distance of the anchors: the size itself where they do not stretch.</summary>
    public Vector2 SizeDelta
    {
        get { Layout.Settle(); return sizeDelta; }
        set { if (sizeDelta != value) { sizeDelta = value; MarkResized(); MarkMoved(); } }
    }

    /// <summary>The rectangle's size; right whenever it is read. Writing keeps the anchors.</summary>
    public Vector2 Size
    {
        get
        {
            Layout.Settle();
            return CurrentSize;
        }
        set => SizeDelta = value - AnchorSpan;
    }

    internal Vector2 CurrentPivot => pivot;

    internal Vector2 CurrentSize => HasStretch ? sizeDelta + AnchorSpan : sizeDelta;

    private bool HasStretch => anchorMin != anchorMax;

    private Vector2 AnchorSpan => Parent is null || !HasStretch ? Vector2.Zero : Parent.CurrentSize * (anchorMax - anchorMin);

    public float Width { get => Size.X; set => Size = new Vector2(value, CurrentSize.Y); }

    public float Height { get => Size.Y; set => Size = new Vector2(CurrentSize.X, value); }

    /// <summary>The lower left corner, seen from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - sizeDelta * pivot;
        set { var max = OffsetMax; SetOffsets(value, max); }
    }

    /// <summary>The upper right corner, seen from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + sizeDelta * (Vector2.One - pivot);
        set { var min = OffsetMin; SetOffsets(min, value); }
    }

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + (max - min) * pivot;
    }

    /// <summary>Fills the parent but for a margin.</summary>
    public void Fill(float margin = 0)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        SetOffsets(new Vector2(margin), new Vector2(-margin));
    }

    /// <summary>Lies between two parts (0 to 1) of its parent's length, for bars and sliders; the other way stays as it is.</summary>
    internal void SpanAnchors(bool vertical, float low, float high)
    {
        if (vertical)
        {
            AnchorMin = anchorMin with { Y = low };
            AnchorMax = anchorMax with { Y = high };
        }
        else
        {
            AnchorMin = anchorMin with { X = low };
            AnchorMax = anchorMax with { X = high };
        }
    }

    /// <summary>The rectangle in the object's own space: the pivot is its origin.</summary>
    public Rect Rect
    {
        get { var size = Size; return new Rect(-pivot * size, size); }
    }

    private Vector2 AnchorPoint
    {
        get
        {
            if (Parent is null) return Vector2.Zero;
            var size = Parent.CurrentSize;
            return size * (anchorMin + (anchorMax - anchorMin) * pivot - Parent.pivot);
        }
    }

    /// <summary>The pivot's place, seen from the parent's pivot.</summary>
    public Vector3 LocalPosition
    {
        get { Layout.Settle(); return new Vector3(AnchorPoint + anchored, depth); }
        set
        {
            var at = new Vector2(value.X, value.Y) - AnchorPoint;
            if (at == anchored && depth == value.Z) return;
            anchored = at;
            depth = value.Z;
            MarkMoved();
        }
    }

    public Vector3 Scale { get => scale; set { if (scale != value) { scale = value; MarkMoved(); } } }

    /// <summary>Local angles in degrees, as they were set.</summary>
    public Vector3 Angles
    {
        get => angles;
        set
        {
            if (angles == value) return;
            angles = value;
            const float radian = MathF.PI / 180;
            rotation = Quaternion.CreateFromYawPitchRoll(value.Y * radian, value.X * radian, value.Z * radian);
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => rotation;
        set { if (rotation != value) { rotation = value; angles = Geometry.Angles(value); MarkMoved(); } }
    }

    /// <summary>The pivot's place in the world; one unit is one pixel of the 1334 x 750 picture.</summary>
    public Vector3 Position
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = Parent is null ? value : Vector3.Transform(value, Geometry.Invert(Parent.WorldMatrix));
    }

    public Quaternion Rotation
    {
        get => Parent is null ? rotation : Parent.Rotation * rotation;
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    /// <summary>All scales up the tree multiplied; exact as long as nothing turned is stretched unevenly.</summary>
    public Vector3 WorldScale => Parent is null ? scale : Parent.WorldScale * scale;

    /// <summary>From the object's own space to the world's, for row vectors.</summary>
    public Matrix4x4 WorldMatrix
    {
        get
        {
            Layout.Settle();
            if (worldIsOld) ComputeWorld();
            return world;
        }
    }

    /// <summary>The world matrix for the renderer, which works after the layout has settled.</summary>
    internal ref readonly Matrix4x4 SettledWorld
    {
        get
        {
            if (worldIsOld) ComputeWorld();
            return ref world;
        }
    }

    private void ComputeWorld()
    {
        var at = AnchorPoint + anchored;
        Matrix4x4 local;
        if (rotation.IsIdentity)
        {
            local = Matrix4x4.CreateScale(scale);
            local.M41 = at.X;
            local.M42 = at.Y;
            local.M43 = depth;
        }
        else
        {
            local = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation);
            local.Translation = new Vector3(at, depth);
        }
        if (Parent is null) world = local;
        else
        {
            if (Parent.worldIsOld) Parent.ComputeWorld();
            world = local * Parent.world;
        }
        worldIsOld = false;
        WorldVersion++;
    }

    /// <summary>World corners: lower left, upper left, upper right, lower right.</summary>
    public void GetCorners(Span<Vector3> corners)
    {
        var rect = Rect;
        var matrix = WorldMatrix;
        corners[0] = Vector3.Transform(new Vector3(rect.X, rect.Y, 0), matrix);
        corners[1] = Vector3.Transform(new Vector3(rect.X, rect.Top, 0), matrix);
        corners[2] = Vector3.Transform(new Vector3(rect.Right, rect.Top, 0), matrix);
        corners[3] = Vector3.Transform(new Vector3(rect.Right, rect.Y, 0), matrix);
    }

    /// <summary>Everything below an old matrix is old too, so marking stops where it has been done already.</summary>
    private void MarkMoved()
    {
        if (worldIsOld) return;
        worldIsOld = true;
        Scene.PlacesChanged++;
        foreach (var child in children) child.MarkMoved();
    }

    private void MarkResized()
    {
        Scene.Resized(this);
        Layout.Changed(this);
        Layout.Changed(Parent);
        foreach (var child in children)
        {
            child.MarkMoved();
            if (child.HasStretch) child.MarkResized();
        }
    }

    internal void CopyPlacement(SceneObject from)
    {
        anchorMin = from.anchorMin;
        anchorMax = from.anchorMax;
        pivot = from.pivot;
        anchored = from.anchored;
        sizeDelta = from.sizeDelta;
        depth = from.depth;
        scale = from.scale;
        angles = from.angles;
        rotation = from.rotation;
        Layer = from.Layer;
        worldIsOld = true;
    }
}
