/*
 * Lays out tiles in a grid and draws the shelf's lines to fit. Build runs at the start and at each
 * switch in, and hands its count to CreateGrid. The old horizontal lines go first, so repeated
 * calls pile none up.
 */
namespace Troupe.Client;

/// <summary>A page of the memorial cards' screen: tiles between the lines of a shelf, made anew whenever it comes in.</summary>
public abstract class KvScreenMemorialCardPage : Component
{
    private const int c_MIN_GRID_LINE = 3;

    [Set] public KvSwitchListItem thisSwitchListItem;
    [Set] public KvScrollGridFast thisScrollGrid;
    [Set] public SceneObject emptyText, horizontalGridContent, horizontalGridLine;
    [Set] public SceneObject[] verticalGridLines = [];

    protected static KvScreenMemorialCardGroup Group => KvScreenMemorialCardGroup.I!;

    protected abstract void Build();

    protected override void OnStarted()
    {
        thisSwitchListItem.OnSwitchInStart += Build;
        Build();
    }

    protected void CreateGrid(int sCount)
    {
        thisScrollGrid.Rebuild(sCount);
        emptyText.Active = sCount == 0;

        // Rounds up, with three rows at least: at 4 tiles a line, 12 tiles give 11 / 4 + 1 = 3 and
        // 13 give 4.
        int rows = Math.Max((sCount - 1) / thisScrollGrid.lineNum + 1, c_MIN_GRID_LINE);
        float gap = thisScrollGrid.spacePerItem, stride = thisScrollGrid.itemToClone!.heightY + gap;
        foreach (var line in horizontalGridContent.Children.ToArray()) DestroyNow(line);
        foreach (var line in verticalGridLines)
        {
            line.Height = stride * rows;
            line.Active = sCount > 0;
        }
        for (int row = 1; row < rows && sCount > 0; row++)
        {
            var line = horizontalGridLine.Copy(horizontalGridContent);
            line.LocalPosition = new(0, gap / 2 - stride * row, 0);
            line.Active = true;
        }
    }
}
