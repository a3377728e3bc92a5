namespace Kv.TapEffect;

/// <summary>
/// Where in the world the pointer is. Outside of what the camera draws, or without one, the answer is false and the
/// place that of the pointer on the screen.
/// </summary>
public static class KvInput
{
    /// <summary>On the plane at the given depth of the world.</summary>
    public static bool TryGetMousePosition(Canvas? canvas, float objectPositionZ, out Vector3 position) =>
        TryGetMousePosition(CameraOf(canvas), camera => objectPositionZ - camera.Object.Position.Z, out position);

    /// <summary>At the given distance from the camera.</summary>
    public static bool TryGetMousePositionIgnoreCameraZ(Canvas? canvas, float objectPositionZ, out Vector3 position) =>
        TryGetMousePosition(CameraOf(canvas), _ => objectPositionZ, out position);

    /// <summary>On the plane through the world's origin.</summary>
    public static bool TryGetMousePositionOnCameraSpace(Camera? camera, out Vector3 position) =>
        TryGetMousePosition(camera, camera => -camera.Object.Position.Z, out position);

    private static Camera? CameraOf(Canvas? canvas) => canvas == null ? null : canvas.DrawnBy;

    private static bool TryGetMousePosition(Camera? camera, Func<Camera, float> distance, out Vector3 position)
    {
        var pointer = Input.PointerPosition;
        position = new Vector3(pointer, 0);
        if (camera == null || !camera.PixelRect.Contains(pointer)) return false;
        position = camera.ScreenToWorld(new Vector3(pointer, distance(camera)));
        return true;
    }
}
