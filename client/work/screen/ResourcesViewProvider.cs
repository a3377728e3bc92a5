namespace Kv.Work;

/// <summary>Makes each view from the template of its class's name. It is hidden until it shows itself.</summary>
public sealed class ResourcesViewProvider(string directory) : IViewProvider
{
    public ValueTask<T> ProvideAsync<T>(SceneObject parent, CancellationToken ct) where T : IView
    {
        var view = Resources.Load<SceneObject>($"{directory}/{typeof(T).Name}")?.Copy(parent)
            ?? throw new WorkPartException($"there is no view '{typeof(T).Name}' in '{directory}'");
        view.Active = false;
        return new(view.Components.OfType<T>().First());
    }
}
