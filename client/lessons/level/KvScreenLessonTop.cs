/*
 * Lets the player choose how many levels one card gains and works out the stats and the price.
 * SetInputParam must leave the card before the screen is created; OnCreated reads it and requests
 * the pictures, OnStarted builds the level table and connects the buttons. BeginAnew recomputes
 * the cap and the affordable levels, Step moves addLevelNum within them, and UpdateStatusText
 * derives price, texts and button states from it. The start button hands over to
 * LessonStartProcess, which sends useProducePoint and ends in BeginAnew again.
 */
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>Where a card gains levels: the player dials one in, sees what it brings and costs, and pays with produce points.</summary>
public partial class KvScreenLessonTop : Component, IShowsHoldings
{
    private const string c_SCREEN_NAME = "Lesson";

    private static readonly KvHandover<KvUserCard> s_userCard = new();

    [Set] public Image backgroundImage, idolImage;
    [Set] public SceneObject headerParent, rarityParent;
    [Set] public Text textName, textMaxLevel, textTargetLevel, textOwnedPoint, textUsePoint, textHint;

    /// <summary>Vocal, dance and visual, now and at the level that is dialled in.</summary>
    [Set] public Text[] currentTexts = [], upTexts = [];

    [Set] public KvButtonFast buttonLevelUp, buttonLevelDown, buttonLessonStart;

    private KvUserCard thisCard;
    private KvMasterCardCostume masterCardCostume = null!;
    private Dictionary<int, KvMasterCardLevel> masterCardLevel = [];
    private List<KvDescriptionSet> descriptionSetList = [];
    private KvGlobalMenu globalMenu = null!;
    /// <summary>
    /// addLevelNum stays between 0 and levelUpperBound, and useProducePoint is the price that
    /// belongs to it. Whoever changes addLevelNum has to call UpdateStatusText, or the lesson would
    /// be requested with an old price.
    /// </summary>
    private int addLevelNum, levelUpperBound, cardMaxLevel, useProducePoint;

    private static ReactiveProperty<int> ProducePoint => KvUserData.GetUserDataCommon().ProducePoint;

    /// <summary>The player's own record of the card; a lesson writes the new level into it.</summary>
    public static void SetInputParam(KvUserCard pUserCard) => s_userCard.Leave(pUserCard);

    protected override void OnCreated()
    {
        thisCard = s_userCard.Peek();
        masterCardCostume = KvDef.GetCardCostumeFromUserCard(thisCard);
        KvLoadCounter.LoadOnAwake(this, loads =>
        {
            masterCardCostume.GetSpriteFullScreen(loads.Add(idolImage.Expect(bNativeSize: true)));
            if (!masterCardCostume.UseCommonBgImage()) idolImage.Object.Add<KvScreenCover>();
            KvDescriptionSet.CreateList(KvDescriptionSet.eDESCRIPTION_TYPE.LESSON,
                loads.Add<List<KvDescriptionSet>>(pages => descriptionSetList = pages));
            KvDef.GetMypageSprite(loads.Add(backgroundImage.Expect(bNativeSize: true)));
        });
    }

    protected override void OnStarted()
    {
        var master = thisCard.GetMasterCard();
        // Only the rows of this card's rarity and category, by level. Two rows with the same level
        // would make ToDictionary throw. The table must be filled before BeginAnew, which counts
        // the affordable levels from it.
        masterCardLevel = KvMasterManager.GetMasterData<KvMasterCardLevel>()
            .Values.Where(row => row.rarity == master.rarity && row.categoryId == master.categoryId).ToDictionary(row => row.level);

        KvUIScreenTitle.Load(headerParent, c_LESSON__HEADER_TITLE, CbBack, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(headerParent, KvDef.eHEADER_TYPE.SHOP, null);
        globalMenu = KvGlobalMenu.Load(headerParent, null, null);
        KvRarityIcon.Load(rarityParent).SetCardData(thisCard, false, false);
        textName.Content = thisCard.GetOneLinedName();
        BeginAnew();

        BindStep(buttonLevelUp, 1);
        BindStep(buttonLevelDown, -1);
        buttonLessonStart.OnClickUp(() => LessonStartProcess(PROCESS_LESSON_STATE.ANIMATION_UI_OUT));
        buttonAnimationSkip.OnClickUp(Skip);
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0008_TRAININGMENU,
            true, 0, 0.3f);
        KvCheckWhetherFirstVisit.ShowRuleIfFirstVisit(c_SCREEN_NAME, descriptionSetList);
    }

