/*
 * Start takes the first step at once and lists the routine if it has not ended; StepAll later
 * moves on those whose wait is over. What the enumerator yields is kept in waitsFor, from which
 * IsDue decides. Ending only sets a flag, and StepAll drops the routine when it comes to it.
 */
using System.Collections;

namespace Troupe.Engine;

/// <summary>Steps spread over frames, on the loop's thread; see <see cref="Component.StartRoutine"/>.</summary>
public sealed class Routine
{
    private static List<Routine> running = [], stepping = [];
    private readonly Component owner;
    private readonly IEnumerator steps;
    private object? waitsFor;
    private int steppedIn;

    private Routine(Component owner, IEnumerator steps)
    {
        this.owner = owner;
        this.steps = steps;
    }

    public bool IsEnded { get; private set; }

    public void Stop() => IsEnded = true;

    internal static Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (!owner.IsLeaving) routine.Step();
        // The first step may have destroyed its owner.
        if (owner.IsLeaving) routine.Stop();
        if (!routine.IsEnded) running.Add(routine);
        return routine;
    }

    internal static void StopAll(Component owner)
    {
        // Both lists are searched because this may be called from within StepAll, when those not
        // yet reached are still in stepping.
        foreach (var routine in running) if (ReferenceEquals(routine.owner, owner)) routine.Stop();
        foreach (var routine in stepping) if (ReferenceEquals(routine.owner, owner)) routine.Stop();
    }

    /// <summary>Steps all whose wait is over; at the frame's end only those that wait for it.</summary>
    internal static void StepAll(bool atEnd)
    {
        if (running.Count == 0) return;
        (running, stepping) = (stepping, running);
        int kept = 0;
        for (int i = 0; i < stepping.Count; i++)
        {
            var routine = stepping[i];
            if (!routine.IsEnded) routine.StepIfDue(atEnd);
            // Keeps the old order ahead of routines started during this pass, which were appended
            // to running and are not stepped until the next one.
            if (!routine.IsEnded) running.Insert(kept++, routine);
        }
        stepping.Clear();
    }

    private void StepIfDue(bool atEnd)
    {
        try
        {
            if (!IsDue(atEnd)) return;
        }
        catch (Exception e)
        {
            Fail(e);
            return;
        }
        Step();
    }

    /// <summary>
    /// After a plain yield the frame number matters: a routine started by a hook in frame 7 is
    /// passed over by that frame's StepAll and goes on in frame 8. A routine waited for counts as
    /// over however it ended, also by Stop or a failure.
    /// </summary>
    private bool IsDue(bool atEnd) => waitsFor switch
    {
        Wait wait => wait.AtEnd == atEnd && wait.IsOver,
        Routine other => !atEnd && other.IsEnded,
        _ => !atEnd && steppedIn != Time.Frame,
    };

    private void Step()
    {
        steppedIn = Time.Frame;
        try
        {
            // A yielded enumerator becomes a routine of the same owner and takes its first step
            // right here; this one then waits for its end.
            if (!steps.MoveNext()) IsEnded = true;
            else waitsFor = steps.Current is IEnumerator inner ? Start(owner, inner) : steps.Current;
        }
        catch (Exception e) { Fail(e); }
    }

    private void Fail(Exception e)
    {
        IsEnded = true;
        Log.Exception(e, owner);
    }

    internal static void Clear()
    {
        running.Clear();
        stepping.Clear();
    }
}
