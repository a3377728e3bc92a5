/*
 * Turns a binary glTF file into a tree of template objects. ReadScene first makes an object for
 * each node and only then attaches the meshes, because a skin may name any node as a bone;
 * TemplateBuilder furnishes the objects last. Materials and pictures are made once and shared
 * through dictionaries. Places, normals, turns and bind matrices pass through the Mirror
 * overloads, which must agree with each other or skinned meshes would be torn. An instance serves
 * a single read.
 */
using System.Text.Json.Nodes;
using System.Xml.Linq;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;
using FileMaterial = SharpGLTF.Schema2.Material;

namespace Troupe.Engine;

/// <summary>
/// Reads glTF models. Their nodes become objects with the same names, their meshes <see cref="MeshView"/>s. What looked at
/// the viewer there does so here, with z going the other way. Shaders, components and coarse meshes stand in the "extras", as
/// <see cref="ModelWriter"/> puts them; a material without them is drawn by the shader Solid.
/// </summary>
public sealed class ModelFile
{
    /// <summary>Says of a scene that its one node is the model itself.</summary>
    internal const string HasRoot = "hasRoot";

    private readonly ModelRoot file;
    private readonly ResourceStore store;
    /// <summary>
    /// Also leads from a skin's joints to the objects that serve as bones, so it must be complete
    /// before any mesh is attached.
    /// </summary>
    private readonly Dictionary<Node, SceneObject> made = [];
    private readonly Dictionary<FileMaterial, Material> materials = [];
    private readonly Dictionary<int, Texture> pictures = [];
    /// <summary>
    /// Every mesh, material and picture made here, so that a Bundle can be handed them at the end.
    /// </summary>
    private readonly List<EngineObject> parts = [];

    private ModelFile(byte[] glb, ResourceStore store)
    {
        // The library's own checks are skipped, which is why MeshOf tests the corners itself.
        file = ModelRoot.ParseGLB(glb, new ReadSettings { Validation = ValidationMode.Skip });
        this.store = store;
    }

    /// <summary>A template to copy from; throws for what is no model.</summary>
    public static SceneObject Read(byte[] glb, string name = "model")
    {
        var problems = new List<TemplateProblem>();
        var root = Read(glb, name, Resources.Store, problems);
        foreach (var problem in problems) Log.Warning(problem.ToString());
        return root;
    }

    internal static SceneObject Read(byte[] glb, string name, ResourceStore store, List<TemplateProblem> problems)
    {
        var reader = new ModelFile(glb, store);
        var root = reader.ReadScene(name);
        // Gets every object, with null for those whose node carries no "template" text.
        new TemplateBuilder(store, [], problems).Furnish(name, reader.made.Select(one =>
            (one.Value, (string?)one.Key.Extras?["template"] is { } element ? XElement.Parse(element) : null)));
        if (store is Bundle) store.PartsOfModels.AddRange(reader.parts);
        return root;
    }

