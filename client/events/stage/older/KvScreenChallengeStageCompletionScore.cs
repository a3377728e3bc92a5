/*
 * Counts the score of a cleared attempt beside the focus idol from the group's frame, then
 * switches the list to the experience page after a press or two seconds of auto mode.
 */
namespace Troupe.Client;

/// <summary>The first page after a clear.</summary>
public class KvScreenChallengeStageCompletionScore : KvScreenChallengeStagePage<EventStageCompletionScore>
{
    protected override float AutoSeconds => 2;

    protected override void Initialize(EventStageCompletionScore pPanel) =>
        pPanel.Init(DataSet, Group.frame.FocusIdolSprite, KvLocalizeManager.Format(KvLocalizeCode.c_MARATHON__LIVE_LV), null);

    protected override void NextProcess() => thisItem.SwitchScreen((int)KvScreenChallengeStageResultGroup.eSCREEN_INDEX.COMPLETION_EXP);
}
