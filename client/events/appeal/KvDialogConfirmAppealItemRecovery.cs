/*
 * Shows what a ticket costs and gives, and on a yes hands over to the completion notice.
 * SetInputParam must come before the dialog is requested, since OnCreated takes ticket, quantity
 * and callbacks from the shared handover. OnStarted looks up the ticket's effect, from which both
 * the texts here and those of the notice are made. Of the two callbacks, onUse runs at once in
 * Use, while onTold travels with the notice and runs when that is destroyed.
 */
namespace Troupe.Client;

/// <summary>Asks whether to use a ticket for an appeal time. It sends nothing: its opener does, after the notice that follows.</summary>
public class KvDialogConfirmAppealItemRecovery : Component
{
    private static readonly KvHandover<(KvUserItem Ticket, int Quantity, Action? OnTold, Action? OnUse)> s_input = new();

    [Set] private KvDialog thisDialog;
    [Set] private KvButtonFast okBtn, closeBtn, cancelBtn;
    [Set] private SceneObject ticketRoot;
    [Set] private Text descriptionText, consumptionItemBeforeNumText, consumptionItemAfterNumText;
    [Set] private Text increaseTargetBeforeText, increaseTargetAfterText;

    private KvMasterMarathonAppealItem? mbrEffect;
    private KvUserItem ticket;
    private int quantity;
    private Action? onTold, onUse;

    private int Percent => mbrEffect?.additionalPercent ?? 0;

    /// <summary>
    /// The division comes before the fallback: 1800 seconds give 30, 90 give 1 as the rest is
    /// dropped, and a missing effect gives 0.
    /// </summary>
    private int Minutes => mbrEffect?.durationSeconds / KvAppealTimeShow.c_SECONS_TO_MINUTE ?? 0;

    /// <param name="cbUseItemComplate">Runs when the notice after a yes is closed, also by a change of screen.</param>
    /// <param name="cbUseItem">Runs with the yes.</param>
    public static void SetInputParam(KvUserItem userItem, int quantity, Action? cbUseItemComplate, Action? cbUseItem) =>
        s_input.Leave((userItem, quantity, cbUseItemComplate, cbUseItem));

    /// <summary>
    /// Changes only the local count, and does nothing for an item the user does not have.
    /// </summary>
    public static void UpdateUserItem(int itemId, int quantity) => KvUserData.GetUserItems().Find(itemId)?.SetQuantity(quantity);

    protected override void OnCreated() => (ticket, quantity, onTold, onUse) = s_input.Take();

    protected override void OnStarted()
    {
        // The first row for this item counts. If there is none, Percent and Minutes are 0.
        mbrEffect = KvMasterManager.GetMasterData<KvMasterMarathonAppealItem>().Values.FirstOrDefault(row => row.itemId == ticket.itemId);
        closeBtn.OnClickUp(thisDialog.CloseDialog);
        cancelBtn.OnClickUp(thisDialog.CloseDialog);
        okBtn.OnClickUp(Use);
        KvItemThumbnail.Load(ticketRoot, ticket.itemId, "Item");
        consumptionItemBeforeNumText.ShowPlain(ticket.GetQuantity());
        consumptionItemAfterNumText.ShowPlain(ticket.GetQuantity() - quantity);
        // Without an effect the three texts below stay as they are, but the buttons already work.
        if (mbrEffect is null) return;
        increaseTargetBeforeText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_APPEAL__APPEAL_MAGNIFICATION, Percent);
        increaseTargetAfterText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_APPEAL__REMIND_TIME, Minutes);
        descriptionText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_APPEAL__ITEM_USE_CONFIRM, 1, Percent);
    }

    private static void TellOfEventEnd(KvResponseEvent pEvent)
    {
        // Anything that is not a marathon is sent to the top of the drama stage event.
        var top = pEvent.GetEventType() == eEVENT_TYPE.MARATHON
            ? KvScreenDef.eSCREENPATHTYPE.MARATHON_TOP : KvScreenDef.eSCREENPATHTYPE.DRAMA_ON_STAGE_EVENT_TOP;
        // Text and button are prepared before the dialog is requested. The button leads to the
        // event's top screen.
        KvDialogErrorMessageWindow.SetTexts(KvLocalizeManager.Format(KvLocalizeCode.c_MARATHON__EVENT_END));
        KvDialogCommonWindowBase.AddButton(false, KvLocalizeCode.c_COMMON__GO_TO_MARATHON_TOP,
            () => KvUIManager.ReqScreen(top));
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW);
    }

    private void Use()
    {
        // The status is read at the tap, not when the dialog opened, as the event may end while
        // the question stands. In that case neither callback runs and this dialog stays open
        // beneath the error.
        var detail = KvEventContainer.I.LatestMarathonDetail!;
        if (detail.GetMarathonStatus() != KvDef.eEVENT_STATUS.OPEN)
        {
            TellOfEventEnd(detail.marathon);
            return;
        }
        // A second tap while the dialog is closing would run onUse twice.
        okBtn.Enabled = false;
        // Left before the request, because the notice takes its parameters as it is created.
        KvDialogAppealTimeComplete.SetParams(
            new() { appealAdditionalPercent = Percent, appealTimeMinute = Minutes, OnPressOk = onTold });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.APPEAL_ITEM_USE_COMPLETE);
        onUse?.Invoke();
        thisDialog.CloseDialog();
    }
}
