/*
 * Shows one category in the scrolling grid; it asks the page for its data whenever its index
 * changes, and tells the page when it is tapped.
 */
namespace Troupe.Client;

/// <summary>The tile of a category of memorials.</summary>
public class KvScreenMemorialCardCategoryItem : Component
{
    [Set] public KvScrollItemFast thisItem;
    [Set] public KvButtonFast thisButton;
    [Set] public Image thumbnailImage;
    [Set] public Text V_TITLE;
    [Set] public SceneObject newIcon;

    private KvMasterMemorialCategory? masterCategory;

    protected override void OnStarted()
    {
        thisItem.Follow(index => KvScreenMemorialCardCategory.SetItem(this, index));
        thisButton.OnClickUp(() =>
        {
            // A touch that moved the list is no choice. The category is there by then, because
            // SetData has filled the tile.
            if (!thisItem.IsMoved()) KvScreenMemorialCardCategory.I!.SelectItem(masterCategory!);
        });
    }

    public void SetData(KvMasterMemorialCategory pCategory, bool bHasNew)
    {
        masterCategory = pCategory;
        V_TITLE.Content = pCategory.title;
        newIcon.Active = bHasNew;
        pCategory.RequestThumbnail(thumbnailImage.Expect(true));
    }
}
