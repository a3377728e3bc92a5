namespace Troupe.Engine;

/// <summary>The one table of sorting layers, back to front.</summary>
public static class SortingLayer
{
    public static IReadOnlyList<string> Names { get; set; } = ["Default"];

    public static int Of(string? name) => name is null ? 0 : Math.Max(0, Names.ToList().IndexOf(name));
}
