/*
 * Draws a task for each idol but the chosen one; draws are independent, so idols may share a task
 * and some tasks may stay empty.
 */
namespace Kv.Work;

/// <summary>Places the other idols by chance.</summary>
public sealed class PseudoTemporaryAssignmentsBuilder : ITemporaryAssignmentsBuilder
{
    public AssignmentsBuilder Build(IWorkContext context, Idol produceIdol)
    {
        var assignments = new AssignmentsBuilder(context.TaskList);
        foreach (var idol in context.ProduceUnit.Idols.Where(idol => idol != produceIdol))
            assignments[context.TaskList[Loop.Random.Next(context.TaskList.Count)]].Add(idol);
        return assignments;
    }
}
