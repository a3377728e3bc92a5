namespace Troupe.Engine;

/// <summary>
/// Changes the meshes of the graphics on its object after they were built. Several work in the order in which they
/// stand. Rectangles have their corners in the order lower left, upper left, upper right, lower right.
/// </summary>
public abstract class MeshEffect : Component
{
    protected abstract void Change(MeshBuilder mesh);

    internal void Apply(MeshBuilder mesh) => Change(mesh);

    /// <summary>Asks for new meshes before the next drawing.</summary>
    protected void Rebuild()
    {
        if (Object is null) return;
        foreach (var component in Object.ComponentList)
            if (component is Graphic graphic) graphic.Rebuild();
    }

    protected override void OnEnabled() => Rebuild();

    protected override void OnDisabled() => Rebuild();
}
