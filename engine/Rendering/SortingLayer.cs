namespace Troupe.Engine;

/// <summary>The one table of sorting layers, back to front.</summary>
public static class SortingLayer
{
    public static IReadOnlyList<string> Names { get; set; } = ["Default"];

    /// <summary>Asked for each canvas whenever the order of drawing is made anew, so it leaves no garbage.</summary>
    public static int Of(string? name)
    {
        for (int i = 0; i < Names.Count; i++)
            if (Names[i] == name) return i;
        return 0;
    }
}
