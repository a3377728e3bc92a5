/*
 * Shows how many of one thing the player holds, next to an exchange list. Show keeps the row and
 * draws its thumbnail, then lets UpdateHoldings write the count, so a later change in holdings
 * needs only UpdateHoldings.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>How many the player has of a thing that heads a list.</summary>
public class KvScreenExchangeListItemPossessionView : Component, IShowsHoldings
{
    [Set] public SceneObject thumbnailParent;
    [Set] public Text possessionCountText;

    private KvItemThumbnail? thumbnail;
    private KvMasterExchangeListDisplayItems? shown;

    /// <summary>Hidden for none.</summary>
    public void Show(KvMasterExchangeListDisplayItems? thing)
    {
        Object.Active = (shown = thing) is not null;
        if (thing is null) return;
        thumbnailParent.ShowThing(ref thumbnail, thing.itemId, thing.itemType);
        UpdateHoldings();
    }

    /// <summary>
    /// Reads the stored row, so a Show with a row must come first; Show itself sets the field
    /// before it calls this.
    /// </summary>
    public void UpdateHoldings() => possessionCountText.Content =
        KvLocalizeManager.Format(c_COMMON__MULTIPLE) + KvDef.GetPossessionItemNum(shown!.itemId, shown.itemType);
}
