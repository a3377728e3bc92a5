namespace ModelViewEngine.Controller;

/// <summary>A camera that its controller places late in every frame.</summary>
public sealed class CameraAccessor : AccessorBehaviour
{
    public Camera TheCamera => Get<Camera>()!;
    public SceneObject CameraTransform => Object;
    public ICameraController? Controller { get; set; }

    protected override void OnLateFrame() => Controller?.Update(this);
}
