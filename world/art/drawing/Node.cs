namespace Troupe.World.Art;

/// <summary>A point of a drawn outline: written (x, y) the curve runs smoothly through it, written (x, y, 1) it is a corner.</summary>
internal readonly record struct Node(float X, float Y, bool Corner = false)
{
    public static implicit operator Node((float X, float Y) p) => new(p.X, p.Y);
    public static implicit operator Node((float X, float Y, int Corner) p) => new(p.X, p.Y, p.Corner != 0);
    public static Node operator +(Node a, Node b) => new(a.X + b.X, a.Y + b.Y, a.Corner);
    public static Node operator -(Node a, Node b) => new(a.X - b.X, a.Y - b.Y, a.Corner);
    public static Node operator *(Node a, float f) => new(a.X * f, a.Y * f, a.Corner);

    public float Length => MathF.Sqrt(X * X + Y * Y);
    public Node Unit => Length > 1e-6f ? this * (1 / Length) : this;
    public Node Mirrored => this with { X = -X };
}
