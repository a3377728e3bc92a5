/*
 * Shows one custom item as a small clickable picture built from a prefab. Create loads the prefab
 * under the given parent and starts the thumbnail, and the owner then sets the silhouette, the
 * grey mask and the click action as its list needs. The button is wired once, and the action
 * behind it can be exchanged at any time.
 */
namespace Troupe.Client;

/// <summary>An item for memorials as a small picture. It takes touches only once it has a callback.</summary>
public class KvCustomMemorialItemIcon : Component
{
    private const string c_TEMPLATE_PATH = "Prefab/CustomMemorialItemIcon";

    [Set] public KvButtonFast button;
    [Set] public Image thumbnailImage;
    [Set] public SceneObject grayOutMaskObject;

    private Action? onClickUp;

    public static KvCustomMemorialItemIcon Create(int customItemId, SceneObject parent)
    {
        var icon = KvDef.LoadObjectTemplate<KvCustomMemorialItemIcon>(c_TEMPLATE_PATH, parent)!;
        icon.LoadThumbnail(customItemId);
        return icon;
    }

    /// <summary>
    /// The lambda reads the field at the moment of the click, so a later OnClickUp takes effect
    /// without wiring the button again.
    /// </summary>
    protected override void OnCreated() => button.OnClickUp(() => onClickUp?.Invoke());

    public void LoadThumbnail(int customItemId) =>
        KvItemThumbnail.LoadSprite(customItemId, KvDef.eMAJOR_ITEM.CUSTOM_ITEM, thumbnailImage.Expect());

    public void SetThumbnailVisibleAsSilhouette(bool visible) => thumbnailImage.ShowSilhouette(visible);

    public void SetGrayOutMaskVisible(bool visible) => grayOutMaskObject.Active = visible;

    public void SetInteractable(bool interactable) => button.interactable = interactable;

    /// <summary>In place of the one before.</summary>
    public void OnClickUp(Action? action)
    {
        onClickUp = action;
        thumbnailImage.TakesPointer = action is not null;
    }
}
