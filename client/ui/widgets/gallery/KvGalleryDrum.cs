/*
 * Sets up the inherited wheel in order, first the scroll data, then the list and the position,
 * lets two buttons step it, and updates it every frame.
 */
namespace Troupe.Client;

/// <summary>A wheel of numbers, for the gallery.</summary>
public class KvGalleryDrum : KvDramScrollViewScrollBase
{
    [Set] public KvButtonFast next, previous;

    protected override void OnStarted()
    {
        InitScrollData();
        scrollList.Create(0);
        SetScrollPosition(3);
        next.OnClickUp(SelectNextScrollItem);
        previous.OnClickUp(SelectPrevScrollItem);
    }

    protected override void OnFrame() => UpdateScrollView();
}
