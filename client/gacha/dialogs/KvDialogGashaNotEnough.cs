/*
 * Takes the payment that SetInputParams left, shows the shortfall, and leads to the shop when the
 * course is paid in stones.
 */
namespace Troupe.Client;

/// <summary>Says how much is missing for a draw; for stones it offers the shop, whose way back leads to the same gacha.</summary>
public class KvDialogGashaNotEnough : KvDialogGashaPaymentBase
{
    private static readonly KvHandover<KvGashaPayment> s_payment = new();

    [Set] public KvButtonFast buttonShop;
    [Set] public Text descriptionText;

    private KvGashaPayment mbrPayment;

    public static void SetInputParams(KvResponseGashaListItem gashaData, KvResponseGashaListCourse course, string currencyName,
        string? currencyTypeName, Sprite? currencySprite, int ownedCurrency) =>
        s_payment.Leave(new(gashaData, course, currencyName, currencyTypeName, currencySprite, ownedCurrency));

    protected override void OnCreated() => mbrPayment = s_payment.Take();

    protected override void OnStarted()
    {
        Show(mbrPayment);
        // The shortfall is the price less the balance, such as 300 - 120 = 180; OpenSuitableDialog
        // comes here only when it is above zero.
        descriptionText.Content = KvLocalizeManager.Format(
            mbrPayment.Course.IsItem() ? KvLocalizeCode.c_GASHA__NOT_ENOUGH_ITEM : KvLocalizeCode.c_GASHA__NOT_ENOUGH,
            mbrPayment.CurrencyLabel, mbrPayment.Price - mbrPayment.Owned);
        buttonShop.Object.Active = mbrPayment.Course.IsGem(false);
        buttonShop.OnClickUp(ReqShopScreen);
    }

    private void ReqShopScreen()
    {
        // The callback keeps this number alone rather than the dialog, which may be gone by the
        // time the shop leads back.
        int id = mbrPayment.Gasha.id;
        KvScreenPurchaseShop.SetBackScreen(KvScreenDef.eSCREENPATHTYPE.GASHA, () => KvScreenGasha.SetInputParam(id));
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.PURCHASE_SHOP);
    }
}
