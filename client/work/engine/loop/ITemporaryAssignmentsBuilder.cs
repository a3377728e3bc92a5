namespace Kv.Work;

/// <summary>Places every idol of the unit but the produce idol.</summary>
public interface ITemporaryAssignmentsBuilder
{
    AssignmentsBuilder Build(IWorkContext context, Idol produceIdol);
}
