/*
 * Polls the pointer in OnFrame and turns it into down, up, hold and exit callbacks. A frame in
 * which the pointer misses the hit box or is covered goes to Miss and drops the press; otherwise
 * Click, Press and Hold work on the shared flags in that order. The hit test compares GetMousePos
 * with the box from ComputeRectAABB, using the camera of the canvas found in OnStarted. Callbacks
 * add up, and nothing here removes them.
 */
namespace Troupe.Client;

/// <summary>
/// A button that looks for the pointer itself, so that it also answers through other graphics where it is told not
/// to check for them. New screens take <see cref="KvButtonFast"/>.
/// </summary>
public class KvButton : Component, KvButtonBase
{
    /// <summary>A hit box of its own size instead of the rectangle.</summary>
    public bool useCustomRect;
    public Vector2 customRectSize = new(100, 100);
    public SceneObject? objectA, objectB;
    public bool soundON = true;
    public SeCueType CueId = SeCueType.UI_PUSH_001;

    /// <summary>A graphic over the button keeps the pointer from it.</summary>
    public bool checkOcclusion = true;

    /// <summary>
    /// Shared by all buttons; IsOccluded clears and refills it, so its contents mean nothing
    /// outside that call.
    /// </summary>
    private static readonly List<Graphic> s_hits = [];
    private double mbrHoldTime, mbrHoldCounter;
    /// <summary>
    /// mbrIsHold is set while a hold is timed, mbrIsAllowClick lets a release click, and
    /// mbrIsClickedInsideButton lets leaving count as an exit.
    /// </summary>
    private bool mbrIsHold, mbrIsAllowClick, mbrIsClickedInsideButton;
    private Action? mbrActOnClickDown, mbrActOnClickUp, mbrActOnHold, mbrActOnExitAfterClick;

    protected Canvas? mbrSelfCanvas { get; set; }

    protected override void OnStarted()
    {
        if (mbrSelfCanvas == null) mbrSelfCanvas = FindSelfCanvas();
    }

    protected virtual Canvas? FindSelfCanvas() => GetAbove<Canvas>(true);

    protected virtual void OnUpdateButtonPressed() { }

    protected virtual void OnUpdateButtonReleased() { }

    public void SetEnabled(bool enabled) => Enabled = enabled;

    public SceneObject GetRectTransform() => Object;

    public SceneObject GetSceneObject() => Object;

    public SceneObject? GetObjectA() => objectA;

    public SceneObject? GetObjectB() => objectB;

    public void OnClickDown(Action pCallback) => mbrActOnClickDown += pCallback;

    public void OnClickUp(Action onClickUp) => mbrActOnClickUp += onClickUp;

    public void OnMouseExitAfterClick(Action onMouseExitAfterClick) => mbrActOnExitAfterClick += onMouseExitAfterClick;

    /// <summary>Without a time above 0 nothing is registered.</summary>
    public void OnHold(double dSeconds, Action pCallback)
    {
        if (dSeconds <= 0) return;
        mbrActOnHold += pCallback;
        // One time serves all hold callbacks: after 0.5 with a and then 1 with b, both run at 1
        // second.
        mbrHoldTime = dSeconds;
    }

    public void SwitchToggle(bool isOn)
    {
        Show(objectA, isOn);
        Show(objectB, !isOn);
    }

    public void SwitchCheckbox(bool isChecked) => Show(objectB, isChecked);

    private void Show(SceneObject? look, bool isOn)
    {
        // The button itself may serve as a look, and switching it off here would stop the button.
        if (look != null && look != Object) look.Active = isOn;
    }

    protected override void OnFrame()
    {
        if (!CollisionWithMouse(0.0001f) || checkOcclusion && IsOccluded())
        {
            Miss();
            return;
        }
        bool isReleased = Input.PointerReleased();
        // Release goes before press, so that a frame with both finishes the old press before the
        // new one sets the flags again.
        if (isReleased && mbrIsAllowClick) Click();
        if (Input.PointerPressed()) Press();
        if (mbrHoldTime > 0 && mbrIsHold) Hold(isReleased);
    }

