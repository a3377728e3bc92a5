namespace Troupe.Client;

/// <summary>A page of the exchange. It makes its rows anew each time that it comes in.</summary>
public class KvScreenExchangePageView : Component
{
    private const float DefaultScrollPosition = 1;

    public KvScreenExchangeMainView.eLISTKIND kind;

    [Set] public KvScrollListFast scrollList;
    [Set] public KvSwitchListItem switchListItem;

    private KvScreenExchangeMainView? mainView;
    private float scrollPosition = DefaultScrollPosition;

    /// <summary>The next build, and only that, begins there.</summary>
    public void StoreCurrentScrollPosition() => scrollPosition = scrollList.theScrollRect!.NormalizedPosition.Y;

    public void Build()
    {
        scrollList.Rebuild(mainView?.GetScrollItemNum(kind) ?? 0);
        if (scrollPosition < DefaultScrollPosition) scrollList.SetScrollValue(new(0, scrollPosition));
        scrollPosition = DefaultScrollPosition;
    }

    protected override void OnStarted()
    {
        mainView = Object.GetAbove<KvScreenExchangeMainView>();
        if (kind == KvScreenExchangeMainView.eLISTKIND.ITEMS) mainView?.RegisterItemListView(this);
        switchListItem.OnSwitchInStart += Build;
        switchListItem.OnSwitchOutStart += scrollList.theScrollRect!.Stop;
        Build();
    }
}
