namespace ModelViewEngine.IO;

/// <summary>The objects that make up one stage.</summary>
public readonly struct StagePack(IEnumerable<SceneObject> stageObjects)
{
    public SceneObject[] StageObjects { get; } = [.. stageObjects];
}
