namespace Kv.Work;

/// <summary>Finds tasks in the table of one kind of quest.</summary>
public sealed class MasterQuestWorkProvider<T> : IMasterQuestWorkProvider where T : KvMasterQuestWork, new()
{
    public KvMasterQuestWork Provide(Task task) =>
        KvMasterManager.GetMasterDataSingle<T>(task.Id) ?? throw new WorkPartException($"存在しないTask : {task}");
}
