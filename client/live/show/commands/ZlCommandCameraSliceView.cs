/*
 * Controls one split-screen camera, found by "id". The line's keys are first reduced to a single
 * action, which a switch then carries out with the line's other values.
 */
namespace Troupe.Client;

/// <summary>A camera of the split screen. The last of "ctrl", "effect" and "switchAnim" decides what is done.</summary>
public class ZlCommandCameraSliceView() : ZlCommandBase("cameraSV")
{
    public override void Execute(ZlCommandItem line, ZethLiveManager live)
    {
        if (ZlTimelineControlItemList<ZlCameraSliceViewItem>.GetItem(line.Integer("id", -1)) is not { } view || !line.IsForThisDeck) return;
        string? what = null;
        // An unknown "ctrl" value leaves the earlier choice standing. "ctrl=camera, switchAnim=a"
        // ends as "switchAnim", the reverse order as "camera".
        foreach (var (key, value) in line.pParams)
            what = key is "effect" or "switchAnim" ? key : key == "ctrl" && value is "camera" or "tween" or "effect" ? value : what;
        switch (what)
        {
            case "camera":
                view.SetCameraEnabled(line.Flag("enabled"));
                view.SetCameraViewport(new(line.Number("rectX"), line.Number("rectY"), line.Number("rectW", 1), line.Number("rectH", 1)));
                break;
            case "tween": view.TweenPers(line.Number("pers", ZlDef.s_CAMERAPERS), line.Tween); break;
            case "effect": ZlCommandCamera.SwitchDepthOfField(line, view.Id + 1); break;
            // This case is reached only through the key itself, so the text cannot be null.
            case "switchAnim": view.SwitchAnimationClip(line.Text("switchAnim")!); break;
        }
    }
}
