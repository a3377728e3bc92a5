/*
 * Turns pointer events into callbacks for press, release, hold and leaving while pressed. An
 * answered press sets mbrIsClicking, starts the hold wait if there are hold callbacks, and applies
 * the push action. LetGo takes all of that back on release, on leaving and on disabling. The click
 * event separately runs the release callbacks and then the sound. Callbacks gather until Clear,
 * which destruction calls too.
 */
namespace Troupe.Client;

/// <summary>The button of nearly every screen and dialog.</summary>
public class KvButtonFast : Component, KvButtonBase, IPointerTarget
{
    /// <summary>Two looks to switch between.</summary>
    public SceneObject? objectA, objectB;
    public bool soundON = true;
    public SeCueType cueId = SeCueType.UI_PUSH_001;

    /// <summary>How it yields under the finger.</summary>
    public KvButtonPushAction.eButtonPushAction pushAction;
    public float scaleOnPressed = 0.95f;
    public Vector2 shadowDistance = new(0, -3);
    public Color shadowColor = new(0.114f, 0.114f, 0.114f, 0.7f);

    /// <summary>A button that is not answers nothing, but still takes the touch.</summary>
    public bool interactable = true;

    private Action? mbrOnClickDown, mbrOnClickUp, mbrOnClickHold, mbrOnMouseExitAfterClick;
    private bool mbrIsClicking;
    private float mbrHoldThreshould;
    private Routine? mbrHoldWait;
    private KvButtonPushAction mbrPushAction = new KvButtonPushActionNone();

    /// <summary>
    /// Asked anew at each event, so a change during a press counts: a button made not interactable
    /// while held gives no click when released.
    /// </summary>
    private bool Answers => interactable && IsActiveAndEnabled;

    protected override void OnCreated()
    {
        Enabled = KvTutorialManager.GetButtonEnabled();
        mbrPushAction = KvButtonPushAction.Create(pushAction, this, scaleOnPressed, shadowDistance, shadowColor);
    }

    /// <summary>
    /// Keeps a button that is switched off while pressed from staying in its pressed look with the
    /// hold wait still running.
    /// </summary>
    protected override void OnDisabled() => LetGo();

    protected override void OnDestroyed() => Clear();

    public void SetEnabled(bool enabled) => Enabled = enabled;

    public SceneObject GetRectTransform() => Object;

    public SceneObject GetSceneObject() => Object;

    public SceneObject? GetObjectA() => objectA;

    public SceneObject? GetObjectB() => objectB;

    public void OnClickDown(Action pCallback) => mbrOnClickDown += pCallback;

    public void OnClickUp(Action onClickUp) => mbrOnClickUp += onClickUp;

    /// <summary>When the pointer leaves the pressed button.</summary>
    public void OnMouseExitAfterClick(Action onMouseExitAfterClick) => mbrOnMouseExitAfterClick += onMouseExitAfterClick;

    /// <summary>The time given last counts for all.</summary>
    public void OnHold(double dSeconds, Action pCallback)
    {
        mbrOnClickHold += pCallback;
        // There is one threshold for the whole button: after OnHold(0.2, a) and then OnHold(1, b),
        // both a and b run after 1 second.
        mbrHoldThreshould = (float)dSeconds;
    }

    public void SwitchToggle(bool isOn)
    {
        if (objectA != null) objectA.Active = isOn;
        if (objectB != null) objectB.Active = !isOn;
    }

    /// <summary>Shows object B when checked; object A is left alone.</summary>
    public void SwitchCheckbox(bool isChecked)
    {
        if (objectB != null) objectB.Active = isChecked;
    }

    /// <summary>Forgets all callbacks.</summary>
    public void Clear() => mbrOnClickDown = mbrOnClickUp = mbrOnClickHold = mbrOnMouseExitAfterClick = null;

    public void StopProcessHold()
    {
        mbrHoldWait?.Stop();
        mbrHoldWait = null;
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (!Answers) return;
        // Has to be set before the callbacks run, because LetGo clears it when one of them
        // disables the button.
        mbrIsClicking = true;
        mbrOnClickDown?.Invoke();
        // The callback may have switched the button off, and it has let go then.
        if (!mbrIsClicking) return;
        // Looked at once per press, so the first hold callback, if added later during a press,
        // only works from the next press on.
        if (mbrOnClickHold is not null)
        {
            // Ends an earlier wait, so that two presses without a release between them leave only
            // one running.
            StopProcessHold();
            mbrHoldWait = StartRoutine(WaitForHold());
        }
        mbrPushAction.OnButtonPressed(Object);
    }

    private System.Collections.IEnumerator WaitForHold()
    {
        yield return Wait.Seconds(mbrHoldThreshould);
        // Leaves the press as it is, so a click that follows the hold still runs the release
        // callbacks.
        mbrOnClickHold?.Invoke();
    }

    public void OnPointerClick(PointerEvent e)
    {
        // Does not ask for mbrIsClicking, which LetGo may already have cleared when the click
        // arrives.
        if (!Answers) return;
        mbrOnClickUp?.Invoke();
        if (soundON && KvAcbManager.I != null) KvUIAudioPlayer.PlaySe(cueId);
    }

    public void OnPointerUp(PointerEvent e) => LetGo();

    public void OnPointerExit(PointerEvent e)
    {
        // Read before LetGo clears it; otherwise the leave callbacks would never run.
        bool wasClicking = mbrIsClicking;
        LetGo();
        if (wasClicking && Answers) mbrOnMouseExitAfterClick?.Invoke();
    }

    private void LetGo()
    {
        // May come without OnButtonPressed before it, when a press callback disabled the button.
        // The push actions must bear that: the sinking ones check mbrIsPress, and the scaling one
        // just sets the scale at rest.
        if (mbrIsClicking) mbrPushAction.OnButtonReleased(Object);
        mbrIsClicking = false;
        StopProcessHold();
    }
}
