using System.Diagnostics;

namespace Troupe.Engine;

/// <summary>
/// The one running scene: its objects, and whose hook is due when. The loop calls the steps in its settled order.
/// </summary>
public static class Scene
{
    internal static readonly List<SceneObject> Roots = [];

    /// <summary>Counts up when objects or components come, go, switch or change places in the tree.</summary>
    internal static int TreeChanged;

    /// <summary>Counts up when an object that was drawn has moved.</summary>
    internal static int PlacesChanged;

    private static readonly HookList FrameHooks = new(Hook.Frame), LateHooks = new(Hook.LateFrame);
    private static List<Component> due = [], running = [];
    private static readonly List<SceneObject> ResizedObjects = [];
    private static readonly List<(EngineObject Target, double At)> Doomed = [];
    private static long sequence;

    /// <summary>The topmost objects in drawing order.</summary>
    public static IReadOnlyList<SceneObject> TopObjects => Roots;

    /// <summary>The number of objects in the scene, for those who watch for leaks.</summary>
    public static int CountObjects()
    {
        int count = 0;
        foreach (var root in Roots) Count(root, ref count);
        return count;

        static void Count(SceneObject at, ref int count)
        {
            count++;
            foreach (var child in at.ChildList) Count(child, ref count);
        }
    }

    /// <summary>Finds a topmost object, or one below it by path.</summary>
    public static SceneObject? Find(string path)
    {
        int slash = path.IndexOf('/');
        string name = slash < 0 ? path : path[..slash];
        foreach (var root in Roots)
            if (root.Name == name && (slash < 0 ? root : root.Find(path[(slash + 1)..])) is { } found) return found;
        return null;
    }

    internal static long NextSequence() => ++sequence;

    // ---- coming alive ------------------------------------------------------------------------------------

    /// <summary>Runs the creation hooks that a subtree which became active still owes, parents first.</summary>
    internal static void CreateTree(SceneObject at)
    {
        if (!at.ActiveInTree) return;
        for (int i = 0; i < at.ComponentList.Count; i++) Create(at.ComponentList[i]);
        for (int i = 0; i < at.ChildList.Count; i++) CreateTree(at.ChildList[i]);
    }

    /// <summary>Brings every component of a subtree into line with the active flags.</summary>
    internal static void SwitchTree(SceneObject at)
    {
        for (int i = 0; i < at.ComponentList.Count; i++) Switch(at.ComponentList[i]);
        for (int i = 0; i < at.ChildList.Count; i++) SwitchTree(at.ChildList[i]);
    }

    internal static void Activate(Component component)
    {
        Create(component);
        Switch(component);
    }

    internal static void EnabledChanged(Component component)
    {
        TreeChanged++;
        if (component.WasCreated) Switch(component);
    }

    private static void Create(Component component)
    {
        if (component.WasCreated || component.IsLeaving) return;
        component.WasCreated = true;
        component.Call(Hook.Created);
    }

    private static void Switch(Component component)
    {
        if (!component.WasCreated || component.IsLeaving) return;
        bool on = component.Enabled && component.Object.ActiveInTree && !component.IsDestroyed;
        if (!component.WasStarted)
        {
            if (on && !component.StartIsDue) due.Add(component);
            component.StartIsDue = on;
        }
        else if (on != component.IsOn)
        {
            component.IsOn = on;
            if (on) JoinLists(component);
            component.Call(on ? Hook.Enabled : Hook.Disabled);
        }
    }

    private static void JoinLists(Component component)
    {
        if (component.Hooks.Frame) FrameHooks.Add(component);
        if (component.Hooks.LateFrame) LateHooks.Add(component);
    }

    // ---- the steps of a frame ----------------------------------------------------------------------------

    /// <summary>Starts what is due now; returns false when nothing was.</summary>
    internal static bool RunStarts()
    {
        if (due.Count == 0) return false;
        (due, running) = (running, due);
        running.Sort(HookList.ByOrder);
        for (int i = 0; i < running.Count; i++)
        {
            var component = running[i];
            if (!component.StartIsDue || component.IsDoomed) continue;
            component.StartIsDue = false;
            component.WasStarted = component.IsOn = true;
            JoinLists(component);
            component.Call(Hook.Enabled);
            if (component.IsDestroyed) continue;
            component.Call(Hook.Started);
        }
        running.Clear();
        return true;
    }

    /// <summary>Starts until nothing is due. An endless chain of objects that make objects is cut and reported.</summary>
    internal static void RunAllStarts()
    {
        for (int round = 0; RunStarts(); round++)
        {
            if (round < 100) continue;
            Log.Warning("start hooks keep making new objects; the rest starts in the next frame");
            return;
        }
    }

