using Pexa.StyledText;

namespace Troupe.Client;

/// <summary>Shows the number of its list item, in one of a few colours; a tap that was no drag turns it over.</summary>
public class KvGalleryItem : Component
{
    [Set] public StyledText number;
    [Set] public Box mark;

    /// <summary>Follows the number.</summary>
    public string unit = "";
    public List<Color> colors = [], lowers = [];

    private KvScrollItem item;

    protected override void OnStarted()
    {
        item = Get<KvScrollItem>()!;
        if (item is KvScrollItemFast fast) fast.cb_OnItemIndexChanged += Show;
        if (Get<KvButtonFast>() is { } button) button.OnClickUp(Turn);
        Show(item.itemIndex);
    }

    private void Turn()
    {
        if (!item.IsMoved()) mark.Object.Angles += new Vector3(0, 0, 45);
    }

    private void Show(int sIndex)
    {
        number.SetCharNonAlloc(sIndex + 1, unit);
        int color = sIndex % colors.Count;
        mark.Color = colors[color];
        mark.Lower = lowers[color];
    }
}
