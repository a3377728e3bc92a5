/*
 * Supplies the shop action and the messages that KvDialogNotEnough needs when the currency for a
 * pack is lacking.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>What is lacking for a pack.</summary>
public class KvDialogItemPurchaseNotEnough : KvDialogNotEnough
{
    protected override void cbReqShopScreen()
    {
        KvScreenPurchaseShop.ShowStones();
        thisDialog.CloseDialog();
    }

    /// <summary>
    /// Kinds other than items and points get an empty format, hence an empty description.
    /// </summary>
    protected override string GetDescFormat(KvDef.eMAJOR_ITEM eKind) => eKind switch
    {
        KvDef.eMAJOR_ITEM.ITEM => KvLocalizeManager.GetMessage(c_SHOP__NOT_ENOUGH_ITEM)!.message,
        KvDef.eMAJOR_ITEM.POINT => KvLocalizeManager.GetMessage(c_SHOP__NOT_ENOUGH)!.message,
        _ => "",
    };
}
