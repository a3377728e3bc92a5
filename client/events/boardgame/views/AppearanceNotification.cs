/*
 * Shows each number it is told and, after a 0, hides itself when the wait is over, unless another
 * number comes first.
 */
namespace Kv.Sugoroku;

/// <summary>Tells how many steps are left.</summary>
public class AppearanceNotification : Component
{
    [Set] private Text appearanceText;

    /// <summary>Seconds for which a 0 stays.</summary>
    [Set] private float disappearTime = 1;

    private KvWaitToken? disappearing;

    public void Initialzie() => Object.Active = false;

    public void OnNotify(int appearance)
    {
        // A wait left over from an earlier 0 would hide the new number too soon.
        KvWait.Stop(disappearing);
        Object.Active = true;
        appearanceText.Content = $"{appearance}";
        disappearing = appearance == 0 ? KvWait.WaitSeconds(disappearTime, Initialzie) : null;
    }

    protected override void OnDestroyed() => KvWait.Stop(disappearing);
}
