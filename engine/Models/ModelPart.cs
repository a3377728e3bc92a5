namespace Troupe.Engine;

/// <summary>A mesh of a model that is to be written; see <see cref="Mesh"/> for the order of corners.</summary>
public sealed record ModelPart(MeshVertex[] Vertices, int[] Triangles, ModelMaterial Material)
{
    /// <summary>
    /// By the numbers in the vertices, which then stand in the space of the model's root, fitted to the bones as they are written.
    /// Without bones they stand in that of their own object.
    /// </summary>
    public IReadOnlyList<ModelNode> Bones { get; init; } = [];

    /// <summary>See <see cref="MeshView.CoarseMesh"/>.</summary>
    public (MeshVertex[] Vertices, int[] Triangles)? Coarse { get; init; }

    /// <summary>See <see cref="MeshView.Bounds"/>.</summary>
    public Extent? Bounds { get; init; }

    public int SortingOrder { get; init; }
}
