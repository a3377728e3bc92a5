namespace Troupe.Client;

/// <summary>
/// Holds a dialog's scroll view at a position until the dialog has popped up. It takes over the dialog's callback for
/// that moment; screens use <see cref="SetOnPopUpEnd"/>. One dialog's end releases every stopper.
/// </summary>
public class KvScrollRectStopper : Component
{
    private static bool s_PopUpEnd;

    [Set] public KvDialog? dialog;
    [Set] public ScrollView scrollRect;

    /// <summary>Normalised.</summary>
    public Vector2 fixedPosition;

    /// <summary>Whether the view can be scrolled afterwards.</summary>
    public bool scrollRectEnabled = true;

    private bool mbrIsDone;
    private Action? mbrOnPopUpEnd;

    public void SetOnPopUpEnd(Action? pFunc) => mbrOnPopUpEnd = pFunc;

    protected override void OnStarted()
    {
        RegistPopUpEndEvent(dialog);
        if (s_PopUpEnd)
        {
            LetGo();
            return;
        }
        FixPosition(default);
        scrollRect.Changed += FixPosition;
    }

    public void RegistPopUpEndEvent(KvDialog? dialog)
    {
        if (dialog == null) return;
        s_PopUpEnd = false;
        dialog.SetOnPopUpEnd(() =>
        {
            s_PopUpEnd = true;
            mbrOnPopUpEnd?.Invoke();
        });
    }

    public void FixPosition(Vector2 noUse) => scrollRect.NormalizedPosition = fixedPosition;

    protected override void OnFrame()
    {
        if (mbrIsDone || !s_PopUpEnd) return;
        FixPosition(default);
        scrollRect.Changed -= FixPosition;
        LetGo();
    }

    private void LetGo()
    {
        scrollRect.Enabled = scrollRectEnabled;
        mbrIsDone = true;
    }
}
