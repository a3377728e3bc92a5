namespace Troupe.Client;

/// <summary>A memo, and how many of it a lesson takes.</summary>
public class KvDialogSpecialLessonBoardDetailItem : Component
{
    [Set] public Image itemImage;
    [Set] public Text needNumText;
    public string needNumString = "×{0}";

    public void Show(KvMasterSpLessonMenuCond pCost)
    {
        KvMasterManager.GetMasterData<KvMasterItems>().GetValueOrDefault(pCost.itemId)?.GetSpriteIcon(itemImage.Expect());
        needNumText.Content = string.Format(needNumString, pCost.quantity);
    }
}
