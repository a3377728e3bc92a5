/*
 * Keeps the schedule book in step with the special lesson screen's rules: the card and its figures
 * on one side, the lesson cells on the other. InitScheduleBookUi builds the cells before it writes
 * the count until the costume change, because that count is found by searching them. Cells are
 * held in lesson order, so the number of lessons done is also the index of the next lesson's cell.
 * After a lesson, OrderStampedAndCountingAnim plays the stamp, whose end starts CountDown, and
 * OnFrame writes the number while the counter runs.
 */
using static Troupe.Client.KvDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>
/// The card on the left page, and on the right a cell for each lesson. Cells beyond the card's limit begin a row of their own.
/// </summary>
public class KvScreenSpecialLessonScheduleBook : Component, IShowsHoldings
{
    private const int c_CELL_SCROLL_LINE_NUM = 5, c_CHANGE_COUNT_ANIM_NUM = 3, c_CHANGE_COUNT_ANIM_MULTIPLES = 10;
    private const float c_CELL_HEIGHT = 100, c_CARD_IMAGE_SCALE_X = 0.42f, c_VALUE_COUNTER_DURATION = 0.3f;
    private static readonly Vector2 c_NO_LIMITBREAK_CARD_NAME_POS = new(-36, 295.5f), c_LIMITBREAK_CARD_NAME_POS = new(23, 295.5f);

    [Set] public Text nameText, levelText, progressText, changeCaption, remainingText, countBefore, countAfter;
    [Set] public Text[] parameterTexts = [];
    [Set] public SceneObject changeBackground, changeCompleteStamp, changeOnlyLine, limitBreakParent, cardParent, nextTargetFrame;
    [Set] public KvScrollGrid cellGrid;
    [Set] public KvClipAnimation changeCountAnimation;

    private readonly List<KvScreenSpecialLessonScheduleCell> lessonScheduleCellList = [];
    private readonly KvValueAnimator remainingChangeValueCounter = new();
    private KvCardDetail cardImage = null!;
    private KvLimitBreakIcon limitBreakIcon = null!;

    private static KvScreenSpecialLesson Rules => KvScreenSpecialLesson.I!;

    private static int Done => Rules.GetTotalLessonedCount(eSP_LESSON_TYPE.ALL);

    public void InitScheduleBookUi()
    {
        var card = Rules.GetTargetUserCard();
        var master = card.GetMasterCard();
        CreateLessonCellList();
        // Needs the cells just made. With the costume in the tenth cell and 7 lessons done, 10 - 7
        // gives 3; with no such cell FindIndex gives -1, and the result is 0 minus the lessons
        // done.
        remainingText.ShowPlain(CalcUntilChangeCount(Done));
        limitBreakIcon = KvLimitBreakIcon.Load(limitBreakParent);
        ShowLimitBreaks(card);
        cardImage = KvCardDetail.Load(cardParent);
        cardImage.SetScale(c_CARD_IMAGE_SCALE_X);
        changeOnlyLine.Active = master.IsChangeOnly();
        changeBackground.Active = !master.IsChangeOnly();
        UpdateIdolStatesUi(card, true);
        UpdateChangeCountUi(card);
    }

    /// <summary>Another copy of the card has raised its limit, and may have unlocked cells.</summary>
    public void UpdateHoldings()
    {
        var card = Rules.GetTargetUserCard();
        ShowLimitBreaks(card);
        lessonScheduleCellList.ForEach(cell => cell.UpdateLock());
        UpdateIdolStatesUi(card, false);
    }

    /// <param name="bUpdateIdolImage">False keeps a change of costume a secret until its show.</param>
    public void UpdateIdolStatesUi(KvUserCard pCard, bool bUpdateIdolImage)
    {
        levelText.Content = $"{pCard.level}/{pCard.CalculateMaxLevel()}";
        progressText.Content = $"{(int)pCard.CalculateLessonProgress()}%";
        foreach (var (type, text) in parameterTexts.Index()) text.ShowPlain(Rules.GetCurrentCardParam((eSP_LESSON_TYPE)type));
        if (bUpdateIdolImage)
        {
            cardImage.SetData(pCard, pCard.GetMasterCard().GetMasterCharacter());
            cardImage.SetLimitBreakIconActive(false);
            nameText.Content = pCard.GetOneLinedName();
            changeCaption.Content = KvLocalizeManager.Format(pCard.isChanged && !pCard.GetMasterCard().IsChangeOnly()
                ? c_SPLESSON__CHANGE : c_SPLESSON__CHANGE_UNTIL);
        }
        // Hidden first, because after the last lesson no cell is left to take the frame. A cell
        // that takes it looks at its own lock, so locks must be brought up to date before this.
        nextTargetFrame.Active = false;
        lessonScheduleCellList.ElementAtOrDefault(Done)?.SetNextTargetCellFrame(nextTargetFrame);
    }

    public void UpdateChangeCountUi(KvUserCard pCard)
    {
        bool canChange = !pCard.GetMasterCard().IsChangeOnly();
        changeCompleteStamp.Active = canChange && pCard.isChanged;
        remainingText.Object.Active = canChange && !pCard.isChanged;
    }

    /// <summary>Lessons until the costume changes, after so many; negative once it has.</summary>
    public int CalcUntilChangeCount(int sLessonCount) =>
        lessonScheduleCellList.FindIndex(cell => cell.IsCostumeChangeReward()) + 1 - sLessonCount;

