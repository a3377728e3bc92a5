using System.Runtime.InteropServices;

namespace Troupe.Engine;

/// <summary>A vertex of a <see cref="Mesh"/>: up to four bones move it, each by its share.</summary>
/// <remarks>White, without an outline, on the first bone.</remarks>
[StructLayout(LayoutKind.Sequential)]
public struct MeshVertex(Vector3 at, Vector3 normal, Vector2 uv)
{
    public Vector3 At = at, Normal = normal;

    /// <summary>From the picture's lower left.</summary>
    public Vector2 Uv = uv;

    /// <summary>See <see cref="Pack"/>.</summary>
    public uint Color = uint.MaxValue;

    /// <summary>A byte for each bone's number, the first lowest.</summary>
    public uint Bones;

    /// <summary>They add up to 1. Leave the last ones 0 where fewer bones do: that is drawn faster.</summary>
    public Vector4 Shares = Vector4.UnitX;

    /// <summary>
    /// Where a figure's outline is pushed: the normal of the true surface, alike for all vertices at one place. Shaders of lights
    /// and particles instead move the vertex by it as the camera sees (right, up, away), which makes quads that face the camera.
    /// </summary>
    public Vector3 Outline;

    /// <summary>The outline's colour, and as alpha its share of the full width; see <see cref="Pack"/>.</summary>
    public uint Ink;

    /// <summary>From -1, always lit, to 1, always in the shade.</summary>
    public float Shade;

    /// <summary>A byte for each part, red lowest, not premultiplied.</summary>
    public static uint Pack(Color color) => Byte(color.R) | Byte(color.G) << 8 | Byte(color.B) << 16 | Byte(color.A) << 24;

    private static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
}