    private SceneObject ReadScene(string name)
    {
        var root = new SceneObject(name, null, template: true);
        IVisualNodeContainer top = file.DefaultScene;
        // With the mark, the scene's one node becomes the root, which keeps the given name and
        // takes no transform from the node; Single throws if there are more nodes or none. Without
        // it, the root is an extra object above the scene's nodes.
        if (file.DefaultScene.Extras?[HasRoot] is not null) made[(Node)(top = top.VisualChildren.Single())] = root;
        foreach (var node in top.VisualChildren) AddNode(node, root);
        foreach (var (node, at) in made)
        {
            if (node.Mesh is null) continue;
            // Without a skin both lists stay empty, and the view then moves as one with its
            // object.
            var joints = node.Skin is { } skin ? Enumerable.Range(0, skin.JointsCount).Select(skin.GetJoint).ToList() : [];
            Matrix4x4[] toBones = [.. joints.Select(joint => Mirror(joint.InverseBindMatrix))];
            // A glTF mesh may have several primitives, each with its own material, so one object
            // can get several views.
            foreach (var part in node.Mesh.Primitives)
            {
                var view = (MeshView)at.Attach(typeof(MeshView));
                view.Material = part.Material is null ? Keep(new Material("Solid")) : MaterialOf(part.Material);
                // In the order of the skin's joints, which the vertices' bone numbers and toBones
                // follow too.
                view.Bones = joints.ConvertAll(joint => made[joint.Joint]);
                view.Mesh = MeshOf(part, toBones);
                view.SortingOrder = (int?)part.Extras?["order"] ?? 0;
                // The number counts the file's meshes. Only that mesh's first primitive is used,
                // with the same bones as the full one.
                if ((int?)part.Extras?["coarse"] is { } coarse) view.CoarseMesh = MeshOf(file.LogicalMeshes[coarse].Primitives[0], toBones);
                // Three numbers for Min, then three for Max, taken without mirroring. With any
                // other count the bounds follow the mesh.
                if (Numbers(part.Extras?["bounds"]) is { Length: 6 } box) view.Bounds = new Extent(new(box), new(box.AsSpan(3)));
            }
        }
        return root;
    }

    private void AddNode(Node node, SceneObject parent)
    {
        // Splits a node given as a matrix into move, turn and scale. The scale needs no mirroring,
        // since it has no direction along z.
        var place = node.LocalTransform.GetDecomposed();
        var at = made[node] = new SceneObject(node.Name ?? "node", parent)
        {
            LocalPosition = Mirror(place.Translation), Scale = place.Scale, LocalRotation = Mirror(place.Rotation),
        };
        foreach (var child in node.VisualChildren) AddNode(child, at);
    }

    private Mesh MeshOf(MeshPrimitive part, Matrix4x4[] toBones)
    {
        var vertices = Vertices(part);
        // The corners keep their order although z is mirrored. For (0,0,0), (1,0,0), (0,1,0) the
        // normal in glTF is +z and becomes -z here, which is just what Cross(c - a, b - a) gives.
        int[] triangles = [.. part.GetTriangleIndices().SelectMany(t => new[] { t.A, t.B, t.C })];
        // As uint a negative corner becomes a huge number, so one comparison catches both ends.
        if (Array.Exists(triangles, corner => (uint)corner >= vertices.Length))
            throw new InvalidDataException($"a triangle of {part.LogicalParent.Name} has a corner that is not there");
        return Keep(new Mesh(vertices, triangles) { Name = part.LogicalParent.Name, ToBones = toBones });
    }

    /// <summary>
    /// Only POSITION is required; each other attribute has a fallback. The names with an underscore
    /// are the engine's own additions to glTF.
    /// </summary>
    private static MeshVertex[] Vertices(MeshPrimitive part)
    {
        IList<Vector3>? Three(string name) => part.GetVertexAccessor(name)?.AsVector3Array();
        IList<Vector4>? Four(string name) => part.GetVertexAccessor(name)?.AsVector4Array();
        IList<Vector3>? places = Three("POSITION")!, normals = Three("NORMAL"), outlines = Three("_OUTLINE");
        IList<Vector4>? bones = Four("JOINTS_0"), shares = Four("WEIGHTS_0"), inks = Four("_INK");
        var uvs = part.GetVertexAccessor("TEXCOORD_0")?.AsVector2Array();
        var colors = part.GetVertexAccessor("COLOR_0")?.AsColorArray(1);
        var shades = part.GetVertexAccessor("_SHADE")?.AsScalarArray();
        var vertices = new MeshVertex[places.Count];
        for (int i = 0; i < vertices.Length; i++)
        {
            var bone = bones is null ? default : bones[i];
            // This form of new skips the struct's field initializers, so a field left out would be
            // 0: without Shares, for example, no bone would move the vertex. Bones packs a byte
            // for each joint, so joints 3 and 5 give 3 + 5 * 256 = 1283; numbers must stay below
            // 256.
            vertices[i] = new MeshVertex
            {
                At = Mirror(places[i]), Normal = normals is null ? -Vector3.UnitZ : Mirror(normals[i]),
                // Pictures begin at their lowest row here.
                Uv = uvs is null ? default : new Vector2(uvs[i].X, 1 - uvs[i].Y),
                Color = colors is null ? uint.MaxValue : Pack(colors[i]),
                Bones = (uint)bone.X | (uint)bone.Y << 8 | (uint)bone.Z << 16 | (uint)bone.W << 24,
                Shares = shares is null ? Vector4.UnitX : shares[i],
                Outline = outlines is null ? default : Mirror(outlines[i]),
                Ink = inks is null ? 0 : Pack(inks[i]),
                Shade = shades is null ? 0 : shades[i],
            };
        }
        return vertices;

        static uint Pack(Vector4 color) => MeshVertex.Pack(new Color(color.X, color.Y, color.Z, color.W));
    }

