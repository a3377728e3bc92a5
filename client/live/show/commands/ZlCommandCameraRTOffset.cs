/*
 * Hands the offset that the base class worked out from "charaId" to one camera of the big screens;
 * without "cameraId" it is 0, the main one.
 */
namespace Troupe.Client;

/// <summary>The offset of the camera "cameraId" of the big screens.</summary>
public class ZlCommandCameraRTOffset(string pCommandName, bool bHasFocus) : ZlCommandCameraOffset(pCommandName, bHasFocus)
{
    protected override void Apply(ZlCommandItem line, ZethLiveManager live, bool bON, Vector3 vPoint, float fScale)
    {
        int id = line.Integer("cameraId");
        ICameraControllerRTOffset? camera =
            id == 0 ? live.InternalGetCameraControllerRT() : ZlCommandCameraRT.SubItem(id)?.CameraControllerRTSub;
        camera?.SetCameraOffsetParam(bON, vPoint, fScale);
    }
}
