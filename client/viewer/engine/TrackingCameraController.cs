/*
 * Places the camera anew at each Update from the target's position at that moment, so it follows a
 * moving target without keeping anything between calls.
 */
namespace ModelViewEngine.Controller;

/// <summary>Orbits an object, wherever it goes.</summary>
public sealed class TrackingCameraController(SceneObject target, Quaternion rotation, float zoom, Vector3 screenOffset)
    : ILookingAtCameraController, ICameraController
{
    public SceneObject Target { get; set; } = target;
    public Quaternion Rotation { get; set; } = rotation;
    public float Zoom { get; set; } = zoom;
    public Vector3 ScreenOffset { get; set; } = screenOffset;

    /// <summary>
    /// Target is read on each call, so another object assigned to it counts from the next Update.
    /// </summary>
    public void Update(CameraAccessor camera) =>
        (camera.CameraTransform.Position, camera.CameraTransform.Rotation) = CameraControllerUtils.Place(this, Target.Position);
}
