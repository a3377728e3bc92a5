namespace Kv.Work;

/// <summary>Makes the two selector views that need no screen; they are asked for by their interfaces.</summary>
/// <param name="wait">Milliseconds until a view has chosen.</param>
public sealed class PseudoViewProvider(int wait) : IViewProvider
{
    public ValueTask<T> ProvideAsync<T>(SceneObject parent, CancellationToken ct) where T : IView
    {
        IView view = typeof(T).IsAssignableTo(typeof(IIdolSelectorView)) ? new PseudoIdolSelectorView(wait)
            : typeof(T).IsAssignableTo(typeof(ITaskSelectorView)) ? new PseudoTaskSelectorView(wait)
            : throw new NotSupportedException(typeof(T).Name);
        return new((T)view);
    }
}
