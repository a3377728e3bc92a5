/*
 * Turns a tree of ModelNode objects into the bytes of one GLB file. Write first creates a file
 * node for every object and only then adds meshes and skins, because a part may name bones
 * anywhere in the tree. What has no field of its own here, such as templates, sorting order,
 * bounds and shader values, travels as JSON in the extras. One writer serves one call, and its two
 * maps lead from the source objects to what was created for them.
 */
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using System.Xml.Linq;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;
using FileMaterial = SharpGLTF.Schema2.Material;
using FileMesh = SharpGLTF.Schema2.Mesh;

namespace Troupe.Engine;

/// <summary>Writes what <see cref="ModelFile"/> reads. It needs no scene, and any thread may call.</summary>
public sealed class ModelWriter
{
    private readonly ModelRoot file = ModelRoot.CreateModel();
    /// <summary>
    /// AddNode fills this for the whole tree before AddParts looks up bones in it.
    /// </summary>
    private readonly Dictionary<ModelNode, Node> nodes = [];
    /// <summary>
    /// Keyed by instance: parts that share a material object share it in the file, while two
    /// objects with equal contents are written twice.
    /// </summary>
    private readonly Dictionary<ModelMaterial, FileMaterial> materials = [];

    private ModelWriter() { }

    /// <summary>A .glb file. The root becomes the template's root: it is named after the file, and its own place does not count.</summary>
    public static byte[] Write(ModelNode root)
    {
        var writer = new ModelWriter();
        var scene = writer.file.DefaultScene = writer.file.UseScene(0);
        writer.AddNode(root, scene.CreateNode(root.Name));
        // AddNode has just given the root its own place, so this must come after it. It must also
        // come before AddParts, since skins are bound against the bones' places in the world.
        writer.nodes[root].LocalMatrix = Matrix4x4.Identity;
        scene.Extras = new JsonObject { [ModelFile.HasRoot] = true };
        foreach (var (source, node) in writer.nodes) writer.AddParts(source, node);
        return [.. writer.file.WriteGLB(new WriteSettings { Validation = ValidationMode.Skip })];
    }

    private void AddNode(ModelNode source, Node node)
    {
        nodes[source] = node;
        // A glTF rotation must be a unit quaternion, hence the normalising.
        node.LocalTransform = new(source.Scale, ModelFile.Mirror(Quaternion.Normalize(source.Rotation)), ModelFile.Mirror(source.Position));
        if (source.Components.Count > 0)
        {
            // One wrapping element lets several components and attributes travel as a single
            // string. XElement clones content that already has a parent, so the same tree can be
            // written again.
            string element = new XElement("Object", source.Components).ToString(SaveOptions.DisableFormatting);
            node.Extras = new JsonObject { ["template"] = element };
        }
        foreach (var child in source.Children) AddNode(child, node.CreateNode(child.Name));
    }

    private void AddParts(ModelNode source, Node node)
    {
        // A file node has one mesh and one skin, so the parts of an object become primitives of
        // that mesh and must list the same bones in the same order. The bone numbers in the
        // vertices index that list.
        if (source.Parts.Count == 0) return;
        var bones = source.Parts[0].Bones;
        if (source.Parts.Exists(part => !part.Bones.SequenceEqual(bones)))
            throw new ArgumentException($"the parts of {source.Name} have different bones: give each an object of its own");
        node.Mesh = file.CreateMesh(source.Name);
        foreach (var part in source.Parts)
        {
            var primitive = AddPrimitive(node.Mesh, part.Vertices, part.Triangles);
            primitive.Material = MaterialOf(part.Material);
            var extras = new JsonObject { ["order"] = part.SortingOrder };
            // Unlike a plain var, a pattern with parentheses does not match null, so parts without
            // bounds get no such entry. The same holds for the coarse mesh below.
            if (part.Bounds is var (min, max)) extras["bounds"] = new JsonArray(min.X, min.Y, min.Z, max.X, max.Y, max.Z);
            // The coarse version becomes a mesh that no node carries; only its index in the extras
            // leads to it.
            if (part.Coarse is var (vertices, triangles))
                extras["coarse"] = AddPrimitive(file.CreateMesh(source.Name), vertices, triangles).LogicalParent.LogicalIndex;
            primitive.Extras = extras;
        }
        if (bones.Count == 0) return;
        var skin = file.CreateSkin();
        // The identity says that the vertices already stand in the root's space. Each bone must
        // belong to the written tree, or the lookup throws.
        skin.BindJoints(Matrix4x4.Identity, [.. bones.Select(bone => nodes[bone])]);
        node.Skin = skin;
    }

