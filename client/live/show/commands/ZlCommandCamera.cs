namespace Troupe.Client;

/// <summary>The main camera: its switch, and whichever of angle of view, effect and clip is written last.</summary>
public class ZlCommandCamera() : ZlCommandBase("camera")
{
    public override void Execute(ZlCommandItem line, ZethLiveManager live)
    {
        if (!line.IsForThisDeck || live.InternalGetCameraControllerEx() is not { } camera) return;
        if (line.Has("enabled")) camera.CameraEnabled = line.Flag("enabled", true);
        switch (line.LastOf("pers", "effect", "switchAnim"))
        {
            case "pers": camera.TweenPers(line.Number("pers", ZlDef.s_CAMERAPERS), line.Tween); break;
            case "switchAnim": camera.SwitchAnimationClip(line.Text("switchAnim")!); break;
            case "effect" when line.Is("effect", "gradationOverlay") && !ZethLiveManager.IsHardwareSpec_LOW():
                ZlPostProcessManager.GetOrCreateInstance().EnableGradationOverlay(line.Color("topColor", Color.Clear),
                    line.Color("bottomColor", Color.Clear), line.Number("centerPos", 1), line.Number("angle"), line.Number("strength", 1));
                break;
            case "effect": SwitchDepthOfField(line, 0); break;
        }
    }

    /// <summary>"dof" turns it on for one camera, "none" off for all. The light show has none.</summary>
    internal static void SwitchDepthOfField(ZlCommandItem line, int sCamera)
    {
        if (ZethLiveManager.IsHardwareSpec_LOW()) return;
        var effects = ZlPostProcessManager.GetOrCreateInstance();
        if (line.Is("effect", "dof")) effects.EnableDOF(line.Number("focal", 20), line.Number("blur", 1), sCamera);
        else if (line.Is("effect", "none")) effects.DisableDOF();
    }
}
