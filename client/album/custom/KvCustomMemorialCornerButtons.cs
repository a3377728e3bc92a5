using static Troupe.Client.KvCustomMemorialDraggableImage;

namespace Troupe.Client;

/// <summary>
/// The frame around the selected item, with the buttons that delete, turn and size it. There is one for all items, above them, and
/// its buttons stay on the screen: so they can be reached wherever the item lies.
/// </summary>
public class KvCustomMemorialCornerButtons : Component, IDragTarget
{
    [Set] public SceneObject frame, scalingUpIcon, scalingDownIcon, scalingUpDownIcon;

    /// <summary>Where the buttons may stand.</summary>
    [Set] public SceneObject reach;
    [Set] public KvButtonFast deleteButton, rotationButton, scalingButton;

    private KvCustomMemorialDraggableImage? target;

    public bool DragsAtOnce => true;

    /// <summary>Null for none.</summary>
    public void Surround(KvCustomMemorialDraggableImage? image) => Object.Active = (target = image) != null;

    protected override void OnStarted()
    {
        deleteButton.OnClickDown(() => target!.Grasp(ControlMode.None));
        deleteButton.OnClickUp(KvCustomMemorialDomain.UnplaceSelectedItem);
        rotationButton.OnClickDown(() => target!.Grasp(ControlMode.Rotation));
        scalingButton.OnClickDown(() => target!.Grasp(ControlMode.Scaling));
    }

    public void OnDrag(PointerEvent e) => target?.OnDrag(e);

    public void OnDragEnd(PointerEvent e) => target?.OnDragEnd(e);

    protected override void OnLateFrame()
    {
        if (target == null) return;
        var pose = target.Pose;
        var middle = reach.LocalPosition.XY();
        frame.LocalPosition = new(pose.position, 0);
        frame.Angles = new(0, 0, pose.angle);
        frame.Size = target.bodyImage.Object.Size * pose.scale;
        Place(deleteButton, -1, 1);
        Place(rotationButton, 1, 1);
        Place(scalingButton, 1, -1);
        rotationButton.Object.Active = scalingButton.Object.Active = target.IsTransformable;

        float scale = MathF.Min(pose.scale.X, pose.scale.Y);
        scalingDownIcon.Active = scale >= MaxScaleSize;
        scalingUpIcon.Active = scale <= MinScaleSize;
        scalingUpDownIcon.Active = scale is > MinScaleSize and < MaxScaleSize;

        void Place(KvButtonFast button, float x, float y)
        {
            var turn = Matrix3x2.CreateRotation(float.DegreesToRadians(pose.angle));
            var corner = pose.position + Vector2.Transform(frame.Size / 2 * new Vector2(x, y), turn);
            button.Object.LocalPosition = new(Vector2.Clamp(corner, middle + reach.Rect.Min, middle + reach.Rect.Max), 0);
        }
    }
}
