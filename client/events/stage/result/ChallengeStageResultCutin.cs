/*
 * Shows an attempt's result as panels played one after another. Create instantiates the cut-in and
 * stores its inputs, InitializeAsync loads the frame and prepares the panels, and Play runs them.
 * IsCleared picks the panels in both InitializeAsync and Play, so its value must not change in
 * between, or a panel would play unprepared.
 */
using Kv.Work;
using Task = System.Threading.Tasks.Task;

namespace Kv.CutinEffect;

/// <summary>The result of an attempt in a run: two panels after a clear, else one. <see cref="InitializeAsync"/> comes first.</summary>
public class ChallengeStageResultCutin : TemplateCutin
{
    [Set] private KvStageResultFrame frame;
    [Set] private KvButtonFast autoModeButton;
    [Set] private EventStageContinuation continuation;
    [Set] private EventStageCompletionScore completionScore;
    [Set] private EventStageCompletionExp completionExp;

    private KvMarathonChallengeStageDataSet stageDataSet;
    private IStageViewSettings stageViewSettings;
    private Observable<Unit>? alternativeClickSource;

    public static ChallengeStageResultCutin Create(SceneObject parent, KvMarathonChallengeStageDataSet dataSet, AutoModeFlag autoModeFlag,
        IStageViewSettings stageViewSettings, Observable<Unit>? clickSource)
    {
        var cutin = Instantiate<ChallengeStageResultCutin>(parent, nameof(ChallengeStageResultCutin), true);
        cutin.stageDataSet = dataSet;
        cutin.stageViewSettings = stageViewSettings;
        cutin.alternativeClickSource = clickSource;
        autoModeFlag.Bind(cutin.autoModeButton);
        return cutin;
    }

    public async Task InitializeAsync(CancellationToken ct)
    {
        // Disposed on leaving the method, also by the early return or an exception, so the loading
        // display doesn't outlast it.
        using var loading = KvStage.ShowLoading();
        // The frame comes first, since the panels take their sprites from it.
        await frame.LoadAsync(stageDataSet, ct);
        if (!stageDataSet.IsCleared)
        {
            continuation.Init(stageDataSet, frame.FocusIdolSprite, alternativeClickSource);
            return;
        }
        completionScore.Init(stageDataSet, frame.FocusIdolSprite, stageViewSettings.LevelName, alternativeClickSource);
        completionExp.Init(stageDataSet, frame.PerformanceIdolSprite, frame.PerformanceCharacter, frame.PerformanceCardIndex,
            alternativeClickSource);
    }

    protected override async Task Play(CancellationToken ct)
    {
        KvStagePanel[] panels = stageDataSet.IsCleared ? [completionScore, completionExp] : [continuation];
        foreach (var panel in panels)
        {
            // Each panel is switched off before the next one is switched on, so the two after a
            // clear don't overlap.
            panel.Object.Active = true;
            await panel.PlayAsync(ct);
            panel.Object.Active = false;
        }
    }
}
