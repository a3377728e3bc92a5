/*
 * Draws one page in two states and compares their cost. Page builds the scene; Draw first shifts
 * its root in each frame, then leaves it alone and measures time and allocated bytes over separate
 * runs of steps.
 */
using System.Numerics;
using Troupe.Engine;

namespace Troupe.Bench;

internal static class PageBench
{
    /// <summary>
    /// A page of 300 widgets that all are drawn anew in each frame; the goal is under 16 ms with the software renderer. Then
    /// the same page at rest: no bytes at all, and under a millisecond.
    /// </summary>
    [Measure("a page of 300 widgets")]
    private static void Draw()
    {
        Loop.Begin(byHand: true);
        Window.Open("bench");
        var root = Page();
        var moving = FrameCost.Of(frame =>
        {
            // The height alternates between 0 and 1, so that no two successive frames find the
            // page in the same place.
            root.LocalPosition = new Vector3(0, frame % 2, 0);
            Loop.Step();
        });
        Loop.Step();
        double resting = Clock.Median(() => Loop.Step(), 1000);
        // Bytes are counted in a loop of their own, because Clock.Median allocates an array for
        // its times.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++) Loop.Step();
        long bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        Console.WriteLine($"moving {moving}, in {Renderer.Calls} calls");
        // Dividing by 1000.0 keeps fractions: a single 24-byte object in 1000 frames still shows,
        // as 0.024.
        Console.WriteLine($"resting {resting,7:0.000} ms a frame, {bytes / 1000.0} bytes");
        Window.Close();
        Scene.Clear();
    }

    /// <summary>
    /// Returns the page's root, which the caller moves. A hundred cards with a Box, an Image and a
    /// Text each make the 300 widgets.
    /// </summary>
    private static SceneObject Page()
    {
        var camera = new SceneObject("camera") { Position = new(0, 0, -1000) }.Add<Camera>();
        camera.Background = Color.Parse("#fffdf8");
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        var page = new SceneObject("page", canvas);
        var sprite = new Sprite(Texture.FromPixels(MovingPictures.TextureSize, MovingPictures.TextureSize, MovingPictures.Pixels()));
        for (int i = 0; i < 100; i++)
        {
            // Ten columns and ten rows around the centre: card 0 stands at (-585, -324), card 99
            // at (585, 324).
            var at = new Vector2(i % 10 * 130 - 585, i / 10 * 72 - 324);
            var card = new SceneObject("card", page) { AnchoredPosition = at, Size = new(122, 64) };
            var box = card.Add<Box>();
            box.Lower = Color.Parse("#ffe6ec");
            box.Border = 2;
            box.BorderColor = Color.Parse("#2fb3bd");
            box.ShadowSize = 8;
            new SceneObject("icon", card) { AnchoredPosition = new(-38, 0), Size = new(32) }.Add<Image>().Sprite = sprite;
            var text = new SceneObject("title", card) { AnchoredPosition = new(18, 0), Size = new(76, 40) }.Add<Text>();
            text.Content = $"公演 {i}";
            text.FontSize = 20;
            text.Color = Color.Parse("#2b3150");
        }
        return page;
    }
}
