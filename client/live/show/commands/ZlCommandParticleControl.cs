namespace Troupe.Client;

/// <summary>
/// Starts, stops, fades and colours particles that belong to the stage. Colours are kept for later lines; nothing catches up.
/// </summary>
public class ZlCommandParticleControl() : ZlCommandBase("particleCtrl")
{
    private Color startColor = Color.Clear, endColor = Color.Clear;

    public override void Execute(ZlCommandItem line, ZethLiveManager live)
    {
        string? end = line.LastOf("color", "endColor");
        startColor = line.Color("startColor", startColor);
        endColor = line.Color(end, endColor);
        if (ZlTimelineControlItemList<ZlParticleControlCollectItem>.GetItem(line.Integer("id", -1)) is not { } item) return;
        float duration = line.Number("duration");
        if (line.Text("playMode") == "play") item.Play();
        else if (line.Text("playMode") == "stop") item.Stop();
        if (line.Text("fade") == "in") item.FadeIn(duration);
        else if (line.Text("fade") == "out") item.FadeOut(duration);
        if (line.Has("startColor")) item.TweenColor(startColor, endColor, duration);
        else if (end is not null) item.TweenColor(endColor, duration);
    }
}
