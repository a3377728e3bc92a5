/*
 * Keeps sub-contexts in the order of registration and finds them by type.
 */
namespace Kv.Work;

/// <inheritdoc cref="ISubContextRegistry"/>
public sealed class SubContextRegistry : ISubContextRegistry
{
    private readonly List<ISubContext> subContexts = [];

    public void Register(ISubContext subContext) => subContexts.Add(subContext);

    /// <summary>
    /// Among several that fit T the first registered wins; null when none does.
    /// </summary>
    public T? Find<T>() where T : class, ISubContext => subContexts.OfType<T>().FirstOrDefault();

    public override string ToString() => $"{{ SubContexts = [{string.Join(", ", subContexts)}] }}";
}
