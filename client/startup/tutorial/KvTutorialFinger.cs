namespace Troupe.Client;

/// <summary>The finger: hidden, pointing at a place, or dragging from one place to another again and again.</summary>
public class KvTutorialFinger : Component
{
    private const string c_PRESS_ANIMATION_NAME = "tutorial_finger_touch_press", c_RELEASE_ANIMATION_NAME = "tutorial_finger_touch_release",
        c_FOCUSING_ANIMATION_NAME = "tutorial_finger_focusing", c_FOCUSING_REVERSE_ANIMATION_NAME = "tutorial_finger_focusing_reverse";
    private const float c_POINTER_SIZE = 10, c_PRESS_ANIMATION_EFFECT_TIME = 0.5f, c_DRAG_DROP_ANIMATION_MOVE_TIME = 1;

    /// <summary>Their tips lie at their own places.</summary>
    [Set] public SceneObject fingerPointer, fingerPointerShadow;

    [Set] public SceneObject fingerSetObject;
    [Set] public KvAnimPlayer thisAnimPlayer;
    [Set] public KvClipAnimation thisAnimation;

    private KvWaitToken? pressWait;
    private SceneObject? target;
    private Vector3 fromTarget;

    /// <summary>Stays at an object that moves, and hides when it goes.</summary>
    /// <param name="pTarget">Its middle is what counts.</param>
    /// <param name="pointerDirection">Where the finger stands, seen from its target.</param>
    public void ShowFocusingAnimatin(SceneObject pTarget, Vector3 pointerDirection)
    {
        ShowFocusingAnimatin(MiddleOf(pTarget), pointerDirection);
        target = pTarget;
        fromTarget = Object.Position - MiddleOf(pTarget);
    }

    /// <param name="pointerDirection">Where the finger stands, seen from its target.</param>
    public void ShowFocusingAnimatin(Vector3 targetPosition, Vector3 pointerDirection)
    {
        Hide();
        Object.Active = true;
        var direction = Vector3.Normalize(pointerDirection);
        Object.Position = targetPosition + direction * c_POINTER_SIZE;
        PointTo(-direction);
        thisAnimation.Play(null, direction == Vector3.UnitY || direction == Vector3.UnitX
            ? c_FOCUSING_REVERSE_ANIMATION_NAME : c_FOCUSING_ANIMATION_NAME);
    }

    /// <summary>Shows the same drag until it is hidden; the places are local to <see cref="KvTutorialContainer"/>.</summary>
    public void ShowDragDropAnimation(Vector3 positionFrom, Vector3 positionTo)
    {
        Hide();
        Object.Active = thisAnimPlayer.Enabled = true;
        thisAnimPlayer.animKeys[0] = new()
        {
            theObject = Object, animType = KvAnimPlayer.eANIMTYPE.MOVE, animDuration = c_DRAG_DROP_ANIMATION_MOVE_TIME,
            tweenFrom = new(positionFrom, 0), tweenTo = new(positionTo, 0),
        };
        thisAnimPlayer.ResetAll();
        Play(c_PRESS_ANIMATION_NAME, () => pressWait = KvWait.WaitSeconds(c_PRESS_ANIMATION_EFFECT_TIME, thisAnimPlayer.PlayAll));
        thisAnimPlayer.SetOnEndAll(() => Play(c_RELEASE_ANIMATION_NAME, () => ShowDragDropAnimation(positionFrom, positionTo)));
    }

    public void Hide()
    {
        target = null;
        KvWait.Stop(pressWait);
        thisAnimation.Reset();
        thisAnimPlayer.SetOnEndAll(null);
        thisAnimPlayer.ResetAll();
        thisAnimPlayer.Enabled = false;
        PointTo(Vector3.UnitY);
        fingerSetObject.Scale = Vector3.One;
        Object.Active = false;
    }

    protected override void OnLateFrame()
    {
        if (target is null) return;
        if (target == null || !target.ActiveInTree) Hide();
        else Object.Position = MiddleOf(target) + fromTarget;
    }

    private static Vector3 MiddleOf(SceneObject at) => Vector3.Transform(new Vector3(at.Rect.Center, 0), at.WorldMatrix);

    private void Play(string clip, Action then)
    {
        thisAnimPlayer.SetOnEndAll(null);
        thisAnimation.Reset();
        thisAnimation.Play(then, clip);
    }

    private void PointTo(Vector3 up)
    {
        float turn = MathF.Atan2(-up.X, up.Y) * (180 / MathF.PI);
        fingerPointer.Angles = fingerPointerShadow.Angles = new(0, 0, turn);
    }
}
