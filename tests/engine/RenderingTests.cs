/*
 * Checks the renderer by drawing whole frames into an unseen window and comparing single pixels.
 * The constructor opens the window and sets up a white camera and a canvas; a test hangs pictures
 * under the canvas, calls Draw, which runs a frame and copies the screen into the shared pixels,
 * and then asks Shows about places. Shows reads the last copy, so a change to the scene counts
 * after another Draw. Tests that draw into a texture of their own read its bytes directly.
 */
using SkiaSharp;
using Troupe.Engine;

namespace Troupe.Tests.EngineTests;

/// <summary>Draws for pictures only and looks at their pixels. Places count from the middle of the screen.</summary>
public sealed class RenderingTests : GameTest
{
    private static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);
    private readonly SceneObject canvas;
    /// <summary>
    /// Four bytes a pixel, rows from the top, as the last Draw left them. Empty until then, so
    /// Shows needs a Draw before it.
    /// </summary>
    private byte[] pixels = [];

    public RenderingTests()
    {
        Window.Open("test", unseen: true);
        new SceneObject("camera") { Position = new(0, 0, -1000) }.Add<Camera>().Background = Color.White;
        canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
    }

    public override void Dispose()
    {
        Window.Close();
        base.Dispose();
    }

    /// <summary>
    /// Hangs under the shared canvas unless a parent is given. Later siblings lie over earlier
    /// ones, so the order of the calls matters wherever pictures overlap.
    /// </summary>
    private Image Picture(float x, float y, float width, float height, Color color, Sprite? sprite = null, SceneObject? parent = null)
    {
        var image = new SceneObject("picture", parent ?? canvas) { AnchoredPosition = new(x, y), Size = new(width, height) }.Add<Image>();
        image.Color = color;
        image.Sprite = sprite;
        return image;
    }

    /// <summary>Every other pixel of the texture is opaque or clear in squares of so many.</summary>
    private static Sprite Squares(int size, int square, Color color)
    {
        // The array starts as zeros, so a pixel that is skipped stays clear, alpha included.
        byte[] rgba = new byte[size * size * 4];
        for (int i = 0; i < size * size; i++)
        {
            // Adds the square's column and row and skips odd sums. With size 128 and square 64,
            // pixel 64 gives 1 + 0 and stays clear, while pixel 64 * 128 + 64 gives 1 + 1 and is
            // filled. When square equals size both parts are 0, so the whole texture is opaque.
            if ((i % size / square + i / size / square) % 2 == 1) continue;
            BitConverter.TryWriteBytes(rgba.AsSpan(i * 4), color.Packed);
        }
        return new Sprite(Texture.FromPixels(size, size, rgba));
    }

    private void Draw()
    {
        Step();
        var screen = Screen.Read();
        pixels = Screen.Read(screen);
        // The screen's copy is an engine object of its own; once its bytes are taken it is
        // destroyed, so repeated draws do not pile up textures.
        EngineObject.DestroyNow(screen);
    }

    /// <summary>
    /// Takes the three differences as one vector, whose length must stay under 0.03, between 7 and
    /// 8 steps of 255. Alpha is not compared.
    /// </summary>
    private void Shows(Color expected, float x, float y)
    {
        // The screen is taken as 1334 by 750, with row 0 at the top while y grows upwards. The
        // middle gives row 375 and column 667; x -667 with y -374 gives row 749 and column 0, the
        // lower left pixel. Places beyond the screen hit a wrong pixel or leave the array.
        int at = ((int)(375 - y) * 1334 + (int)(667 + x)) * 4;
        var found = new Color(pixels[at] / 255f, pixels[at + 1] / 255f, pixels[at + 2] / 255f);
        var off = new Vector3(found.R - expected.R, found.G - expected.G, found.B - expected.B);
        Assert.True(off.Length() < 0.03f, $"{found} at {x}, {y} instead of {expected}");
    }

    private static byte[] Plain(int size, SKColor color)
    {
        using var bitmap = new SKBitmap(size, size);
        bitmap.Erase(color);
        return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    [Fact]
    public void A_picture_lays_its_cells_over_their_places_while_it_is_in_sight()
    {
        // Place, look, then left, bottom, width and height from the lower left corner. The first
        // cell has its middle at 16, 48 of 64, so 16 left of and 16 above the picture's middle;
        // the second has it at 48, 16, to the lower right.
        PictureCells.Cell[] cells = [new(0, 1, 8, 40, 16, 16), new(1, 2, 40, 8, 16, 16)];
        byte[] file = PictureCells.Append(Plain(64, SKColors.Red), 7, cells, Plain(32, SKColors.Lime));
        var texture = Texture.Decode(file);
        var plain = Picture(-200, 0, 64, 64, Color.White, new Sprite(texture));
        var small = Picture(200, 0, 32, 32, Color.White, new Sprite(texture));
        // Both pictures share one texture, so a look must show in both. The small one is 32 wide
        // for 64 pixels, which puts its cells 8 from the middle instead of 16.
        void ShowsLooks(Color upper, Color lower)
        {
            Draw();
            foreach (var (image, scale) in new[] { (plain, 1f), (small, 0.5f) })
            {
                Shows(upper, image.Object.LocalPosition.X - 16 * scale, 16 * scale);
                Shows(lower, image.Object.LocalPosition.X + 16 * scale, -16 * scale);
            }
        }

        ShowsLooks(Red, Red);
        // Two pictures with the same texture count as one subject.
        Assert.Equal([7], PictureCells.InSight.Select(seen => seen.Subject));
        texture.Cells!.Show(0, 1);
        ShowsLooks(Green, Red);
        // No cell has look 5 at place 0, so the red beneath comes back there; look 2 at place 1
        // has one.
        texture.Cells.Show(0, 5);
        texture.Cells.Show(1, 2);
        ShowsLooks(Red, Green);
        // A frame without the canvas takes the pictures out of sight, and the looks chosen before
        // are forgotten.
        canvas.Active = false;
        Draw();
        canvas.Active = true;
        ShowsLooks(Red, Red);

        // A file that another hand has changed is still a picture.
        file[^8] ^= 0x40;
        // One flipped bit near the end costs the cells but not the picture, which keeps its width
        // of 64.
        Assert.Equal((64, null), (Texture.Decode(file).Width, Texture.Decode(file).Cells));
        // The cells reach to 56, past a picture that is 24 wide, and no cells come back.
        Assert.Null(Texture.Decode(PictureCells.Append(Plain(24, SKColors.Red), 7, cells, Plain(32, SKColors.Lime))).Cells);
    }

    [Fact]
    public void Pictures_keep_their_colours_times_their_tint()
    {
        var white = Squares(64, 64, Color.White);
        Picture(-300, 200, 40, 40, Red);
        Picture(-200, 200, 40, 40, Blue, white);
        Picture(-100, 200, 40, 40, Color.White, Squares(64, 64, Green));
        Picture(0, 200, 40, 40, Red.WithAlpha(0.5f), white);
        Picture(100, 200, 40, 40, Blue, white).Object.Angles = new(0, 0, 30);
        // The gray square has to come first, as the additive picture adds to what lies under it:
        // 0.5 gray plus full blue gives 0.5, 0.5 and a blue capped at 1.
        Picture(200, 200, 140, 140, new Color(0.5f, 0.5f, 0.5f));
        Picture(200, 200, 40, 40, Blue, white).Additive = true;
        // Colours that come after the mesh was built, on pictures that would be drawn without colours, or without blending.
        Picture(300, 200, 40, 40, Color.White, Squares(64, 64, Color.White)).Object.Add<DropShadow>().Color = Red;
        Picture(400, 200, 40, 40, Color.White, Squares(64, 64, Color.White)).Object.Add<Client.KvGradientColor>().offset = -1;
        Picture(500, 200, 100, 100, Color.White).Object.Add<DropShadow>().Color = Red.WithAlpha(0.5f);
        Draw();
        Shows(Red, -300, 200);
        Shows(Blue, -200, 200);
        Shows(Green, -100, 200);
        Shows(new Color(1, 0.5f, 0.5f), 0, 200);
        Shows(new Color(0.5f, 0.5f, 1), 200, 200);
        // The picture ends at y 180, 20 below its middle, so 179 is shadow alone. The one at 500
        // is 100 high, ends at 150 and is asked at 149.
        Shows(Red, 300, 179);
        Shows(Color.Black, 400, 200);
        Shows(new Color(1, 0.5f, 0.5f), 500, 149);
        Shows(Color.White, -667, -375 + 1);
    }

    [Fact]
    public void A_group_fades_as_one_picture_and_can_lose_its_colours()
    {
        var group = new SceneObject("group", canvas);
        Picture(0, 0, 100, 100, Red, parent: group);
        Picture(50, 0, 100, 100, Blue, parent: group);
        var fade = group.Add<OpacityGroup>();
        fade.Alpha = 0.5f;
        Draw();
        Shows(new Color(1, 0.5f, 0.5f), -30, 0);
        // Blue covers red here, and the group fades after that: half blue over white is 0.5, 0.5,
        // 1. Faded one by one, red would shine through and give 0.5, 0.25, 0.75.
        Shows(new Color(0.5f, 0.5f, 1), 30, 0);
        fade.Alpha = 1;
        fade.Material = new Material("Gray");
        Draw();
        // The material turns colours into brightness, where red weighs about 0.3 and blue about
        // 0.11.
        Shows(new Color(0.3f, 0.3f, 0.3f), -30, 0);
        Shows(new Color(0.11f, 0.11f, 0.11f), 30, 0);
    }

    [Fact]
    public void Masks_cut_by_rectangle_corner_and_picture_also_inside_each_other()
    {
        // Of the four squares the upper left and lower right are opaque, and ByShape cuts the red
        // child to them. With ShowsGraphic off the squares themselves stay unseen, so the clear
        // ones show the white background.
        var squares = Picture(-200, 0, 128, 128, Color.White, Squares(128, 64, Color.White));
        squares.Object.Add<Mask>().ByShape = true;
        squares.Get<Mask>()!.ShowsGraphic = false;
        Picture(0, 0, 300, 300, Red, parent: squares.Object);

        // The disc spans x 50 to 150 and the inner one 100 to 200, so blue may show just in the
        // lens from 100 to 150. The window inside adds a plain rectangle mask that is larger than
        // both.
        var disc = new SceneObject("disc", canvas) { AnchoredPosition = new(100, 0), Size = new(100) };
        disc.Add<Box>().Radius = 50;
        disc.Add<Mask>().ByShape = true;
        var inner = new SceneObject("inner", disc) { AnchoredPosition = new(50, 0), Size = new(100) };
        inner.Add<Box>().Radius = 50;
        inner.Add<Mask>().ByShape = true;
        var window = new SceneObject("window", inner) { Size = new(300) };
        window.Add<Mask>();
        Picture(0, 0, 300, 300, Blue, parent: window);

        Draw();
        Shows(Red, -232, 32);
        Shows(Color.White, -232, -32);
        Shows(Color.White, -300, 0);
        Shows(Blue, 130, 0);
        Shows(Color.White, 160, 0);
        // Inside the disc's rectangle but 61 from its middle, so past the radius of 50; the inner
        // disc would let it through at 40. It shows that the round edge of the outer mask still
        // cuts.
        Shows(Color.White, 146, 40);
    }

    [Fact]
    public void A_camera_draws_its_own_canvas_once_into_a_texture_that_can_be_saved()
    {
        Picture(0, 0, 300, 300, Red);
        var eye = new SceneObject("eye") { Position = new(0, 0, -1000) }.Add<Camera>();
        eye.Enabled = false;
        // Half the height in view: 50 puts 100 units on 100 rows, so a unit is a pixel and the
        // middle lies at column 100, row 50.
        eye.OrthographicSize = 50;
        eye.Background = Color.Clear;
        eye.Target = new RenderTexture(200, 100);
        var stage = new SceneObject("stage").Add<Canvas>();
        stage.Camera = eye;
        Picture(50, 0, 100, 50, Blue, parent: stage.Object);
        eye.Draw();

        var png = Texture.Decode(Screen.ToPng(eye.Target));
        byte[] rows = Screen.Read(png);
        Assert.Equal((200, 100), (png.Width, png.Height));
        // Blue spans columns 100 to 200 and rows 25 to 75. The red picture of the other canvas
        // would cover column 20 if this camera drew it too.
        Assert.Equal([0, 0, 0, 0], rows.AsSpan((50 * 200 + 20) * 4, 4).ToArray());
        Assert.Equal([0, 0, 255, 255], rows.AsSpan((50 * 200 + 150) * 4, 4).ToArray());
        Assert.Equal([0, 0, 0, 0], rows.AsSpan((10 * 200 + 150) * 4, 4).ToArray());
        byte[] soft = Screen.Read(Blur.Soften(eye.Target, 40));
        // Column 95 lies 5 left of the blue edge, where alpha was 0 before; a middling value shows
        // that the blur carried it across.
        Assert.InRange(soft[(50 * 200 + 95) * 4 + 3], 60, 200);
        Draw();
        Shows(Red, 0, 0);
    }

    [Fact]
    public void Cameras_then_sorting_layers_then_the_tree_decide_what_lies_on_top()
    {
        // The names are shared by the whole engine, so they are kept here and put back even when
        // the drawing throws.
        var names = SortingLayer.Names;
        SortingLayer.Names = ["Default", "Top"];
        try
        {
            var raised = new SceneObject("raised", canvas).Add<Canvas>();
            // Red comes first in the tree and would lie under green without its higher layer.
            raised.SortingLayer = "Top";
            Picture(0, 0, 40, 40, Red, parent: raised.Object);
            Picture(0, 0, 80, 80, Green);
            // Made last, but index 0 moves it to the front of its siblings and so beneath them.
            Picture(0, 0, 120, 120, Color.Black).Object.Index = 0;

            var side = new SceneObject("side") { Position = new(0, 0, -1000) }.Add<Camera>();
            side.Depth = 1;
            // The right quarter starts at 0.75 * 1334, about x 333: 320 is still the white camera
            // and 340 the blue one. Its middle lies near x 500, where its canvas shows red.
            side.Viewport = new Rect(0.75f, 0, 0.25f, 1);
            side.Background = Blue;
            var own = new SceneObject("own").Add<Canvas>();
            own.Camera = side;
            Picture(0, 0, 40, 40, Red, parent: own.Object);
            Draw();
        }
        finally { SortingLayer.Names = names; }
        Shows(Red, 0, 0);
        Shows(Green, 30, 0);
        Shows(Color.Black, 50, 0);
        Shows(Color.White, 320, 0);
        Shows(Blue, 340, 0);
        Shows(Red, 500, 0);
    }

    [Fact]
    public void A_model_is_read_lit_and_bent_by_its_bones()
    {
        var eye = new SceneObject("eye") { Position = new(0, 1, -7) }.Add<Camera>();
        eye.Enabled = false;
        eye.Orthographic = false;
        eye.FieldOfView = 24;
        // Clear, so alpha alone tells the model, 255, from empty space, 0.
        eye.Background = Color.Clear;
        eye.Target = new RenderTexture(100, 100, depth: true);
        var cat = ModelFile.Read(Troupe.Client.KvGalleryMascot.Make()).Copy();
        Assert.Equal(5, cat.GetBelow<MeshView>()!.Bones.Count);
        Step();
        eye.Draw();
        byte[] straight = Screen.Read(eye.Target!);
        // Turning the chest must take along what hangs on it, so the two upper places swap between
        // covered and clear while the one at row 81 stays covered.
        cat.FindBelow("chest")!.Angles = new(0, 0, 90);
        eye.Draw();
        byte[] bent = Screen.Read(eye.Target!);
        // The head lies to the left afterwards, the feet stay.
        Assert.Equal((255, 0), (Alpha(straight, 50, 40), Alpha(bent, 50, 40)));
        Assert.Equal((0, 255), (Alpha(straight, 24, 65), Alpha(bent, 24, 65)));
        Assert.Equal((255, 255), (Alpha(straight, 43, 81), Alpha(bent, 43, 81)));

        static int Alpha(byte[] rows, int x, int y) => rows[(y * 100 + x) * 4 + 3];
    }

    [Fact]
    public void A_broken_or_missing_picture_is_named_and_shows_a_stand_in()
    {
        byte[] noise = [.. new byte[64 * 64 * 4].Select((_, i) => (byte)(i * 7919 >> 3))];
        byte[] whole = Screen.ToPng(Texture.FromPixels(64, 64, noise));
        var cut = Texture.Decode(whole[..(whole.Length / 2)], "Card/Cut");
        var broken = Texture.Decode([1, 2, 3], "Card/Broken");
        Assert.Equal((64, 8), (cut.Width, broken.Width));
        Assert.Equal(["'Card/Broken' is no picture that can be read", "the picture 'Card/Cut' ends too early"],
            Logged.Select(entry => entry.Text).Order());
    }

    [Fact]
    public void A_broken_shader_is_named_with_its_line_and_the_picture_still_shows()
    {
        // The shipped folder is a single setting, so the temporary one gets the real shaders as
        // well as the broken one.
        string own = Directory.CreateTempSubdirectory("troupe-shaders-").FullName, shipped = Files.ShippedFolder;
        Directory.CreateDirectory(Path.Combine(own, "Shaders"));
        foreach (string file in Directory.GetFiles(Path.Combine(shipped, "Shaders")))
            File.Copy(file, Path.Combine(own, "Shaders", Path.GetFileName(file)));
        File.WriteAllText(Path.Combine(own, "Shaders", "Broken.frag"), "vec4 shade()\n{\n    return nothing;\n}\n");
        Files.ShippedFolder = own;
        try
        {
            Picture(0, 0, 40, 40, Color.White, Squares(64, 64, Green)).Material = new Material("Broken");
            Draw();
        }
        finally
        {
            // Switched back before the folder is deleted, so the setting does not name a folder
            // that is gone, even when the draw throws.
            Files.ShippedFolder = shipped;
            Directory.Delete(own, true);
        }
        Shows(Green, 0, 0);
        // The faulty statement stands on the third line of the file, and the warning has to give
        // that number.
        Assert.Contains(Logged, entry => entry.Kind == LogKind.Warning && entry.Text.Contains("Broken.frag") && entry.Text.Contains(":3("));
    }
}