    /// <summary>
    /// Drops the levels dialled in, since the bound they were chosen under may no longer hold.
    /// </summary>
    public void UpdateHoldings() => BeginAnew();

    protected override void OnDestroyed()
    {
        KvDef.UnloadMypageSprite();
        masterCardCostume.UnloadAllSprites();
    }

    private void BindStep(KvButtonFast button, int step)
    {
        // The first step comes as the finger goes down, the further ones from the adapter while
        // the button is held.
        button.OnClickDown(() => Step(step));
        button.Object.Add<KvButtonLongTapAdapter>().RepeatWhileHeld(button, () => Step(step));
    }

    private void Step(int step)
    {
        // Out of range, the step is dropped without a sound: at 3 of 3 levels, one more would give
        // 4 and returns here. This also stops a button that is still held.
        if (addLevelNum + step < 0 || addLevelNum + step > levelUpperBound) return;
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_005);
        addLevelNum += step;
        UpdateStatusText();
    }

    /// <summary>Shows the card as it is, with no level dialled in.</summary>
    private void BeginAnew()
    {
        // Sets cardMaxLevel inside the text, so this line has to stay ahead of CalcLevelUpperBound
        // and the choice of the hint.
        textMaxLevel.Content = $"/{cardMaxLevel = thisCard.CalculateMaxLevel()}";
        addLevelNum = 0;
        // The exp of a level row is a running total. A card at level 10 with 500 exp and 300
        // points reaches 800; if rows 11, 12 and 13 ask for 600, 800 and 1000, the bound is 2. A
        // missing row ends the count, and the cast to long keeps the sum from overflowing.
        levelUpperBound = CalcLevelUpperBound();
        ShowParameters(currentTexts, thisCard.level);
        textOwnedPoint.ShowNumber(ProducePoint.Value);
        // The cap is asked first, because at the cap the bound is 0 too and the hint would speak
        // of missing points.
        textHint.Content = KvLocalizeManager.Format(thisCard.level >= cardMaxLevel ? c_LESSON__AT_MAX_LEVEL
            : levelUpperBound == 0 ? c_LESSON__NOT_ENOUGH_PT : c_LESSON__CHOOSE_LEVEL);
        UpdateStatusText();
    }

    /// <summary>How many levels below the cap the player can pay for.</summary>
    private int CalcLevelUpperBound() => Enumerable.Range(thisCard.level + 1, Math.Max(0, cardMaxLevel - thisCard.level))
        .TakeWhile(level => masterCardLevel.GetValueOrDefault(level)?.exp <= (long)ProducePoint.Value + thisCard.exp).Count();

    private void UpdateStatusText()
    {
        int target = thisCard.level + addLevelNum;
        // The total of the target row less what the card already has: 800 - 500 = 300 points. The
        // row is there because the bound only counts levels that have one. With nothing dialled in
        // no row is looked up.
        useProducePoint = addLevelNum > 0 ? masterCardLevel[target].exp - thisCard.exp : 0;
        textTargetLevel.ShowPlain(target);
        textUsePoint.ShowNumber(useProducePoint);
        ShowParameters(upTexts, target);
        buttonLevelUp.SetUsable(addLevelNum < levelUpperBound);
        buttonLevelDown.SetUsable(addLevelNum > 0);
        buttonLessonStart.SetUsable(addLevelNum > 0);
    }

    /// <summary>
    /// Values are paired with texts by position, so both arrays must hold vocal, dance and visual
    /// in this order.
    /// </summary>
    private void ShowParameters(Text[] texts, int level)
    {
        thisCard.CalculateParam(level, out int vocal, out int dance, out int visual);
        foreach (var (text, value) in texts.Zip([vocal, dance, visual])) text.ShowPlain(value);
    }

    /// <summary>
    /// Ignored while a lesson runs, so the screen is not left between the request and its result.
    /// </summary>
    private void CbBack()
    {
        if (lessonState == PROCESS_LESSON_STATE.NONE)
            KvUIManager.ReqScreen(eSCREENPATHTYPE.CARD_DETAIL);
    }
}
