/*
 * Builds the rows of tabs and carries a click on one of them through to the view. A click sets the
 * index in gashaAvailableDataSet, moves the mark, and ends in UpdateScrollView, which shows the
 * table that is now current. A change of step also replaces the table tabs, since each step has
 * its own tables.
 */
namespace Troupe.Client;

/// <content>The tabs of steps and tables. Without steps, those of the tables take the upper row.</content>
public partial class KvDialogGashaAvailableIdolFast
{
    [Set] public SceneObject tabs, innerTabs;
    [Set] public KvDialogGashaAvailableIdolTab originTab;

    /// <summary>For a tab at the row's end, and for one in its middle.</summary>
    [Set] public List<Sprite> tabSpritesDefault = [], tabSpritesCurrent = [];

    public Color textColorDefault = Color.White, textColorCurrent = Color.White;
    public Color outlineColorDefault = Color.White, outlineColorCurrent = Color.White;

    /// <summary>The view's height without tabs; each row of them takes its own from that.</summary>
    public float scrollviewFilledHeight;

    private List<KvDialogGashaAvailableIdolTab> stepTabs = [], itemTableTabs = [];

    public void SetStepIndex(int index)
    {
        // Without this, a click on the current tab would rebuild the view and lose the place
        // scrolled to.
        if (index == gashaAvailableDataSet.GetStepIndex()) return;
        // The index has to change first, as CreateTableTabs and UpdateScrollView take the step
        // from the data set.
        gashaAvailableDataSet.SetStepIndex(index);
        Mark(stepTabs, index);
        CreateTableTabs();
        UpdateScrollView();
    }

    public void SetTableIndex(int index)
    {
        if (index == gashaAvailableDataSet.GetTableIndex()) return;
        gashaAvailableDataSet.SetTableIndex(index);
        Mark(itemTableTabs, index);
        UpdateScrollView();
    }

    private void CreateTabs()
    {
        var rates = gashaAvailableDataSet;
        stepTabs = CreateRow(tabs, rates.GetStepNum(), i => rates.GetGashaStepDataSet(i).GetTabText(), SetStepIndex);
        Mark(stepTabs, rates.GetStepIndex());
        CreateTableTabs();
    }

    private void CreateTableTabs()
    {
        var step = gashaAvailableDataSet.GetCurrentGashaStepDataSet();
        bool hasSteps = gashaAvailableDataSet.IsStep();
        foreach (var tab in itemTableTabs) DestroyNow(tab.Object);
        itemTableTabs = CreateRow(hasSteps ? innerTabs : tabs, step.GetTableNum(), i => step.GetIdolDataSet(i).GetTabText(), SetTableIndex);
        // The first tab is marked without asking the data set, so its table index has to be 0
        // whenever this runs.
        Mark(itemTableTabs, 0);
        tabs.Active = hasSteps || itemTableTabs.Count > 0;
        innerTabs.Active = hasSteps && itemTableTabs.Count > 0;
        // Reckoned from the full height and not from the present one, so that repeated calls do
        // not shrink the view further: 600 with two rows of 50 gives 500.
        scrollView.Object.Height = scrollviewFilledHeight - (tabs.Active ? tabs.Height : 0) - (innerTabs.Active ? innerTabs.Height : 0);
    }

    /// <summary>None where there is no choice.</summary>
    private List<KvDialogGashaAvailableIdolTab> CreateRow(SceneObject pRow, int sCount, Func<int, string> pTextOf, Action<int> pSelect) =>
    [
        .. Enumerable.Range(0, sCount > 1 ? sCount : 0).Select(i =>
        {
            var tab = Copy(originTab, pRow);
            tab.Object.Active = true;
            // Each call of the lambda has its own i, so a tab keeps its own index for the click.
            tab.SetData(pTextOf(i), () => pSelect(i));
            return tab;
        }),
    ];

    private void Mark(List<KvDialogGashaAvailableIdolTab> pRow, int sCurrent)
    {
        foreach (var (i, tab) in pRow.Index())
        {
            bool isLast = i == pRow.Count - 1;
            // Sprite 0 is for the ends and 1 for the middle: three tabs take 0, 1, 0, and the last
            // is turned round to close the row.
            int shape = i == 0 || isLast ? 0 : 1;
            if (i == sCurrent) tab.SetAppearance(tabSpritesCurrent[shape], isLast, textColorCurrent, outlineColorCurrent);
            else tab.SetAppearance(tabSpritesDefault[shape], isLast, textColorDefault, outlineColorDefault);
        }
    }
}
