/*
 * Explains why a purchase is refused when a product's status is OVER_PAID_ORBEL_LIMIT. The limit
 * comes from KvDef and goes into both the error and the caution, next to the paid stones held now.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Tells that the player could not hold so many paid stones.</summary>
public class KvDialogPurchaseErrorOverPaidOrbelLimit : Component
{
    [Set] public KvDialog dialog;
    [Set] public Text txtError, txtCaution, txtPaidStar;
    [Set] public KvButtonFast btnClose;

    protected override void OnStarted()
    {
        int limit = KvDef.FindPossessionLimit(KvDef.ePOINT_TYPE.STONE_PAID);
        btnClose.OnClickUp(dialog.CloseDialog);
        txtError.Content = KvLocalizeManager.Format(c_SHOP__OVER_PAID_ORBEL_LIMIT_ERROR, limit);
        txtCaution.Content = KvLocalizeManager.Format(c_SHOP__OVER_PAID_ORBEL_LIMIT_CAUTION, limit);
        txtPaidStar.ShowPlain(KvUserData.GetUserDataCommon().PaidStone.Value);
    }
}
