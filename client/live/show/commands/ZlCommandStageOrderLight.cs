namespace Troupe.Client;

/// <summary>The lights that run through "colors", which are parted by "/", a step in each duration. They do not catch up.</summary>
public class ZlCommandStageOrderLight() : ZlCommandStageBase("stageOrderLight", ZlDef.eSTAGETYPE.ORDER_LIGHT)
{
    public override void Execute(ZlCommandItem line, ZethLiveManager live)
    {
        if (line.IsForThisDeck) base.Execute(line, live);
    }

    protected override void ChangeColor(ZlCommandItem line, ZlStageControllerBase part)
    {
        if (line.Text(line.LastOf("colors", "color")) is not { } text) return;
        var colors = new Color[text.AsSpan().Count('/') + 1];
        int count = 0;
        foreach (var range in text.AsSpan().Split('/')) colors[count++] = line.ColorOf(text.AsSpan(range), Color.White);
        ((ZlStageControllerOrderLight)part).SetTargetColors(colors, line.Tween with { Elapsed = 0 });
    }
}
