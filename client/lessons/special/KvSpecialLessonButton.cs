/*
 * Shows one lesson type's next step in one of two looks, chosen by UpdateButtonUi. That method
 * finds the next menu, the unmet condition and the lessons left, then hands over to
 * ShowWhatItBrings for an unselected button or ShowWhetherItCanBegin for a selected one. Both
 * helpers read state that it has just set, so they must run after it.
 */
using static Troupe.Client.KvDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>The button of one type of lesson. It tells what the next one brings; once selected, whether it can begin.</summary>
public class KvSpecialLessonButton : Component
{
    /// <summary>
    /// Indexed by the number of the lesson type, so the order must match the enum.
    /// </summary>
    private static readonly string[] c_LESSON_BUTTON_PATHS =
        ["Prefab/SpLessonButtonVocal", "Prefab/SpLessonButtonDance", "Prefab/SpLessonButtonVisual", "Prefab/SpLessonButtonLimitBreak"];
    private static readonly string[] c_VALUE_TYPE_CODES = [c_SPLESSON__LESSON_BTN_VO, c_SPLESSON__LESSON_BTN_DA, c_SPLESSON__LESSON_BTN_VI];

    [Set] public KvButtonFast button;
    [Set] public SceneObject unselectedUi, selectedUi, completeMask, availableEffect, startLook, conditionsLook, memoLook;
    [Set] public Text titleText, remainingText, valueText, valueTypeText, conditionsTitle, conditionsNumber;

    private int remaindLessonCount;

    /// <summary>Null for a type that has no button.</summary>
    public static KvSpecialLessonButton? LoadLessonButton(SceneObject pParent, eSP_LESSON_TYPE eType) =>
        c_LESSON_BUTTON_PATHS.ElementAtOrDefault((int)eType) is { } path ? LoadObjectTemplate<KvSpecialLessonButton>(path, pParent) : null;

    public void SetOnClickUpCallback(Action cbOnClickUp) => button.OnClickUp(cbOnClickUp);

    public void SetButtonSeCueId(SeCueType eCueId) => button.cueId = eCueId;

    public bool IsSelected() => selectedUi.Active;

    public int GetRemaindLessonCount() => remaindLessonCount;

    public void UpdateButtonUi(bool bSelected, eSP_LESSON_TYPE eType)
    {
        var rules = KvScreenSpecialLesson.I!;
        var menus = eType == eSP_LESSON_TYPE.LIMITBREAK ? rules.FindLessonMenuList(eType) : rules.FindNormalLessonMenuList(eType);
        int done = rules.GetTotalLessonedCount(eType);
        // The count of lessons done is the index of the next: with 12 menus, 12 done gives null,
        // which puts up the mask and, outside the tutorial, disables the button.
        var menu = menus.ElementAtOrDefault(done);
        var unmet = rules.FindUnmetCondition();
        remaindLessonCount = Math.Max(0, menus.Count - done);

        unselectedUi.Active = !bSelected;
        selectedUi.Active = bSelected;
        availableEffect.Active = menu is not null && unmet is null && rules.IsEnoughMemoNextLessonMenu(eType);
        completeMask.Active = menu is null;
        // In the tutorial the button is left as it is, because the tutorial itself decides when
        // its target can be pressed.
        if (!KvTutorialManager.IsInTutorial()) button.SetEnabled(menu is not null);
        if (bSelected) ShowWhetherItCanBegin(unmet);
        else ShowWhatItBrings(menu);
    }

    private void ShowWhatItBrings(KvMasterSpLessonMenus? menu)
    {
        var type = (eSP_LESSON_TYPE?)menu?.GetLessonType() ?? eSP_LESSON_TYPE.NON;
        // A limit-break menu is titled as such but keeps its own lesson type, which still picks
        // the label and colour of the value.
        titleText.Content = menu is null ? KvLocalizeManager.Format(c_SPLESSON__ALL_LESSON_END)
            : KvScreenSpecialLesson.GetLessonTitle(menu.CheckLimitBreakingMenu() ? eSP_LESSON_TYPE.LIMITBREAK : type);
        valueTypeText.Content = c_VALUE_TYPE_CODES.ElementAtOrDefault((int)type) is { } code ? KvLocalizeManager.Format(code) : "";
        valueText.Content = $"+{menu?.additionalValue ?? 0}";
        valueText.Color = valueTypeText.Color = KvScreenSpecialLesson.GetTextColor(type);
        remainingText.Content = KvLocalizeManager.Format(c_COMMON__REST_COUNT, remaindLessonCount);
    }

    private void ShowWhetherItCanBegin(KvMasterSpLessonCellCond? unmet)
    {
        // Exactly one of the three looks shows. An unmet condition comes before a lack of memos,
        // since availableEffect is active only when no condition is unmet.
        startLook.Active = availableEffect.Active;
        conditionsLook.Active = unmet is not null;
        memoLook.Active = unmet is null && !availableEffect.Active;
        if (unmet is null) return;
        conditionsTitle.Content =
            KvLocalizeManager.Format(unmet.IsOfLevel() ? c_SPLESSON__NOT_ENOUGH_LEVEL : c_SPLESSON__NOT_ENOUGH_LIMITBREAK);
        conditionsNumber.Content = KvLocalizeManager.Format(unmet.IsOfLevel()
            ? c_SPLESSON__CONDITIONS_LEVEL : c_SPLESSON__CONDITIONS_LIMITBREAK, unmet.requiringValue);
    }
}
