using System.Runtime.Intrinsics;

namespace Troupe.Engine;

/// <summary>A rectangle in pixels of the target, kept so that two can be compared at once.</summary>
internal readonly struct Bounds
{
    /// <summary>Left, bottom, and right and top with their signs turned.</summary>
    private readonly Vector128<float> edges;

    private Bounds(Vector128<float> edges) => this.edges = edges;

    public Bounds(float left, float bottom, float right, float top) => edges = Vector128.Create(left, bottom, -right, -top);

    public static readonly Bounds Everything = new(float.MinValue, float.MinValue, float.MaxValue, float.MaxValue);

    /// <summary>Joined with another one, it is that one.</summary>
    public static readonly Bounds Nothing = new(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);

    public float Left => edges[0];
    public float Bottom => edges[1];
    public float Right => -edges[2];
    public float Top => -edges[3];

    public Rect Area => new(Left, Bottom, Right - Left, Top - Bottom);

    /// <summary>In square pixels; 0 for nothing.</summary>
    public float Size => MathF.Max(0, Right - Left) * MathF.Max(0, Top - Bottom);

    /// <summary>All pixels that it touches.</summary>
    public Bounds Rounded() => new(MathF.Floor(Left), MathF.Floor(Bottom), MathF.Ceiling(Right), MathF.Ceiling(Top));

    public bool Overlaps(Bounds other) =>
        Vector128.LessThanAll(edges, -Vector128.Shuffle(other.edges, Vector128.Create(2, 3, 0, 1)));

    public bool Holds(Bounds other) => Vector128.LessThanOrEqualAll(edges, other.edges);

    public Bounds Intersect(Bounds other) => new(Vector128.Max(edges, other.edges));

    public Bounds Join(Bounds other) => new(Vector128.Min(edges, other.edges));
}
