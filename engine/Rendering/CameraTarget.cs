namespace Troupe.Engine;

/// <summary>Gives the camera on its object a texture with depth to draw into, for as long as it lives.</summary>
public sealed class CameraTarget : Component
{
    private RenderTexture? picture;

    [Set] public Vector2 Pixels { get; set; } = new(256);

    protected override void OnCreated() =>
        Get<Camera>()?.Target = picture = new RenderTexture((int)Pixels.X, (int)Pixels.Y, depth: true) { Name = Name };

    protected override void OnDestroyed() => DestroyNow(picture);
}
