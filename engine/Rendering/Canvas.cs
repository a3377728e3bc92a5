namespace Troupe.Engine;

/// <summary>
/// The root of a flat picture, drawn by its camera; a canvas below another one may have a place of its own among
/// the sorting layers. The topmost one has the size of what its camera sees.
/// </summary>
public sealed class Canvas : Component
{
    private static readonly List<Canvas> Live = [];
    private Camera? camera;
    private string? sortingLayer;
    private int order;

    /// <summary>Null for the main camera.</summary>
    [Set] public Camera? Camera { get => camera; set { camera = value; Scene.TreeChanged++; Fit(); } }

    /// <summary>One of <see cref="SortingLayer"/>; null for the place in the canvas above.</summary>
    [Set] public string? SortingLayer { get => sortingLayer; set { sortingLayer = value; Scene.TreeChanged++; } }

    /// <summary>Within the layer, low ones first.</summary>
    [Set] public int Order { get => order; set { order = value; Scene.TreeChanged++; } }

    /// <summary>Whether the pointer can hit its graphics.</summary>
    [Set] public bool TakesPointer { get; set; } = true;

    /// <summary>The camera that draws it: its own or that of the canvas above.</summary>
    public Camera? DrawnBy => camera != null ? camera : Above is { } above ? above.DrawnBy : Engine.Camera.Main;

    private Canvas? Above => Object.Parent?.GetAbove<Canvas>(true);

    protected override void OnCreated()
    {
        Live.Add(this);
        Fit();
    }

    protected override void OnStarted() => Fit();

    protected override void OnDestroyed() => Live.Remove(this);

    /// <summary>After the screen or what a camera sees has changed.</summary>
    internal static void FitAll()
    {
        foreach (var canvas in Live) canvas.Fit();
    }

    private void Fit()
    {
        if (Object is null || !Object.InScene || Above is not null) return;
        Object.Size = DrawnBy is { Orthographic: true } by ? by.VisibleSize : Screen.Size;
    }
}
