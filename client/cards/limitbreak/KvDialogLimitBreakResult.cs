namespace Troupe.Client;

/// <summary>The cards whose limits were just broken, and what each brought.</summary>
public class KvDialogLimitBreakResult : Component
{
    private const string c_DIALOG_NAME = "LimitBreak", c_EVENT_NAME = "LimitBreak";

    private static List<KvLimitBreakCardData> s_LIMITBREAK_CARDS = [], s_LIMITBREAK_OVER_CARDS = [];
    private static Action? s_CB_CLOSE;

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeBtn;
    [Set] public KvScrollList scrollList;
    [Set] public KvScrollStopperForPopUp scrollStopper;

    /// <param name="pLimitBreakOverCardDatas">Those that had no break left; they are listed last.</param>
    public static void SetInputParameter(List<KvLimitBreakCardData> pLimitBreakCardDatas,
        List<KvLimitBreakCardData> pLimitBreakOverCardDatas, Action? cbClose) =>
        (s_LIMITBREAK_CARDS, s_LIMITBREAK_OVER_CARDS, s_CB_CLOSE) = (pLimitBreakCardDatas, pLimitBreakOverCardDatas, cbClose);

    protected override void OnStarted()
    {
        closeBtn.OnClickUp(thisDialog.CloseDialog);
        thisDialog.SetOnPopDownEnd(s_CB_CLOSE);
        scrollList.Fill<KvDialogLimitBreakResultListItem, KvLimitBreakCardData>(
            [.. s_LIMITBREAK_CARDS, .. s_LIMITBREAK_OVER_CARDS], (row, entry) => row.SetData(entry));
        SetInputParameter([], [], null);
        scrollStopper.SetOnPopUpEnd(() =>
        {
            if (!KvTutorialManager.IsInTutorial()) KvCheckWhetherFirstVisit.ShowRuleIfFirstVisit(c_DIALOG_NAME, c_EVENT_NAME);
        });
    }
}
