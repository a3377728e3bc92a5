namespace Kv.Work;

/// <summary>What several views of a run do alike.</summary>
public static class WorkViewExtensions
{
    /// <summary>The button shows the flag and flips it, for as long as it lives.</summary>
    public static void Bind(this AutoModeFlag flag, KvButtonFast button)
    {
        flag.OnStateChangedAsObservable().Subscribe(button.SwitchToggle).RegisterTo(button.Lifetime);
        button.OnClickUp(() => flag.IsEnabled = !flag.IsEnabled);
    }

    /// <summary>An even beat, counted from the subscription, that passes only while the flag is on.</summary>
    public static Observable<Unit> TicksEvery(this IAutoModeFlag flag, int milliSec) =>
        Observable.Interval(TimeSpan.FromMilliseconds(milliSec)).Where(_ => flag.IsEnabled);

    /// <summary>Until the step ends or the stream gives a value, which does not stop the step.</summary>
    /// <returns>The value came first.</returns>
    public static async ValueTask<bool> OrSkipAsync(this ValueTask step, Observable<Unit> skipSource, CancellationToken ct)
    {
        var running = step.AsTask();
        bool isSkipped = false;
        KvAwait.Start(running);
        using (skipSource.Subscribe(_ => isSkipped = true)) await Frames.Until(() => isSkipped || running.IsCompleted, ct);
        return isSkipped;
    }

    /// <summary>Waits so long, or until the stream gives a value.</summary>
    public static async ValueTask WaitAsync(this Observable<Unit> skipSource, int milliSec, CancellationToken ct)
    {
        double end = Time.Now + milliSec / 1000.0;
        using (skipSource.Subscribe(_ => end = 0)) await Frames.Until(() => Time.Now >= end, ct);
    }

    /// <summary>All are begun at once.</summary>
    public static async ValueTask AllAsync(this IEnumerable<ValueTask> steps)
    {
        foreach (var step in steps.ToList()) await step;
    }

    public static Motivation MotivationOf(this IWorkContext context, Idol idol) =>
        context.SubContextRegistry.Find<IdolMotivationContext>()!.Find(idol).Motivation;

    /// <summary>Null in a week without requests.</summary>
    public static IdolRequest? FindRequest(this IWorkContext context, Idol idol) =>
        (context.CurrentWeekCondition as IIdolRequestWeekCondition)?.IdolRequests.First(request => request.Idol == idol);

    public static KvMasterCharacter GetMaster(this Idol idol) => KvMasterManager.GetMasterData<KvMasterCharacter>()[idol.CharacterId];

    /// <summary>The window counts the run's appeal time down, and is hidden while there is none.</summary>
    public static void ShowAppealTime(this KvAppealTimeWindow window, IWorkContext context)
    {
        window.HideSelf();
        if (context.SubContextRegistry.Find<AppealTimeContext>()?.ValidAppealTime is { } running)
            window.ShowWindow(running.totalAdditionalPercent, running.GetRemainingTime().TotalSeconds);
    }

    public static void Say(this Idol idol, KvAcbManager.eSYSTEM_VOICE_CUE_ID cue) =>
        KvUIAudioPlayer.RequestSystemVoice(idol.CharacterId, () => KvUIAudioPlayer.PlaySystemVoice(idol.CharacterId, cue, false), "");

    internal static void PlayWorkBgm(this Component view) => KvUIAudioPlayer.PlayBgmAfterLoading(
        KvUIAudioPlayer.eBGM_TYPE.PRODUCE, view.Name, KvAcbManager.eBGM_CUE_ID.BGM0017_JOBSELECTION, true, 0, 0.3f);
}
