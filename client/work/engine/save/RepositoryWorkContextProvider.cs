/*
 * Throws when nothing is stored, but passes on Load's null when the stored run was unreadable.
 */
namespace Kv.Work;

/// <summary>Resumes the saved run.</summary>
public sealed class RepositoryWorkContextProvider(IWorkContextRepository repository) : IWorkContextProvider
{
    public ValueTask<WorkContext?> ProvideAsync(CancellationToken ct) =>
        repository.HasStoredContext() ? new(repository.Load()) : throw new WorkPartException("repository内にcontextが存在しません");
}
