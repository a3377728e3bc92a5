namespace Troupe.Engine;

/// <summary>A vertex of a flat mesh in its object's space. The last two serve the shaders of boxes and glyphs.</summary>
internal struct Corner
{
    public Vector2 At, Uv;
    public uint Color, Second;
    public Vector4 Shape;
}
