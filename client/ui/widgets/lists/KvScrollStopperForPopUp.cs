namespace Troupe.Client;

/// <summary>
/// Keeps a dialog's scroll view at its start until the dialog has popped up, and then goes. It takes over the dialog's
/// callback for that moment; screens use <see cref="SetOnPopUpEnd"/>. A view without bars is left alone.
/// </summary>
public class KvScrollStopperForPopUp : Component
{
    [Set] public KvDialog dialog;
    [Set] public ScrollView scrollRect;

    private Action? onPopUpEnd;

    public void SetOnPopUpEnd(Action? pFunc) => onPopUpEnd = pFunc;

    protected override void OnStarted()
    {
        dialog.SetOnPopUpEnd(cbOnEndPopUpAnim);
        scrollRect.Changed += cbOnChangedScrollPosition;
    }

    protected override void OnDestroyed() => scrollRect.Changed -= cbOnChangedScrollPosition;

    public void cbOnChangedScrollPosition(Vector2 vPosition) => ResetScrollPosition();

    public void cbOnEndPopUpAnim()
    {
        ResetScrollPosition();
        onPopUpEnd?.Invoke();
        Destroy(this);
    }

    /// <summary>To the top, or to the left.</summary>
    public void ResetScrollPosition()
    {
        var at = scrollRect.NormalizedPosition;
        if (scrollRect.VerticalBar != null) at.Y = 1;
        if (scrollRect.HorizontalBar != null) at.X = 0;
        scrollRect.NormalizedPosition = at;
    }
}
