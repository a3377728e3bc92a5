/*
 * Shows a player's card with its sheet and costume. The opener leaves the input in s_input and
 * then requests the dialog, which takes it in OnCreated and fills itself in OnStarted.
 * KvCardCostumeFrames handles the change of costume and saves it as the dialog closes, after which
 * the opener's action runs. OnDestroyed frees the images if the opener asked for that.
 */
namespace Troupe.Client;

/// <summary>All about one card, for a long press on its icon.</summary>
public class KvDialogIdolDetail : Component
{
    /// <summary>
    /// Static, because the opener has the data before the dialog exists. Leave the input right
    /// before requesting the dialog, since all openers share this one place.
    /// </summary>
    private static readonly KvHandover<(KvUserCard Card, KvIdolDetalDialogState State, bool DoesUnload, Action? OnClose)> s_input = new();

    [Set] public KvDialog thisDialogComponent;
    [Set] public KvButtonFast closeButton, changeCostumeButton, limitBreakDetailButton, kizunaCheckButton;
    [Set] public KvCardSheet sheet;
    [Set] public KvCardCostumeFrames frames;

    private KvUserCard userCard;
    private KvIdolDetalDialogState state;
    private bool doesUnloadImage;
    private Action? onClose;

    /// <summary>The icon shows a changed costume afterwards.</summary>
    public static void SetInputParam(KvFaceIcon pFaceIcon, KvIdolDetalDialogState? pState, bool bIsUnloadImage) =>
        SetInputParam(pFaceIcon.GetUserCard()!, pState ?? new(), bIsUnloadImage, () =>
        {
            // Runs when the dialog closes, by which time the icon may be gone.
            if (pFaceIcon != null) pFaceIcon.Reload();
        });

    public static void SetInputParam(KvUserCard userCard, KvIdolDetalDialogState state, bool doUnloadImage, Action? onClose = null)
    {
        // Sheet and frames use the idol without a check, so it must be filled here. An idol that
        // the caller has put in is kept; otherwise the caller's own state object receives the
        // card's.
        state.userCharacter ??= userCard.GetUserCharacter();
        s_input.Leave((userCard, state, doUnloadImage, onClose));
    }

    /// <summary>With its buttons, and with the marks that matter to a kind of deck. Nothing for an empty icon.</summary>
    public static void Open(KvFaceIcon pFaceIcon, KvUserDecks.Category? eDeckCategory)
    {
        // Checked first, as SetInputParam counts on the icon having a card.
        if (pFaceIcon.GetMaster() is null) return;
        // With no category both comparisons are false, so neither mark is shown.
        SetInputParam(pFaceIcon, new()
        {
            isZorviLiveConditionVisiable = eDeckCategory == KvUserDecks.Category.ZorviLive,
            isMarathonSpecialVisiable = eDeckCategory == KvUserDecks.Category.Marathon,
        }, true);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.DECK_EDIT_CHARA_DETAIL);
    }

    /// <summary>Only to be looked at.</summary>
    public static void OpenToRead(KvUserCard pCard, bool bShowsEventBonus, Action? cbOnClose = null)
    {
        SetInputParam(pCard, new() { isActionButtonVisiable = false, isMarathonSpecialVisiable = bShowsEventBonus }, true, cbOnClose);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.DECK_EDIT_CHARA_DETAIL);
    }

    protected override void OnCreated()
    {
        (userCard, state, doesUnloadImage, onClose) = s_input.Take();
        // Requested here and not in OnStarted, which already reads the card for the sheet.
        if (state.doReqDetail) KvLoadCounter.LoadOnAwake(this, userCard.LoadDetail);
    }

    protected override void OnStarted()
    {
        var masterCard = userCard.GetMasterCard();
        changeCostumeButton.Object.Active = kizunaCheckButton.Object.Active = state.isActionButtonVisiable;
        // A card whose limit cannot be broken has a maximum of 0 and gets no button, even where
        // the others are shown.
        limitBreakDetailButton.Object.Active = state.isActionButtonVisiable && masterCard.limitBreakingsMaxCount > 0;
        closeButton.OnClickUp(thisDialogComponent.CloseDialog);
        kizunaCheckButton.OnClickUp(() => KvDialogKizunaList.Open(masterCard.characterId, null));
        limitBreakDetailButton.OnClickUp(() => KvDialogConfirmLimitBreakList.Open(userCard));
        // The action goes through SaveCostume, which calls it at once if the costume is the same
        // and otherwise after the server has answered, so the icon reloads with the saved costume.
        thisDialogComponent.SetOnPopDownEnter(() => frames.SaveCostume(onClose));

        sheet.SetMaster(masterCard, userCard.isChanged);
        if (state.isDisplayMaxStatus) sheet.SetLevelMaxStatus(masterCard);
        else sheet.SetCurrentStatus(userCard, state.userCharacter!, KvDeckEditing.StatusOf(state.isMarathonSpecialVisiable));
        // Writes the flavour text, which depends on the costume and changes with it; the sheet
        // only lends the field.
        frames.SetUp(userCard, state, changeCostumeButton, sheet.charaFlavorText);
    }

    protected override void OnDestroyed()
    {
        if (!doesUnloadImage) return;
        userCard.GetMasterCard().GetMasterCharacter().UnloadSpritesForCard(false);
        // Goes through all costumes and not just the current one, since the player may have turned
        // the card over and loaded both pictures.
        userCard.costumes.ForEach(costume => costume.GetMasterCardCostume().UnloadSpriteFullScreen());
    }
}
