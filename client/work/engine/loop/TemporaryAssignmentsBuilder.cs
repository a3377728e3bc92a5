namespace Kv.Work;

/// <summary>Fills the tasks in the unit's order, with as many idols each as the week says.</summary>
public sealed class TemporaryAssignmentsBuilder : ITemporaryAssignmentsBuilder
{
    public AssignmentsBuilder Build(IWorkContext context, Idol produceIdol)
    {
        if (context.CurrentWeekCondition is not IIdolAssignmentWeekCondition week) throw new WorkPartException();
        var others = new Queue<Idol>(context.ProduceUnit.Idols.Where(idol => idol != produceIdol));
        var assignments = new AssignmentsBuilder(context.TaskList);
        foreach (var (index, count) in week.IdolCountsPerTask.Index())
            for (int i = 0; i < count; i++) assignments[context.TaskList[index]].Add(others.Dequeue());
        return assignments;
    }
}
