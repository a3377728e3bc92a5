namespace Troupe.Client;

/// <summary>A stage's show for hosts that await it.</summary>
public class MarathonStageEffectPlayer : KvStageShow
{
    [Set] public KvButtonFast skipButton;

    public Task InitAsync(KvEventStageEffectParam effectParam, CancellationToken ct) => BuildAsync(effectParam, ct);

    /// <summary>Ends when the banner stands.</summary>
    public Task PlayAsync(CancellationToken ct)
    {
        skipButton.OnClickUp(SkipAll);
        return PlayShowAsync(skipButton, ct);
    }
}
