using System.Runtime.InteropServices;

namespace Troupe.Engine;

/// <summary>A vertex of a <see cref="Mesh"/>: up to four bones move it, each by its share.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct MeshVertex
{
    public Vector3 At, Normal;
    public Vector2 Uv;

    /// <summary>A byte for each part, red lowest.</summary>
    public uint Color;

    /// <summary>A byte for each bone's number, the first lowest.</summary>
    public uint Bones;
    public Vector4 Shares;
}