    private Material MaterialOf(FileMaterial from)
    {
        if (materials.TryGetValue(from, out var material)) return material;
        material = materials[from] = Keep(new Material((string?)from.Extras?["shader"] ?? "Solid") { Name = from.Name ?? "" });
        // Without "values" the material is an ordinary glTF one, of which only the base colour and
        // its picture are taken.
        if (from.Extras?["values"] is not JsonObject values)
        {
            if (from.FindChannel("BaseColor") is not { } channel) return material;
            material.Set("_GlobalColor", channel.Color);
            if (channel.Texture?.PrimaryImage is { } image) material.Set("_MainTex", Picture(image.LogicalIndex));
            return material;
        }
        // Each value needs at least four numbers, or Vector4 throws.
        foreach (var (name, value) in values) material.Set(name, new Vector4(Numbers(value)));
        foreach (var (name, entry) in from.Extras["pictures"]!.AsObject())
        {
            // A picture is either inside the model, by its number, or in the store, by its path.
            // One that the store does not have is left out. Repeats and Filter belong to the
            // picture, so all materials that share it share them.
            if (((int?)entry!["image"] is { } index ? Picture(index) : store.Picture((string)entry["path"]!)) is not { } picture) continue;
            picture.Repeats = (bool)entry["repeats"]!;
            picture.Filter = Enum.Parse<TextureFilter>((string)entry["filter"]!);
            material.Set(name, picture);
        }
        return material;
    }

    /// <summary>
    /// Decodes an image at its first use only; later materials get the same texture.
    /// </summary>
    private Texture Picture(int index)
    {
        if (pictures.TryGetValue(index, out var picture)) return picture;
        var image = file.LogicalImages[index];
        return pictures[index] = Keep(Texture.Decode(image.Content.Content.ToArray(), image.Name ?? $"picture {index} of a model"));
    }

    /// <summary>
    /// Whatever the reader creates must go through here to reach the Bundle. Pictures found in the
    /// store by path do not.
    /// </summary>
    private T Keep<T>(T part) where T : EngineObject
    {
        parts.Add(part);
        return part;
    }

    private static float[] Numbers(JsonNode? array) => array is null ? [] : [.. array.AsArray().Select(number => (float)number!)];

    internal static Vector3 Mirror(Vector3 v) => v with { Z = -v.Z };

    /// <summary>
    /// Mirroring z reverses turns about x and y but not about z, so a quarter turn about z stays as
    /// it is.
    /// </summary>
    internal static Quaternion Mirror(Quaternion q) => new(-q.X, -q.Y, q.Z, q.W);

    private static Matrix4x4 Mirror(Matrix4x4 m)
    {
        // Mirrors into the file's space, applies the matrix there and mirrors back. A move by (1,
        // 2, 3) becomes (1, 2, -3), as with the vector overload.
        var turn = Matrix4x4.CreateScale(1, 1, -1);
        return turn * m * turn;
    }
}
