using ModelViewEngine.IO;

namespace ModelViewEngine;

public static class ModelViewerStarter
{
    /// <summary>Builds a scene of its own; it ends with <see cref="ModelViewManager.Dispose"/>.</summary>
    public static ModelViewManager StartViewer(InputData input)
    {
        var root = Resources.Load<SceneObject>("ModelViewer/ModelViewManager")!.Copy();
        root.Active = true;
        var manager = root.Get<ModelViewManager>()!;
        manager.Initialize(input);
        return manager;
    }
}
