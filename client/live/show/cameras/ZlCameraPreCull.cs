namespace Troupe.Client;

/// <summary>
/// Calls those who drive a camera just before it draws, when all of the frame has moved; in the order in which they came.
/// </summary>
public static class ZlCameraPreCull
{
    public static void RegisterCamPreCullFunc(Camera pCamera, Action<Camera> pCallback) => pCamera.PreCull += pCallback;

    /// <summary>One of its registrations.</summary>
    public static void UnRegisterCamePreCullFunc(Camera pCamera, Action<Camera> pCallback) => pCamera.PreCull -= pCallback;
}
