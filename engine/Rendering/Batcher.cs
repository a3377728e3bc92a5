using System.Runtime.InteropServices;

namespace Troupe.Engine;

/// <summary>
/// Gathers flat meshes for few calls. A mesh joins the last batch of its kind unless something drawn since lies under
/// it, so a page of buttons with labels takes two calls, not two for each. Groups that fade, are filtered or are cut by
/// a shape are drawn on a <see cref="Sheet"/> first and then as one picture.
/// </summary>
internal sealed partial class Batcher
{
    /// <summary>Pixels from which on it pays to draw solid things apart, without blending.</summary>
    private const float LargeSize = 4096;

    private readonly List<Sheet> sheets = [new Sheet(0)];
    private readonly List<Batch> spare = [];
    private readonly MeshBuilder whole = new();
    private Sheet sheet;

    public Batcher() => sheet = sheets[0];

    public void Add(DrawOrder.Section section, View view)
    {
        int next = 0;
        Add(section, 0, section.Entries.Count, ref next, view);
    }

    /// <summary>Fills the view with a picture, without regard to what is there.</summary>
    public void Add(Texture picture, Material? material, View view, bool covers = true) =>
        AddWhole(new BatchKey(Look.Picture, picture, material, null, covers, InPixels: true), view.Area, new Rect(0, 0, 1, 1), 1);

    private void AddWhole(in BatchKey key, Bounds place, Rect uv, float alpha)
    {
        whole.Clear();
        whole.Quad(place.Area, uv, Color.White);
        sheet.Find(key, place, spare).Add(whole, Matrix4x4.Identity, alpha, false, place, false);
    }

    /// <param name="next">The first group that has not begun yet.</param>
    private void Add(DrawOrder.Section section, int from, int to, ref int next, View view)
    {
        var entries = CollectionsMarshal.AsSpan(section.Entries);
        while (from < to)
        {
            if (next == section.Groups.Count || section.Groups[next].Start > from)
            {
                Add(entries[from++], view);
                continue;
            }
            var group = section.Groups[next++];
            if (!group.IsWhole(view)) continue;
            AddWhole(section, group, ref next, view);
            from = group.End;
        }
    }

    private void AddWhole(DrawOrder.Section section, in DrawOrder.Group group, ref int next, View view)
    {
        var place = Cover(section, group, view);
        if (place.Size <= 0)
        {
            while (next < section.Groups.Count && section.Groups[next].Start < group.End) next++;
            return;
        }
        var below = sheet;
        sheet = FindSheet(below.Depth + 1, place, view);
        if (group.Fade is not null) group.Fade.IsApart = true;
        Add(section, group.Start, group.End, ref next, view);
        if (group.Fade is not null) group.Fade.IsApart = false;
        var picture = sheet.Picture!;
        var material = group.Fade?.Material;
        if (group.Mask is { CutsByPicture: true } mask)
        {
            sheet = FindSheet(below.Depth + 1, place, view);
            Add(new DrawOrder.Entry(mask.Shape!, null, null), view);
            material = mask.CutBy(sheet.Picture!);
        }
        sheet = below;
        // The parts have been cut by their masks, but the shaders cut along one round or turned edge only. Where one lies in another, the
        // outer one cuts the whole here.
        var left = group.Mask is { CutsByPicture: false } rounded ? rounded.Above : null;
        var size = new Vector2(picture.Width, picture.Height);
        AddWhole(new BatchKey(Look.Picture, picture, material, left, InPixels: true), place,
            new Rect(place.Area.Min / size, place.Area.Size / size), group.Fade?.Alpha ?? 1);
    }

    /// <summary>The whole pixels in which a group can be seen.</summary>
    private static Bounds Cover(DrawOrder.Section section, in DrawOrder.Group group, View view)
    {
        var all = Bounds.Nothing;
        for (int i = group.Start; i < group.End; i++)
        {
            var (graphic, mask, _) = section.Entries[i];
            if (!view.Shows(graphic.Object)) continue;
            graphic.Prepare();
            if (graphic.Mesh.VertexCount == 0) continue;
            var place = view.Cover(graphic.Mesh.Min, graphic.Mesh.Max, graphic.Object.SettledWorld, out _);
            mask?.Prepare(view);
            if (mask is not null) place = place.Intersect(mask.Bounds);
            if (place.Overlaps(view.Area)) all = all.Join(place);
        }
        return all.Intersect(view.Area).Rounded();
    }

    private Sheet FindSheet(int depth, Bounds place, View view)
    {
        int at = 0;
        for (; sheets[at].Depth >= depth; at++)
            if (sheets[at].Depth == depth && sheets[at].Take(place, view)) return sheets[at];
        sheets.Insert(at, new Sheet(depth));
        sheets[at].Take(place, view);
        return sheets[at];
    }

    private void Add(in DrawOrder.Entry entry, View view)
    {
        var graphic = entry.Graphic;
        if (!view.Shows(graphic.Object)) return;
        float alpha = entry.Fade?.Alpha ?? 1;
        if (alpha <= 0) return;
        // Read even when there is nothing to draw: only a place that was read is reported when it changes.
        ref readonly var world = ref graphic.Object.SettledWorld;
        graphic.Prepare();
        Add(graphic, graphic.Mesh, graphic.Picture, entry.Mask, world, alpha, view);
        if (graphic.Mesh.Inside is { } inside) Add(graphic, inside, null, entry.Mask, world, alpha, view);
    }

    private void Add(Graphic graphic, MeshBuilder mesh, Texture? texture, MaskArea? mask, in Matrix4x4 world, float alpha, View view)
    {
        if (mesh.VertexCount == 0) return;
        var place = view.Cover(mesh.Min, mesh.Max, world, out bool upright);
        if (!place.Overlaps(view.Area)) return;
        if (mask is not null)
        {
            mask.Prepare(view);
            if (!place.Overlaps(mask.Bounds)) return;
            if (mask.Rounded is null && mask.Bounds.Holds(place)) mask = null;
        }
        bool isFull = texture is null or { IsOpaque: true };
        if (!upright && view.IsFlat && graphic is Image && mesh.VertexCount == 4 && isFull && mask?.Rounded is null)
        {
            mask = graphic.EdgeWithin(mask);
            mask.Prepare(view);
        }
        bool solid = isFull && alpha >= 1 && mesh.SharedColor >= 0xFF000000 && mesh.Look == Look.Picture && !graphic.Additive
            && graphic.Material is null && mask?.Rounded is null && place.Size >= LargeSize;
        var key = new BatchKey(mesh.Look, texture, graphic.Material, mask, solid);
        sheet.Find(key, place, spare).Add(mesh, world, alpha, graphic.Additive, place, Shrinks(texture, mesh, place));
    }

    /// <summary>A picture of less than half its size flickers without smaller versions.</summary>
    private static bool Shrinks(Texture? texture, MeshBuilder mesh, Bounds place)
    {
        if (texture is null || mesh.VertexCount != 4) return false;
        float shown = place.Right - place.Left, own = (mesh.Corners[2].Uv.X - mesh.Corners[0].Uv.X) * texture.Width;
        return own > shown * 2;
    }
}
