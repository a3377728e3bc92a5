namespace Kv.Work;

/// <summary>Makes the views of a run.</summary>
public interface IViewProvider
{
    ValueTask<T> ProvideAsync<T>(SceneObject parent, CancellationToken ct) where T : IView;
}
