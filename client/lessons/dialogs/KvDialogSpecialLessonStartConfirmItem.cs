namespace Troupe.Client;

/// <summary>A column of the table of memos: how many a lesson takes, and how many there are.</summary>
public class KvDialogSpecialLessonStartConfirmItem : Component
{
    [Set] public Image memoIcon;
    [Set] public Text memoName, neededText, ownedText;
    [Set] public SceneObject separator;

    public void Show(KvMasterSpLessonMenuCond pCost, bool bHasNeighbour)
    {
        int owned = KvUserData.GetUserItems().GetItemQuantity(pCost.itemId);
        KvMasterManager.GetMasterData<KvMasterItems>().GetValueOrDefault(pCost.itemId)?.GetSpriteIcon(memoIcon.Expect());
        memoName.Content = KvDef.GetItemName(pCost.itemId, pCost.itemType);
        neededText.ShowPlain(pCost.quantity);
        ownedText.ShowPlain(owned);
        if (owned < pCost.quantity) ownedText.Color = KvDef.CreateColorFromHtmlString(KvDef.ColorRed);
        separator.Active = bHasNeighbour;
    }
}
