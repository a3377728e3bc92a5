namespace Troupe.Client;

/// <summary>
/// Colours the stage's parts of one kind, and starts, stops or hastens their clips; all that the line says, in this order.
/// </summary>
public class ZlCommandStageBase(string pCommandName, ZlDef.eSTAGETYPE eKind) : ZlCommandBase(pCommandName)
{
    public override void Execute(ZlCommandItem line, ZethLiveManager live)
    {
        var parts = live.InternalGetStageControllers(eKind);
        int target = line.Target();
        for (int i = 0; i < parts.Count; i++)
            if (Means(target, i)) Treat(line, parts[i]);
    }

    protected virtual void Treat(ZlCommandItem line, ZlStageControllerBase part)
    {
        ChangeColor(line, part);
        if (line.Text("animName") is { } clip) part.PlayAnim(clip);
        if (line.Flag("stop")) part.StopAnim();
        if (line.Has("animSpeed")) part.SetAnimSpeed(line.Number("animSpeed", 1));
    }

    protected virtual void ChangeColor(ZlCommandItem line, ZlStageControllerBase part)
    {
        if (line.Has("color")) part.TweenColor(line.Color("color", Color.White), TweenOf(line));
    }

    protected virtual ZlTween TweenOf(ZlCommandItem line) => line.Tween;
}
