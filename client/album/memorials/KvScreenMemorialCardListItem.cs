/*
 * Draws one memorial and turns clicks into calls on the list page. thisItem reports an index,
 * List.SetItem looks the memorial up and comes back through SetData, which may run again on the
 * same tile for another memorial or after a release. Both buttons send only the current index.
 */
namespace Troupe.Client;

/// <summary>The tile of a memorial; a locked one is grey and shows its price.</summary>
public class KvScreenMemorialCardListItem : Component
{
    private const string c_ICON_PATH = "14_Memorial/Currency/{0}/{1}.png";

    private static readonly Color c_LOCKED_MEMORIAL_COLOR = new(0.5f, 0.5f, 0.5f);

    [Set] public KvScrollItemFast thisItem;
    [Set] public Image memorialCardImage, unlockIcon;
    [Set] public Text titleText, priceText;
    [Set] public KvButtonFast thisButton, unlockMemorialButton;
    [Set] public SceneObject newIcon, memorialLockObject;

    private static KvScreenMemorialCardList List => KvScreenMemorialCardList.I!;

    protected override void OnStarted()
    {
        thisItem.Follow(index => List.SetItem(this, index));
        thisButton.OnClickUp(() =>
        {
            // Letting go after a drag is no tap.
            if (thisItem.IsMoved()) return;
            newIcon.Active = false;
            List.DisplayMemorial(thisItem.itemIndex);
        });
        unlockMemorialButton.OnClickUp(() =>
        {
            if (!thisItem.IsMoved()) List.DisplayMemorialReleaseDialog(thisItem.itemIndex);
        });
    }

    /// <param name="pComposed">What the player has made of it; null for the memorial's own picture.</param>
    public void SetData(KvMasterMemorial pMemorial, bool bIsReleased, bool bIsViewed, Sprite? pComposed)
    {
        titleText.Content = pMemorial.title;
        newIcon.Active = bIsReleased && !bIsViewed;
        // A locked tile cannot be opened; its unlock button leads to the release dialog instead.
        thisButton.Enabled = bIsReleased;
        memorialLockObject.Active = !bIsReleased;
        memorialCardImage.Color = bIsReleased ? Color.White : c_LOCKED_MEMORIAL_COLOR;
        var cbOnPicture = memorialCardImage.Expect(true);
        if (pComposed != null) cbOnPicture(pComposed);
        else pMemorial.GetThumbnailSpriteAsync(cbOnPicture);
        // A released memorial needs no price, and one without a card has none to show; the old
        // text and icon then stay.
        if (bIsReleased || pMemorial.FindMemorialCard() is not { } card) return;
        priceText.Content = $"{card.requiredQuantity:N0}";
        KvSpriteManager.RequestSprite(string.Format(c_ICON_PATH, card.currencyType, card.currencyId), unlockIcon.Expect());
    }
}
