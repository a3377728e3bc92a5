namespace Kv.Work;

/// <summary>A week at work: a picture for each task that is manned, the chibis in it, and then their grades, site by site.</summary>
public class WorkExecuterView : Component, IWorkExecuterView, IMotivationGainView
{
    private const string RaisedLayer = "UI_main";

    [Set] private WorkExecuterViewIdol originIdolView;
    [Set] private KvButtonFast autoModeButton;
    [Set] private Canvas autoModeButtonCanvas;
    [Set] private SceneObject tapMark;

    /// <summary>In the order of the tasks.</summary>
    [Set] private List<eCHIBICHARA_ANIM> workingAnimationTypes = [];

    /// <summary>One for each number of manned tasks.</summary>
    [Set] private List<WorkExecuterViewLayout> layouts = [];

    [Set] private int workDurationMilliSec = 5000, waitOnShowWorkingEffectsMilliSec = 1000;

    private readonly List<WorkExecuterViewIdol> idolViews = [];
    private readonly List<TaskViewSettings> taskViewSettingses = [];
    private IFadeEffect fadeEffect;
    private Observable<Unit> clickSource, skipSource;
    private WorkExecuterViewLayout? activeLayout;

    /// <summary>Once for a run.</summary>
    /// <param name="clickSource">The player's taps and the ticks of auto mode.</param>
    /// <param name="skipSource">The taps alone.</param>
    public async ValueTask InitializeAsync(
        IWorkContext context, IMasterQuestWorkProvider masterQuestWorkProvider, AutoModeFlag autoModeFlag,
        IIdolWorkResultDecider idolWorkResultDecider, IFadeEffect fadeEffect, IWorkViewSettings workViewSettings, int friendshipExp,
        int trustExp, Observable<Unit> clickSource, Observable<Unit> skipSource, CancellationToken ct)
    {
        this.fadeEffect = fadeEffect;
        this.clickSource = clickSource;
        this.skipSource = skipSource;
        originIdolView.Object.Active = false;
        autoModeFlag.Bind(autoModeButton);
        idolViews.AddRange(context.ProduceUnit.Idols.Select(_ => Copy(originIdolView, Object)));
        taskViewSettingses.AddRange(context.TaskList.Select((task, i) => new TaskViewSettings(
            task, workViewSettings.TaskMainColors[i], workViewSettings.TaskOutlineColors[i], masterQuestWorkProvider)));
        await idolViews.Zip(context.ProduceUnit.Idols, (view, idol) => view.InitializeAsync(idol, idolWorkResultDecider, ct))
            .Concat(taskViewSettingses.Select(task => task.InitializeAsync(ct))).AllAsync();
        foreach (var layout in layouts)
        {
            layout.Hide();
            foreach (var site in layout.TaskSiteViews) site.Initialize(friendshipExp, trustExp);
        }
    }

    /// <param name="withEffects">The veil goes and the idols work for a while; else the week is only set up.</param>
    public async ValueTask ShowAsync(IWorkContext context, Schedule schedule, bool withEffects, CancellationToken ct)
    {
        KvCommonBgManager.I!.SetCommonBgActive(true);
        this.PlayWorkBgm();
        activeLayout?.Hide();
        Assignment[] manned = [.. schedule.Assignments.Where(x => x.Idols.Count > 0).OrderBy(x => x.Idols.Count)];
        activeLayout = layouts.First(layout => layout.Count == manned.Length);
        activeLayout.SetUp(manned, taskViewSettingses, idolViews);
        activeLayout.Show();
        var (site, company) = activeLayout.TaskSiteViews.Zip(manned).First(x => x.Second.Idols.Contains(schedule.ProduceIdol));
        if (company.Idols.Count == 1) site.ShowExpGain(WorkExecuterViewTaskSite.ExpType.Trust);
        else if (company.Idols.Count == 2) site.ShowExpGain(WorkExecuterViewTaskSite.ExpType.Friendship);
        autoModeButtonCanvas.SortingLayer = null;
        tapMark.Active = false;
        Object.Active = true;
        foreach (var view in idolViews) view.SetUp(context, view.Idol == schedule.ProduceIdol);
        if (!withEffects) return;

        foreach (var view in idolViews)
            view.PlayAnimation(workingAnimationTypes[context.TaskList.FindIndex(schedule.FindAssignedTask(view.Idol))]);
        await fadeEffect.FadeInAsync(ct);
        await skipSource.WaitAsync(workDurationMilliSec, ct);
    }

    /// <summary>Ends with a tap. One before that hurries only the site whose turn it is.</summary>
    public async ValueTask PlayMotivationGainAnimationsAsync(IReadOnlyList<MotivationGain> gains, CancellationToken ct)
    {
        if (await activeLayout!.PlayMotivationGainAnimations(gains, ct).OrSkipAsync(skipSource, ct))
            idolViews.ForEach(view => view.SkipMotivationGainAnimation());
        await Frames.Seconds(waitOnShowWorkingEffectsMilliSec / 1000.0, ct);
        tapMark.Active = true;
        await KvAwait.Next(clickSource, ct);
        tapMark.Active = false;
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_004);
    }

    public async ValueTask HideAsync(CancellationToken ct)
    {
        autoModeButtonCanvas.SortingLayer = null;
        await fadeEffect.FadeOutAsync(ct);
        Object.Active = false;
    }

    /// <summary>Lifts the auto switch above the cut-ins that follow a week, until the view hides.</summary>
    public void FixSortingOrder()
    {
        autoModeButtonCanvas.SortingLayer = RaisedLayer;
        autoModeButtonCanvas.Order = 1;
    }
}
