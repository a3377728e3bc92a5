/*
 * Imitates a slow load: the step registered on creation adds up frame time, reports it as progress
 * and ends the loading when the time is full.
 */
namespace Troupe.Client;

/// <summary>A screen for trying loading out: it takes two seconds.</summary>
public class KvTestScreen2 : Component
{
    private const float c_LOADING_TIME = 2;

    [Set] public KvButtonFast buttonGoto;
    [Set] public KvAnimPlayer animPlayer;

    private float loadCounter;

    protected override void OnCreated() => KvLoadingManager.SetLoadingProcessOnAwake(LoadingBeforeScreen, false);

    protected override void OnStarted()
    {
        buttonGoto.OnClickUp(() => KvUIManager.ReqScreen("Screen/ScreenTest001"));
        animPlayer.PlayAll();
    }

    private void LoadingBeforeScreen()
    {
        // Capped so that progress cannot pass its total: 1.99 plus a frame of 0.03 gives 2, which
        // also meets the end condition below.
        loadCounter = MathF.Min(loadCounter + Time.Delta, c_LOADING_TIME);
        KvLoadingManager.SetProgress(loadCounter, c_LOADING_TIME);
        if (loadCounter >= c_LOADING_TIME) KvLoadingManager.EndLoading();
    }
}
