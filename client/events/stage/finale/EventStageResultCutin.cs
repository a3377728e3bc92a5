/*
 * Wraps the counting page in a cut-in: Create instantiates it, shows the idol and stores the
 * inputs, and Play slides the page in, runs its counts and slides it out again.
 */
namespace Kv.CutinEffect;

/// <summary>The centre idol beside the counts of an event stage: first the score, then the points.</summary>
public class EventStageResultCutin : TemplateCutin
{
    [Set] private KvEventStageCounts counts;

    private string levelName;
    private KvResponseMarathonEventStageResult resultResponse;
    private KvMasterMarathonQuest marathonQuest;

    public static EventStageResultCutin Create(SceneObject parent, Work.IStageViewSettings stageViewSettings,
        KvUserCharacter centerCharacter, Sprite? centerIdolSprite, KvResponseMarathonEventStageResult resultResponse,
        KvMasterMarathonQuest masterQuest)
    {
        var cutin = Instantiate<EventStageResultCutin>(parent, nameof(EventStageResultCutin));
        cutin.levelName = stageViewSettings.LevelName;
        cutin.resultResponse = resultResponse;
        cutin.marathonQuest = masterQuest;
        cutin.counts.ShowIdol(centerCharacter, centerIdolSprite);
        return cutin;
    }

    protected override async Task Play(CancellationToken ct)
    {
        Object.Active = true;
        // Not awaited yet, so the counting starts while the panel is still sliding in. The later
        // await keeps the exit from starting before the entrance has ended, however short the
        // counts were.
        var entrance = KvStagePanel.Slide(counts.animMaker.GetStartAnim(), ct);
        // The button that hurries a count also confirms the finished panel, by a further press.
        await counts.PlayAsync(levelName, resultResponse, marathonQuest,
            () => KvAwait.Next(counts.nextButton.OnClickUpAsObservable(), ct), ct);
        await entrance;
        await KvStagePanel.Slide(counts.animMaker.GetEndAnim(), ct);
    }
}
