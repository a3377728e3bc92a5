/*
 * Lets a camera be offset about an idol, whatever its class.
 */
namespace Troupe.Client;

public interface ICameraControllerRTOffset
{
    /// <inheritdoc cref="ZlCameraCommon.SetCameraOffsetParam"/>
    void SetCameraOffsetParam(bool enabled, Vector3 charaPos, float charaHeightScale);
}
