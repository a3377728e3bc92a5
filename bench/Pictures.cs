/*
 * Compares the engine with two peers over one scene: Draw builds it from scene objects in this
 * process, while Peer starts a program and takes its figures from its output. All three run twice
 * in turns, and FrameCost.Or keeps the smaller time and the smaller work, which may come from
 * different runs.
 */
using System.Diagnostics;
using Troupe.Engine;

namespace Troupe.Bench;

/// <summary>10,000 small moving pictures as scene objects, against two peers that only draw quads.</summary>
internal static class Pictures
{
    [Measure("pictures")]
    public static void Measure()
    {
        // In turns, and the better one counts: other work on the machine comes and goes.
        var (own, batch, raylib) = (Draw(), Peer("spritebatch"), Peer("raylib"));
        own = own.Or(Draw());
        batch = batch.Or(Peer("spritebatch"));
        raylib = raylib.Or(Peer("raylib"));
        Console.WriteLine($"here        {own}");
        Compare("SpriteBatch", batch);
        Compare("Raylib", raylib);

        // Ratios are peer over own, so a number above 1 favours the engine: 6 ms against 4 ms
        // prints 1.5.
        void Compare(string name, FrameCost peer) =>
            Console.WriteLine($"{name,-12}{peer}: {peer.Time / own.Time:0.0} times as long, {peer.Work / own.Work:0.0} times the work");
    }

    private static FrameCost Draw()
    {
        Loop.Begin(byHand: true);
        Window.Open("bench");
        var camera = new SceneObject("camera") { Position = new(0, 0, -1000) }.Add<Camera>();
        camera.Background = Color.White;
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        var sprite = new Sprite(Texture.FromPixels(MovingPictures.TextureSize, MovingPictures.TextureSize, MovingPictures.Pixels()));
        var pictures = new SceneObject[MovingPictures.Count];
        for (int i = 0; i < pictures.Length; i++)
        {
            pictures[i] = new SceneObject("picture", canvas) { Size = new(MovingPictures.Size) };
            pictures[i].Add<Image>().Sprite = sprite;
        }
        // Positions are set before Loop.Step inside the timed action, so moving 10,000 objects is
        // part of the cost.
        var cost = MovingPictures.Measure(frame =>
        {
            for (int i = 0; i < pictures.Length; i++) pictures[i].AnchoredPosition = MovingPictures.Place(i, frame);
            Loop.Step();
        });
        // Draw runs twice in one process, so the scene has to be emptied for the next run.
        Window.Close();
        Scene.Clear();
        return cost;
    }

    /// <summary>Peers draw in a process of their own, since each brings its own window library.</summary>
    private static FrameCost Peer(string word)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "../../Peers/release/Troupe.Peers");
        var start = new ProcessStartInfo(program, word) { RedirectStandardOutput = true, RedirectStandardError = true };
        using var peer = Process.Start(start)!;
        string said = peer.StandardOutput.ReadToEnd();
        peer.WaitForExit();
        // The last line counts, as a library may print lines above it. Parse yields null unless
        // that line is two numbers, such as "3.2 11.5".
        return FrameCost.Parse(said.Trim().Split('\n')[^1]) ?? throw new InvalidOperationException($"{word} did not run: {said}");
    }
}
