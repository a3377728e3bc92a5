/*
 * Shows one of the player's cards with its status, costumes and gifts, and leads on to lessons,
 * limit breaks and other dialogs. A caller leaves the input through SetInputParam; OnCreated
 * copies it into fields and starts the loads, and OnStarted draws the card and wires the buttons.
 * Code elsewhere reaches the open screen through I: SetUserCard swaps the record first, then
 * UpdateHoldings redraws from it. GoTo saves the costume before it asks for another screen.
 */
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>One of the player's cards, and the way to all that can be done with it.</summary>
public class KvScreenCardDetail : Component, IShowsHoldings
{
    private static readonly KvHandover<(KvUserCard Card, KvUserCharacter Idol, eSCREENPATHTYPE BackScreen, bool HasActions)> s_input =
        new();

    [Set] public KvButtonFast changeCostumeButton, fullScreenButton, kizunaCheckButton, specialLessonButton, lessonButton;
    [Set] public KvButtonFast limitBreakingDetailButton, openUseLimitBreakItemDialog, openTrustRewardDialog;
    [Set] public KvIdolGiftProcesser giftProcesser;
    [Set] public SceneObject menuParent, actions;
    [Set] public KvCardSheet sheet;
    [Set] public KvCardCostumeFrames frames;

    private KvUserCard userCard;
    private KvUserCharacter userCharacter;
    private eSCREENPATHTYPE backScreen;
    private bool hasActions;

    public static KvScreenCardDetail? I { get; private set; }

    /// <param name="bIsActionButtonVisiable">Without its buttons it only shows the card.</param>
    public static void SetInputParam(KvUserCard pUserCard, KvUserCharacter pUserCharacter, eSCREENPATHTYPE eBackScreentType,
                                     bool bIsActionButtonVisiable) =>
        s_input.Leave((pUserCard, pUserCharacter, eBackScreentType, bIsActionButtonVisiable));

    /// <summary>The card's new record, for the screen that shows it and for who comes back to it.</summary>
    public static void SetUserCard(KvUserCard pUserCard)
    {
        // Only the card is replaced, so the idol, the back screen and the button flag stay as they
        // were left. With no screen open, just this input changes. Nothing is redrawn here; the
        // caller follows with UpdateHoldings.
        s_input.Leave(s_input.Peek() with { Card = pUserCard });
        I?.userCard = pUserCard;
    }

    /// <summary>
    /// A missing constant, a value that does not parse as a date, or a time still ahead of the
    /// client's clock all give false, which hides the gift button.
    /// </summary>
    public static bool IsGiftReleased() => KvMasterManager.GetMasterDataConst().TryGetValue(KvDef.GiftReleaseTime, out var row)
        && DateTime.TryParse(row.value, KvDef.Culture, out var releaseAt) && releaseAt <= KvDef.CurrentClientDateTime();

    public void UpdateDialogUi()
    {
        var masterCard = userCard.GetMasterCard();
        sheet.SetMaster(masterCard, userCard.isChanged);
        sheet.SetCurrentStatus(userCard, userCharacter, KvDef.eCARD_STATUS.STANDARD);
        limitBreakingDetailButton.Object.Active = masterCard.limitBreakingsMaxCount > 0;
        openUseLimitBreakItemDialog.Object.Active = masterCard.HasLimitBreakItem();
        // With a maximum of 4 the button works at a count of 3 and is unusable at 4. A card
        // without such an item does not show it at all.
        openUseLimitBreakItemDialog.SetUsable(userCard.limitBreakingsCount < masterCard.limitBreakingsMaxCount);
    }

    public void UpdateCardDetail() => frames.ReloadLimitBreakIcon(userCard);

    public void UpdateHoldings()
    {
        UpdateDialogUi();
        UpdateCardDetail();
    }

