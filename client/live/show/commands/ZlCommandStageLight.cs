namespace Troupe.Client;

/// <summary>The lights. One that is named by its index does not catch up.</summary>
public class ZlCommandStageLight() : ZlCommandStageBase("stageLight", ZlDef.eSTAGETYPE.LIGHT)
{
    protected override ZlTween TweenOf(ZlCommandItem line) =>
        line.Target() == ZlCommandItem.c_sALL ? line.Tween : line.Tween with { Elapsed = 0 };
}
