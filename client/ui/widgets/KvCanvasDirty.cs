namespace Troupe.Client;

/// <summary>Builds the graphic beside it anew in each frame, for effects that change all the time.</summary>
public class KvCanvasDirty : Component
{
    private Graphic? cache_Graphic;

    protected override void OnStarted() => cache_Graphic = Get<Graphic>();

    protected override void OnLateFrame()
    {
        if (cache_Graphic != null) cache_Graphic.Rebuild();
    }
}
