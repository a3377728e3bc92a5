namespace Troupe.Client;

/// <summary>Takes the graphic beside it out of the picture for as long as culling is enabled.</summary>
public class KvCanvasFrustumCull : Component
{
    public bool enableFrustumCulling = true;

    protected override void OnStarted() => Cull();

    protected override void OnFrame() => Cull();

    private void Cull()
    {
        if (Get<Graphic>() is { } graphic) graphic.Enabled = !enableFrustumCulling;
    }
}
