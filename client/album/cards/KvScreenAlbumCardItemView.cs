/*
 * Draws an album card or its blank in a pooled cell. On every change of index the cell asks
 * KvScreenAlbumMainView for its data, and it passes clicks back there by index. SetData must
 * therefore set each visible part for owned and missing cards alike, as the cell may have shown
 * another card before.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>A card in the album, or the blank where it will be. A blank has its name once the card's other version is there.</summary>
public class KvScreenAlbumCardItemView : Component
{
    [Set] public KvScrollItemFast thisItem;
    [Set] public KvButtonFast thisButton;
    [Set] public Text characterNameText;
    [Set] public Image characterImage, categoryIconImage;
    [Set] public KvRarityIcon rarityIconImage;
    [Set] public SceneObject noImageObject, nameTextObject;

    protected override void OnStarted()
    {
        thisItem.Follow(index => KvScreenAlbumMainView.I!.SetItemData(this, index));
        thisButton.OnClickUp(() =>
        {
            if (!thisItem.IsMoved()) KvScreenAlbumMainView.I!.SelectItem(thisItem.itemIndex);
        });
    }

    public void SetData(KvScreenAlbumCardData pEntry)
    {
        var card = pEntry.master;
        var category = KvMasterManager.GetMasterDataSingle<KvMasterCardCategories>(card.categoryId);
        var showPicture = characterImage.Expect();
        var showCategory = categoryIconImage.Expect();
        if (pEntry.isObtained)
        {
            KvScreenAlbumDomain.GetCostumeFromAlbumCardData(pEntry)?.GetSpriteTanzaku(showPicture);
            rarityIconImage.SetCardData((int)card.keyId, KvDef.CardMinLevel, pEntry.isChanged);
            if (category?.HasIcon() == true) category.LoadSprite(showCategory);
        }
        // The card's nickname goes before the idol's name, and the changed version adds a plus.
        characterNameText.Content = (card.nickname.Length > 0 ? card.nickname : card.GetMasterCharacter().name)
            + (pEntry.isChanged ? KvLocalizeManager.Format(c_COMMON__PLUS) : "");
        // Both versions of a card carry the date on which it was got. If only the unchanged one is
        // owned, the changed entry has a date but isObtained is false, so name and blank show
        // together. Without a date the name is hidden.
        nameTextObject.Active = pEntry.createAt > 0;
        // Only an owned card can be clicked, so a blank never opens the full picture.
        rarityIconImage.Object.Active = thisButton.Enabled = pEntry.isObtained;
        noImageObject.Active = !pEntry.isObtained;
    }
}
