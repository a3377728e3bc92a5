/*
 * Brings the local user data up to date with a receive response, then plays the shows that follow
 * from it. OnStarted passes each card through Take and gathers new idols, limit breaks and
 * costumes in lists. Closing the dialog starts ShowNewIdols, and each stage calls the next one
 * down to ReturnToBox, skipping itself when its list is empty. The chain goes on only through
 * these callbacks, so a stage that fails to call its successor ends it. Subclasses draw the
 * received items and call base.OnStarted first.
 */
using static Troupe.Client.KvDialogDef;

namespace Troupe.Client;

/// <summary>
/// Shows what has arrived. Once it is closed there follow, each only if there is something to show: idols met for the first time, limit
/// breaks, new costumes, first stories, and the present box again.
/// </summary>
public abstract class KvDialogPresentBoxReceivedBase : Component
{
    private static readonly KvHandover<KvDialogPresentBoxReceivedParameter> s_input = new(new());

    [Set] public KvDialog thisDialogComponent;
    [Set] public KvButtonFast closeButton;
    [Set] public Text overProssessionLimitText, overReceivableTermText;

    private readonly List<int> newCharacterIds = [], liveCostumeIdList = [];
    private readonly List<KvLimitBreakCardData> limitBreakCards = [], overLimitBreakCards = [];
    private KvDialogPresentBoxReceivedParameter input;

    protected KvResponseReceivePresent Received => input.receivedPresent;

    /// <summary>The shows play above whatever dialog stays open, such as the menu from which the box was opened.</summary>
    private SceneObject EffectParent =>
        KvUIManager.GetCurrentDialogs()!.FindLast(dialog => dialog != null && dialog != thisDialogComponent)?.parentObj
        ?? (input.effectParent != null ? input.effectParent : KvUIManager.GetCurrentScreen()!.Object);

    public static void SetInputParameter(KvDialogPresentBoxReceivedParameter parameter) => s_input.Leave(parameter);

    protected override void OnCreated() => input = s_input.Take();

    protected override void OnStarted()
    {
        // Runs before all else here: the holdings on the screen are refreshed from the data it
        // updates, and newCharacterIds is filled by it.
        foreach (var card in Received.user.cards) Take(card);
        KvUIManager.GetCurrentScreen()?.GetAllBelow<IShowsHoldings>().ForEach(part => part.UpdateHoldings());
        if (newCharacterIds.Count > 0) KvUserData.RequestAPI(KvDef.eUSERTABLE.KIZUNA, null);
        // A costume without a master record yields null, which is not equal to false, so it is
        // left out like a normal one.
        liveCostumeIdList.AddRange(Received.user.characters.SelectMany(idol => idol.liveCostumes).Select(x => x.characterLiveCostumeId)
            .Where(id => KvMasterManager.GetMasterDataSingle<KvMasterCharacterLiveCostume>(id)?.IsNormalCostume() == false));
        closeButton.OnClickUp(thisDialogComponent.CloseDialog);
        thisDialogComponent.SetOnPopDownEnd(ShowNewIdols);

        var left = Received.notReceivedPresents;
        overProssessionLimitText.Object.Active = left.overPossessionLimitFlag;
        // When both flags are set, only the possession limit is explained.
        overReceivableTermText.Object.Active = left.overReceivableTermFlag && !left.overPossessionLimitFlag;
    }

    /// <summary>
    /// Compares one received card with the local data before overwriting that data, so the order of
    /// reads and updates matters. Cards are taken one at a time, and a later copy of the same card
    /// sees what the earlier one changed.
    /// </summary>
    private void Take(KvResponseCard card)
    {
        var master = KvDef.GetMasterCardByCardID(card.cardId);
        if (Received.user.characters.FirstOrDefault(idol => idol.characterId == master.characterId) is { } idol)
        {
            // Asks whether the idol is already in the local data, so it must precede the update on
            // the next line.
            if (KvUserData.GetUserCharacter(idol.characterId) is null) newCharacterIds.Add(idol.characterId);
            KvUserData.GetUserCharacters().UpdateFromResponse(idol);
        }
        // Cards without limit breaks, or absent from the local card list, need nothing further.
        if (card.limitBreakingsCount == 0 || KvUserData.GetUserCards().SearchCardFromCardId(card.cardId) is not { } held) return;

        // A card first obtained with this response counts from 0, whatever the local record says
        // by now.
        int before = input.newCardIdList.Contains(card.cardId) ? 0 : held.limitBreakingsCount;
        // The count before decides the list. With a maximum of 4, a card that stood at 3 goes to
        // limitBreakCards and one that stood at 4 to overLimitBreakCards.
        var list = before < master.limitBreakingsMaxCount ? limitBreakCards : overLimitBreakCards;
        // Copies of a card share one entry per list. With a maximum of 4, a card held at 2 that
        // arrives with 3 and then with 4 is shown once, as going from 2 to 4.
        if (list.Find(entry => entry.GetUserCard().cardId == card.cardId) is { } known) known.SetLimitBreakCount(card.limitBreakingsCount);
        else list.Add(new(held, before, card.limitBreakingsCount));
        // Comes last because the count before was read from the held card.
        KvUserData.GetUserCards().UpdateLimitBreakCount(card.cardId, card);
    }

