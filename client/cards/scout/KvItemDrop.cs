/*
 * Fills the drop of a won item with its picture and text. Playing, waiting and leaving come from
 * the base class, and SetItem marks the drop as set for its owner.
 */
using System.Text;

namespace Troupe.Client;

/// <summary>An item that was won, with its name and how many. Its template is "Prefab/ItemDrop".</summary>
public class KvItemDrop : KvRewardDrop
{
    [Set] public Image imageItem;
    [Set] public Text textItem;
    public int maxTextLength = 30;

    private StringBuilder? mbrTextBuilder;

    /// <summary>
    /// The length is only the builder's first capacity: longer text still fits, and SetItem makes a
    /// builder itself if there is none yet.
    /// </summary>
    public void Initialize() => mbrTextBuilder = new(maxTextLength);

    public void SetItem(Sprite? pSprite, string pName, int sQuantity)
    {
        imageItem.Sprite = pSprite;
        imageItem.Enabled = pSprite != null;
        textItem.Content = (mbrTextBuilder ??= new()).Clear()
            .Append("<color=#333333>").Append(pName).Append(KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__MULTIPLE)).Append("</color>")
            .Append("<color=#0066ff>").Append(sQuantity).Append("</color>").ToString();
        mbrIsSet = true;
    }
}
