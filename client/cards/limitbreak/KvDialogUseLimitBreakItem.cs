/*
 * Lets the player choose how many limit breaks to pay for with items, sends the choice and shows
 * the outcome. OnCreated takes the two cards left by SetInputParam, and OnStarted finds the row
 * that sets the item and its price. Plus and minus go through Step, which changes limitBreakCount
 * and redraws with ShowChoice. When Send gets its response it updates the player's data and the
 * detail screen, closes the dialog, and leaves the show and the result to ShowEffect.
 */
namespace Troupe.Client;

/// <summary>Breaks a card's limit with items, as many times at once as the player chooses.</summary>
public class KvDialogUseLimitBreakItem : Component
{
    private static readonly KvHandover<(KvMasterCard, KvUserCard)> s_input = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast plusButton, minusButton, cancelButton, limitBreakButton, closeButton;
    [Set] public Text limitBreakCountText, setupLimitBreakText, countBeforePossesionItemText, countAfterPossesionItemText;
    [Set] public Text idolNameText, requiredItemText, notEnoughtItemText;
    [Set] public SceneObject arrowImage, idolIconParent;

    private KvMasterCard masterCard;
    private KvUserCard userCard;
    /// <summary>
    /// Found in OnStarted; Price, CanAdd and ShowChoice read it and must not run earlier.
    /// </summary>
    private KvMasterLimitBreakingCondition selectedCondition = null!;
    private int limitBreakCount = 1;

    /// <summary>
    /// Three breaks at 2 items each cost 6.
    /// </summary>
    private int Price => limitBreakCount * selectedCondition.itemCount;

    public static void SetInputParam(KvMasterCard masterCard, KvUserCard userCard) => s_input.Leave((masterCard, userCard));

    protected override void OnCreated() => (masterCard, userCard) = s_input.Take();

    protected override void OnStarted()
    {
        // First throws if no row matches both the rarity and the category, so the master data must
        // hold one for each card that gets here.
        selectedCondition = KvMasterManager.GetMasterData<KvMasterLimitBreakingCondition>().Values
            .First(row => row.rarity == masterCard.rarity && row.cardCategoryId == masterCard.categoryId);
        // The condition sits inside the lambda, so it is tested anew at each step, also while a
        // held button repeats. That keeps the count from passing its limits between redraws.
        Wire(plusButton, () => Step(CanAdd(), 1));
        Wire(minusButton, () => Step(limitBreakCount > 1, -1));
        cancelButton.OnClickUp(thisDialog.CloseDialog);
        closeButton.OnClickUp(thisDialog.CloseDialog);
        limitBreakButton.OnClickUp(Send);

        idolNameText.Content = userCard.GetOneLinedName();
        limitBreakCountText.Content =
            KvLocalizeManager.Format(KvLocalizeCode.c_LIMITBREAK__IDOL_LIMITBREAKING, userCard.limitBreakingsCount,
                masterCard.limitBreakingsMaxCount);
        requiredItemText.Content = KvMasterItems.FindMasterItem(selectedCondition.itemId)?.name
            + KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__MULTIPLE) + selectedCondition.itemCount;
        KvFaceIcon.LoadFaceIconThumbXS(idolIconParent).SetCardData(userCard);
        ShowChoice();

        static void Wire(KvButtonFast button, Action step)
        {
            button.OnClickUp(step);
            button.Object.Add<KvButtonLongTapAdapter>().RepeatWhileHeld(button, step);
        }
    }

    /// <summary>
    /// Takes the quantity of the first usable entry of this item that is not empty, or 0 if there
    /// is none.
    /// </summary>
    private int CountLeftLimitBreakItem() => KvUserData.GetUserItems().SearchUsableItems()
        .Find(item => item.itemId == selectedCondition.itemId && item.GetQuantity() > 0)?.GetQuantity() ?? 0;

    /// <summary>
    /// Asks whether one more break fits. At count 1 of 4, a choice of 2 may grow (3 &lt; 4), but a
    /// choice of 3 may not. At 2 items each, growing from 2 needs 6 held.
    /// </summary>
    private bool CanAdd() => userCard.limitBreakingsCount + limitBreakCount < masterCard.limitBreakingsMaxCount
        && CountLeftLimitBreakItem() >= Price + selectedCondition.itemCount;

    private void Step(bool isAllowed, int by)
    {
        if (!isAllowed) return;
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_005);
        limitBreakCount += by;
        ShowChoice();
    }

    private void ShowChoice()
    {
        int held = CountLeftLimitBreakItem();
        plusButton.SetUsable(CanAdd());
        minusButton.SetUsable(limitBreakCount > 1);
        setupLimitBreakText.Content = $"{limitBreakCount}";
        countBeforePossesionItemText.Content = $"{held}";
        countAfterPossesionItemText.Content = $"{held - Price}";
        bool canPay = held >= Price;
        // If the item is short, as with 1 held and a price of 2, the remainder would read -1. It
        // is hidden with the arrow and the break and cancel buttons, and the notice appears;
        // closeButton stays.
        limitBreakButton.Object.Active = cancelButton.Object.Active = canPay;
        countAfterPossesionItemText.Object.Active = arrowImage.Active = canPay;
        notEnoughtItemText.Object.Active = !canPay;
    }

    private void Send()
    {
        // The back key stays off through the request and the show until ShowResult turns it on, so
        // each way through ShowEffect has to end there.
        KvUIManager.I!.InternalSetEnableBackkey(false);
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        // Built before the request, so that it keeps the counts from before the response updates
        // the card. Its constructor also asks for the picture that the show waits for.
        List<KvLimitBreakCardData> entries = [new(userCard, userCard.limitBreakingsCount, userCard.limitBreakingsCount + limitBreakCount)];
        KvAPIManager.ReqAPI<KvResponseUseLimitBreakItem>(KvAPIDef.eAPITYPE.USE_LIMIT_BREAK_ITEM, response =>
        {
            var cards = KvUserData.GetUserCards();
            var card = response.user.card;
            // Price is worked out again from limitBreakCount here, so the count must still be the
            // one that was sent.
            KvUserData.GetUserItems().ReduceItem(selectedCondition.itemId, Price, true);
            cards.UpdateLimitBreakCount(card.cardId, card);
            // The player's data is updated first, because the record handed to the screen is
            // looked up in it; only then does UpdateHoldings redraw.
            KvScreenCardDetail.SetUserCard(cards.SearchCardFromCardId(card.cardId)!);
            KvScreenCardDetail.I?.UpdateHoldings();
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            thisDialog.CloseDialog();
            ShowEffect(entries);
        }, new KvRequestUseLimitBreakItem { userCardId = userCard.id, additionalLimitBreakingsCount = limitBreakCount });
    }

    /// <summary>Only the rarer cards have a show before the result.</summary>
    private static void ShowEffect(List<KvLimitBreakCardData> entries)
    {
        if (!entries[0].IsPlayAnimationRarity())
        {
            ShowResult();
            return;
        }
        // Create empties the queue and drops any end callback, so the cards and ShowResult are set
        // after it. The show hangs on the current screen, as this dialog is closing.
        var show = KvLimitBreakAnimation.Create(KvUIManager.GetCurrentScreen()!.Object);
        show.AddLimitBreakDatasWithFiltering(entries);
        show.InitAnimation(false, ShowResult);
        show.Play();

        void ShowResult()
        {
            KvUIManager.I!.InternalSetEnableBackkey(true);
            KvDialogLimitBreakResult.SetInputParameter(entries, [], null);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.LIMIT_BREAK_RESULT);
        }
    }
}
