namespace Troupe.Client;

/// <summary>After an attempt that fell short; it leads to the next one.</summary>
public class KvScreenChallengeStageContinuation : KvScreenChallengeStagePage<EventStageContinuation>
{
    protected override float AutoSeconds => 1;

    protected override void Initialize(EventStageContinuation pPanel) => pPanel.Init(DataSet, Group.frame.FocusIdolSprite, null);

    protected override void NextProcess() => DataSet.RequestChallengeStagePreparation();
}
