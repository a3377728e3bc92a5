namespace Troupe.Client;

/// <summary>What was chosen, and the dialog in which it was.</summary>
public class KvDialogSelectableItemListResult(KvDialog mbrDialog, KvSelectableItemListItem mbrSelectedListItem)
{
    public KvDialog GetDialog() => mbrDialog;

    public KvSelectableItemListItem GetSelectedListItem() => mbrSelectedListItem;
}
