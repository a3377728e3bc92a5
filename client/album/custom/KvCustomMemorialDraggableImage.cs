using static Troupe.Client.KvMasterMemorialCustomItem;

namespace Troupe.Client;

/// <summary>
/// One placed item, which takes touches where it is not transparent. A gesture changes only this object; its owner hears when
/// the gesture is over, and writes the result into the layout.
/// </summary>
public class KvCustomMemorialDraggableImage : Component, IPointerTarget, IDragTarget
{
    public enum ControlMode { None, Translation, Rotation, Scaling }

    public const float MaxScaleSize = 1, MinScaleSize = 0.5f;
    private const float c_SCALE_PER_NOTCH = 0.05f, c_DEGREES_PER_NOTCH = 5, c_PUSH_SCALE = 1.125f, c_PUSH_TIME = 0.075f, c_POP_TIME = 0.25f;
    private const string c_TEMPLATE_PATH = "Prefab/CustomMemorialDraggableImage";

    [Set] public OpacityGroup canvasGroup;
    [Set] public Image bodyImage, highlightImage;

    private Action<KvCustomMemorialDraggableImage>? onPointerDown, onEndDrag;
    private KvMasterMemorialCustomItem? shownItem;
    private ControlMode controlMode;
    private KvCustomMemorialItemPlacement onLastPressed;
    private bool isLoadingSprite;

    /// <summary>Idols stand upright, and all are of one size.</summary>
    public bool IsTransformable { get; private set; }

    /// <summary>Where it is just now.</summary>
    public KvCustomMemorialItemPlacement Pose
    {
        get => new() { position = Object.LocalPosition.XY(), angle = Object.Angles.Z, scale = Object.Scale.XY() };
        set
        {
            Object.LocalPosition = new(value.position, 0);
            Object.Angles = new(0, 0, value.angle);
            Object.Scale = new(value.scale, 1);
        }
    }

    public static KvCustomMemorialDraggableImage Create(SceneObject parent) =>
        KvDef.LoadObjectTemplate<KvCustomMemorialDraggableImage>(c_TEMPLATE_PATH, parent)!;

    public void AddPointerDownAction(Action<KvCustomMemorialDraggableImage> action) => onPointerDown += action;

    public void AddEndDragAction(Action<KvCustomMemorialDraggableImage> action) => onEndDrag += action;

    // ---- its look ----------------------------------------------------------------------------------------

    /// <summary>Only the item asked for last is shown, and calls back; inside the call when the screen has its picture.</summary>
    public void LoadSpriteAsync(KvMasterMemorialCustomItem item, Action? onComplete)
    {
        if (item == shownItem && !isLoadingSprite)
        {
            onComplete?.Invoke();
            return;
        }
        shownItem = item;
        isLoadingSprite = true;
        IsTransformable = item.GetCustomItemType() != CustomItemType.Idol;
        item.GetSpriteAsync(bodyImage.Expect(true, () =>
        {
            highlightImage.Sprite = bodyImage.Sprite;
            isLoadingSprite = false;
            onComplete?.Invoke();
        }));
    }

    public bool IsLoadingSprite() => isLoadingSprite;

    public void SetHighlight(bool visible) => highlightImage.Object.Active = visible;

    public void PlayPopupAnimation()
    {
        Tween.Kill(bodyImage.Object, true);
        bodyImage.Object.Scale = new(0, 0, 1);
        bodyImage.Alpha = 0;
        Tween.Value(bodyImage.Object, 0, 1, c_POP_TIME / 2, alpha => bodyImage.Alpha = alpha).With(Ease.Linear);
        Tween.ScaleTo(bodyImage.Object, Vector3.One, c_POP_TIME).With(Ease.OutBack);
    }

    public void PlayPushAnimation()
    {
        var body = bodyImage.Object;
        Tween.Kill(body, true);
        Tween.InTurn(body, Tween.ScaleTo(body, new(c_PUSH_SCALE), c_PUSH_TIME), Tween.ScaleTo(body, Vector3.One, c_PUSH_TIME))
            .With(Ease.OutQuart);
    }

    // ---- gestures ----------------------------------------------------------------------------------------

    /// <summary>Says what the drag that follows this press is to do.</summary>
    public void Grasp(ControlMode mode)
    {
        controlMode = mode;
        onLastPressed = Pose;
    }

    public void OnPointerDown(PointerEvent e)
    {
        Grasp(ControlMode.Translation);
        onPointerDown?.Invoke(this);
    }

    public void OnDrag(PointerEvent e)
    {
        Pointer.TryProject(Object.Parent!, e.PressPosition, out _, out var pressed);
        // A mouse can leave the window; the item must not, or it could never be grasped again.
        Pointer.TryProject(Object.Parent!, Vector2.Clamp(e.Position, default, Screen.Size), out _, out var now);
        Vector2 start = pressed - onLastPressed.position, end = now - onLastPressed.position;
        Pose = controlMode switch
        {
            ControlMode.Translation => Pose with { position = onLastPressed.position + now - pressed },
            ControlMode.Rotation => Pose with { angle = (onLastPressed.angle + DirectionOf(end) - DirectionOf(start) + 720) % 360 },
            ControlMode.Scaling => Pose with { scale = ScaleFor(onLastPressed.scale * Upright(end) / Upright(start), Pose.scale) },
            _ => Pose,
        };

        static float DirectionOf(Vector2 way) => float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));

        Vector2 Upright(Vector2 way) => Vector2.Transform(way, Matrix3x2.CreateRotation(-float.DegreesToRadians(onLastPressed.angle)));
    }

    /// <summary>The item grows or shrinks only as far as the finger asks for it on both of its axes.</summary>
    internal static Vector2 ScaleFor(Vector2 wanted, Vector2 current)
    {
        if (!float.IsFinite(wanted.X + wanted.Y)) return current;
        if (wanted.X > current.X && wanted.Y > current.Y) return new(MathF.Min(MathF.Min(wanted.X, wanted.Y), MaxScaleSize));
        if (wanted.X < current.X && wanted.Y < current.Y) return new(MathF.Max(MathF.Max(wanted.X, wanted.Y), MinScaleSize));
        return current;
    }

    public void OnDragEnd(PointerEvent e)
    {
        bool hasActed = controlMode != ControlMode.None;
        controlMode = ControlMode.None;
        if (hasActed) onEndDrag?.Invoke(this);
    }

    /// <summary>The wheel sizes the item, and turns it when it is tilted.</summary>
    public void FollowWheel(Vector2 notches)
    {
        if (!IsTransformable || Input.PointerHeld()) return;
        var before = Pose;
        Pose = before with
        {
            angle = (before.angle - notches.X * c_DEGREES_PER_NOTCH + 360) % 360,
            scale = ScaleFor(before.scale + new Vector2(notches.Y * c_SCALE_PER_NOTCH), before.scale),
        };
        if (Pose != before) onEndDrag?.Invoke(this);
    }
}
