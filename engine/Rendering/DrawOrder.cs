namespace Troupe.Engine;

/// <summary>
/// All active graphics of the scene in the order in which they are drawn, back to front. It is kept until the tree
/// changes and needs no window, so the pointer finds its targets here too.
/// </summary>
internal static class DrawOrder
{
    private static readonly List<Section> Known = [], Spare = [];
    private static readonly Comparison<Section> BackToFront = (a, b) =>
        a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) :
        a.Layer != b.Layer ? a.Layer.CompareTo(b.Layer) :
        a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Index.CompareTo(b.Index);
    private static int seen = -1;

    public static List<Section> Sections
    {
        get
        {
            if (seen != Scene.TreeChanged) Collect();
            return Known;
        }
    }

    /// <summary>A graphic with what lies on it from above.</summary>
    public readonly record struct Entry(Graphic Graphic, MaskArea? Mask, Fade? Fade);

    /// <summary>
    /// A run of entries with one thing in common, a fade or a mask. It is drawn as one picture where that is the only way
    /// to look right.
    /// </summary>
    public readonly record struct Group(int Start, int End, Fade? Fade, MaskArea? Mask)
    {
        public bool IsWhole(View view)
        {
            if (End == Start) return false;
            if (Fade is not { } fade) return Mask!.NeedsPicture(view);
            return fade.Alpha > 0 && (fade.Material is not null || End - Start > 1 && fade.OwnAlpha < 1);
        }
    }

    /// <summary>A canvas, or a part of one that has a place of its own among the sorting layers.</summary>
    public sealed class Section
    {
        /// <summary>Null for graphics that stand in no canvas: every camera draws those that its mask holds.</summary>
        public Canvas? Canvas { get; private set; }
        public Camera? Camera { get; private set; }
        public List<Entry> Entries { get; } = [];

        /// <summary>By their start, outer ones first.</summary>
        public List<Group> Groups { get; } = [];
        public float Depth { get; private set; }
        public int Layer { get; private set; }
        public int Order { get; private set; }
        public int Index { get; private set; }

        /// <summary>Lets go of what has been drawn, which may be gone.</summary>
        public void Clear()
        {
            Entries.Clear();
            Groups.Clear();
            Canvas = null;
            Camera = null;
        }

        public void Begin(Canvas? canvas, Section? above, int index)
        {
            Canvas = canvas;
            Camera = canvas?.DrawnBy;
            Depth = Camera?.Depth ?? 0;
            Layer = canvas?.SortingLayer is null && above is not null ? above.Layer : SortingLayer.Of(canvas?.SortingLayer);
            Order = canvas?.Order ?? 0;
            Index = index;
        }
    }

    /// <summary>An opacity group within those above it.</summary>
    public sealed class Fade(OpacityGroup group, Fade? above)
    {
        /// <summary>Its parts are being drawn on a sheet of their own, which fades afterwards.</summary>
        public bool IsApart { get; set; }

        public Fade? Above => above;

        public float OwnAlpha => group.Alpha;

        public Material? Material => group.Material != null ? group.Material : null;

        public float Alpha => IsApart ? 1 : above is null ? group.Alpha : above.Alpha * group.Alpha;

        /// <summary>No group closes it to the pointer.</summary>
        public bool TakesPointer => group.TakesPointer && (above is null || above.TakesPointer);
    }

    private static void Collect()
    {
        seen = Scene.TreeChanged;
        foreach (var section in Known) section.Clear();
        Spare.AddRange(Known);
        Known.Clear();
        var loose = NewSection(null, null);
        foreach (var root in Scene.Roots) Collect(root, loose, null, null);
        Known.Sort(BackToFront);
    }

    private static Section NewSection(Canvas? canvas, Section? above)
    {
        var section = Spare.Count > 0 ? Spare[^1] : new Section();
        if (Spare.Count > 0) Spare.RemoveAt(Spare.Count - 1);
        section.Begin(canvas, above, Known.Count);
        Known.Add(section);
        return section;
    }

    private static void Collect(SceneObject at, Section into, MaskArea? area, Fade? fade)
    {
        if (!at.ActiveInTree) return;
        Mask? mask = null;
        bool fades = false;
        foreach (var component in at.ComponentList)
        {
            switch (component)
            {
                case Canvas { Enabled: false }: return;
                case Canvas canvas when into.Canvas is null || canvas.SortingLayer is not null || canvas.Camera != null:
                    into = NewSection(canvas, into.Canvas is null ? null : into);
                    area = null;
                    fades = fade is not null;
                    break;
                case OpacityGroup { Enabled: true } group:
                    fade = group.Below(fade);
                    fades = true;
                    break;
                case Mask { Enabled: true } found: mask = found; break;
            }
        }
        int fading = fades ? Open(into) : -1;
        Graphic? shape = null;
        foreach (var component in at.ComponentList)
        {
            if (component is not Graphic { Enabled: true } graphic) continue;
            shape ??= graphic;
            if (mask is null or { ShowsGraphic: true }) into.Entries.Add(new Entry(graphic, area, fade));
        }
        int masking = -1;
        if (mask is not null)
        {
            area = mask.Below(mask.ByShape ? shape : null, area);
            if (mask.ByShape) masking = Open(into);
        }
        foreach (var child in at.ChildList) Collect(child, into, area, fade);
        if (masking >= 0) Close(into, masking, null, area);
        if (fading >= 0) Close(into, fading, fade, null);
    }

    private static int Open(Section section)
    {
        section.Groups.Add(new Group(section.Entries.Count, 0, null, null));
        return section.Groups.Count - 1;
    }

    private static void Close(Section section, int group, Fade? fade, MaskArea? mask) =>
        section.Groups[group] = new Group(section.Groups[group].Start, section.Entries.Count, fade, mask);
}
