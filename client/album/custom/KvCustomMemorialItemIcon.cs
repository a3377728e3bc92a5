namespace Troupe.Client;

/// <summary>An item for memorials as a small picture.</summary>
public class KvCustomMemorialItemIcon : Component
{
    private const string c_TEMPLATE_PATH = "Prefab/CustomMemorialItemIcon";

    [Set] public Image thumbnailImage;

    private int shownItemId;

    public static KvCustomMemorialItemIcon Create(int customItemId, SceneObject parent)
    {
        var icon = KvDef.LoadObjectTemplate<KvCustomMemorialItemIcon>(c_TEMPLATE_PATH, parent)!;
        icon.LoadThumbnail(customItemId);
        return icon;
    }

    public void LoadThumbnail(int customItemId)
    {
        shownItemId = customItemId;
        thumbnailImage.Enabled = false;
        KvItemThumbnail.LoadSprite(customItemId, KvDef.eMAJOR_ITEM.CUSTOM_ITEM, sprite =>
        {
            if (IsDestroyed || sprite == null || shownItemId != customItemId) return;
            thumbnailImage.Sprite = sprite;
            thumbnailImage.Enabled = true;
        });
    }
}
