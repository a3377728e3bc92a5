/*
 * Load returns null for every parent and window, so callers must cope with having no banner; the
 * instance methods change nothing.
 */
namespace Troupe.Client;

/// <summary>The banner of a marathon's appeal time.</summary>
public class KvAppealTimeWindow : Component
{
    public enum eWINDOW { SMALL_ONLY_TIME }

    public static KvAppealTimeWindow? Load(SceneObject pParent, eWINDOW eWindow) => null;

    public void ShowWindow(int sRate, int sLimitSeconds) { }

    public void HideSelf() { }

    public void SetAutoDestory(bool bDestroys) { }
}