    protected override void OnCreated()
    {
        I = this;
        (userCard, userCharacter, backScreen, hasActions) = s_input.Peek();
        // Two loads are started here, the card's detail and the gifts. The gifts are asynchronous,
        // so they get their own callback from loads.Add, which OpenGifts calls once the processer
        // is initialized for this idol.
        KvLoadCounter.LoadOnAwake(this, loads =>
        {
            userCard.LoadDetail(loads);
            KvAwait.Start(OpenGifts(loads.Add(), Lifetime));
        });
    }

    private async Task OpenGifts(Action cbDone, CancellationToken ct)
    {
        await giftProcesser.InitializeAsync(userCharacter, ct);
        cbDone();
    }

    protected override void OnStarted()
    {
        this.PlayMenuBgm();
        var masterCard = userCard.GetMasterCard();
        actions.Active = changeCostumeButton.Object.Active = hasActions;
        frames.SetUp(userCard, new() { userCharacter = userCharacter }, changeCostumeButton, sheet.charaFlavorText);
        UpdateDialogUi();

        // These handlers read the userCard field when they are clicked, so after SetUserCard they
        // hand on the new record. masterCard is a local that is captured once.
        lessonButton.OnClickUp(() => GoTo(eSCREENPATHTYPE.LESSON_TOP, KvScreenLessonTop.SetInputParam));
        specialLessonButton.OnClickUp(() => GoTo(eSCREENPATHTYPE.SPECIAL_LESSON, KvScreenSpecialLesson.SetInputParam));
        // The list opens from the callback of SaveCostume, whereas the other dialogs here open
        // without saving the costume first.
        limitBreakingDetailButton.OnClickUp(() => frames.SaveCostume(() => KvDialogConfirmLimitBreakList.Open(userCard)));
        kizunaCheckButton.OnClickUp(() => KvDialogKizunaList.Open(masterCard.characterId, null));
        openUseLimitBreakItemDialog.OnClickUp(() =>
        {
            KvDialogUseLimitBreakItem.SetInputParam(masterCard, userCard);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.USE_LIMIT_BREAK_ITEM);
        });
        openTrustRewardDialog.OnClickUp(() =>
        {
            KvDialogTrustLevelReward.SetUserCharacter(userCharacter);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.TRUST_LEVEL_REWARD);
        });
        giftProcesser.button.Object.Active = !KvTutorialManager.IsInTutorial() && IsGiftReleased();
        // A gift that changes the trust redraws the status and the limit break buttons, but does
        // not touch the costume frames.
        giftProcesser.TrustChanged += UpdateDialogUi;
        fullScreenButton.OnClickUp(() =>
        {
            KvDialogFullScreenImage.SetFullScreenImage(userCard, masterCard.GetMasterCharacter());
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.FULL_SCREEN_IMAGE);
        });

        KvGlobalMenu.Load(menuParent, (_, _) =>
        {
            // No callback is given, so the menu's handler returns at once and does not tie its
            // answer to the end of the save.
            frames.SaveCostume(null);
            return true;
        }, null);
        KvUIScreenTitle.Load(menuParent, KvLocalizeCode.c_CARDDETAIL__TITLE, CbBack, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(menuParent, KvDef.eHEADER_TYPE.SHOP, frames.SaveCostume);
    }

    protected override void OnDestroyed()
    {
        // Once this is null, SetUserCard changes only the stored input and UpdateHoldings is
        // skipped by callers that use I?.
        I = null;
        userCard.GetMasterCard().GetMasterCharacter().UnloadAllSprites(false);
        userCard.costumes.ForEach(costume => costume.GetMasterCardCostume().UnloadAllSprites());
        KvDef.UnloadMypageSprite();
    }

    private void CbBack()
    {
        // Back does nothing while the trust-up performance plays. The screen behind gets no card
        // handed over, hence the null.
        if (!giftProcesser.IsInTrustUpPerformance()) GoTo(backScreen, null);
    }

    private void GoTo(eSCREENPATHTYPE screen, Action<KvUserCard>? handOver) => frames.SaveCostume(() =>
    {
        // The input must be left before the screen is requested, because the target may read it as
        // soon as it is created. Both wait for the costume to be saved.
        handOver?.Invoke(userCard);
        KvUIManager.ReqScreen(screen);
    });
}
