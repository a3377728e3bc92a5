/*
 * Shows what a special lesson of the chosen type would add to the card and what it costs, and
 * starts it on a second press. SetInputParam leaves the type and the callback, OnCreated takes
 * them, and OnStarted draws the first state. Presses of the type buttons then go through Press,
 * which either redraws by way of UpdateDialogUi or closes the dialog and runs the callback.
 * Figures, menus and conditions are read from KvScreenSpecialLesson.I, so that screen has to exist
 * while the dialog is in use.
 */
using static Troupe.Client.KvDef;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>What a lesson brings and costs. Another type's button shows that type; the selected one begins the lesson.</summary>
public class KvDialogSpecialLessonStartConfirm : Component
{
    private const float c_LESSON_MEMO_TABLE_SIZE_X = 530;
    private static readonly Color c_VISUAL_TITLE_TEXT_COLOR = new(253 / 255f, 174 / 255f, 71 / 255f, 1);

    /// <summary>
    /// Has to be filled through SetInputParam before the dialog is created, because OnCreated takes
    /// it.
    /// </summary>
    private static readonly KvHandover<(eSP_LESSON_TYPE Type, Action<eSP_LESSON_TYPE>? OnLessonStart)> s_input = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast goToLessonButton, closeButton;
    [Set] public KvSpecialLessonButtons lessonButtons;
    [Set] public Text typeTitle, memoDescription;
    [Set] public Image[] typeIcons = [];
    [Set] public KvCenteredList memoTable;

    /// <summary>Her picture stands where the buttons of the types were, once only the lesson beyond the limit is left.</summary>
    [Set] public SceneObject portrait;
    [Set] public Image idol;

    /// <summary>By type.</summary>
    [Set] public Sprite[] iconSprites = [];

    /// <inheritdoc cref="iconSprites"/>
    [Set] public Text[] currentTexts = [], afterTexts = [];

    /// <summary>With the value after the lesson, and the gain.</summary>
    public string afterLessonValueString = "{0} (+{1})";

    /// <summary>
    /// Changes only in UpdateDialogUi once the type is known to have a next menu, so it matches
    /// what is displayed.
    /// </summary>
    private eSP_LESSON_TYPE selectedLessonType;
    private Action<eSP_LESSON_TYPE>? onLessonStart;

    public static KvDialogSpecialLessonStartConfirm? I { get; private set; }

    private static KvScreenSpecialLesson Rules => KvScreenSpecialLesson.I!;

    /// <param name="cbOnLessonStart">Runs when the dialog has closed, with the busy sign still shown.</param>
    public static void SetInputParam(eSP_LESSON_TYPE eType, Action<eSP_LESSON_TYPE> cbOnLessonStart) =>
        s_input.Leave((eType, cbOnLessonStart));

    public KvButtonFast GetTutorialTargetLessonButton() => lessonButtons[eSP_LESSON_TYPE.VOCAL].button;

    protected override void OnCreated()
    {
        I = this;
        (selectedLessonType, onLessonStart) = s_input.Take();
    }

    protected override void OnDestroyed()
    {
        // Cleared only while it still points here, so a dialog destroyed late does not wipe the
        // reference to a newer one.
        if (I == this) I = null;
    }

    protected override void OnStarted()
    {
        if (KvTutorialManager.IsInTutorial()) thisDialog.DisableDialogBarrierButton();
        lessonButtons.Load(Press);
        UpdateDialogUi(selectedLessonType);
        portrait.Active = Rules.IsCompletedNormalLesson();
        if (portrait.Active) KvDef.GetCardCostumeFromUserCard(Rules.GetTargetUserCard()).GetSpriteStanding(idol.Expect());
        closeButton.OnClickUp(thisDialog.CloseDialog);
        goToLessonButton.OnClickUp(() =>
        {
            // The card is left before the screen is requested, because KvScreenLessonTop reads it
            // as it is created.
            KvScreenLessonTop.SetInputParam(Rules.GetTargetUserCard());
            KvUIManager.ReqScreen(eSCREENPATHTYPE.LESSON_TOP);
        });
    }

