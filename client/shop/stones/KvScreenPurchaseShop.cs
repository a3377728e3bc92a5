using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The shop: a page of stones, a page of packs.</summary>
public class KvScreenPurchaseShop : Component
{
    public enum eShopKind { ORBEL, ITEM_PACK, NONE }

    private static readonly KvHandover<eShopKind> s_initialKind = new(eShopKind.ORBEL);
    private static readonly KvHandover<(eSCREENPATHTYPE Screen, Action? Prepare)> s_wayBack = new((eSCREENPATHTYPE.MENU, null));

    [Set] public Text messageText;
    [Set] public KvButtonFast sctlButton, fslButton, confirmPossessionStar, switchPurchaseOrbelButton, switchPurchaseItemPackButton;
    [Set] public KvSwitchList switchList;
    [Set] public KvPurchaseOrbelManager purchaseOrbelManager;
    [Set] public KvPurchaseItemPackManager purchaseItemPackManager;
    [Set] public SceneObject newItemPackBalloon;

    public static KvScreenPurchaseShop? I { get; private set; }

    public eShopKind CurrentScreenKind { get; private set; } = eShopKind.NONE;

    /// <summary>Where the way back leads, and what has to be done first.</summary>
    public static void SetBackScreen(eSCREENPATHTYPE eBackScreen, Action? pCallback) => s_wayBack.Leave((eBackScreen, pCallback));

    /// <summary>Opens the shop from the current screen, to which its way back will lead.</summary>
    /// <param name="comeBack">What that screen needs first, to be as it is now.</param>
    public static void OpenFromHere(Action? comeBack)
    {
        SetBackScreen(KvUIManager.GetCurrentScreenPathType(), comeBack);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.PURCHASE_SHOP);
    }

    /// <summary>The page that it opens on, until it is left by the way back.</summary>
    public static void SetInitailScreenKind(eShopKind eKind) => s_initialKind.Leave(eKind);

    public static void cbOnClickUpBackButton()
    {
        var (screen, prepare) = s_wayBack.Peek();
        prepare?.Invoke();
        KvUIManager.ReqScreen(screen);
        SetInitailScreenKind(eShopKind.ORBEL);
    }

    /// <summary>For who lacks stones, from inside the shop or outside.</summary>
    public static void ShowStones()
    {
        if (I != null) I.SwitchScreen(eShopKind.ORBEL);
        else KvUIManager.ReqScreen(eSCREENPATHTYPE.PURCHASE_SHOP);
    }

    public void SwitchScreen(eShopKind eKind)
    {
        if (eKind == CurrentScreenKind) return;
        ShowKind(eKind);
        switchList.SwitchScreen((int)eKind);
    }

    protected override void OnCreated()
    {
        I = this;
        KvLoadCounter.LoadOnAwake(this, loads =>
        {
            purchaseOrbelManager.InitializePurchaseItems(loads.Add());
            purchaseItemPackManager.Initialize(loads.Add());
        });
    }

    protected override void OnStarted()
    {
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0019_SHOP, true, 0,
            0.3f);
        KvUIScreenTitle.Load(Object, c_SHOP__TITLE, cbOnClickUpBackButton, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(Object, KvDef.eHEADER_TYPE.PURCHASE, null).SetActivePurchaseStoneButton(false);
        KvGlobalMenu.Load(Object, null, null);
        sctlButton.OpensNotice(KvDef.ReqActOnSctDialog);
        fslButton.OpensNotice(KvDef.ReqPaymentServicesAct);
        confirmPossessionStar.OnClickUp(() => KvUIManager.ReqDialog(eDIALOGPATHTYPE.CONFIRM_POSSESSION_STAR));
        switchPurchaseOrbelButton.OnClickUp(() => SwitchScreen(eShopKind.ORBEL));
        switchPurchaseItemPackButton.OnClickUp(() => SwitchScreen(eShopKind.ITEM_PACK));

        bool opensOnPacks = s_initialKind.Peek() == eShopKind.ITEM_PACK && KvPurchaseOrbelManager.IsUserBirthdayRegistered();
        newItemPackBalloon.Active = purchaseItemPackManager.HasNewItemSet();
        ShowKind(opensOnPacks ? eShopKind.ITEM_PACK : eShopKind.ORBEL);
        switchList.SetIndex((int)CurrentScreenKind);
        switchList.OnSwitchOutStart += () => KvUIManager.EnableTopBarrier(true);
        switchList.OnSwitchInEnd += () => KvUIManager.EnableTopBarrier(false);
    }

    protected override void OnDestroyed()
    {
        // The way back is kept only for another shop that follows this one. If this one never showed, its loading was broken off, and
        // nextScreenName is still its own.
        bool loadsAnew = CurrentScreenKind != eShopKind.NONE && KvUIManager.I?.nextScreenName == Object.Name;
        if (!loadsAnew) s_wayBack.Take();
        I = null;
    }

    private void ShowKind(eShopKind kind)
    {
        CurrentScreenKind = kind;
        messageText.Content =
            KvLocalizeManager.Format(kind == eShopKind.ITEM_PACK ? c_SUPPORTER__SHOP_ITEMPACK_COMMENT : c_SUPPORTER__SHOP_COMMENT);
        switchPurchaseOrbelButton.SwitchToggle(kind == eShopKind.ORBEL);
        switchPurchaseItemPackButton.SwitchToggle(kind == eShopKind.ITEM_PACK);
        newItemPackBalloon.Active &= kind != eShopKind.ITEM_PACK;
    }
}
