/*
 * Lets the player set a quantity for one gift, previews the trust it would bring, and hands the
 * decision to an IGiftDialogProcesser. SetParameter must be called before the dialog is created,
 * since OnCreated takes the parameter and starts Load. Change alters the quantity and Refresh
 * recalculates the preview, on which both the buttons and the warning in Confirm depend. The
 * dialog ends either in Request, which sends the gift on, or in a cancellation reported once it
 * has popped down.
 */
namespace Troupe.Client;

/// <summary>Asks how many of a gift an idol is to get, and shows what they would do.</summary>
public class KvDialogGiftConfirm : Component
{
    private static readonly KvHandover<KvDialogGiftConfirmParameter?> s_input = new();

    [Set] public KvDialog dialog;
    [Set] public KvButtonFast closeButton, okButton, cancelButton, addButton, removeButton;
    [Set] public Image idolImage, itemIcon;
    [Set] public Text confirmDescription, description, itemName, itemQuantityText, useQuantityText;
    [Set] public KvIdolGiftTrustGauge trustGauge;

    private KvUserItem useItem;
    private KvUserCharacter userCharacter;
    private IGiftDialogProcesser giftDialogProcesser;
    private int useQuantity = 1;
    private bool isRequested;

    /// <summary>
    /// Judges the level of the last preview, not the idol's present one: once the quantity chosen
    /// would bring her to the top, no more can be added.
    /// </summary>
    private bool CanIncrease => useQuantity < useItem.GetQuantity() && !trustGauge.IsTrustLevelMax();

    public static void SetParameter(KvDialogGiftConfirmParameter parameter) => s_input.Leave(parameter);

    protected override void OnCreated()
    {
        closeButton.OnClickUp(dialog.CloseDialog);
        cancelButton.OnClickUp(dialog.CloseDialog);
        // Without a parameter nothing is loaded, and just the close and cancel buttons work.
        if (s_input.Take() is not { } parameter) return;
        (useItem, userCharacter, giftDialogProcesser) = parameter;
        KvLoadingManager.SetLoadingProcessOnAwake(() => KvAwait.Start(Load(Lifetime)));
    }

    private async Task Load(CancellationToken ct)
    {
        var idol = userCharacter.GetMasterCharacter();
        confirmDescription.Content = KvLocalizeManager.Format(KvLocalizeCode.c_GIFT__CONFIRM_MESSAGE, idol.name);
        description.Content = KvLocalizeManager.Format(KvLocalizeCode.c_GIFT__DESCRIPTION, idol.name);
        await KvAwait.Done(done => idol.GetSpriteStanding(idolImage.Expect(cbThen: done), false), ct);
        await KvAwait.Done(done => useItem.GetMasterItems()!.GetSpriteIcon(itemIcon.Expect(cbThen: done)), ct);
        itemName.Content = useItem.name;
        itemQuantityText.Content = $"{useItem.GetQuantity()}";
        addButton.Object.Add<KvButtonLongTapAdapter>().Initialize(addButton, () => Change(1));
        removeButton.Object.Add<KvButtonLongTapAdapter>().Initialize(removeButton, () => Change(-1));
        okButton.OnClickUp(Confirm);
        // Not when a change of screens sweeps it away: the selection would open over the next screen.
        dialog.SetOnPopDownEnd(() =>
        {
            if (!isRequested && KvUIManager.I!.InternalIsIdle()) giftDialogProcesser.OnCancelConfirmDialog();
        });
        // The gauge needs its character before Refresh, which previews on a copy of it.
        trustGauge.Initialize(userCharacter);
        Refresh();
        KvLoadingManager.EndLoading();
    }

    private void Change(int step)
    {
        // With 3 in stock and 3 chosen, a step of 1 is dropped; with 1 chosen, so is a step of -1.
        // The quantity thus stays at 1 or more.
        if (step > 0 ? !CanIncrease : useQuantity <= 1) return;
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_005);
        useQuantity += step;
        Refresh();
    }

    private void Refresh()
    {
        // Must come before CanIncrease is read below, because it renews the gauge's level and
        // remainder. A value of 50 and a quantity of 3 preview 150 points.
        trustGauge.UpdateTrustExp(useQuantity * useItem.GetMasterItems()!.value);
        useQuantityText.Content = $"{useQuantity}";
        addButton.SwitchToggle(addButton.interactable = CanIncrease);
        removeButton.SwitchToggle(removeButton.interactable = useQuantity > 1);
    }

    private void Confirm()
    {
        // A remainder of 1 or more means that part of the gift would be wasted, so the player is
        // asked once more.
        if (trustGauge.RemainderExp < 1)
        {
            Request();
            return;
        }
        KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_GIFT__TRUST_LEVEL_CONFIRM_TITLE,
            KvLocalizeCode.c_GIFT__TRUST_LEVEL_CONFIRM_MESSAGE);
        KvDialogCommonWindowBase.AddButton(false, KvLocalizeCode.c_COMMON__CANCEL_BUTTON, KvDialogCommonWindowBase.Close);
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__OK_BUTTON, () =>
        {
            KvDialogCommonWindowBase.Close();
            Request();
        });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }

    private void Request()
    {
        if (isRequested) return;
        // Set before the dialog closes, so that the pop-down callback does not take the request
        // for a cancellation; a second call ends at the check above.
        isRequested = true;
        dialog.CloseDialog();
        giftDialogProcesser.RequestGift(
            new() { characterId = userCharacter.characterId, quantity = useQuantity, userItemId = useItem.id }, useItem);
    }
}