    private void ShowNewIdols()
    {
        if (newCharacterIds.Count == 0)
        {
            ShowLimitBreaks();
            return;
        }
        var cards = Received.user.cards.ConvertAll(card => KvDef.GetMasterCardByCardID(card.cardId));
        // Picks the rarest received card of each new idol. MaxBy finds one each time, since an id
        // enters newCharacterIds only through a received card of that idol.
        var rarest = newCharacterIds.ConvertAll(id => (int)cards.Where(card => card.characterId == id).MaxBy(card => card.rarity)!.keyId);
        // The back key stays off until the animation's callback turns it on again.
        KvUIManager.I!.InternalSetEnableBackkey(false);
        KvFirstScoutAnimation.Create(EffectParent).PlayAnimation(rarest, () =>
        {
            KvUIManager.I!.InternalSetEnableBackkey(true);
            ShowLimitBreaks();
        });
    }

    private void ShowLimitBreaks()
    {
        // Only cards that were below their maximum are animated; the others appear just in the
        // result dialog.
        if (limitBreakCards.Count == 0)
        {
            ShowLimitBreakResult();
            return;
        }
        KvUIManager.I!.InternalSetEnableBackkey(false);
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        // The voices of the idols are fetched first, and the animation is built only when all of
        // them are done.
        KvShopViews.LoadEach(limitBreakCards, (card, done) =>
            KvUIAudioPlayer.DownloadSystemVoice(card.GetMasterCard().characterId, done), () =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            var effect = KvLimitBreakAnimation.Create(EffectParent);
            effect.AddLimitBreakDatasWithFiltering(limitBreakCards);
            effect.InitAnimation(false, End);
            // With nothing to animate, End is called by hand; otherwise the chain would stop here
            // with the back key still off.
            if (effect.IsAnimation()) effect.Play();
            else End();

            void End()
            {
                Destroy(effect.Object);
                KvUIManager.I!.InternalSetEnableBackkey(true);
                ShowLimitBreakResult();
            }
        });
    }

    private void ShowLimitBreakResult() =>
        Step(limitBreakCards.Count + overLimitBreakCards.Count > 0, eDIALOGPATHTYPE.LIMIT_BREAK_RESULT, ShowCostumes,
        next => KvDialogLimitBreakResult.SetInputParameter(limitBreakCards, overLimitBreakCards, next));

    private void ShowCostumes() => Step(liveCostumeIdList.Count > 0, eDIALOGPATHTYPE.RELEASE_LIVE_COSTUME, ShowFirstStories,
        next => KvDialogReleaseLiveCostume.SetInputParameter(liveCostumeIdList, next));

    private void ShowFirstStories() => Step(newCharacterIds.Count > 0, eDIALOGPATHTYPE.RELEASED_FIRST_STORY, ReturnToBox,
        next => KvDialogReleasedStoryBase.SetInputParams(newCharacterIds, next));

    /// <summary>
    /// Runs one stage of the chain. If the stage is due, its input and the next step are handed
    /// over before the dialog is requested, and that dialog then has to call next. If not, next
    /// runs at once.
    /// </summary>
    private static void Step(bool isDue, eDIALOGPATHTYPE kind, Action next, Action<Action> stage)
    {
        if (!isDue)
        {
            next();
            return;
        }
        stage(next);
        KvUIManager.ReqDialog(kind);
    }

    /// <summary>Limit breaks bring rewards, which have come into the box meanwhile.</summary>
    private void ReturnToBox()
    {
        KvDialogPresentBox.UpdateBadges(input.cachedPresentsCount);
        // The box reopens if presents still wait or if any card was limit broken. With 0 waiting
        // and 1 limit break the sum is 1, so it opens to show the rewards; with 0 and 0 the
        // callback ends the chain.
        if (input.cachedPresentsCount + limitBreakCards.Count + overLimitBreakCards.Count == 0)
        {
            input.onReceiveAllPresent?.Invoke();
            return;
        }
        // Fetches a fresh list but keeps the player's filter. The callback travels along as
        // onCompleted, so it is now up to the reopened box to run it.
        KvDialogPresentBox.Open(new()
        {
            requestPresentListApi = true,
            clearFilterSettings = false,
            onCompleted = input.onReceiveAllPresent,
            effectParent = input.effectParent,
        });
    }
}
