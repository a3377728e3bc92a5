namespace Troupe.Client;

/// <summary>Opens the screen that tells of a maintenance, by the action of the server's error.</summary>
public sealed class KvMaintenanceErrorAction(KvAPIError mbrError)
{
    public KvScreenDef.eSCREENPATHTYPE Screen => mbrError.action switch
    {
        KvAPIManager.c_ERROR_ACTION_IAP_MAINTENANCE => KvScreenDef.eSCREENPATHTYPE.PURCHASE_SHOP_MAINTENANCE,
        KvAPIManager.c_ERROR_ACTION_SERVICE_HAS_ENDED => KvScreenDef.eSCREENPATHTYPE.USER_INFORMATION,
        _ => KvScreenDef.eSCREENPATHTYPE.MAINTENANCE,
    };

    public void Do()
    {
        // From the middle of the tutorial, too, the only way on is the title.
        KvTutorialManager.I?.Leave();
        switch (Screen)
        {
            case KvScreenDef.eSCREENPATHTYPE.PURCHASE_SHOP_MAINTENANCE: KvScreenPurchaseShopMaintenance.SetApiError(mbrError); break;
            case KvScreenDef.eSCREENPATHTYPE.USER_INFORMATION: KvScreenUserInformation.SetInputParameter(mbrError.message); break;
            default: KvScreenMaintenance.SetParameter(mbrError); break;
        }
        KvUIManager.ReqScreen(Screen);
    }
}
