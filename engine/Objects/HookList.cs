namespace Troupe.Engine;

/// <summary>
/// The components that want one hook each frame, by order and age. Those switched off stay until the next run, so
/// that hooks may switch anything at any time.
/// </summary>
internal sealed class HookList(Hook hook)
{
    public static readonly Comparison<Component> ByOrder = (a, b) =>
        a.Hooks.Order != b.Hooks.Order ? a.Hooks.Order.CompareTo(b.Hooks.Order) : a.Sequence.CompareTo(b.Sequence);

    private readonly List<Component> members = [];
    private readonly HashSet<Component> present = [];
    private bool unsorted;

    public void Add(Component component)
    {
        if (!present.Add(component)) return;
        if (members.Count > 0 && ByOrder(members[^1], component) > 0) unsorted = true;
        members.Add(component);
    }

    public void Run()
    {
        if (unsorted)
        {
            members.Sort(ByOrder);
            unsorted = false;
        }
        int count = members.Count, kept = 0;
        for (int i = 0; i < count; i++)
        {
            var component = members[i];
            if (!component.IsOn)
            {
                present.Remove(component);
                continue;
            }
            members[kept++] = component;
            if (component.IsDoomed) continue;
            component.Call(hook);
        }
        if (kept == count) return;
        // What joined during the run stands behind the old members.
        members.RemoveRange(kept, count - kept);
    }

    public void Clear()
    {
        members.Clear();
        present.Clear();
        unsorted = false;
    }
}
