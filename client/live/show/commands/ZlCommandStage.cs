namespace Troupe.Client;

/// <summary>
/// The parts that scroll, or the big screens. They go to white unless the line has a colour, or shows another camera's picture on a screen.
/// </summary>
public class ZlCommandStage(string pCommandName, ZlDef.eSTAGETYPE eKind) : ZlCommandStageBase(pCommandName, eKind)
{
    protected override void Treat(ZlCommandItem line, ZlStageControllerBase part)
    {
        if (part is not ZlStageControllerBackscreen screen || line.LastOf("color", "texId") != "texId")
            part.TweenColor(line.Color("color", Color.White), line.Tween);
        else if (!ZethLiveManager.IsHardwareSpec_LOW()
            && ZlTimelineControlItemList<ZlBackscreenItem>.GetItem(line.Integer("texId")) is { } item)
            screen.SetRenderTexture(item.RenderTex);
    }
}
