/*
 * Splits the received items into stones, shown as a single sum, and the others, shown as grid
 * cells. Each cell calls GetItem with its own index, so the others must be stored before the grid
 * is rebuilt.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>The presents that have arrived: all stones as one sum, the others in a grid.</summary>
public class KvDialogPresentBoxReceivedMulti : KvDialogPresentBoxReceivedBase
{
    [Set] public Text receivedText, getOrbelNum;
    [Set] public KvScrollGrid receivedScrollGrid;
    [Set] public SceneObject receivedScrollGridBg, getOrbelInfoArea, getOrbelIconParent;

    private List<KvResponseReceivedItem> others = [];

    public KvResponseReceivedItem GetItem(int index) => others[index];

    protected override void OnStarted()
    {
        base.OnStarted();
        // Counts all received entries, stones included.
        receivedText.Content = KvLocalizeManager.Format(c_PRESENTBOX__RECEIVED_MULTI, Received.receivedItems.Count);
        var stones = Received.receivedItems.FindAll(item => item.IsStone());
        others = Received.receivedItems.FindAll(item => !item.IsStone());
        getOrbelInfoArea.Active = stones.Count > 0;
        if (stones.Count > 0)
        {
            // The first stone entry lends its icon to the whole sum: entries of 50 and 100 show
            // one icon and 150.
            KvItemThumbnail.Load(getOrbelIconParent, stones[0].itemId, stones[0].itemType);
            getOrbelNum.Content = KvLocalizeManager.Format(c_COMMON__COUNT, stones.Sum(stone => stone.quantity));
        }
        else receivedScrollGridBg.Size += new Vector2(0, getOrbelInfoArea.Size.Y);
        receivedScrollGridBg.Active = others.Count > 0;
        // With stones alone, no grid is built and the stone area moves to position zero.
        if (others.Count > 0) receivedScrollGrid.Rebuild(others.Count);
        else getOrbelInfoArea.Position = Vector3.Zero;
    }
}
