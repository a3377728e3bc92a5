using static Troupe.Client.ZlCommandFallingFX;

namespace Troupe.Client;

/// <summary>Sets up what is to fall over the stage, in the place of what did. It waits for "fallingFX play".</summary>
public class ZlCommandFallingFXCreate() : ZlCommandBase("fallingFXCreate")
{
    public override void Execute(ZlCommandItem line, ZethLiveManager live)
    {
        if (live.InternalGetControllerFallingFX() is not { } fall) return;
        fall.Create();
        fall.Reset();
        fall.SetTexture(line.Integer("texId"));
        fall.SetItemSize(line.Number("itemSize", 1));
        fall.SetRandomColor(ColorsOf(line));
        fall.SetEmmisisonRate(RateOf(line));
        fall.SetPosition(PositionOf(line));
        fall.SetShapeBox(BoxOf(line));
        fall.SetShader(BlendOf(line));
    }
}