    internal static void RunFrameHooks() => FrameHooks.Run();

    internal static void RunLateHooks() => LateHooks.Run();

    internal static void Resized(SceneObject target)
    {
        if (!target.InScene || target.ResizeIsDue) return;
        foreach (var component in target.ComponentList)
        {
            if (!component.Hooks.Resized) continue;
            target.ResizeIsDue = true;
            ResizedObjects.Add(target);
            return;
        }
    }

    internal static void RunResizedHooks()
    {
        for (int i = 0; i < ResizedObjects.Count; i++)
        {
            var target = ResizedObjects[i];
            target.ResizeIsDue = false;
            if (!target.ActiveInTree) continue;
            for (int c = 0; c < target.ComponentList.Count; c++)
            {
                var component = target.ComponentList[c];
                if (!component.Hooks.Resized || !component.WasCreated) continue;
                component.Call(Hook.Resized);
            }
        }
        ResizedObjects.Clear();
    }

    /// <summary>Tells every created component that the window was minimised, lost the keyboard or closes.</summary>
    internal static void Tell(Hook hook, bool on = false)
    {
        var all = new List<Component>();
        foreach (var root in Roots) root.GetAllBelow(all, true);
        foreach (var component in all)
        {
            if (component.WasCreated && !component.IsDestroyed) component.Call(hook, on);
        }
    }

    // ---- destruction -------------------------------------------------------------------------------------

    internal static void Doom(EngineObject target, float afterSeconds)
    {
        if (afterSeconds <= 0) MarkDoomed(target, true);
        Doomed.Add((target, Time.Now + afterSeconds));
    }

    /// <summary>What is moved out of a doomed tree lives on, and what is moved into one does not.</summary>
    internal static void MovedInTree(SceneObject moved)
    {
        if (Doomed.Count == 0) return;
        MarkDoomed(moved, false);
        foreach (var (target, at) in Doomed)
        {
            if (at > Time.Now) continue;
            if (target is SceneObject o && o.Contains(moved)) MarkDoomed(moved, true);
            else if (moved.Contains(target as SceneObject ?? (target as Component)?.Object)) MarkDoomed(target, true);
        }
    }

    private static void MarkDoomed(EngineObject target, bool doomed)
    {
        if (target is Component one) one.IsDoomed = doomed;
        if (target is not SceneObject at) return;
        foreach (var component in at.ComponentList) component.IsDoomed = doomed;
        foreach (var child in at.ChildList) MarkDoomed(child, doomed);
    }

    internal static void RunDestruction()
    {
        for (int i = 0; i < Doomed.Count; i++)
        {
            var (target, at) = Doomed[i];
            if (at > Time.Now) continue;
            EngineObject.DestroyNow(target);
            Doomed[i] = default;
        }
        Doomed.RemoveAll(d => d.Target is null);
    }

    internal static void Remove(SceneObject target)
    {
        var parts = new List<Component>();
        target.GetAllBelow(parts, true);
        foreach (var component in parts) SwitchOff(component);
        foreach (var component in parts) Bury(component);
        target.Detach();
        MarkTree(target);
    }

    private static void MarkTree(SceneObject at)
    {
        foreach (var component in at.ComponentList)
        {
            // The hooks that ran just now may have added it.
            component.StartIsDue = component.IsOn = false;
            component.MarkDestroyed();
        }
        foreach (var child in at.ChildList) MarkTree(child);
        at.MarkDestroyed();
    }

    internal static void Remove(Component component)
    {
        SwitchOff(component);
        Bury(component);
        component.Object.ComponentList.Remove(component);
        TreeChanged++;
    }

    private static void SwitchOff(Component component)
    {
        component.StartIsDue = false;
        component.IsLeaving = true;
        if (!component.IsOn) return;
        component.IsOn = false;
        component.Call(Hook.Disabled);
    }

    private static void Bury(Component component)
    {
        if (component.WasCreated)
        {
            component.WasCreated = false;
            component.Call(Hook.Destroyed);
        }
        Routine.StopAll(component);
        component.EndLifetime();
    }

    /// <summary>Empties the scene, so that the next test begins with nothing.</summary>
    internal static void Clear()
    {
        while (Roots.Count > 0) EngineObject.DestroyNow(Roots[^1]);
        RunDestruction();
        Doomed.Clear();
        due.Clear();
        FrameHooks.Clear();
        LateHooks.Clear();
        ResizedObjects.Clear();
        Debug.Assert(running.Count == 0);
    }
}
