namespace Troupe.Client;

/// <summary>On an accessory: its clip is applied in every frame, whether or not anybody sees it.</summary>
public sealed class ZlOptionalModelController : Component
{
    private ZlAnimationLive? optionalAnimation;

    protected override void OnStarted() => optionalAnimation = Get<ZlAnimationLive>();

    protected override void OnFrame() => optionalAnimation?.ForceUpdateAnim();
}
