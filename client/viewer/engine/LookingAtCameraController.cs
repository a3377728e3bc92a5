/*
 * Stores the camera's place as worked out from the orbit, and marks it stale when a setter brings
 * a different value. Update still writes the stored place to the camera on each call.
 */
namespace ModelViewEngine.Controller;

/// <summary>Orbits a point that stands still, and reckons anew only after a change.</summary>
public sealed class LookingAtCameraController(Vector3 lookAt, Quaternion rotation, float zoom, Vector3 screenOffset)
    : ILookingAtCameraController, ICameraController
{
    private Vector3 _cameraPosition;
    private Quaternion _cameraRotation;
    /// <summary>
    /// Starts true, so that the first Update has a place to write.
    /// </summary>
    private bool _isDirty = true;

    public Vector3 LookAt { get => lookAt; set => Change(ref lookAt, value); }
    public Quaternion Rotation { get => rotation; set => Change(ref rotation, value); }
    public float Zoom { get => zoom; set => Change(ref zoom, value); }
    public Vector3 ScreenOffset { get => screenOffset; set => Change(ref screenOffset, value); }

    public void Update(CameraAccessor camera)
    {
        if (_isDirty) (_cameraPosition, _cameraRotation) = CameraControllerUtils.Place(this, lookAt);
        _isDirty = false;
        camera.CameraTransform.Position = _cameraPosition;
        camera.CameraTransform.Rotation = _cameraRotation;
    }

    private void Change<T>(ref T stored, T value) where T : IEquatable<T>
    {
        // Added to the flag rather than assigned, so an unchanged Zoom cannot wipe out a changed
        // Rotation set just before.
        _isDirty |= !stored.Equals(value);
        stored = value;
    }
}