    /// <summary>
    /// A press on a button that is not selected only switches the display; a press on the selected
    /// one goes on to the checks and the start.
    /// </summary>
    private void Press(eSP_LESSON_TYPE eButton)
    {
        var button = lessonButtons[eButton];
        if (!button.IsSelected())
        {
            button.SetButtonSeCueId(SeCueType.UI_PUSH_001);
            UpdateDialogUi(eButton);
            return;
        }
        // Both checks come before the busy sign, so a press that is refused leaves the dialog open
        // and usable.
        if (Rules.FindUnmetCondition() is not null || !Rules.IsEnoughMemoNextLessonMenu(selectedLessonType)) return;
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        button.SetButtonSeCueId(SeCueType.UI_PUSH_004);
        // Registered before CloseDialog, since the lesson is to begin only when the closing has
        // ended.
        thisDialog.SetOnPopDownEnd(() => onLessonStart?.Invoke(selectedLessonType));
        thisDialog.CloseDialog();
    }

    private void UpdateDialogUi(eSP_LESSON_TYPE eType)
    {
        // A type without a next menu changes nothing: the selection and all the texts stay on the
        // previous type.
        if (Rules.FindNextMenu(eType) is not { } menu) return;
        selectedLessonType = eType;
        typeTitle.Content = KvScreenSpecialLesson.GetLessonTitle(eType);
        typeTitle.Color = eType == eSP_LESSON_TYPE.VISUAL ? c_VISUAL_TITLE_TEXT_COLOR : KvScreenSpecialLesson.GetTextColor(eType);
        foreach (var icon in typeIcons)
        {
            // The enum value is the index here and for currentTexts and afterTexts, so the arrays
            // must be filled in the order of eSP_LESSON_TYPE.
            icon.Sprite = iconSprites[(int)eType];
            icon.Color = typeTitle.Color;
        }
        foreach (var (type, text) in currentTexts.Index()) text.ShowPlain(Rules.GetCurrentCardParam((eSP_LESSON_TYPE)type));
        afterTexts.Select(text => text.Object).ShowOnly((int)eType);
        // With a current value of 300 and a gain of 20 the default format gives "320 (+20)".
        // Current values are shown for all the types, the value after the lesson for the chosen
        // one alone.
        afterTexts[(int)eType].Content =
            string.Format(afterLessonValueString, Rules.GetCurrentCardParam(eType) + menu.additionalValue, menu.additionalValue);

        lessonButtons.Show(eType);
        // Without an unmet condition the expression is null, which is not true, so the button
        // stays hidden. It appears only when the condition found is one of level.
        goToLessonButton.Object.Active = Rules.FindUnmetCondition()?.IsOfLevel() == true;
        bool isEnough = Rules.IsEnoughMemoNextLessonMenu(eType);
        memoDescription.Content =
            KvLocalizeManager.Format(isEnough ? c_SPLESSON__START_CONFIRM_DESCRIPTION : c_SPLESSON__START_CONFIRM_NOT_ENOUGH_MEMO);
        memoDescription.Color = CreateColorFromHtmlString(isEnough ? ColorBlack : ColorRed);
        ShowCosts(KvScreenSpecialLesson.GetMenuCondList(menu.conditionSetId));
    }

    private void ShowCosts(List<KvMasterSpLessonMenuCond> costs)
    {
        // Runs again at each change of type, so the columns of the previous type have to go first.
        memoTable.DestroyListItems();
        memoTable.itemNum = costs.Count;
        // The columns share the fixed width: two costs get 265 each, four get 132.5. Max keeps an
        // empty list from dividing by zero. The width is set before Create builds the columns.
        memoTable.itemToClone.Object.Width = memoTable.itemToClone.widthX = c_LESSON_MEMO_TABLE_SIZE_X / Math.Max(1, costs.Count);
        memoTable.Create();
        foreach (var item in memoTable.GetListItems())
            item.Get<KvDialogSpecialLessonStartConfirmItem>()!.Show(costs[item.itemIndex], item.itemIndex, costs.Count);
    }
}
