namespace Troupe.Client;

/// <summary>An item that the player gets. Picture and name come while the dialog loads.</summary>
public class KvDialogGetPresentData(int sItemId, string pItemType, int sItemNum)
{
    public int itemId = sItemId, itemNum = sItemNum;
    public string itemType = pItemType, itemName = "";
    public Sprite? itemSprite;
}
