namespace Troupe.Client;

/// <summary>A stage's show for screens that ask in each frame whether it still plays.</summary>
public class KvEventStageEffectManager : KvStageShow
{
    private const string s_TEMPLATE_PATH = "Prefab/EventStageEffect";

    private KvButtonFast? skipButton;
    private bool isPlaying;

    public static KvEventStageEffectManager Create(SceneObject pParent) =>
        KvDef.LoadObjectTemplate<KvEventStageEffectManager>(s_TEMPLATE_PATH, pParent)!;

    /// <param name="pCbSuccess">Runs when the show can be played.</param>
    public void Init(KvEventStageEffectParam pStageParam, Action? pCbSuccess, KvButtonFast? pSkipButton)
    {
        skipButton = pSkipButton;
        skipButton?.OnClickUp(SkipAll);
        KvAwait.Start(Build());

        async Task Build()
        {
            await BuildAsync(pStageParam, Lifetime);
            pCbSuccess?.Invoke();
        }
    }

    public void Play() => KvAwait.Start(PlayAsync());

    public bool IsPlaying() => isPlaying;

    private async Task PlayAsync()
    {
        isPlaying = true;
        await PlayShowAsync(skipButton, Lifetime);
        isPlaying = false;
    }
}
