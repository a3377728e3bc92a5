/*
 * Gather picks the views that one camera may see, sorts them and calls their listeners; Draw then
 * draws them and puts the pass back into Spare. The passes share one array and one uniform buffer
 * for bones, filled anew before each skinned view is drawn. What is alike for a whole camera goes
 * to a shader only when its ViewStamp differs from the view's Stamp. All of it changes OpenGL
 * state and static fields without locks, so it belongs on the thread that draws.
 */
using Silk.NET.OpenGL;

namespace Troupe.Engine;

/// <summary>
/// Draws everything with volume that a camera sees: what is opaque from front to back, then what is blended from back to front.
/// The graphics bend the meshes by their bones.
/// </summary>
internal sealed unsafe class MeshPass
{
    /// <summary>As many as the shaders have room for.</summary>
    private const int MostBones = 256;

    /// <summary>A mirror draws while its viewer's pass is under way, so there are several.</summary>
    private static readonly Stack<MeshPass> Spare = [];
    /// <summary>
    /// Three vectors for each bone, 768 in all. The passes can share it because a pose is uploaded
    /// before the next one is written.
    /// </summary>
    private static readonly Vector4[] Bones = new Vector4[MostBones * 3];
    /// <summary>
    /// Shader names already warned about, so that each is logged once and not in every picture.
    /// </summary>
    private static readonly HashSet<string> Missing = [];
    /// <summary>
    /// Compares Place from left to right, and false comes before true, so opaque views lead. Index
    /// comes last because List.Sort may swap equal items, which could make them flicker.
    /// </summary>
    private static readonly Comparison<Item> InOrder = static (a, b) => a.Place.CompareTo(b.Place);
    private static uint boneBuffer;

    private readonly List<Item> items = [];

    private readonly record struct Item(MeshView View, ShaderFile File, (bool Blends, int Queue, int Order, float Depth, int Index) Place);

    public bool IsEmpty => items.Count == 0;

    /// <summary>Finds what the camera sees and tells it so. The pass must be drawn, after which it serves the next camera.</summary>
    public static MeshPass Gather(Camera camera)
    {
        var pass = Spare.Count > 0 ? Spare.Pop() : new MeshPass();
        Matrix4x4 matrix = camera.ViewMatrix, toCamera = camera.WorldToCamera;
        foreach (var view in MeshView.Shown)
        {
            // The mask has one bit for each layer: layer 3 is seen if the bit worth 8 is set.
            if (view.Mesh == null || (camera.LayerMask & 1 << view.Object.Layer) == 0) continue;
            var bounds = view.WorldBounds;
            if (!bounds.MayShowIn(matrix)) continue;
            // Set before the material is looked at, so a view that draws nothing still counts as
            // visible when its bounds are seen.
            view.SeenIn = Renderer.Pictures;
            if (view.Material == null || FileOf(view.Material) is not { } file || file.HasFaded(view.Material)) continue;
            // The first pass decides for the whole file whether it is sorted as blended.
            bool blends = file.Passes[0].Blends;
            float depth = Vector3.Transform(bounds.Center, toCamera).Z;
            // Smaller comes first. At depths 2 and 5, opaque views get 2 and 5, so the near one
            // leads; blended ones get -2 and -5, so the far one does. SortingOrder counts only for
            // blended views.
            var (order, away) = blends ? (view.SortingOrder, -depth) : (0, depth);
            pass.items.Add(new Item(view, file, (blends, file.Queue, order, away, pass.items.Count)));
        }
        pass.items.Sort(InOrder);
        // Comes after the loop over MeshView.Shown, because a listener may draw another camera or
        // switch views on and off, and changing that list during the loop would throw.
        foreach (var item in pass.items) item.View.TellWillRender(camera);
        return pass;
    }

    private static ShaderFile? FileOf(Material material)
    {
        var file = ShaderFile.Find(material.Shader);
        if (file is null && Missing.Add(material.Shader)) Log.Warning($"there is no shader '{material.Shader}' for meshes");
        return file;
    }

