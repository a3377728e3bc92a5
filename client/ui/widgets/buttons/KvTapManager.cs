namespace Kv.TapEffect;

/// <summary>Shows an effect wherever a finger touches the screen, and a trail that follows it.</summary>
public class KvTapManager : Component
{
    /// <summary>Both are needed; they play and go by themselves.</summary>
    public SceneObject? FxTapTemplate, FxSwipeTemplate;

    /// <summary>Draws the effects, over everything else.</summary>
    [Set] public Camera? drawingCamera;
    public bool EnableTapEffect = true;

    public static KvTapManager? Instance { get; private set; }

    /// <summary>Through which the pointer is placed in the world.</summary>
    public Camera? TargetCamera { get; set; }

    /// <summary>Gets each new effect before it is placed: the tap's first, then the trail.</summary>
    public event Action<SceneObject>? OnTapEffectInstantiated;

    protected override void OnCreated() => Instance = this;

    protected override void OnStarted() => TargetCamera = Camera.Main;

    protected override void OnDestroyed() => Instance = null;

    protected override void OnFrame()
    {
        if (!EnableTapEffect || FxTapTemplate == null || FxSwipeTemplate == null || !Input.PointerPressed()) return;
        if (!KvInput.TryGetMousePositionOnCameraSpace(TargetCamera, out var position))
        {
            Log.Plain("Invalid Position");
            return;
        }
        InstantiateFx(FxTapTemplate, position);
        InstantiateFx(FxSwipeTemplate, position);
    }

    public void InstantiateFx(SceneObject pTemplate, Vector3 vPosition)
    {
        var effect = pTemplate.Copy();
        if (effect.Get<Canvas>() is { } canvas) canvas.Camera = drawingCamera;
        OnTapEffectInstantiated?.Invoke(effect);
        effect.Position = vPosition;
    }
}
