namespace Kv.Work;

/// <summary>The week's result is to be on the screen.</summary>
public sealed class ShowWorkResultAction(Schedule schedule) : IAction
{
    public Schedule Schedule { get; } = schedule;

    /// <summary>False in a run that was read back: its executer has shown nothing.</summary>
    [field: NonSerialized]
    public bool IsShown { get; } = true;
}
