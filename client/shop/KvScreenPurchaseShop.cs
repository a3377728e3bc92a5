namespace Troupe.Client;

/// <summary>The shop for stones and packs of items.</summary>
public partial class KvScreenPurchaseShop : Component
{
    public enum eShopKind { ORBEL, ITEM_PACK, NONE }

    private static KvScreenDef.eSCREENPATHTYPE s_BackScreen = KvScreenDef.eSCREENPATHTYPE.MY_PAGE;
    private static Action? s_OnBack;

    /// <summary>The page that it opens on.</summary>
    internal static eShopKind s_InitialScreenKind = eShopKind.NONE;

    /// <summary>Where the way back leads, and what has to be done first.</summary>
    public static void SetBackScreen(KvScreenDef.eSCREENPATHTYPE eBackScreen, Action? pOnBack) =>
        (s_BackScreen, s_OnBack) = (eBackScreen, pOnBack);

    public static void SetInitailScreenKind(int sShopKind) => s_InitialScreenKind = (eShopKind)sShopKind;

    /// <summary>Leaves the shop.</summary>
    internal static void GoBack()
    {
        s_OnBack?.Invoke();
        KvUIManager.ReqScreen(s_BackScreen, KvLoadingManager.eLOADTYPE.SCREEN_SHORT);
    }
}
