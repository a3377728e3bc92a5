namespace Troupe.Client;

/// <summary>Hides its object once its clip has played; the clip may stand on an object below.</summary>
public class ZrUiEffHide : Component
{
    private ClipPlayer? pAnimation;

    protected override void OnStarted() => pAnimation = Get<ClipPlayer>() ?? GetBelow<ClipPlayer>();

    protected override void OnFrame()
    {
        if (pAnimation is { IsPlaying: false }) Object.Active = false;
    }
}
