namespace Troupe.Client;

/// <summary>
/// The strip that shows how the player stands: level, stamina with its countdown, stones and coins, and the way to the
/// shop. It follows the player's data by itself for as long as it lives.
/// </summary>
public partial class KvUIScreenHeader : Component
{
    private const string c_TEMPLATE_PATH = "Template/KvUIScreenHeader";

    private static readonly Dictionary<KvDef.eHEADER_TYPE, string> TemplateSuffixes = new()
    {
        [KvDef.eHEADER_TYPE.STANDARD] = "_Standard",
        [KvDef.eHEADER_TYPE.ZORVI_LIVE] = "_Live",
        [KvDef.eHEADER_TYPE.EVENT_TOP] = "_EventTop",
        [KvDef.eHEADER_TYPE.DramaOnStage_TOP] = "_DOSEventTop",
        [KvDef.eHEADER_TYPE.EVENT] = "_Event",
        [KvDef.eHEADER_TYPE.SHOP] = "_Shop",
        [KvDef.eHEADER_TYPE.PURCHASE] = "_Purchase",
        [KvDef.eHEADER_TYPE.EXCHANGE] = "_Exchange",
        [KvDef.eHEADER_TYPE.GAUGE_AND_STONE] = "_GaugeAndStone",
    };

    [Set] public KvButtonFast buttonPurchaseStone;
    public KvUIHeaderCoinList? coinsView;

    private KvDef.eHEADER_TYPE headerType;
    private KvUserDataCommon userDataCommon = null!;
    private Action<Action>? cbTransitionProcess;

    /// <summary>Builds it below a parent. The hook gets each change of the screen and runs it when ready.</summary>
    public static KvUIScreenHeader Load(SceneObject parent, KvDef.eHEADER_TYPE headerType, Action<Action>? cbTransitionProcess)
    {
        var header = KvDef.LoadObjectTemplate<KvUIScreenHeader>(c_TEMPLATE_PATH + TemplateSuffixes.GetValueOrDefault(headerType), parent)!;
        header.Init(headerType, cbTransitionProcess);
        return header;
    }

    public void Init(KvDef.eHEADER_TYPE headerType, Action<Action>? cbTransitionProcess)
    {
        this.headerType = headerType;
        this.cbTransitionProcess = cbTransitionProcess;
        userDataCommon = KvUserData.GetUserDataCommon();
        effectMaxAp = effectMaxApTemplate.Copy(effectMaxApParent);
        effectMaxAp.Active = false;
        FollowPlayer();
        buttonPurchaseStone.OnClickUp(() =>
        {
            if (this.cbTransitionProcess is { } process) process(GoToShop);
            else GoToShop();
            static void GoToShop() => KvScreenPurchaseShop.OpenFromHere(null);
        });
    }

    protected override void OnFrame() => SetCoinsPossessionUI();

    protected override void OnDestroyed() => disposables.Dispose();

    public void SetCallbackTransitionPurchase(Action<Action>? cbTransitionProcess) => this.cbTransitionProcess = cbTransitionProcess;

    public void SetActivePurchaseStoneButton(bool isActive) => buttonPurchaseStone.Object.Active = isActive;

    public void SetInteractablePurchaseStoneButton(bool isEnabled) => buttonPurchaseStone.SetEnabled(isEnabled);

    public void CreateCoins(int[]? itemIdList)
    {
        if (coinsView != null && itemIdList is not null) coinsView.CreateCoinList(itemIdList);
    }

    public void SetCoinsPossessionUI()
    {
        if (coinsView != null) coinsView.UpdateCoinList();
    }

    /// <summary>Holds what shows the stamina.</summary>
    public SceneObject GetApComponentsContainer() => effectMaxApParent.Parent!;
}
