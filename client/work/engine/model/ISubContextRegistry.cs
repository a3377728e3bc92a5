namespace Kv.Work;

/// <summary>The typed pieces of a run's state.</summary>
public interface ISubContextRegistry
{
    /// <summary>The first one of the type, or null.</summary>
    T? Find<T>() where T : class, ISubContext;
}
