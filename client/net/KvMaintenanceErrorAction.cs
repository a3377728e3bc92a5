namespace Troupe.Client;

/// <summary>Opens the screen that tells of a maintenance, by the action of the server's error.</summary>
public sealed class KvMaintenanceErrorAction(KvAPIError mbrError)
{
    public void Do() => KvUIManager.ReqScreen(Prepare(), KvLoadingManager.eLOADTYPE.SCREEN_SHORT);

    private KvScreenDef.eSCREENPATHTYPE Prepare()
    {
        switch (mbrError.action)
        {
            case KvAPIManager.c_ERROR_ACTION_IAP_MAINTENANCE:
                KvScreenPurchaseShopMaintenance.SetApiError(mbrError);
                return KvScreenDef.eSCREENPATHTYPE.PURCHASE_SHOP_MAINTENANCE;
            case KvAPIManager.c_ERROR_ACTION_SERVICE_HAS_ENDED:
                KvScreenUserInformation.SetInputParameter(mbrError.message);
                return KvScreenDef.eSCREENPATHTYPE.USER_INFORMATION;
            default:
                KvScreenMaintenance.SetParameter(mbrError);
                return KvScreenDef.eSCREENPATHTYPE.MAINTENANCE;
        }
    }
}
