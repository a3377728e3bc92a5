using System.Numerics;

namespace Troupe.World.Figures;

/// <summary>A joint at rest. No joint is turned at rest, so all share the axes of the model.</summary>
internal sealed class Bone(string name, Bone? parent, Vector3 at)
{
    public string Name => name;
    public Bone? Parent => parent;

    /// <summary>In metres from the floor between the feet.</summary>
    public Vector3 At => at;

    /// <summary>The rest position under its parent.</summary>
    public Vector3 Local => at - (parent?.At ?? Vector3.Zero);

    /// <summary>From the model's root object, as clips name it.</summary>
    public string Path { get; } = parent is null ? name : $"{parent.Path}/{name}";
}
