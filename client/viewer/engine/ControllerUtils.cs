/*
 * Finds or adds a component, looking first so the caller learns which happened.
 */
namespace ModelViewEngine.Controller;

public static class ControllerUtils
{
    public static T GetOrAddComponent<T>(SceneObject target, out bool hasComponentAlready) where T : Component
    {
        hasComponentAlready = target.Get<T>() != null;
        return target.GetOrAdd<T>();
    }
}
