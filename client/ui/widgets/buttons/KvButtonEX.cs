/*
 * Gives KvButton a press effect: at creation it builds one push action from the public settings,
 * and the pressed and released hooks hand that action the button's object.
 */
namespace Troupe.Client;

/// <summary>A <see cref="KvButton"/> that yields under the finger.</summary>
public class KvButtonEX : KvButton
{
    public KvButtonPushAction.eButtonPushAction pushAction;
    public float ScaleOnPressed = 0.95f;
    public Vector2 ShadowDistance = new(0, -3);
    public Color ShadowColor = new(0.114f, 0.114f, 0.114f, 0.7f);

    /// <summary>
    /// Does nothing until OnCreated puts the configured action in its place, so the hooks need no
    /// null check.
    /// </summary>
    private KvButtonPushAction mbrPushAction = new KvButtonPushActionNone();

    protected override void OnCreated()
    {
        Enabled = KvTutorialManager.GetButtonEnabled();
        // The settings are copied into the action here, so changing them afterwards has no effect
        // on this button.
        mbrPushAction = KvButtonPushAction.Create(pushAction, this, ScaleOnPressed, ShadowDistance, ShadowColor);
    }

    /// <summary>Looks for the pointer through the camera of another canvas.</summary>
    public void OverrideCanvasBruteForce(Canvas pCanvas) => mbrSelfCanvas = pCanvas;

    protected override Canvas? FindSelfCanvas() => KvUIManager.GetMainCanvas() ?? base.FindSelfCanvas();

    protected override void OnUpdateButtonPressed() => mbrPushAction.OnButtonPressed(Object);

    protected override void OnUpdateButtonReleased() => mbrPushAction.OnButtonReleased(Object);
}
