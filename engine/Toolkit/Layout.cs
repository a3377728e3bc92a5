namespace Troupe.Engine;

/// <summary>
/// Keeps placed rows, columns, grids and fitted texts right: whoever reads a place or a size gets it settled.
/// </summary>
public static class Layout
{
    private const int MostRounds = 20;

    private static List<SceneObject> due = [], running = [];
    private static readonly Comparison<SceneObject> DeepestFirst = (a, b) => b.LayoutDepth.CompareTo(a.LayoutDepth);
    private static bool isSettling;

    /// <summary>Settles everything that is due; cheap when nothing is.</summary>
    public static void Settle()
    {
        if (due.Count > 0 && !isSettling) SettleDue();
    }

    /// <summary>The children of the object came, went, switched or changed their size, or it did so itself.</summary>
    internal static void Changed(SceneObject? at)
    {
        if (at is { Arranges: true, LayoutIsDue: false }) Add(at);
    }

    /// <summary>Something in the component itself has changed.</summary>
    internal static void Due(Component component)
    {
        if (component.Object is not { } at) return;
        at.Arranges = true;
        if (!at.LayoutIsDue) Add(at);
    }

    private static void Add(SceneObject at)
    {
        at.LayoutIsDue = true;
        due.Add(at);
    }

    /// <summary>Inner objects go first, since outer ones may take their size from them.</summary>
    private static void SettleDue()
    {
        isSettling = true;
        try
        {
            for (int round = 0; due.Count > 0 && round < MostRounds; round++)
            {
                (due, running) = (running, due);
                if (running.Count > 1)
                {
                    foreach (var at in running) at.LayoutDepth = DepthOf(at);
                    running.Sort(DeepestFirst);
                }
                for (int i = 0; i < running.Count; i++)
                {
                    running[i].LayoutIsDue = false;
                    Arrange(running[i]);
                }
                running.Clear();
            }
            if (due.Count == 0) return;
            Log.Warning($"the layout of {due[0]} never comes to rest");
            foreach (var at in due) at.LayoutIsDue = false;
            due.Clear();
        }
        finally { isSettling = false; }
    }

    private static void Arrange(SceneObject at)
    {
        if (at.IsDestroyed) return;
        foreach (var component in at.ComponentList)
        {
            if (component is not IArranges { IsOn: true } arranges || !component.Enabled) continue;
            try { arranges.Arrange(); }
            catch (Exception e) { Log.Exception(e, component); }
        }
    }

    private static int DepthOf(SceneObject at)
    {
        int depth = 0;
        for (var above = at.Parent; above is not null; above = above.Parent) depth++;
        return depth;
    }
}
