/*
 * Shows one reward with its name, count and icon; ReserveRewards first requests the dialog and
 * then fills it through I.
 */
namespace Troupe.Client;

/// <summary>What the first reading of a story has earned.</summary>
public class KvDialogIdolMemoryReward : Component
{
    [Set] public KvDialog dialogSelf;
    [Set] public SceneObject itemIconParent;
    [Set] public Text itemNameText;
    [Set] public KvButtonFast closeButton;

    /// <summary>
    /// Null while no dialog exists, which is why ReserveRewards calls it with "?.".
    /// </summary>
    public static KvDialogIdolMemoryReward? I { get; private set; }

    public void UpdateGui(KvResponseEndDramaItem endDramaItem)
    {
        // The count is put into a localized format and follows the name in the same text.
        itemNameText.Content = KvDef.GetItemName(endDramaItem.itemId, endDramaItem.itemType, false, true)
            + KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__COUNT, endDramaItem.quantity);
        KvItemThumbnail.Load(itemIconParent, endDramaItem.itemId, endDramaItem.itemType);
    }

    protected override void OnCreated() => I = this;

    protected override void OnStarted() => closeButton.OnClickUp(dialogSelf.CloseDialog);

    /// <summary>
    /// Keeps later callers from filling a dialog that is gone.
    /// </summary>
    protected override void OnDestroyed() => I = null;
}