    /// <summary>
    /// Must be called even for an empty pass, since only this returns it to Spare.
    /// </summary>
    public void Draw(Camera camera, View view)
    {
        if (items.Count > 0)
        {
            var gl = Gpu.Gl;
            view.Apply();
            View.Clip(view.Area);
            BindBones();
            var stand = Geometry.Invert(camera.WorldToCamera);
            // Mesh and material are checked again because a listener may have taken them away
            // since Gather.
            foreach (var item in items)
                if (item.View.Mesh != null && item.View.Material != null) Draw(item.View, item.File, camera, stand, view);
            // Leaves depth testing and culling off for what is drawn next. Writing depth must be
            // on again, or clearing the depth buffer would do nothing.
            gl.Disable(EnableCap.DepthTest);
            gl.Disable(EnableCap.CullFace);
            gl.DepthMask(true);
            gl.FrontFace(FrontFaceDirection.Ccw);
            items.Clear();
        }
        Spare.Push(this);
    }

    private static void BindBones()
    {
        bool isNew = boneBuffer == 0;
        if (isNew) boneBuffer = Gpu.Gl.GenBuffer();
        // This also makes it the current uniform buffer, which BufferData here and BufferSubData
        // in Draw write to.
        Gpu.Gl.BindBufferBase(BufferTargetARB.UniformBuffer, 0, boneBuffer);
        if (isNew) Gpu.Gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)(Bones.Length * 16), null, BufferUsageARB.StreamDraw);
    }

    private static void Draw(MeshView shown, ShaderFile file, Camera camera, in Matrix4x4 stand, View view)
    {
        var gl = Gpu.Gl;
        bool skinned = shown.IsSkinned;
        if (skinned) gl.BufferSubData(BufferTargetARB.UniformBuffer, 0, shown.Pose(Bones));
        // A skinned mesh has no single place, so its first bone stands for it, both in the shader
        // and for the winding below.
        var model = (skinned ? shown.Bones[0] : shown.Object).SettledWorld;
        // A mirrored camera or a negative scale each turns the corners' order round. With neither
        // or both, the front stays against the clock; with just one it is clockwise.
        gl.FrontFace(camera.IsMirrored == model.GetDeterminant() < 0 ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
        foreach (var pass in file.Passes)
        {
            if (camera.IsMirrored && !pass.ShowsInMirrors || pass.ShaderFor(skinned) is not { } shader) continue;
            Gpu.Use(shader.Program);
            Gpu.Blend(pass.Blends);
            // Blended passes leave the depth alone, so that they do not hide what is blended
            // behind them.
            gl.DepthMask(!pass.Blends);
            Switch(EnableCap.DepthTest, pass.TestsDepth);
            Switch(EnableCap.CullFace, pass.Culls is not null);
            if (pass.Culls is { } side) gl.CullFace(side);
            // A program keeps its uniforms, so once for each shader and view is enough.
            if (shader.ViewStamp != view.Stamp) Introduce(shader, stand, view);
            shader.Take(shown.Material!, file);
            shader.Set("model", model);
            shader.Set("cell", new Vector4(shown.Cell, 0, 0));
            shown.MeshFor(camera).Draw();
        }
    }

    /// <summary>Tells a shader what is alike for all that one camera draws.</summary>
    private static void Introduce(Shader shader, in Matrix4x4 stand, View view)
    {
        shader.ViewStamp = view.Stamp;
        shader.Set("view", view.WideMatrix);
        // The rows of the camera's inverted matrix are its axes in the world, and the last one is
        // its position.
        shader.Set("eyeRight", stand.X);
        shader.Set("eyeUp", stand.Y);
        shader.Set("eyeAhead", stand.Z);
        shader.Set("eye", stand.W);
        var area = view.Area.Area;
        shader.Set("area", new Vector4(area.X, area.Y, area.Width, area.Height));
        shader.Set("pixel", new Vector4(view.PixelMatrix.M11, view.PixelMatrix.M22, 0, 0));
        Light.Give(shader);
    }

    private static void Switch(EnableCap what, bool on)
    {
        if (on) Gpu.Gl.Enable(what);
        else Gpu.Gl.Disable(what);
    }
}
