/*
 * Shows the outcome of limit breaks in one scroll list, with the cards that had no break left
 * after the others. SetInputParameter joins the caller's two lists and must run before the dialog
 * is requested; OnCreated takes the result and OnStarted fills a row for each entry.
 */
namespace Troupe.Client;

/// <summary>The cards whose limits were just broken, and what each brought.</summary>
public class KvDialogLimitBreakResult : Component
{
    private const string c_DIALOG_NAME = "LimitBreak", c_EVENT_NAME = "LimitBreak";

    private static readonly KvHandover<(List<KvLimitBreakCardData> Cards, Action? OnClose)> s_input = new(([], null));

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeBtn;
    [Set] public KvScrollList scrollList;
    [Set] public KvScrollStopperForPopUp scrollStopper;

    /// <summary>
    /// The list is a new one, so later changes to the caller's lists do not reach it, but the
    /// entries are the caller's own objects.
    /// </summary>
    private List<KvLimitBreakCardData> cards;
    private Action? onClose;

    /// <param name="pLimitBreakOverCardDatas">Those that had no break left; they are listed last.</param>
    public static void SetInputParameter(List<KvLimitBreakCardData> pLimitBreakCardDatas,
        List<KvLimitBreakCardData> pLimitBreakOverCardDatas, Action? cbClose) =>
        s_input.Leave(([.. pLimitBreakCardDatas, .. pLimitBreakOverCardDatas], cbClose));

    protected override void OnCreated() => (cards, onClose) = s_input.Take();

    protected override void OnStarted()
    {
        closeBtn.OnClickUp(thisDialog.CloseDialog);
        // The callback waits for the closing movement to end, and may be null.
        thisDialog.SetOnPopDownEnd(onClose);
        scrollList.Fill<KvDialogLimitBreakResultListItem, KvLimitBreakCardData>(cards, (row, entry) => row.SetData(entry));
        scrollStopper.SetOnPopUpEnd(() =>
        {
            if (!KvTutorialManager.IsInTutorial()) KvCheckWhetherFirstVisit.ShowRuleIfFirstVisit(c_DIALOG_NAME, c_EVENT_NAME);
        });
    }
}
