namespace Troupe.Client;

/// <summary>
/// The cards of a draw in a row. On the first visit it writes the draw into the player's tables and tells of all that came with it;
/// coming back from a card's detail or from the shop, it only shows.
/// </summary>
public partial class KvScreenGashaResult : Component
{
    private static readonly KvHandover<int> s_gashaId = new(-1);
    private static readonly KvHandover<KvResponseGashaDraw> s_gashaResult = new(new());

    /// <summary>The draw has not been written into the tables yet.</summary>
    private static readonly KvHandover<bool> s_gashaDrawn = new();

    [OfPlayer] private static KvGetPremiumCoinGashaEffectData? s_premiumCoinData;

    [Set] public KvScrollList scrollListSingle;
    [Set] public KvButtonFast buttonRedraw, buttonBack;
    [Set] public SceneObject header, globalMenuParent;
    [Set] public KvScreenGashaTutorial gashaResultTutorial;

    /// <summary>Around the card of a single draw: the idol herself, her signature and her names.</summary>
    [Set] public SceneObject alone;
    [Set] public Image idol, sign;
    [Set] public Text nickname, idolName;

    private int gashaId;
    private KvResponseGashaDraw gashaResult;
    private List<KvScreenGashaResultIdolDataSet> idolDataSets = [];

    public static KvScreenGashaResult? I { get; private set; }

    /// <param name="isDrawn">Whether the draw is still to be written into the player's tables.</param>
    public static void SetInputParam(int gashaId, KvResponseGashaDraw response, bool isDrawn = true)
    {
        s_gashaId.Leave(gashaId);
        s_gashaResult.Leave(response);
        s_gashaDrawn.Leave(isDrawn);
        s_premiumCoinData = null;
    }

    /// <summary>Opens the detail of a card that is held down, once all is told: coming back tells nothing again.</summary>
    public void HoldItem(KvScreenGashaResultListItem pItem)
    {
        if (process != eEFFECT_PROCESS.END) return;
        if (KvUserData.GetUserCards().SearchCardFromCardId(pItem.GetCardData()!.cardId) is not { } card) return;
        KvScreenCardDetail.SetInputParam(card, card.GetUserCharacter()!, KvScreenDef.eSCREENPATHTYPE.GASHA_RESULT, false);
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.CARD_DETAIL);
    }

    protected override void OnCreated()
    {
        I = this;
        gashaId = s_gashaId.Peek();
        gashaResult = s_gashaResult.Peek();
        KvLoadingManager.SetLoadingProcessOnAwake(CbLoadingScreen, callOnlyOnce: false);
    }

    protected override void OnStarted()
    {
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0026_GASHA_DRAW,
            true, 0, 0.3f);
        KvGlobalMenu.Load(globalMenuParent, null, null);
        KvUIScreenTitle.Load(header, KvLocalizeCode.c_GASHA__GASHA_RESULT_TITLE, CbBackToScreenByButton, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(header, KvDef.eHEADER_TYPE.SHOP, null);
        buttonRedraw.Object.Active = gashaResult.isRedrawable;
        buttonRedraw.OnClickUp(CbRedrawConfirm);
        if (!KvTutorialManager.IsInTutorial()) buttonBack.OnClickUp(CbBackToScreenByButton);
        CreateRow();
        if (idolDataSets is [var only]) ShowAlone(only);
        UpdateButtons();
        whiteOutAnimation.Object.Active = false;
        limitBreakAnimation?.Object.PlaceLast();
        gashaResultTutorial.TutorialCheck();
    }

    protected override void OnDestroyed()
    {
        I = null;
        s_premiumCoinData?.masterItem.UnloadSprite();
        if (KvUIAudioPlayer.I == null) return;
        foreach (var set in idolDataSets) KvUIAudioPlayer.UnloadSystemVoice(set.masterCard.characterId);
    }

    /// <summary>A row that fits its view stands still in the middle.</summary>
    private void CreateRow()
    {
        var newCardIds = gashaResult.gashaItems.Where(item => item.isNewCard).Select(item => item.cardId).ToHashSet();
        var view = scrollListSingle.theScrollRect!;
        float width = (scrollListSingle.itemToClone!.widthX + scrollListSingle.spacePerItem) * idolDataSets.Count;
        if (width < view.Object.Width)
        {
            view.Object.Width = width;
            view.Enabled = false;
            view.HorizontalBar!.Object.Active = false;
        }
        scrollListSingle.Fill<KvScreenGashaResultListItem, KvScreenGashaResultIdolDataSet>(idolDataSets, (item, set) =>
        {
            if (set.userCard.limitBreakingsCount > 0)
                item.SetLimitBreak(set.userCard.limitBreakingsCount, set.masterCard.limitBreakingsMaxCount);
            if (newCardIds.Contains(set.userCard.cardId)) item.SetNew();
            item.SetCardData(set.userCard);
            set.AddBindComponent(item);
        });
    }

    private void ShowAlone(KvScreenGashaResultIdolDataSet set)
    {
        var character = set.masterCard.GetMasterCharacter();
        alone.Active = true;
        nickname.Content = set.masterCard.nickname;
        idolName.Content = character.name;
        character.GetSpriteSign(sign.Expect(), false);
        KvDef.GetCardCostumeFromUserCard(set.userCard).GetSpriteStanding(idol.Expect());
    }

    private void CbBackToScreenByButton()
    {
        if (IsReviewDue) return;
        KvScreenGasha.SetInputParam(gashaId);
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.GASHA);
    }

    private void CbRedrawConfirm()
    {
        if (IsReviewDue) return;
        var drawn = gashaResult.gasha;
        var gasha = new KvResponseGashaListItem { id = drawn.id, type = drawn.type, tabText = drawn.tabText, courses = [drawn.course] };
        KvDialogGashaConfirm.Ask(gasha, drawn.course);
    }
}
