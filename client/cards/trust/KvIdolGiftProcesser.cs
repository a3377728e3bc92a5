/*
 * Leads a gift from the button to the result. InitializeAsync decides whether the button is open;
 * a tap opens the item list, Select passes the item to the confirmation, and that dialog calls
 * back with RequestGift or OnCancelConfirmDialog. Give then sends the request, brings the local
 * item and character up to the server's figures, raises TrustChanged, celebrates a new level and
 * opens the result. The barrier's enabled state also tells others, through IsInTrustUpPerformance,
 * that this is under way.
 */
using Kv.CutinEffect;
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;

namespace Troupe.Client;

/// <summary>
/// The way of a gift, from the card's screen: which item, how many, the call, then the cut-in and what a new level releases, and
/// the result.
/// </summary>
public class KvIdolGiftProcesser : Component, IGiftDialogProcesser
{
    [Set] public KvButtonFast button;

    /// <summary>Lies over the button while she takes no gifts.</summary>
    [Set] public SceneObject grayMask;
    [Set] public SceneObject cutinEffectParent;

    /// <summary>Keeps taps off the screen; it is enabled from the call until the result.</summary>
    [Set] public Image barrier;

    private KvUserCharacter userCharacter;

    /// <summary>A gift has arrived: whoever shows her trust shows it anew.</summary>
    public event Action? TrustChanged;

    private bool IsTrustMax => userCharacter.GetTrustLevel() >= userCharacter.CalculateMaxTrustLevel();

    /// <summary>Asks the server: an idol whose week of work can be resumed takes no gifts, nor does one at the top of her trust.</summary>
    public async Task InitializeAsync(KvUserCharacter pUserCharacter, CancellationToken ct)
    {
        userCharacter = pUserCharacter;
        var run = await KvDeckEditing.FindInterruptedWork(ct);
        // Empty slots are skipped before their master card is read. If the run's deck cannot be
        // found, she counts as not working.
        bool isWorking = run.IsRecoverable && KvUserData.FindUserDeckByID(run.UnitId) is { } deck
            && deck.GetCards().Any(card => !card.IsNotSet() && card.GetMasterCard().characterId == userCharacter.characterId);
        SetOpen(!isWorking && !IsTrustMax);
        // Initialization may be repeated for another character; clearing first keeps the handlers
        // from piling up.
        button.Clear();
        button.OnClickUp(OpenGiftItemSelectDialog);
    }

    public bool IsInTrustUpPerformance() => barrier.Enabled;

