/*
 * Shared ground for dialogs about a single recovery item. A subclass calls Load from OnCreated,
 * which stores the item with its master data and holds the loading process until the picture has
 * arrived; OnStarted then depends on both fields being set.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>A dialog about one item, which opens when the item's picture is there.</summary>
public abstract class KvDialogRecoveryItemBase : Component
{
    [Set] public KvDialog thisDialog;
    [Set] public SceneObject itemIconParent;
    [Set] public Text itemNameText, itemNoteText;
    [Set] public KvChangeView points;
    [Set] public KvButtonFast useButton, closeButton;

    protected KvUserItem userItem = null!;
    protected KvMasterItems masterItem = null!;

    /// <summary>For the creation hook.</summary>
    protected void Load(KvUserItem item)
    {
        userItem = item;
        masterItem = item.GetMasterItems()!;
        KvLoadingManager.SetLoadingProcessOnAwake(() => KvItemThumbnail.Load(itemIconParent, item.itemId, KvDef.eMAJOR_ITEM.ITEM, () =>
        {
            // The picture may arrive after the dialog was destroyed, and loading is then not ended
            // from here.
            if (!IsDestroyed) KvLoadingManager.EndLoading();
        }));
    }

    protected override void OnStarted()
    {
        closeButton.OnClickUp(thisDialog.CloseDialog);
        itemNameText.Content = masterItem.name;
        itemNoteText.Content = KvLocalizeManager.Format(c_COMMON__POSSESSION_ITEM_VALUE, userItem.GetQuantity());
    }
}
