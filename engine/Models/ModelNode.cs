using System.Xml.Linq;

namespace Troupe.Engine;

/// <summary>An object of a model that is to be written, placed within its parent in the engine's own axes.</summary>
public sealed class ModelNode(string name)
{
    public string Name => name;
    public Vector3 Position { get; set; }
    public Quaternion Rotation { get; set; } = Quaternion.Identity;
    public Vector3 Scale { get; set; } = Vector3.One;
    public List<ModelNode> Children { get; } = [];

    /// <summary>Each becomes a <see cref="MeshView"/> on the object.</summary>
    public List<ModelPart> Parts { get; } = [];

    /// <summary>
    /// What would stand in the object's element in a template: components, further objects, and attributes such as active and layer.
    /// "#name" finds the model's objects, paths the files beside it.
    /// </summary>
    public List<XObject> Components { get; } = [];

    public ModelNode Add(string childName, Vector3 position = default)
    {
        Children.Add(new ModelNode(childName) { Position = position });
        return Children[^1];
    }
}