    public void OpenGiftItemSelectDialog()
    {
        // Offers gift items that exist and are usable, highest priority first.
        var gifts = KvUserData.GetUserItems().items
            .Where(item => item.GetMasterItems()?.type.Contains(KvMasterItems.c_IdolGiftItem) == true && item.IsExist() && item.IsUsable())
            .OrderByDescending(item => item.GetMasterItems()!.priority);
        KvDialogSelectableItemList.SetInputParam(new([.. gifts], Select)
        {
            pTitleText = KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__GIFT_SELECTION),
            pSelectText = KvLocalizeManager.Format(KvLocalizeCode.c_GIFT__GIVE_BTN),
        });
        KvUIManager.ReqDialog(SELECTABLE_ITEM_LIST);
    }

    public void OnCancelConfirmDialog() => OpenGiftItemSelectDialog();

    public void RequestGift(KvRequestUseGiftItem request, KvUserItem useItem) => KvAwait.Start(Give(request, useItem, Lifetime));

    private void SetOpen(bool isOpen)
    {
        button.interactable = isOpen;
        grayMask.Active = !isOpen;
    }

    private void Select(KvDialogSelectableItemListResult result)
    {
        var item = result.GetSelectedListItem().GetShowingItem()!;
        // The confirmation is requested after the list has popped down, so the two do not overlap.
        // The callback has to be set before CloseDialog.
        result.GetDialog().SetOnPopDownEnd(() =>
        {
            KvDialogGiftConfirm.SetParameter(new(item, userCharacter, this));
            KvUIManager.ReqDialog(IDOL_GIFT_CONFIRM);
        });
        result.GetDialog().CloseDialog();
    }

    private async Task Give(KvRequestUseGiftItem request, KvUserItem useItem, CancellationToken ct)
    {
        var user = (await Send(request, ct)).user;
        useItem.SetQuantity(user.item.quantity);
        int before = userCharacter.GetTrustLevel();
        // The server answers with her total, while AcquireTrustExp takes a gain: 170 answered
        // against 120 held adds 50. The level before must be read ahead of this.
        userCharacter.AcquireTrustExp(user.character.exp - userCharacter.GetTrustExp());
        int after = userCharacter.GetTrustLevel();
        // Listeners are told once item and character are both up to date, and before the cut-in
        // plays.
        TrustChanged?.Invoke();
        if (after > before) await Celebrate(before, after, ct);
        KvDialogGiftResult.SetParameter(new(before, after, userCharacter));
        KvUIManager.ReqDialog(IDOL_GIFT_RESULT);
        barrier.Enabled = false;
    }

    private async Task<KvResponseUseGiftItem> Send(KvRequestUseGiftItem request, CancellationToken ct)
    {
        barrier.Enabled = true;
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        var response = await KvAwait.Answer<KvResponseUseGiftItem>(
            done => KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.USE_GIFT_ITEM, done, request, LiftBarrier), ct);
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        // An error may have lifted the barrier through LiftBarrier before a retry brought this
        // answer, so it is enabled again.
        barrier.Enabled = true;
        return response;

        // The error's window may let the player give the call up, and then no answer ever comes.
        bool LiftBarrier(KvAPIError _)
        {
            // The error can arrive after this component is gone, when the barrier must not be
            // touched.
            if (!IsDestroyed) barrier.Enabled = false;
            return false;
        }
    }

    private async Task Celebrate(int before, int after, CancellationToken ct)
    {
        // The new level may be the highest, in which case the button closes.
        SetOpen(!IsTrustMax);
        // Shared by the cut-in and the memory dialogs, where a released pointer serves as the
        // close source.
        var taps = Observable.EveryUpdate().Where(_ => Input.PointerReleased());
        using (var cutin = TrustLevelUpCutin.Create(cutinEffectParent, userCharacter.characterId, before, after, taps))
            await cutin.PlayAsync(ct);

        // Covers each level gained, not just the last: from 3 to 5 it looks at 4 and 5. Levels
        // without an event fall out.
        var released = Enumerable.Range(before + 1, after - before).Select(userCharacter.FindTrustEvent)
            .OfType<KvMasterCharacterTrustEvent>().ToLookup(reward => reward.Type);
        // Each dialog is awaited, so several memories are told one after another, and the voices
        // follow in a single dialog.
        foreach (var memory in released[KvMasterCharacterTrustEvent.EventType.Drama])
        {
            KvDef.UpdateIdolMemoryNewBatch();
            await Announce(IDOL_MEMORY_RELEASE_NOTIFICATION,
                done => KvDialogIdolMemoryReleaseNotification.SetInputParameter(new(memory.level, [memory.characterId], taps, done)));
        }
        var book = KvMasterManager.GetMasterData<KvMasterVoiceBookItem>().Values;
        // Takes one line per event, even if the book has more with the same eventId.
        var voices = released[KvMasterCharacterTrustEvent.EventType.Voice]
            .SelectMany(reward => book.Where(voice => voice.eventId == reward.keyId).Take(1)).ToList();
        if (voices.Count > 0)
            await Announce(VOICE_RELEASE_NOTIFICATION, done => KvDialogVoiceReleaseNotification.SetInputParameter(new(voices, done)));

        Task Announce(KvDialogDef.eDIALOGPATHTYPE kind, Action<Action> stage) => KvAwait.Done(done =>
        {
            // The parameter has to be left before the dialog is requested, because the dialog
            // takes it on creation. It carries done as its completion callback, which ends the
            // wait.
            stage(done);
            KvUIManager.ReqDialog(kind);
        }, ct);
    }
}
