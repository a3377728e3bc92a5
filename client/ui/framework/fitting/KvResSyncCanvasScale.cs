namespace Troupe.Client;

/// <summary>Makes an object larger on a taller screen, up to a factor on the tallest.</summary>
public class KvResSyncCanvasScale : Component
{
    public float customMaxScale = 1.33f;

    protected override void OnStarted()
    {
        const KvResSyncCanvas.eSYNC_TYPE upright = KvResSyncCanvas.eSYNC_TYPE.MOVE_Y;
        float share = (KvResSyncCanvas.CalcResRate(upright) - 1) / (KvResSyncCanvas.CalcMaxResRate(upright) - 1);
        Object.Scale *= share * (customMaxScale - 1) + 1;
    }
}
