using SharpGLTF.Schema2;

namespace Troupe.Engine;

/// <summary>
/// Reads glTF models. Their nodes become objects with the same names, their meshes <see cref="MeshView"/>s. What looked at
/// the viewer there does so here, with z going the other way.
/// </summary>
public static class ModelFile
{
    /// <summary>A template to copy from; throws for what is no model.</summary>
    public static SceneObject Read(byte[] glb, string name = "model")
    {
        var file = ModelRoot.ParseGLB(glb);
        var root = new SceneObject(name, null, template: true);
        var made = new Dictionary<Node, SceneObject>();
        foreach (var node in file.DefaultScene.VisualChildren) AddNode(node, root, made);
        var materials = file.LogicalMaterials.ToDictionary(material => material, Convert);
        foreach (var (node, at) in made)
        {
            if (node.Mesh is null) continue;
            foreach (var part in node.Mesh.Primitives)
            {
                var joints = node.Skin is { } skin ? Enumerable.Range(0, skin.JointsCount).Select(skin.GetJoint).ToList() : [];
                var view = (MeshView)at.Attach(typeof(MeshView));
                view.Material = part.Material is null ? null : materials[part.Material];
                view.Bones = joints.ConvertAll(joint => made[joint.Joint]);
                view.Mesh = new Mesh(Vertices(part), part.GetTriangleIndices().SelectMany(t => new[] { t.A, t.B, t.C }).ToArray())
                {
                    Name = node.Mesh.Name, ToBones = joints.Select(joint => Mirror(joint.InverseBindMatrix)).ToArray(),
                };
            }
        }
        return root;
    }

    private static void AddNode(Node node, SceneObject parent, Dictionary<Node, SceneObject> made)
    {
        var place = node.LocalTransform.GetDecomposed();
        var at = made[node] = new SceneObject(node.Name ?? "node", parent)
        {
            LocalPosition = Mirror(place.Translation), Scale = place.Scale,
            LocalRotation = new Quaternion(-place.Rotation.X, -place.Rotation.Y, place.Rotation.Z, place.Rotation.W),
        };
        foreach (var child in node.VisualChildren) AddNode(child, at, made);
    }

    private static MeshVertex[] Vertices(MeshPrimitive part)
    {
        IList<Vector4>? Four(string name) => part.GetVertexAccessor(name)?.AsVector4Array();
        var places = part.GetVertexAccessor("POSITION").AsVector3Array();
        var normals = part.GetVertexAccessor("NORMAL")?.AsVector3Array();
        var uvs = part.GetVertexAccessor("TEXCOORD_0")?.AsVector2Array();
        var colors = part.GetVertexAccessor("COLOR_0")?.AsColorArray(1);
        IList<Vector4>? bones = Four("JOINTS_0"), shares = Four("WEIGHTS_0");
        var vertices = new MeshVertex[places.Count];
        for (int i = 0; i < vertices.Length; i++)
        {
            var color = colors is null ? Vector4.One : colors[i];
            var bone = bones is null ? default : bones[i];
            vertices[i] = new MeshVertex
            {
                At = Mirror(places[i]), Normal = normals is null ? -Vector3.UnitZ : Mirror(normals[i]),
                // Pictures begin at their lowest row here.
                Uv = uvs is null ? default : new Vector2(uvs[i].X, 1 - uvs[i].Y),
                Color = new Color(color.X, color.Y, color.Z, color.W).Packed,
                Bones = (uint)bone.X | (uint)bone.Y << 8 | (uint)bone.Z << 16 | (uint)bone.W << 24,
                Shares = shares is null ? Vector4.UnitX : shares[i],
            };
        }
        return vertices;
    }

    private static Material Convert(SharpGLTF.Schema2.Material from)
    {
        var material = new Material("Solid") { Name = from.Name ?? "" };
        if (from.FindChannel("BaseColor") is not { } channel) return material;
        material.Set("tint", channel.Color);
        if (channel.Texture?.PrimaryImage is { } image)
            material.Set("picture", Texture.Decode(image.Content.Content.ToArray(), image.Name ?? ""));
        return material;
    }

    private static Vector3 Mirror(Vector3 v) => v with { Z = -v.Z };

    private static Matrix4x4 Mirror(Matrix4x4 m)
    {
        var turn = Matrix4x4.CreateScale(1, 1, -1);
        return turn * m * turn;
    }
}