    private MeshPrimitive AddPrimitive(FileMesh mesh, MeshVertex[] vertices, int[] triangles)
    {
        if (triangles.Length == 0) throw new ArgumentException($"a part of {mesh.Name} has no triangles");
        var part = mesh.CreatePrimitive();
        Add("POSITION", DimensionType.VEC3, EncodingType.FLOAT, false, v => ModelFile.Mirror(v.At));
        Add("NORMAL", DimensionType.VEC3, EncodingType.FLOAT, false, v => ModelFile.Mirror(v.Normal));
        // glTF counts V from the top of the picture, so 0.25 becomes 0.75.
        Add("TEXCOORD_0", DimensionType.VEC2, EncodingType.FLOAT, false, v => v.Uv with { Y = 1 - v.Uv.Y });
        // With the flag true a byte stands for a share, 255 being 1. The bone numbers below stay
        // whole numbers, which limits them to 255.
        Add("COLOR_0", DimensionType.VEC4, EncodingType.UNSIGNED_BYTE, true, v => v.Color);
        Add("JOINTS_0", DimensionType.VEC4, EncodingType.UNSIGNED_BYTE, false, v => v.Bones);
        Add("WEIGHTS_0", DimensionType.VEC4, EncodingType.FLOAT, false, v => v.Shares);
        // glTF demands a leading underscore for attributes outside its standard.
        Add("_OUTLINE", DimensionType.VEC3, EncodingType.FLOAT, false, v => ModelFile.Mirror(v.Outline));
        Add("_INK", DimensionType.VEC4, EncodingType.UNSIGNED_BYTE, true, v => v.Ink);
        Add("_SHADE", DimensionType.SCALAR, EncodingType.FLOAT, false, v => v.Shade);
        var indices = file.CreateAccessor();
        indices.SetIndexData(ViewOf(triangles, BufferMode.ELEMENT_ARRAY_BUFFER), 0, triangles.Length, IndexEncodingType.UNSIGNED_INT);
        part.SetIndexAccessor(indices);
        return part;

        // Writes one value per vertex as raw bytes, so T must have just the size that kind and
        // encoding give: 12 bytes for three floats, 4 for four bytes.
        void Add<T>(string name, DimensionType kind, EncodingType encoding, bool isShare, Converter<MeshVertex, T> pick) where T : struct
        {
            var accessor = file.CreateAccessor();
            accessor.SetVertexData(ViewOf(Array.ConvertAll(vertices, pick), BufferMode.ARRAY_BUFFER), 0, vertices.Length,
                new AttributeFormat(kind, encoding, isShare));
            part.SetVertexAccessor(name, accessor);
        }
    }

    private BufferView ViewOf<T>(T[] values, BufferMode mode) where T : struct =>
        file.UseBufferView(MemoryMarshal.AsBytes<T>(values).ToArray(), 0, null, 0, mode);

    /// <summary>
    /// Creates the file's material at its first use and returns the same one afterwards. A picture
    /// held as bytes is embedded and named by its index; any other is named by its path.
    /// </summary>
    private FileMaterial MaterialOf(ModelMaterial source)
    {
        if (materials.TryGetValue(source, out var material)) return material;
        JsonObject values = [], pictures = [];
        foreach (var (name, value) in source.Values) values[name] = new JsonArray(value.X, value.Y, value.Z, value.W);
        foreach (var (name, picture) in source.Pictures)
        {
            var entry = pictures[name] = new JsonObject { ["repeats"] = picture.Repeats, ["filter"] = picture.Filter.ToString() };
            if (picture.File is { } bytes) entry["image"] = file.UseImage(new MemoryImage(bytes)).LogicalIndex;
            else entry["path"] = picture.Path;
        }
        material = materials[source] = file.CreateMaterial(source.Name);
        material.Extras = new JsonObject { ["shader"] = source.Shader, ["values"] = values, ["pictures"] = pictures };
        return material;
    }
}