    /// <summary>
    /// Runs in each frame without a hit, so overrides of OnUpdateButtonReleased must bear
    /// repetition. The exit callback comes once per press, and sliding back in before letting go
    /// makes no click.
    /// </summary>
    private void Miss()
    {
        OnUpdateButtonReleased();
        mbrHoldCounter = 0;
        mbrIsHold = mbrIsAllowClick = false;
        if (!mbrIsClickedInsideButton) return;
        mbrActOnExitAfterClick?.Invoke();
        mbrIsClickedInsideButton = false;
    }

    private void Click()
    {
        mbrActOnClickUp?.Invoke();
        OnUpdateButtonReleased();
        mbrIsClickedInsideButton = mbrIsAllowClick = false;
        if (soundON && KvAcbManager.I != null) KvUIAudioPlayer.PlaySe(CueId);
    }

    private void Press()
    {
        mbrActOnClickDown?.Invoke();
        // The callback may have switched the button off, which must then not begin a press.
        if (!IsActiveAndEnabled) return;
        OnUpdateButtonPressed();
        mbrIsAllowClick = mbrIsClickedInsideButton = true;
        if (mbrHoldTime <= 0 || mbrIsHold) return;
        mbrHoldCounter = 0;
        mbrIsHold = true;
    }

    /// <summary>
    /// The press frame counts too: for 0.5 s and frames of 0.2 s the counter reads 0.2, 0.4, 0.6,
    /// and the callback runs in the third. An earlier release resets without a callback. Letting go
    /// after a completed hold still clicks.
    /// </summary>
    private void Hold(bool isReleased)
    {
        if (!isReleased)
        {
            mbrHoldCounter += Time.Delta;
            if (mbrHoldCounter < mbrHoldTime) return;
            mbrActOnHold?.Invoke();
        }
        mbrHoldCounter = 0;
        mbrIsHold = false;
    }

    /// <summary>Whether the pointer lies in the hit box or no further from it than its size.</summary>
    public bool CollisionWithMouse(float fPointerSize)
    {
        var point = GetMousePos();
        ComputeRectAABB(out var min, out var max);
        // Clamping gives the box's nearest point. At 3 units away a pointer size of 5 hits, since
        // 9 <= 25; at 6 it misses, since 36 > 25.
        return Vector3.DistanceSquared(point, Vector3.Clamp(point, min, max)) <= fPointerSize * fPointerSize;
    }

    /// <summary>The pointer in the world, as deep as the button; on the screen where there is no camera.</summary>
    private Vector3 GetMousePos()
    {
        var at = Input.PointerPosition;
        var size = Screen.Size;
        var camera = mbrSelfCanvas == null ? null : mbrSelfCanvas.Camera;
        if (at.X < 0 || at.Y < 0 || at.X > size.X || at.Y > size.Y || camera == null) return new Vector3(at, 0);
        var toCamera = Quaternion.Inverse(camera.Object.Rotation);
        // In the camera's own axes, Z is the depth along its view, which puts the pointer level
        // with the button.
        float depth = Vector3.Transform(Object.Position - camera.Object.Position, toCamera).Z;
        return camera.ScreenToWorld(new Vector3(at, depth));
    }

    private void ComputeRectCenterAndSize(out Vector3 center, out Vector3 size)
    {
        var rect = Object.Rect;
        var scale = Object.WorldScale;
        // A custom box is centred on the object's position; the rectangle's centre can lie
        // elsewhere, depending on the pivot, and needs the full matrix.
        center = useCustomRect ? Object.Position : Vector3.Transform(new Vector3(rect.Center, 0), Object.WorldMatrix);
        size = new Vector3(useCustomRect ? customRectSize : rect.Size, 1) * scale;
    }

    private void ComputeRectAABB(out Vector3 min, out Vector3 max)
    {
        ComputeRectCenterAndSize(out var center, out var size);
        min = center - size / 2;
        max = center + size / 2;
    }

    /// <summary>Whether the nearest graphic under the held pointer belongs to something else.</summary>
    private bool IsOccluded()
    {
        if (!Input.PointerHeld()) return false;
        s_hits.Clear();
        Pointer.HitAll(Input.PointerPosition, s_hits);
        // Takes the first image or box, which relies on hits being listed from the front; other
        // graphics do not block. The button's own looks never count as a cover.
        var nearest = s_hits.Find(hit => hit is Image or Box)?.Object;
        return nearest != null && nearest != Object && nearest != objectA && nearest != objectB;
    }
}
