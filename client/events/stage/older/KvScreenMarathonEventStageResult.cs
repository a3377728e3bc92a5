/*
 * Shows the centre idol and the counts of an event stage, then switches to the experience page.
 * The result and the quest come from the group's static input, while the sprite comes from the
 * group instance above, which loads it.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>The first page of the event stage's own result screen. Auto mode ends with it.</summary>
public class KvScreenMarathonEventStageResult : Component
{
    private const float c_AUTO_TIME = 1;

    [Set] public KvSwitchListItem switchItem;
    [Set] public KvEventStageCounts counts;

    protected override void OnCreated() => counts.animMaker.SetToSwitchListItem(switchItem);

    protected override void OnStarted() => KvAwait.Start(Play(Lifetime));

    private async Task Play(CancellationToken ct)
    {
        counts.ShowIdol(KvScreenMarathonEventStageResultGroup.GetCenterCharacter(),
            GetAbove<KvScreenMarathonEventStageResultGroup>()!.GetCenterIdolSprite());
        // The wait is passed as a function, so its one second of auto mode is measured from when
        // the counts ask for it.
        await counts.PlayAsync(KvLocalizeManager.Format(c_MARATHON__LIVE_LV), KvScreenMarathonEventStageResultGroup.GetEventStageResult(),
            KvScreenMarathonEventStageResultGroup.GetQuestData(), () => KvOlderStage.PressOrAuto(counts.nextButton, c_AUTO_TIME, ct), ct);
        switchItem.SwitchScreen((int)KvScreenMarathonEventStageResultGroup.eSWITCH_SCREEN_INDEX.GET_IDOL_EXP);
    }

    protected override void OnDisabled() => KvWorkAutoMode.DisableAuto();
}
