namespace Troupe.Client;

/// <summary>A shelf's wheel, with an arrow on each side that has more rows.</summary>
public abstract class KvStoryDrum : KvDramScrollViewScrollBase
{
    [Set] public KvButtonFast buttonScrollPrev, buttonScrollNext;

    /// <summary>Shows what the player can read by now. Called whenever the wheel comes into sight, and when more has come meanwhile.</summary>
    public virtual void ShowDramas() { }

    /// <summary>Makes the rows anew, with the chosen one in the middle; the last, if there is no such row.</summary>
    /// <param name="cbCentered">Runs whenever a row comes to the middle.</param>
    protected void Fill<TEntry>(List<TEntry> pEntries, int sChosen, Action<KvStoryDrumItem, TEntry> cbShow, Action<TEntry> cbCentered)
    {
        InitScrollData();
        scrollList.Fill(pEntries, (KvStoryDrumItem row, TEntry entry) =>
        {
            cbShow(row, entry);
            row.Centered = () =>
            {
                ItemSelected(row.item.itemIndex);
                cbCentered(entry);
            };
        });
        SetScrollPosition(sChosen >= 0 && sChosen < pEntries.Count ? sChosen : pEntries.Count - 1);
        buttonScrollPrev.Object.Active = buttonScrollNext.Object.Active = false;
    }

    protected override void OnEnabled() => ShowDramas();

    protected override void OnStarted()
    {
        InitScrollData();
        buttonScrollPrev.OnClickUp(SelectPrevScrollItem);
        buttonScrollNext.OnClickUp(SelectNextScrollItem);
    }

    protected override void OnFrame() => UpdateScrollView();

    private void ItemSelected(int itemIndex)
    {
        buttonScrollPrev.Object.Active = itemIndex > 0;
        buttonScrollNext.Object.Active = itemIndex + 1 < scrollList.itemNumPerGroup;
    }
}
