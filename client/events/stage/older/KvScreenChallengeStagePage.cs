namespace Troupe.Client;

/// <summary>
/// A page of the older result screen: it lets the panel on its object count, and then waits for a press or for auto mode.
/// </summary>
public abstract class KvScreenChallengeStagePage<T> : Component where T : KvStagePanel
{
    private const float c_ANIM_TIME = 3;

    [Set] public KvSwitchListItem thisItem;

    protected KvScreenChallengeStageResultGroup Group => GetAbove<KvScreenChallengeStageResultGroup>(true)!;

    protected KvChallengeStageDataSet DataSet => Group.DataSet;

    protected abstract float AutoSeconds { get; }

    protected abstract void Initialize(T pPanel);

    protected abstract void NextProcess();

    protected override void OnCreated() => Get<T>()!.animMaker.SetToSwitchListItem(thisItem);

    protected override void OnStarted()
    {
        var panel = Get<T>()!;
        panel.animTime = c_ANIM_TIME;
        Initialize(panel);
        thisItem.OnSwitchInEnd = () => KvAwait.Start(Play(panel, Lifetime));
    }

    private async Task Play(T panel, CancellationToken ct)
    {
        await panel.CountAsync(ct);
        await KvOlderStage.PressOrAuto(panel.nextButton, AutoSeconds, ct);
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_001);
        NextProcess();
    }
}
