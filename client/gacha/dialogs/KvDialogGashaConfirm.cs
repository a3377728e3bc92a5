/*
 * Weighs a draw's price against the player's balance and, on a yes, books the price and moves on
 * to the drawing screen. SetInputParam leaves the payment in a static handover, OpenSuitableDialog
 * peeks at it to choose a dialog, and OnCreated takes it, so the payment must be left before the
 * dialog is requested. Ask does the first two steps in one call.
 */
namespace Troupe.Client;

/// <summary>Asks before a draw. A yes takes the price off the player's balance at once; the draw's answer brings the true one.</summary>
public class KvDialogGashaConfirm : KvDialogGashaPaymentBase
{
    private static readonly KvHandover<KvGashaPayment> s_payment = new();

    [Set] public KvButtonFast buttonCancel, buttonOK;
    [Set] public Text reducedItemText, confirmText;

    private KvGashaPayment mbrPayment;

    public static void SetInputParam(KvResponseGashaListItem gashaData, KvResponseGashaListCourse course, string currencyName,
        string? currencyTypeName, Sprite? currencySprite, int ownedCurrency) =>
        s_payment.Leave(new(gashaData, course, currencyName, currencyTypeName, currencySprite, ownedCurrency));

    /// <summary>This dialog, or the one that says how much is missing.</summary>
    public static void OpenSuitableDialog()
    {
        // Peek leaves the payment in place, because this dialog still has to take it in OnCreated.
        var payment = s_payment.Peek();
        var (gasha, course, name, kind, sprite, owned) = payment;
        // A balance equal to the price is enough: 300 owned for a price of 300 is not short, 299
        // is.
        bool isShort = owned < payment.Price;
        if (isShort) KvDialogGashaNotEnough.SetInputParams(gasha, course, name, kind, sprite, owned);
        KvUIManager.ReqDialog(isShort ? KvDialogDef.eDIALOGPATHTYPE.GASHA_NOT_ENOUGH : KvDialogDef.eDIALOGPATHTYPE.GASHA_CONFIRM);
    }

    /// <summary>Both steps, for a course that names its currency.</summary>
    public static void Ask(KvResponseGashaListItem pGasha, KvResponseGashaListCourse pCourse)
    {
        SetInputParam(pGasha, pCourse, pCourse.GetItemName(), pCourse.GetItemTypeName(),
            KvScreenGasha.GetItemSprite(pCourse.GetCurrencyType(), pCourse.currencyId), pCourse.GetOwnedQuantity());
        OpenSuitableDialog();
    }

    protected override void OnCreated() => mbrPayment = s_payment.Take();

    protected override void OnStarted()
    {
        Show(mbrPayment);
        confirmText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_GASHA__CONFIRM_DESCRIPTION,
            mbrPayment.CurrencyLabel, mbrPayment.Price, mbrPayment.Course.Step.drawingCount);
        reducedItemText.Content = $"{Math.Max(mbrPayment.Owned - mbrPayment.Price, 0):N0}";
        buttonCancel.OnClickUp(thisDialog.CloseDialog);
        buttonOK.OnClickUp(cbDrawGasha);
    }

    private void cbDrawGasha()
    {
        // During a change of screens the request would be dropped, and the price gone for nothing.
        if (!KvUIManager.I!.InternalIsIdle()) return;
        // Past this point a second tap must not take the price again.
        buttonOK.SetEnabled(false);
        var course = mbrPayment.Course;
        // The drawing screen gets its draw through statics, so they are set before it is
        // requested.
        KvScreenGashaDrawing.s_gashaID = mbrPayment.Gasha.id;
        KvScreenGashaDrawing.s_gashaCourse = course.id;
        KvScreenGashaDrawing.s_gashaCurrencyID = course.GetConsumptionCurrencyId();
        KvScreenGashaDrawing.s_isPlatinumEffect = mbrPayment.IsPlatinum;

        int left = mbrPayment.Owned - mbrPayment.Price;
        // IsGem(false) accepts any stones, and IsGem(true) then tells whether only paid ones may
        // be spent. Points and items are set to the remainder itself: 500 owned at a price of 300
        // leaves 200.
        if (course.IsGem(false)) KvUserData.GetUserDataCommon().ConsumeStone(mbrPayment.Price, course.IsGem(true));
        else if (course.IsProducerPoint()) KvUserData.GetUserDataCommon().ProducePoint.Value = left;
        else if (course.IsItem()) KvUserData.FindUserItemByID(course.GetConsumptionCurrencyId())?.SetQuantity(left);
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.GASHA_DRAWING);
    }
}
