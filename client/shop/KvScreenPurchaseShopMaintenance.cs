namespace Troupe.Client;

/// <summary>Tells of a maintenance of purchases.</summary>
public partial class KvScreenPurchaseShopMaintenance : Component
{
    private static KvAPIError s_pApiError = new();

    /// <summary>Sets what the screen shows when it opens next.</summary>
    public static void SetApiError(KvAPIError pError) => s_pApiError = pError;
}
