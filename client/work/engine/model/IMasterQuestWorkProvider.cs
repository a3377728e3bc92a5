namespace Kv.Work;

/// <summary>Where views find a task's name and pictures.</summary>
public interface IMasterQuestWorkProvider
{
    KvMasterQuestWork Provide(Task task);
}
