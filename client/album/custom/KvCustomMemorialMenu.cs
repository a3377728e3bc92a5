namespace Troupe.Client;

/// <summary>
/// One of the editor's menus, of which one is open at a time. It takes touches and the back key only when it has slid in; opening
/// an open menu or closing a closed one does nothing.
/// </summary>
public abstract class KvCustomMemorialMenu : Component
{
    protected const float c_SLIDE_TIME = 0.25f, c_BAR_OUT = 200, c_TRAY_OUT = 500;

    [Set] public OpacityGroup canvasGroup;

    private bool isOpen;

    protected bool IsInteractive => isOpen && canvasGroup.TakesPointer;

    /// <summary>How long it takes to leave.</summary>
    protected virtual float CloseTime => 0;

    /// <summary>Places its parts: 0 is on the screen, 1 outside.</summary>
    protected abstract void Place(float away);

    protected abstract void OnBackKey();

    protected virtual void OnOpening() { }

    protected override void OnCreated() => Object.Active = false;

    public void DoAndroidBackKeyAction()
    {
        if (IsInteractive) OnBackKey();
    }

    public void Open()
    {
        if (isOpen) return;
        isOpen = true;
        Object.Active = true;
        OnOpening();
        Slide(1, 0, c_SLIDE_TIME, () => canvasGroup.TakesPointer = true);
    }

    /// <param name="onCloseStart">Runs first, if the menu was open.</param>
    protected void Close(Action? onCloseStart)
    {
        if (!isOpen) return;
        isOpen = false;
        onCloseStart?.Invoke();
        Slide(0, 1, CloseTime, () => Object.Active = false);
    }

    protected void Slide(float start, float end, float seconds, Action onArrived)
    {
        Tween.Kill(this);
        canvasGroup.TakesPointer = false;
        Place(seconds > 0 ? start : end);
        if (seconds > 0) Tween.Value(this, start, end, seconds, Place).With(Ease.OutQuart).OnComplete(onArrived);
        else onArrived();
    }
}
