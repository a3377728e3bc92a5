/*
 * Steps each registered item once per Run. The lists are swapped first, so an item registered
 * during a step lands in the other list and first moves on the next call.
 */
using R3;

namespace Troupe.Engine;

/// <summary>Lets observable streams step with the loop, after the frame hooks.</summary>
internal sealed class LoopFrameProvider : FrameProvider
{
    public static readonly LoopFrameProvider Instance = new();

    private List<IFrameRunnerWorkItem> items = [], running = [];

    public override long GetFrameCount() => Time.Frame;

    public override void Register(IFrameRunnerWorkItem callback) => items.Add(callback);

    public void Run()
    {
        if (items.Count == 0) return;
        (items, running) = (running, items);
        int kept = 0;
        foreach (var item in running)
        {
            bool goesOn = false;
            try { goesOn = item.MoveNext(Time.Frame); }
            catch (Exception e) { Log.Exception(e); }
            // Survivors go in front of newcomers in their old order; an item that returns false or
            // throws is dropped.
            if (goesOn) items.Insert(kept++, item);
        }
        running.Clear();
    }

    public void Clear()
    {
        items.Clear();
        running.Clear();
    }
}
