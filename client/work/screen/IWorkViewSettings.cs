namespace Kv.Work;

/// <summary>How one kind of run looks. The colours follow the list of tasks.</summary>
public interface IWorkViewSettings
{
    /// <summary>What the weeks lead up to.</summary>
    string GoalName { get; }

    IReadOnlyList<Color> TaskMainColors { get; }
    IReadOnlyList<Color> TaskOutlineColors { get; }
    IReadOnlyList<Color> FeelingCutinColors { get; }
}
