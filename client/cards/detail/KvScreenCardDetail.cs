using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>One of the player's cards, and the way to all that can be done with it.</summary>
public class KvScreenCardDetail : Component, IShowsHoldings
{
    [OfPlayer] private static KvUserCard s_UserCard = null!;
    [OfPlayer] private static KvUserCharacter s_UserCharacter = null!;
    private static eSCREENPATHTYPE s_BackScreenType = eSCREENPATHTYPE.IDOL_LIST;
    private static bool s_IsActionButtonVisiable;

    [Set] public KvButtonFast changeCostumeButton, fullScreenButton, kizunaCheckButton, specialLessonButton, lessonButton;
    [Set] public KvButtonFast limitBreakingDetailButton, openUseLimitBreakItemDialog, openTrustRewardDialog;
    [Set] public KvIdolGiftProcesser giftProcesser;
    [Set] public SceneObject menuParent, actions;
    [Set] public KvCardSheet sheet;
    [Set] public KvCardCostumeFrames frames;

    public static KvScreenCardDetail? I { get; private set; }

    /// <param name="bIsActionButtonVisiable">Without its buttons it only shows the card.</param>
    public static void SetInputParam(KvUserCard pUserCard, KvUserCharacter pUserCharacter, eSCREENPATHTYPE eBackScreentType,
                                     bool bIsActionButtonVisiable)
    {
        s_UserCard = pUserCard;
        s_UserCharacter = pUserCharacter;
        s_BackScreenType = eBackScreentType;
        s_IsActionButtonVisiable = bIsActionButtonVisiable;
    }

    public static void SetUserCard(KvUserCard pUserCard) => s_UserCard = pUserCard;

    public static bool IsGiftReleased() => KvMasterManager.GetMasterDataConst().TryGetValue(KvDef.GiftReleaseTime, out var row)
        && DateTime.TryParse(row.value, KvDef.Culture, out var releaseAt) && releaseAt <= KvDef.CurrentClientDateTime();

    public void UpdateDialogUi()
    {
        var masterCard = s_UserCard.GetMasterCard();
        sheet.SetMaster(masterCard, s_UserCard.isChanged);
        sheet.SetCurrentStatus(s_UserCard, s_UserCharacter, KvDef.eCARD_STATUS.STANDARD);
        limitBreakingDetailButton.Object.Active = masterCard.limitBreakingsMaxCount > 0;
        openUseLimitBreakItemDialog.Object.Active = masterCard.HasLimitBreakItem();
        openUseLimitBreakItemDialog.SetUsable(s_UserCard.limitBreakingsCount < masterCard.limitBreakingsMaxCount);
    }

    public void UpdateCardDetail() => frames.ReloadLimitBreakIcon(s_UserCard);

    public void UpdateHoldings()
    {
        UpdateDialogUi();
        UpdateCardDetail();
    }

    protected override void OnCreated()
    {
        I = this;
        KvLoadingManager.SetLoadingProcessOnAwake(() => KvAwait.Start(Load(Lifetime)));
    }

    private async Task Load(CancellationToken ct)
    {
        await KvAwait.Done(s_UserCard.LoadDetail, ct);
        await giftProcesser.InitializeAsync(s_UserCharacter, ct);
        KvLoadingManager.EndLoading();
    }

    protected override void OnStarted()
    {
        this.PlayMenuBgm();
        var masterCard = s_UserCard.GetMasterCard();
        actions.Active = changeCostumeButton.Object.Active = s_IsActionButtonVisiable;
        frames.SetUp(s_UserCard, new() { userCharacter = s_UserCharacter }, changeCostumeButton, sheet.charaFlavorText);
        UpdateDialogUi();

        lessonButton.OnClickUp(() => GoTo(eSCREENPATHTYPE.LESSON_TOP, KvScreenLessonTop.SetInputParam));
        specialLessonButton.OnClickUp(() => GoTo(eSCREENPATHTYPE.SPECIAL_LESSON, KvScreenSpecialLesson.SetInputParam));
        limitBreakingDetailButton.OnClickUp(() => frames.SaveCostume(() => KvDialogConfirmLimitBreakList.Open(s_UserCard)));
        kizunaCheckButton.OnClickUp(() => KvDialogKizunaList.Open(masterCard.characterId, null));
        openUseLimitBreakItemDialog.OnClickUp(() =>
        {
            KvDialogUseLimitBreakItem.SetInputParam(masterCard, s_UserCard);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.USE_LIMIT_BREAK_ITEM);
        });
        openTrustRewardDialog.OnClickUp(() =>
        {
            KvDialogTrustLevelReward.SetUserCharacter(s_UserCharacter);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.TRUST_LEVEL_REWARD);
        });
        giftProcesser.button.Object.Active = !KvTutorialManager.IsInTutorial() && IsGiftReleased();
        giftProcesser.TrustChanged += UpdateDialogUi;
        fullScreenButton.OnClickUp(() =>
        {
            KvDialogFullScreenImage.SetFullScreenImage(s_UserCard, masterCard.GetMasterCharacter());
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.FULL_SCREEN_IMAGE);
        });

        KvGlobalMenu.Load(menuParent, (_, _) =>
        {
            frames.SaveCostume(null);
            return true;
        }, null);
        KvUIScreenTitle.Load(menuParent, KvLocalizeCode.c_CARDDETAIL__TITLE, CbBack, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(menuParent, KvDef.eHEADER_TYPE.SHOP, frames.SaveCostume);
    }

    protected override void OnDestroyed()
    {
        I = null;
        s_UserCard?.GetMasterCard().GetMasterCharacter().UnloadAllSprites(false);
        s_UserCard?.costumes.ForEach(costume => costume.GetMasterCardCostume().UnloadAllSprites());
        KvDef.UnloadMypageSprite();
    }

    private void CbBack()
    {
        if (!giftProcesser.IsInTrustUpPerformance()) GoTo(s_BackScreenType, null);
    }

    private void GoTo(eSCREENPATHTYPE screen, Action<KvUserCard>? handOver) => frames.SaveCostume(() =>
    {
        handOver?.Invoke(s_UserCard);
        KvUIManager.ReqScreen(screen);
    });
}
