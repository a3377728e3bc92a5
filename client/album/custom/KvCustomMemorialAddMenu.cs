/*
 * Shows one scroll list at a time, picked by the tabs, and follows the domain's layout event while
 * it is open. A tap on an entry changes the layout elsewhere; the event comes back here, and the
 * visible list is drawn anew. The current tab outlives closing, so the tray opens again where it
 * was left.
 */
using static Troupe.Client.KvMasterMemorialCustomItem;

namespace Troupe.Client;

/// <summary>The tray of all that can be placed, with a tab for each kind. It closes by itself when the picture is full.</summary>
public class KvCustomMemorialAddMenu : KvCustomMemorialMenu
{
    public enum CloseReason { BackAreaClickUp, DraggableImageClickDown }

    /// <summary>In the order of the kinds, from the idols on.</summary>
    [Set] public KvButtonFast[] tabs = [];
    [Set] public KvCustomMemorialAddMenuScrollList[] scrollLists = [];
    [Set] public KvButtonFast closeButton;

    private CustomItemType currentTab;
    /// <summary>
    /// Holds one handler; a later OnCloseStart replaces it.
    /// </summary>
    private Action<CloseReason>? onCloseStart;

    protected override float CloseTime => c_SLIDE_TIME;

    public void OnCloseStart(Action<CloseReason> handler) => onCloseStart = handler;

    public void Close(CloseReason reason) => Close(() => onCloseStart?.Invoke(reason));

    protected override void OnStarted()
    {
        KvCustomMemorialDomain.AddLayoutChangedAction(OnLayoutChanged);
        foreach (var (tab, list) in tabs.Zip(scrollLists)) tab.OnClickUp(() => SwitchTab(list.customItemType));
        closeButton.OnClickUp(OnBackKey);
    }

    protected override void OnOpening()
    {
        // Going from Invalid to Idol counts as a change of tab, so the tab's sound plays then
        // besides the window's.
        SwitchTab(currentTab == CustomItemType.Invalid ? CustomItemType.Idol : currentTab);
        KvUIAudioPlayer.PlaySe(SeCueType.UI_WINDOW_001);
    }

    protected override void OnBackKey() => Close(CloseReason.BackAreaClickUp);

    protected override void Place(float away) => Object.LocalPosition = new(0, -c_TRAY_OUT * away, 0);

    private void SwitchTab(CustomItemType tab)
    {
        if (tab != currentTab) KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_001);
        currentTab = tab;
        Refresh();
    }

    private void Refresh()
    {
        // Tabs and lists are paired by position, so both arrays must have the same order; Zip
        // drops what has no partner.
        foreach (var (tab, list) in tabs.Zip(scrollLists))
        {
            // The list is switched on before its Refresh; hidden ones are left stale until their
            // tab is chosen.
            tab.SwitchToggle(list.Object.Active = list.customItemType == currentTab);
            if (list.Object.Active) list.Refresh();
        }
    }

    private void OnLayoutChanged(KvCustomMemorialDomain.LayoutEventData eventData)
    {
        // Changes missed here are made good by OnOpening, which refreshes through SwitchTab.
        if (!IsInteractive) return;
        Refresh();
        // Closing this way reports BackAreaClickUp, the same reason as the close button.
        if (KvCustomMemorialDomain.Layout.GetItemPlacementCount() >= KvCustomMemorialDomain.MaxPlaceableNum) OnBackKey();
    }
}
