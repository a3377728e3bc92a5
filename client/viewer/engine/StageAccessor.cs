/*
 * Puts a stage's objects under the accessor's own object, so that one Active flag shows or hides
 * them together.
 */
namespace ModelViewEngine.Controller;

public sealed class StageAccessor : AccessorBehaviour
{
    public SceneObject[] StageObjects { get; private set; } = [];

    /// <summary>Gathers the objects, and hides them.</summary>
    public void Initialize(SceneObject parent, IEnumerable<SceneObject> stageObjects)
    {
        Object.SetParent(parent, keepWorld: true);
        StageObjects = [.. stageObjects];
        foreach (var part in StageObjects) part.SetParent(Object);
        // The stage stays hidden until SetVisibility(true) is called.
        SetVisibility(false);
    }

    public void SetVisibility(bool isVisible) => Object.Active = isVisible;
}
