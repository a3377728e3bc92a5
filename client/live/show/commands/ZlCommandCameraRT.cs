using static Troupe.Client.ZlCameraControllerRT;

namespace Troupe.Client;

/// <summary>
/// The cameras that film for the big screens: 0 is the main one, the others belong to screens and are missing in the light show. The last
/// of "mode", "pers" and "fxId" decides what is done.
/// </summary>
public class ZlCommandCameraRT() : ZlCommandBase("cameraRT")
{
    public override void Execute(ZlCommandItem line, ZethLiveManager live)
    {
        if (live.InternalGetCameraControllerRT() is not { } main) return;
        int id = line.Integer("cameraId");
        int effect = line.Integer("fxId");
        bool showsEffect = line.Flag("fxActive", true);
        string? what = line.LastOf("mode", "pers", "fxId");
        var mode = what == "pers" ? eMODE.PERS_ANIMATED : line.Is("mode", "animated") ? eMODE.ANIMATED : eMODE.STATIC;
        if (!showsEffect) main.SetInactiveFx(effect);
        if (id == 0)
        {
            if (what is "mode" or "pers") main.SetMode(mode);
            if (what == "pers") main.TweenPers(line.Number("pers", ZlDef.s_CAMERAPERS), line.Tween);
            else if (what == "fxId" && line.Text("fxSwitch") != "manual") main.SwitchActiveFx(effect);
            else if (what == "fxId" && showsEffect) main.SetActiveFx(0, true);
        }
        else if (SubItem(id) is { CameraControllerRTSub: { } sub })
        {
            sub.SetCameraActive(line.Flag("cameraActive", true));
            if (what is "mode" or "pers") sub.SetMode(mode);
            if (what == "pers") sub.TweenPers(line.Number("pers", ZlDef.s_CAMERAPERS), line.Tween);
            else if (what == "fxId" && showsEffect) sub.SetPosition(main.SetActiveFx(effect, false));
        }
    }

    internal static ZlBackscreenItem? SubItem(int sId) =>
        ZethLiveManager.IsHardwareSpec_LOW() ? null : ZlTimelineControlItemList<ZlBackscreenItem>.GetItem(sId);
}
