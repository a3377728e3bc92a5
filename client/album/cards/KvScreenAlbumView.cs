/*
 * Passes what its owner hands in on to the bars, the sort button and the texts around the album
 * page. It keeps no copy of the values, so the owner calls the setters again when the count or the
 * sort order changes.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>What stands around the album's page: the bars, the count and the button that sorts.</summary>
public class KvScreenAlbumView : Component
{
    [Set] public KvScreenAlbumMainView mainView;
    [Set] public KvButtonFast sortButton;
    [Set] public Text sortKindText, possessionCountText;

    public void InitCommonView(string pIdolName, Action cbBack, Action cbShop)
    {
        KvAlbumScreens.LoadBars(Object, pIdolName + KvLocalizeManager.Format(c_ALBUM__ALBUM), cbBack)
            .SetCallbackTransitionPurchase(_ => cbShop());
        KvAlbumScreens.PlayBgm(Object.Name);
        KvGlobalMenu.Load(Object, null, null);
    }

    public void InitSortView(Action cbSort) => sortButton.OnClickUp(cbSort);

    /// <summary>
    /// The slash is a localized text: 3 of 120 is "3", that text, then "120".
    /// </summary>
    public void InitPossessionView(int sOwned, int sTotal) =>
        possessionCountText.Content = $"{sOwned}{KvLocalizeManager.Format(c_COMMON__SLASH)}{sTotal}";

    public void SetSortButtonLabel(string pText) => sortKindText.Content = pText;
}
