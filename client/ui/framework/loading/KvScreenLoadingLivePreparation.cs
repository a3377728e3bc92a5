namespace Troupe.Client;

/// <summary>The display before a live. The audience can be heard once the stage is ready.</summary>
public class KvScreenLoadingLivePreparation : Component
{
    private const float c_BGM_FADE_IN_TIME = 1;

    [Set] public KvScreenCommonLoadingProgress loadingProgress;
    [Set] public KvScreenLoading thisScreenLoading;

    protected override void OnEnabled() => KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.PRODUCE,
        thisScreenLoading.Object.Name, KvAcbManager.eBGM_CUE_ID.UI_LOADAUDIENCE1, true, 0, c_BGM_FADE_IN_TIME);

    protected override void OnFrame() => loadingProgress.SetProgress(thisScreenLoading.loadingProgress);
}
