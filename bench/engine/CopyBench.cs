/*
 * Times the copying of an inactive page with 60 rows of four cells, 301 objects with the root.
 * Rows carry a Box, and cells alternate between Image and Text.
 */
using System.Numerics;
using Troupe.Engine;

namespace Troupe.Bench;

internal static class CopyBench
{
    /// <summary>The goal is a millisecond for a template of 300 objects, its hooks included.</summary>
    [Measure("copying a template of 300 objects")]
    private static void Copy()
    {
        Loop.Begin(byHand: true);
        var root = new SceneObject("page") { Active = false };
        for (int i = 0; i < 60; i++)
        {
            var row = new SceneObject($"row{i}", root) { AnchoredPosition = new Vector2(0, i * 40) };
            row.Add<Box>().Radius = i;
            for (int c = 0; c < 4; c++)
            {
                var cell = new SceneObject($"cell{c}", row) { Size = new Vector2(40) };
                if (c % 2 == 0) cell.Add<Image>().Color = Color.Black;
                else cell.Add<Text>().Content = "例文";
            }
        }
        // The copy is destroyed within the timed action, so the figure includes that, and 400
        // copies don't pile up.
        double copied = Clock.Median(() => EngineObject.DestroyNow(root.Copy()), 200, 200);
        Console.WriteLine($"{copied:0.000} ms");
    }
}
