/*
 * Finds the graphics under a screen point by sending a line from the camera through it and meeting
 * each graphic's plane. Collect walks the draw order backwards, so what is drawn last comes first,
 * and leaves its hits in the shared list Found. Each run clears that list, so results must be read
 * before the next one.
 */
namespace Troupe.Engine;

public static partial class Pointer
{
    private static readonly List<(Graphic Graphic, Vector3 World)> Found = [];

    /// <summary>All graphics under a point (reference pixels) that take the pointer, nearest first.</summary>
    public static void HitAll(Vector2 screen, List<Graphic> hits)
    {
        hits.Clear();
        Collect(screen, all: true);
        foreach (var (graphic, _) in Found) hits.Add(graphic);
    }

    /// <summary>
    /// Where the line of sight through a point of the screen meets the plane of an object that stands in a canvas.
    /// </summary>
    public static bool TryProject(SceneObject at, Vector2 screen, out Vector3 world, out Vector2 own)
    {
        world = default;
        own = default;
        var camera = at.GetAbove<Canvas>(true)?.DrawnBy;
        return camera != null && TryProject(at, Sight.Through(camera, screen), out world, out own);
    }

    /// <summary>A line from the camera through a point of the screen.</summary>
    private readonly record struct Sight(Vector3 From, Vector3 Along)
    {
        public static Sight Through(Camera camera, Vector2 screen)
        {
            // Two points at depths 1 and 2 give the direction; its length doesn't matter, since
            // the plane factor cancels it out.
            var near = camera.ScreenToWorld(new Vector3(screen, 1));
            return new Sight(near, camera.ScreenToWorld(new Vector3(screen, 2)) - near);
        }
    }

    private static void Collect(Vector2 screen, bool all)
    {
        Found.Clear();
        var sections = DrawOrder.Sections;
        for (int s = sections.Count - 1; s >= 0; s--)
        {
            var section = sections[s];
            if (section.Canvas is not { TakesPointer: true } || section.Camera == null) continue;
            var camera = section.Camera;
            var sight = Sight.Through(camera, screen);
            for (int i = section.Entries.Count - 1; i >= 0; i--)
            {
                var (graphic, mask, fade) = section.Entries[i];
                if (!graphic.TakesPointer || fade is { TakesPointer: false }) continue;
                var at = graphic.Object;
                // The shift binds before the &, so layer 3 tests bit 3 of the mask.
                if ((camera.LayerMask >> at.Layer & 1) == 0 || !TryProject(at, sight, out var world, out var own)) continue;
                // The rectangle and the solidity test take the object's own space, the mask takes
                // the world point.
                if (!at.Rect.Contains(own) || mask is not null && !mask.Holds(world) || !graphic.IsSolidAt(own)) continue;
                Found.Add((graphic, world));
                if (!all) return;
            }
        }
    }

    private static bool TryProject(SceneObject at, Sight sight, out Vector3 world, out Vector2 own)
    {
        var matrix = at.WorldMatrix;
        Vector3 right = new(matrix.M11, matrix.M12, matrix.M13), up = new(matrix.M21, matrix.M22, matrix.M23);
        var normal = Vector3.Cross(right, up);
        float slope = Vector3.Dot(sight.Along, normal);
        world = default;
        own = default;
        // A slope of 0 means the line runs along the plane or the object is scaled flat; both
        // results then stay default.
        if (slope == 0 || !Matrix4x4.Invert(matrix, out var inverse)) return false;
        // If the plane lies 10 away along the normal and slope is 2, the point is 5 times Along
        // from the start.
        world = sight.From + sight.Along * (Vector3.Dot(matrix.Translation - sight.From, normal) / slope);
        own = Vector3.Transform(world, inverse).XY();
        return true;
    }
}
