/*
 * Renders small scenes in an unseen window and reads pixels back, and writes models and clips to
 * bytes and reads them in again. The constructor sets up the perspective camera that the picture
 * tests look through; Quad puts a coloured square before it, and Middle steps a frame and names
 * the colour at the centre. Colours are compared as text with their low bits cut off.
 * Screen.VolumeWidth is static and outlives a test, so Dispose sets it back to 0.
 */
using System.Xml.Linq;
using Troupe.Engine;

namespace Troupe.Tests.EngineTests;

/// <summary>Meshes on their way to the screen, and the files that they and their clips come in.</summary>
public sealed class VolumeTests : GameTest
{
    private static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);
    private readonly Camera camera;

    public VolumeTests()
    {
        Window.Open("test", unseen: true);
        camera = new SceneObject("camera") { Position = new(0, 0, -10) }.Add<Camera>();
        camera.Orthographic = false;
        camera.FieldOfView = 30;
        camera.SeesVolume = true;
    }

    public override void Dispose()
    {
        Screen.VolumeWidth = 0;
        Window.Close();
        base.Dispose();
    }

    private static MeshView Quad(string shader, Color color, Vector3 at)
    {
        var view = new SceneObject("quad") { Position = at }.Add<MeshView>();
        view.Mesh = Mesh.Quad;
        view.Material = new Material(shader);
        view.Material.Set("_GlobalColor", color);
        return view;
    }

    /// <summary>
    /// x and y are fractions from the lower left, while the rows are stored from the top, hence 1 -
    /// y. The offset is row times width plus column, times four bytes a pixel. Keep x below 1 and y
    /// above 0, or it runs into the next row or past the end. The mask makes 0x84 and 0x80 compare
    /// equal, and full strength reads as f0.
    /// </summary>
    private static string ColorAt(Texture picture, float x = 0.5f, float y = 0.5f)
    {
        var pixel = Screen.Read(picture).AsSpan(((int)((1 - y) * picture.Height) * picture.Width + (int)(x * picture.Width)) * 4);
        return $"#{pixel[0] & 0xF0:x2}{pixel[1] & 0xF0:x2}{pixel[2] & 0xF0:x2}";
    }

    private string Middle()
    {
        Step();
        return ColorAt(Screen.Read());
    }

    /// <summary>
    /// The message is joined only after the condition has asked for the shaders, so it holds what
    /// was logged meanwhile.
    /// </summary>
    [Fact]
    public void Every_shipped_shader_compiles() => Assert.All(ShaderFile.All, file =>
        Assert.True(file.Passes.TrueForAll(pass => pass.ShaderFor(false) is not null && pass.ShaderFor(true) is not null),
            string.Join('\n', Logged.Select(entry => entry.Text))));

    [Theory]
    [InlineData(0)]
    [InlineData(640)]
    public void Depth_hides_what_is_behind_and_blended_things_lie_in_order(int width)
    {
        Screen.VolumeWidth = width;
        var near = Quad("AlphaBlend", Red, new(0, 0, -1));
        Quad("AlphaBlend", Green, new(0, 0, 0));
        Assert.Equal("#f00000", Middle());
        // Blended quads leave no depth behind: with red put first in order, green paints over it
        // although it lies farther away.
        near.SortingOrder = -1;
        Assert.Equal("#00f000", Middle());
        // The wall hides both blended quads behind it, and the additive red in front adds to its
        // blue, which gives f000f0.
        var wall = Quad("Figure", Blue, new(0, 0, -2));
        Quad("Additive", Red, new(0, 0, -3));
        Assert.Equal("#f000f0", Middle());
        // A negative scale turns the winding of the triangles round, and the wall must show all
        // the same.
        wall.Object.Scale = new(-1, 1, 1);
        Assert.Equal("#f000f0", Middle());
        // Without a material the wall is not drawn, so the red now adds to the green behind it and
        // gives yellow.
        wall.Material = null;
        Assert.Equal("#f0f000", Middle());
    }

    [Fact]
    public void A_mirror_shows_what_stands_on_it_but_nothing_from_below()
    {
        // The tangent of 11.3 degrees is 0.2, so from height 2 the camera looks at the origin ten
        // units on. The point at y 0.4 falls on the floor near z -2.2; mirrored there, the look
        // reaches z 0 about 0.56 up, close to the middle of the red quad.
        camera.Object.Position = new(0, 2, -10);
        camera.Object.Angles = new(11.3f, 0, 0);
        var floor = new SceneObject("floor").Add<MeshView>();
        Vector3[] corners = [new(-9, 0, -9), new(9, 0, -9), new(9, 0, 9), new(-9, 0, 9)];
        floor.Mesh = new Mesh(Array.ConvertAll(corners, at => new MeshVertex(at, default, default)), [0, 1, 2, 0, 2, 3]);
        floor.Material = Material.Parse("GlossyFloor _GlobalColor=#000000");
        var mirror = floor.Object.Add<Troupe.Client.ZlStageMirrorReflection>();
        Quad("Figure", Red, new(0, 0.6f, 0));
        Quad("AlphaBlend", Green, new(0, -1.5f, -1)).Object.Scale = new(3);
        Step();
        Assert.Matches("#[3-7]00000", ColorAt(Screen.Read(), y: 0.4f));
        Assert.Equal("#000000", ColorAt(Screen.Read(), 0.62f, 0.4f));
        // The same point turns black with no step in between, which also proves that the red came
        // from the mirror and not from the quad seen directly.
        mirror.ReflectionDisabled();
        Assert.Equal("#000000", ColorAt(Screen.Read(), y: 0.4f));
    }

    [Fact]
    public void Effects_run_in_order_on_their_cameras_part_and_one_that_fails_leaves_the_picture()
    {
        camera.Background = new Color(0.25f, 0.25f, 0.25f);
        var half = new SceneObject("half").Add<Camera>();
        half.Viewport = new(0.5f, 0, 0.5f, 1);
        // With no background this camera keeps what the first one drew, and its higher depth makes
        // it draw later.
        half.Background = null;
        half.Depth = 1;
        half.Object.Add<Filter>().Material = Material.Parse("GradationOverlay _BottomColor=#ff0000 _CenterPos=9");
        // This filter throws for want of a material, and the one after it must still receive the
        // picture that the first one left.
        half.Object.Add<Filter>();
        half.Object.Add<Filter>().Material = Material.Parse("ScreenBrightness _Brightness=0.52");
        Step();
        var picture = Screen.Read();
        // On the right, a red of 1 and 0.25 for the rest, times 0.52, come to about 133 and 33,
        // cut to 80 and 20. Brightness applied before the red would leave the red at f0.
        Assert.Equal(("#404040", "#802020"), (ColorAt(picture, 0.25f), ColorAt(picture, 0.75f)));
        Assert.Contains(Logged, entry => entry.Text.Contains("no material"));
        Logged.Clear();
    }

    private sealed class Filter : ImageEffect
    {
        public Material? Material;

        protected override void Render(RenderTexture source, RenderTexture destination) =>
            destination.Fill(source, Material ?? throw new InvalidOperationException("no material"));
    }

    [Fact]
    public void A_model_comes_back_as_it_was_written()
    {
        var root = new ModelNode("anything");
        var arm = root.Add("arm", new(1, 2, 3));
        arm.Rotation = Quaternion.CreateFromYawPitchRoll(0.3f, 0.2f, 0.1f);
        var vertex = new MeshVertex(new(1, 2, 4), Vector3.UnitZ, new(0.25f, 0.75f))
        {
            Color = 0x80402010, Ink = 0x11223344, Outline = new(0, 0.6f, 0.8f), Shade = -0.5f, Bones = 1,
        };
        var picture = new ModelPicture(Screen.ToPng(Texture.FromPixels(2, 1, new byte[8]))) { Repeats = true };
        var material = new ModelMaterial("Figure").With("_Pull", 0.06f).With("_MainTex", picture);
        var part = new ModelPart([vertex, vertex, vertex], [0, 1, 2], material) { Bones = [root, arm], Coarse = ([vertex], [0, 0, 0]) };
        root.Add("skin").Parts.AddRange([part, part with { Bounds = Extent.Around(default, Vector3.One) }]);
        // The canvas refers by name to a node that is added later and lies deeper in the tree.
        // Reading has to resolve it, and Copy has to point it at the copy's own eye.
        root.Components.Add(XElement.Parse("""<Canvas camera="#eye"/>"""));
        arm.Add("eye").Components.AddRange([new XElement("Camera"), new XAttribute("active", false)]);

        var model = ModelFile.Read(ModelWriter.Write(root), "doll").Copy();

        var views = model.GetAllBelow<MeshView>();
        Assert.Equal(vertex, views[0].Mesh!.Vertices[2]);
        Assert.Equal((1, Vector3.One), (views[0].CoarseMesh!.VertexCount, views[1].Bounds!.Value.Size));
        // The three corners are one point, and the arm stands as it was written, so its offset and
        // turn must cancel out and leave the centre on the vertex.
        Assert.True(Vector3.Distance(vertex.At, views[0].WorldBounds.Center) < 1e-4f);
        Assert.Same(views[0].Material, views[1].Material);
        Assert.Equal((0.06f, true), (views[0].Material!.FloatOf("_Pull"), views[0].Material!.TextureOf("_MainTex")!.Repeats));
        Assert.NotSame(views[0].OwnMaterial, views[1].Material);
        Assert.Same(model.Find("arm/eye"), model.Get<Canvas>()!.Camera!.Object);
        Assert.False(model.Find("arm/eye")!.Active);
    }

    [Fact]
    public void A_clip_file_keeps_turns_jumps_and_standstills_and_a_damaged_one_is_refused()
    {
        var turn = Quaternion.CreateFromYawPitchRoll(1, 0.5f, 0.2f);
        ClipTrack turns = new() { Property = "turn" }, cut = new() { Property = "position" };
        ClipTrack held = new() { Property = "scale", Jumps = true };
        turns.SetKeys([0, 1], [Vector4.UnitW, turn.AsVector4()], 4);
        // Two keys at time 1 make a jump: 0.99 still gives 0, and 1.5 lies halfway from 4 to 6,
        // which is 5.
        cut.SetKeys([0, 0.5f, 1, 1, 2], [default, default, default, new(4), new(6)], 3);
        // A track that jumps holds each value until the next key, so 1.5 gives 2 where blending
        // would give 2.5.
        held.SetKeys([0, 1, 2], [new(2), new(2), new(3)], 1);
        byte[] file = ClipFile.Write(new Clip { Length = 2, Tracks = [turns, cut, held] });
        var player = new SceneObject("doll").Add<ClipPlayer>();
        player.AddClip(ClipFile.Read(file, "dance"));

        Assert.Equal((0, 2), At(0.99f));
        Assert.Equal((5, 2), At(1.5f));
        // The last call of At left the doll at 1.5, past the final key of the turn, so the whole
        // turn must stand.
        Assert.True(Quaternion.Dot(turn, player.Object.LocalRotation) > 0.99999f);
        // Any shorter piece of the file, from no bytes to all but one, must end in one of these
        // exceptions; reaching the end of a stream counts as an IOException.
        for (int length = 0; length < file.Length; length++)
            Assert.True(Record.Exception(() => ClipFile.Read(file[..length], "cut")) is IOException or InvalidDataException);

        (float, float) At(float time)
        {
            player["dance"]!.Time = time;
            player.ApplyNow();
            return (player.Object.LocalPosition.X, player.Object.Scale.X);
        }
    }
}
