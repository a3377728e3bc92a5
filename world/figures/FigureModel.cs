/*
 * Turns a look and an outfit into the bytes of one model file. Write builds dress and hair as
 * shells, then a tree of nodes from the skeleton and the bones that the builders hung on the Rig,
 * then the cloth, then the meshes bound to those nodes. The order matters, since the nodes need
 * the finished rig, and cloth and meshes need the nodes. Both builds each mesh fine and coarse,
 * and PartOf joins the two in one part.
 */
using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Art;
using static System.FormattableString;

namespace Troupe.World.Figures;

/// <summary>An idol as a model file: skeleton, meshes fine and coarse, pictures and cloth. Her dresses share all above the neck.</summary>
internal sealed class FigureModel(Look look)
{
    /// <summary>
    /// Face and hair are drawn once for the model and not for each outfit: FigureMaker keeps one
    /// model for both dresses, which so share these pictures.
    /// </summary>
    private readonly FaceSheets face = new(look);
    private readonly byte[] hairSheet = HairSheet.Draw(look);

    public byte[] Write(Outfit outfit)
    {
        using var sheet = new Swatches();
        var rig = new Rig();
        var dress = Both(shell =>
        {
            new Costume(shell, sheet, rig, look, outfit).Build();
            new Headwear(shell, new Trims(shell, sheet), rig, look).Build();
            Head.Ears(shell, look);
        });
        var hair = Both(shell => new Hairdo(shell, rig, look).Build());

        var root = new ModelNode("idol");
        root.Components.AddRange(new XElement(nameof(ClipPlayer)), new XElement(nameof(ZlClothManager)));
        var nodes = new Dictionary<Bone, ModelNode>();
        // A parent must come before its children, for its node is looked up here: the skeleton
        // first, then each chain from its root down.
        foreach (var bone in Skeleton.All.Concat(rig.Chains.SelectMany(chain => chain.Bones)))
            nodes[bone] = (bone.Parent is null ? root : nodes[bone.Parent]).Add(bone.Name, bone.Local);
        AddCloth(rig, nodes);

        void Add(ModelNode parent, string name, (Shell Fine, Shell Coarse) shells, ModelMaterial material, float rim) =>
            parent.Add(name).Parts.Add(PartOf(shells.Fine, shells.Coarse, material, rim, nodes));
        static ModelMaterial Material(byte[] picture, string shader = "Figure") =>
            new ModelMaterial(shader).With("_MainTex", new ModelPicture(picture));
        // Parent and names together make the paths that facial clips write to, so these three
        // meshes must stay right below the facial bone.
        var facial = nodes[Skeleton.Facial];
        // The sheet is encoded only now, after the dress builders have put their swatches on it.
        Add(root, "body", dress, Material(sheet.Encode()), 1);
        Add(root, "hair", hair, Material(hairSheet), 1);
        Add(facial, Expression.EyesName, Both(Head.Upper), Material(face.EyeSheet), 0);
        Add(facial, Expression.MouthName, Both(Head.Lower), Material(face.MouthSheet), 0);
        Add(facial, Expression.BrowsName, Both(Head.Brows), Material(face.BrowSheet, "FigureDecal").With("_Pull", 0.05f), 0);
        return ModelWriter.Write(root);
    }

    private static (Shell Fine, Shell Coarse) Both(Action<Shell> build)
    {
        Shell fine = new(fine: true), coarse = new(fine: false);
        build(fine);
        build(coarse);
        return (fine, coarse);
    }

    private static ModelPart PartOf(Shell fine, Shell coarse, ModelMaterial material, float rim, Dictionary<Bone, ModelNode> nodes)
    {
        // One bone list serves both meshes, so it takes in the bones of either.
        var bones = fine.Points.Concat(coarse.Points).SelectMany(x => x.Corner.Pull.Shares).Select(x => x.Bone).Distinct().ToList();
        static uint Pack(SKColor c, float alpha) => MeshVertex.Pack(new Color(c.Red / 255f, c.Green / 255f, c.Blue / 255f, alpha));
        MeshVertex Vertex(Shell.Point point)
        {
            var (at, paint, pull) = point.Corner;
            var vertex = new MeshVertex(at, point.Normal, point.Corner.Uv)
            {
                // What lies in shade by its place catches no rim.
                Color = Pack(paint.Tint, rim * Spline.Ramp(0.7f, 0.2f, paint.Shade)), Outline = point.LineNormal,
                Ink = Pack(paint.Ink, paint.Line), Shade = paint.Shade,
            };
            foreach (var (i, (bone, share)) in pull.Shares.Index())
            {
                // Each bone takes one byte, so a vertex holds at most four and the list at most
                // 256: places 3 and 5 pack to 3 + 5 * 256 = 1283.
                vertex.Bones |= (uint)bones.IndexOf(bone) << 8 * i;
                vertex.Shares[i] = share;
            }
            return vertex;
        }

        return new ModelPart([.. fine.Points.Select(Vertex)], [.. fine.Triangles], material)
        {
            Bones = bones.ConvertAll(bone => nodes[bone]), Coarse = ([.. coarse.Points.Select(Vertex)], [.. coarse.Triangles]),
        };
    }

    private static void AddCloth(Rig rig, Dictionary<Bone, ModelNode> nodes)
    {
        static XAttribute Number(string name, float value) => new(name, Invariant($"{value:0.#####}"));
        // Each bone is paired with the next; the last is only a tip and gets no component.
        // Stiffness and gravity grow with the bone's length, so a bone half as long gets half of
        // each.
        foreach (var (bones, swing) in rig.Chains)
            foreach (var (bone, tip) in bones.Zip(bones.Skip(1)))
                nodes[bone].Components.Add(new XElement(nameof(ZlClothBone),
                    new XAttribute(nameof(ZlClothBone.tipChild), "#" + tip.Name),
                    Number(nameof(ZlClothBone.stiffnessForce), swing.Stiffness * tip.Local.Length()),
                    Number(nameof(ZlClothBone.gravityStrength), swing.Weight * tip.Local.Length()),
                    Number(nameof(ZlClothBone.liteness), swing.Drag), Number(nameof(ZlClothBone.boneRadius), swing.Radius)));

        // The y is a height above the floor and is turned into an offset from the bone, while z is
        // taken as an offset already. The child count keeps the names under a bone distinct.
        void Sphere(Bone bone, float y, float radius, float z = 0) =>
            nodes[bone].Add($"collider_{nodes[bone].Children.Count}", new Vector3(0, y - bone.At.Y, z))
                .Components.Add(new XElement(nameof(ZlClothCollider), Number(nameof(ZlClothCollider.radius), radius)));
        Sphere(Skeleton.Head, Skeleton.HeadCentre.Y, Skeleton.HeadRadius, Skeleton.HeadCentre.Z);
        Sphere(Skeleton.Head, 1.29f, 0.115f, -0.015f);
        Sphere(Skeleton.Chest, 1.04f, 0.072f);
        Sphere(Skeleton.Spine, 0.95f, 0.062f);
        Sphere(Skeleton.Hip, 0.84f, 0.092f);
        // Petticoats: without them a quick turn wrings the skirt round her legs.
        foreach (float y in (float[])[0.66f, 0.55f]) Sphere(Skeleton.Hip, y, 0.11f);
        foreach (var limbs in (Limbs[])[Skeleton.Left, Skeleton.Right])
        {
            Sphere(limbs.Arm, limbs.Arm.At.Y, 0.04f);
            foreach (float y in (float[])[0.72f, 0.63f, 0.53f]) Sphere(limbs.UpLeg, y, 0.05f);
        }
    }
}
