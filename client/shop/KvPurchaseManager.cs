namespace Troupe.Client;

/// <summary>The store. There is none on this machine: it fails to start, in the next frame, and the game goes on without.</summary>
public static class KvPurchaseManager
{
    public enum eINITIALIZATION_FAILURE { PURCHASING_UNAVAILABLE, NO_PRODUCTS_AVAILABLE, APP_NOT_KNOWN }

    private static Action? mbrOnInitialized, mbrOnInitializeTimeOut;
    private static Action<eINITIALIZATION_FAILURE>? mbrOnInitializeFailed;

    public static void Init(bool bSkipMaintenance) =>
        Background.Post(() => mbrOnInitializeFailed?.Invoke(eINITIALIZATION_FAILURE.PURCHASING_UNAVAILABLE));

    public static void SetOnInitialized(Action? callback) => mbrOnInitialized = callback;

    public static void SetOnInitializeTimeOut(Action? callback) => mbrOnInitializeTimeOut = callback;

    public static void SetOnInitializeFailed(Action<eINITIALIZATION_FAILURE>? callback) => mbrOnInitializeFailed = callback;

    /// <summary>Whether something is on offer.</summary>
    public static bool HasSaleItem() => false;

    public static void ClaerCallbacks() => (mbrOnInitialized, mbrOnInitializeFailed) = (null, null);
}
