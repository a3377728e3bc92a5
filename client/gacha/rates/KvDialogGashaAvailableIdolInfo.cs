/*
 * Shows one card with its rate, and is used again for other cards as the view scrolls. SetData
 * therefore overwrites whatever the last card left, and takes the pictures from the dialog, which
 * has to be standing.
 */
namespace Troupe.Client;

/// <summary>One card and its rate. The pictures are the dialog's.</summary>
public class KvDialogGashaAvailableIdolInfo : Component, INameScope
{
    private const string c_NAME_FORMAT = "<size=16>{0}</size>{1} {2}";

    [Set] public Image idolIcon, idolFrame, categoryIcon;
    [Set] public SceneObject pickUpIcon;
    [Set] public Text idolName, idolProbability;

    private double probability = double.NaN;

    public void SetData(KvResponseGashaItemsCard pEntry, SceneObject parent)
    {
        var card = KvDef.GetMasterCardByCardID(pEntry.cardId);
        idolName.Content = string.Format(c_NAME_FORMAT, card.nickname, '\n', card.GetMasterCharacter().name);
        // The text is formatted only when the rate differs from the last one shown. NaN differs
        // from any number, so the first call writes it.
        if (pEntry.probPercent != probability)
            idolProbability.Content = KvLocalizeManager.Format(KvLocalizeCode.c_GASHA__IDOL_PROBABILITY_FORMAT, pEntry.probPercent);
        probability = pEntry.probPercent;
        idolFrame.Sprite = KvDialogGashaAvailableIdolFast.GetFrameSprite(card);
        idolIcon.Sprite = KvDialogGashaAvailableIdolFast.GetCardThumbnail(card);
        pickUpIcon.Active = pEntry.isPickup;
        categoryIcon.Sprite = KvDialogGashaAvailableIdolFast.GetCategoryIconSprite(card.categoryId);
        categoryIcon.Object.Active = categoryIcon.Sprite != null;
        // The grid sets the local position after this, relative to the new parent.
        Object.SetParent(parent);
    }
}
