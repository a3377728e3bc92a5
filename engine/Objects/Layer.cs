namespace Troupe.Engine;

/// <summary>The numbers of the drawing layers; a camera's mask has one bit for each.</summary>
public static class Layer
{
    private static readonly List<string> Names = ["Default", "UI", "Unmirrored", "RenderFilter", "RenderTarget"];

    /// <summary>
    /// What stands on the last two is filmed for screens within the scene. Templates give the masks of cameras as numbers, so these numbers
    /// may not change.
    /// </summary>
    public const int Default = 0, UI = 1, Unmirrored = 2, RenderFilter = 3, RenderTarget = 4;

    /// <summary>The number of a layer by its name, given out at first use; 32 fit.</summary>
    public static int Of(string name)
    {
        int index = Names.IndexOf(name);
        if (index >= 0) return index;
        if (Names.Count == 32) throw new InvalidOperationException($"no layer left for {name}");
        Names.Add(name);
        return Names.Count - 1;
    }
}
