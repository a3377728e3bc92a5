/*
 * Draws one lesson's cell and answers the book's questions about it. UpdateCellItemUi must come
 * first: it stores the rewards and the condition set that the lock, the costume search and the tap
 * all read later. UpdateLock can then be repeated alone when the card's limit rises.
 */
using static Troupe.Client.KvDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>One lesson in the book: its reward, what still locks it, or its stamp.</summary>
public class KvScreenSpecialLessonScheduleCell : Component
{
    [Set] public SceneObject grayCover, rewardIconParent, limitBreakIcon;
    [Set] public Text conditionText, limitBreakText;
    [Set] public KvButtonFast cellButton;
    [Set] public KvClipAnimation completeStamp;

    private readonly KvRewardSongImage rewardSongImage = new();
    private List<KvMasterSpLessonCellRewards> rewardList = [];
    private int conditionSetId;
    private bool showsCondition;

    public static bool IsLimitBreakCell(List<KvMasterSpLessonCellCond> pConditions) =>
        pConditions.Exists(condition => condition.GetCellConditionsType() == (int)eCELL_COND_TYPE.LIMITBREAKING);

    /// <summary>
    /// Only a level condition gets words; for any other the text is empty, even while the cover
    /// shows the cell as locked.
    /// </summary>
    public static string GetReleaseConditionString(KvMasterSpLessonCellCond pCondition) =>
        pCondition.IsOfLevel() ? KvLocalizeManager.Format(c_SPLESSON__RELEASE_LEVEL_CONDITIONS, pCondition.requiringValue) : "";

    public void UpdateCellItemUi(KvMasterSpLessonCells pCell, bool bActiveStamp, bool bIsShowCondText)
    {
        var rules = KvScreenSpecialLesson.I!;
        rewardList = KvScreenSpecialLesson.GetRewardList((int)pCell.keyId);
        limitBreakIcon.Active = IsLimitBreakCell(FindCellConditionsList(pCell.conditionSetId));
        // Numbers the cells beyond the normal lessons from their own start: with 30 normal
        // lessons, num 32 shows 2.
        limitBreakText.ShowPlain(pCell.num - rules.FindNormalLessonMenuList(eSP_LESSON_TYPE.ALL).Count);
        if (rewardList is [var first, ..])
        {
            if (SearchItemMajorTypeEnum(first.itemType) != eMAJOR_ITEM.SONG)
                KvItemThumbnail.Load(rewardIconParent, first.itemId, first.itemType);
            else rewardSongImage.GetSpriteIcon(sprite => KvItemThumbnail.Load(rewardIconParent, sprite));
        }

        // Both fields must be set before UpdateLock, which reads them.
        conditionSetId = pCell.conditionSetId;
        showsCondition = bIsShowCondText;
        UpdateLock();
        completeStamp.Object.Active = bActiveStamp;
    }

    public void UpdateLock()
    {
        var unmet = KvScreenSpecialLesson.I!.SearchUnReleaseCellConditions(conditionSetId);
        grayCover.Active = unmet is not null;
        conditionText.Content = unmet is not null && showsCondition ? GetReleaseConditionString(unmet) : "";
    }

    /// <summary>
    /// Looks through all the rewards, not just the first one, whose icon the cell shows.
    /// </summary>
    public bool IsCostumeChangeReward() =>
        rewardList.Exists(reward => SearchItemMajorTypeEnum(reward.itemType) == eMAJOR_ITEM.ITEM
            && reward.itemId == (int)eITEM_TYPE.COSTUME);

    public void PlayStampedAnimation(Action cbOnEnd) => completeStamp.Replay(cbOnEnd);

    public void SkipStampedAnimation()
    {
        if (completeStamp.checkEnd) completeStamp.Skip();
    }

    /// <summary>Takes the frame; it shows when nothing locks the cell.</summary>
    public void SetNextTargetCellFrame(SceneObject pFrame)
    {
        // The book has a single frame that moves from cell to cell; the parent is set first, so
        // the zero position is relative to this cell.
        pFrame.SetParent(Object);
        pFrame.LocalPosition = Vector3.Zero;
        pFrame.Active = !grayCover.Active;
    }

    protected override void OnStarted() => cellButton.OnClickUp(() =>
    {
        // A release that ends a scroll is not taken as a tap, and a cell without rewards opens
        // nothing.
        if (rewardList.Count == 0 || Get<KvScrollItem>()!.IsMoved()) return;
        KvDialogSpecialLessonPresent.SetDisplayParam(rewardList, KvDialogSpecialLessonPresent.eDIALOG_TYPE.CHECK_REWARD, null);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.SPECIAL_LESSON_PRESENT);
    });
}
