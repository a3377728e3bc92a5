/*
 * Create puts a new object with this component under the given parent, hands the item's id to
 * LoadThumbnail and returns the component.
 */
namespace Troupe.Client;

/// <summary>An item for memorials as a small picture.</summary>
public class KvCustomMemorialItemIcon : Component
{
    public static KvCustomMemorialItemIcon Create(int customItemId, SceneObject parent)
    {
        var icon = new SceneObject("CustomMemorialItemIcon", parent).Add<KvCustomMemorialItemIcon>();
        icon.LoadThumbnail(customItemId);
        return icon;
    }

    public void LoadThumbnail(int customItemId) { }
}
