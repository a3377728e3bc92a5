/*
 * Scrolls a list of ten thousand rows in a window, stepping the loop by hand, and prints the frame
 * cost, the garbage and how many row objects served how many rows. The same local function first
 * warms the buffers up and then runs inside the measurement. Loop, window and page have to be up,
 * and one step taken, before the scrolling starts.
 */
using System.Numerics;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Bench;

internal static class ListBench
{
    /// <summary>The goal is a frame of 16 ms without a byte of garbage, with the software renderer.</summary>
    [Measure("scrolling a list of 10,000 rows")]
    private static void Measure()
    {
        TypeNames.Add(typeof(KvDef).Assembly);
        Loop.Begin(byHand: true);
        Window.Open("bench");
        new SceneObject("camera") { Position = new(0, 0, -1000) }.Add<Camera>().Background = Color.White;
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        var page = Resources.Load<SceneObject>("Gallery/Lists")!.Copy(canvas);
        var list = page.GetAllBelow<KvScrollListFast>(true).Find(l => l.itemNumPerGroup == 10_000)!;
        var content = list.Get<ScrollView>()!.Content!;
        Loop.Step();

        // Until every buffer has held as much as it ever will.
        for (int i = 0; i < 300; i++) Scroll();

        long allocated = 0, rows = 0;
        // Hooked up after the warm-up, so that only rows met during the measurement count.
        foreach (var item in list.GetScrollItems()!) ((KvScrollItemFast)item).cb_OnItemIndexChanged += _ => rows++;
        var cost = MovingPictures.Measure(frame =>
        {
            // Read before frame 100 scrolls and after frame 299 has, which spans the 200 frames
            // divided by below.
            if (frame == 100) allocated = GC.GetAllocatedBytesForCurrentThread();
            Scroll();
            if (frame == 299) allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        });
        Console.WriteLine($"{cost}, {allocated / 200.0:0.#} bytes of garbage, {list.GetScrollItems()!.Count} row objects for {rows} rows");
        Window.Close();
        Scene.Clear();

        void Scroll()
        {
            content.AnchoredPosition += new Vector2(0, 90);
            Loop.Step();
        }
    }
}
