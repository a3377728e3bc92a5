/*
 * Creates its own child object under the given parent and attaches itself there, so callers need
 * no template.
 */
namespace Troupe.Client;

/// <summary>An idol's motivation as a bar.</summary>
public class KvMotivationGauge : Component
{
    public static KvMotivationGauge Load(SceneObject pParent) => new SceneObject("MotivationGauge", pParent).Add<KvMotivationGauge>();

    public void Initialize() { }

    public void SetCurrentMotivation(KvMotivation pMotivation) { }
}
