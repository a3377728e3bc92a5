namespace Troupe.Client;

/// <summary>A music video has no result: this screen never shows, and leads back to the agency live.</summary>
public class KvScreenMVResult : Component
{
    private const int c_LOADING_FRAME_MAX = 30;

    protected override void OnCreated() =>
        KvLoadingManager.SetLoadingProcessOnAwake(() => KvWait.WaitFrame(c_LOADING_FRAME_MAX, KvScreenZorviLiveGroup.Request));
}
