/*
 * Draws the roster's idols from three sides onto one sheet and saves it as a picture, once with
 * fine meshes and once with coarse ones. The outer Draw sets up loop and window; the inner has a
 * camera render into a texture, then builds, turns and captures one model after another. Each pass
 * removes its models and its camera, so that the next doesn't find them in the scene.
 */
using SkiaSharp;
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Art;
using Troupe.World.Cast;
using Troupe.World.Figures;
using Look = Troupe.World.Art.Look;

namespace Troupe.Bench;

/// <summary>All idols from the front, the side and behind, to be looked at: nothing is measured.</summary>
internal static class FigureSheet
{
    private const int Width = 260, Height = 560, Columns = 15;

    private static readonly float[] Turns = [15, 100, 190];

    [Measure("the idols from all sides")]
    private static void Draw()
    {
        TypeNames.Add(typeof(KvDef).Assembly);
        Loop.Begin(byHand: true);
        Window.Open("bench", unseen: true);
        Draw("fine", isCoarse: false, isGrand: false);
        Draw("coarse", isCoarse: true, isGrand: true);
        Window.Close();
        Scene.Clear();
    }

    private static void Draw(string name, bool isCoarse, bool isGrand)
    {
        var camera = new SceneObject("camera") { Position = new(0, 0.88f, -8) }.Add<Camera>();
        camera.Orthographic = false;
        camera.FieldOfView = 13;
        camera.Far = 20;
        camera.Background = new Color(0.82f, 0.8f, 0.92f);
        var picture = camera.Target = new RenderTexture(Width, Height, depth: true);
        // Fifteen columns hold five idols at three turns each, so a roster divisible by five fills
        // whole rows.
        using var sheet = SKSurface.Create(new SKImageInfo(Width * Columns, Height * Roster.Idols.Count * Turns.Length / Columns));
        int tile = 0;
        foreach (var look in Roster.Idols.Select(Look.Of))
        {
            var model = ModelFile.Read(new FigureModel(look).Write(Outfit.Stage(look, isGrand))).Copy();
            model.Get<ZlClothManager>()!.Enabled = false;
            foreach (var view in model.GetAllBelow<MeshView>()) view.UsesCoarse = isCoarse;
            foreach (float turn in Turns)
            {
                model.Angles = new(0, turn, 0);
                // Draws the new angle; without it the texture would still show the last one.
                Loop.Step();
                using var seen = SKImage.FromEncodedData(Screen.ToPng(picture));
                // Tile 17 lands in column 2 of row 1, at 520, 560. The column is worked out before
                // the counter goes up.
                sheet.Canvas.DrawImage(seen, tile % Columns * Width, tile++ / Columns * Height, SKSamplingOptions.Default);
            }
            EngineObject.DestroyNow(model);
        }
        EngineObject.DestroyNow(camera.Object);
        string file = Path.GetFullPath(Path.Combine(World.World.Folder, "..", $"idols-{name}.jpg"));
        File.WriteAllBytes(file, Swatches.Encode(sheet));
        Console.WriteLine(file);
    }
}
