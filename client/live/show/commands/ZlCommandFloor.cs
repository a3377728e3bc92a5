namespace Troupe.Client;

/// <summary>The circles under the idols' places: their colour or their size, whichever is written last.</summary>
public class ZlCommandFloor() : ZlCommandBase("floorCircle")
{
    public override void Execute(ZlCommandItem line, ZethLiveManager live)
    {
        var circles = live.InternalGetFloorControllerCircle();
        int target = line.IdolTarget();
        string? what = line.LastOf("color", "size");
        for (int i = 0; i < circles.Count; i++)
        {
            if (!Means(target, i)) continue;
            if (what == "color") circles[i].TweenColor(line.Color("color", Color.White), line.Tween);
            else if (what == "size") circles[i].TweenSize(line.Number("size", ZlDef.s_FLOORCIRCLE_INITSIZE), line.Tween);
        }
    }
}