    /// <summary>Stamps the cell of the lesson just done, and counts down.</summary>
    public void OrderStampedAndCountingAnim(Action cbOnEnd)
    {
        // The lesson must already be counted, so its cell is at Done - 1; with none done the
        // lookup below would throw.
        UpdateCellContentPosToStampIndex(Done - 1);
        lessonScheduleCellList[Done - 1].PlayStampedAnimation(() => CountDown(CalcUntilChangeCount(Done), cbOnEnd));
    }

    /// <summary>Stamps a cell, counted from 1, and then shows the count that it brings.</summary>
    public void TutorialStampedAndCountAnim(int sLessonCount, Action cbOnEnd)
    {
        UpdateCellContentPosToStampIndex(sLessonCount - 1);
        lessonScheduleCellList[sLessonCount - 1].PlayStampedAnimation(() =>
        {
            remainingText.ShowPlain(CalcUntilChangeCount(sLessonCount));
            cbOnEnd();
        });
    }

    /// <summary>Ends both at once; the callback runs.</summary>
    public void SkipStampedAndCountingAnim()
    {
        // The end of the stamp is what starts the count, so the stamp is skipped before the checks
        // for a running counter or clip.
        lessonScheduleCellList[Done - 1].SkipStampedAnimation();
        if (!remainingChangeValueCounter.IsEnd()) remainingChangeValueCounter.EndAnim();
        if (changeCountAnimation.Object.Active) changeCountAnimation.Skip();
        remainingText.ShowPlain(CalcUntilChangeCount(Done));
    }

    protected override void OnStarted() => InitScheduleBookUi();

    protected override void OnFrame()
    {
        // Checked before the update, so the frame in which the counter finishes still writes its
        // last value.
        if (remainingChangeValueCounter.IsEnd()) return;
        remainingChangeValueCounter.MainUpdate();
        remainingText.ShowPlain((int)remainingChangeValueCounter.GetResultFloat());
    }

    private void ShowLimitBreaks(KvUserCard card)
    {
        limitBreakIcon.SetCardData(card);
        nameText.Object.AnchoredPosition = card.limitBreakingsCount > 0 || card.GetMasterCard().limitBreakingsMaxCount < 1
            ? c_LIMITBREAK_CARD_NAME_POS : c_NO_LIMITBREAK_CARD_NAME_POS;
    }

    private void CreateLessonCellList()
    {
        var cells = Rules.GetLessonCellList();
        int normal = Rules.FindNormalLessonMenuList(eSP_LESSON_TYPE.ALL).Count;
        // Fills up the last normal row: 23 lessons leave 3 in it and need 2 blanks, while 25 give
        // 5 % 5, so 0 and not a whole empty row.
        int blanks = (c_CELL_SCROLL_LINE_NUM - normal % c_CELL_SCROLL_LINE_NUM) % c_CELL_SCROLL_LINE_NUM;
        cellGrid.lineNum = c_CELL_SCROLL_LINE_NUM;
        cellGrid.itemNumPerGroup = blanks + cells.Count;
        cellGrid.Create(0);

        var slots = cellGrid.GetCells<KvScreenSpecialLessonScheduleCell>();
        // Passes over the blank slots, so that index i here is lesson i of the rules' list; the
        // stamps, the frame and the costume count rely on that.
        lessonScheduleCellList.AddRange(slots.Take(normal).Concat(slots.Skip(normal + blanks)).Take(cells.Count));
        foreach (var unused in slots.Except(lessonScheduleCellList)) unused.Object.Active = false;
        foreach (var (i, cell) in cells.Index())
            lessonScheduleCellList[i].UpdateCellItemUi(cell, i < Done, i == 0 || cells[i - 1].conditionSetId != cell.conditionSetId);
        UpdateCellContentPosToStampIndex(Done);
    }

    /// <summary>Its row becomes the second from the top, as far as the page can move.</summary>
    private void UpdateCellContentPosToStampIndex(int sIndex)
    {
        var view = cellGrid.theScrollRect!;
        // Index 12 is in row 2, so the page moves down by one row. Row 0 gives a negative way,
        // which the clamp turns into the top.
        float way = (sIndex / c_CELL_SCROLL_LINE_NUM - 1) * (c_CELL_HEIGHT + cellGrid.spacePerItem),
            room = view.Content!.Height - view.Object.Height;
        // Position 1 is the top and 0 the bottom: a way of 100 in a room of 400 gives 0.75.
        // Content no taller than the view stays at the top, which also avoids dividing by zero.
        view.NormalizedPosition = new(0, room > 0 ? 1 - Math.Clamp(way / room, 0, 1) : 1);
    }

    private void CountDown(int rest, Action cbOnEnd)
    {
        // Below zero the change is already past, or no cell brings one, so only the callback runs.
        // Otherwise 17 rolls quietly from 18, while 20, 10 and 3 down to 0 play the large clip.
        if (rest < 0) cbOnEnd();
        else if (rest > c_CHANGE_COUNT_ANIM_NUM && rest % c_CHANGE_COUNT_ANIM_MULTIPLES != 0)
        {
            remainingChangeValueCounter.SetOnEndTween(cbOnEnd);
            remainingChangeValueCounter.Animate(rest + 1, rest, c_VALUE_COUNTER_DURATION, KvAnimPlayer.eEASETYPE.EASE_OUT, 4);
        }
        else
        {
            remainingText.Object.Active = false;
            remainingText.ShowPlain(rest);
            countBefore.ShowPlain(rest + 1);
            countAfter.ShowPlain(rest);
            // The text comes back before the callback runs, so a callback that hides it has the
            // last word. The clip's object is switched off because SkipStampedAndCountingAnim
            // takes an active one as still playing.
            changeCountAnimation.Replay(() =>
            {
                remainingText.Object.Active = true;
                changeCountAnimation.Object.Active = false;
                cbOnEnd();
            });
        }
    }
}
