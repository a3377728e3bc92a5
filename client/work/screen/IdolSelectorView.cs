/*
 * Runs the idol choice of each week. InitializeAsync makes one view per idol and joins their
 * clicks with the auto selector's picks into one stream. ShowAsync prepares the week behind the
 * veil, fades in and opens the choice last. The first pick closes the choice, plays a cut-in or
 * voice if the idol has a feeling, and is then published through OnIdolClickedAsObservable. The
 * inherited isSelected flag guards all of this: it is true whenever no pick may count.
 */
using Kv.CutinEffect;

namespace Kv.Work;

/// <summary>Opens each week with the unit's idols side by side; before the first it tells how long the run is.</summary>
public class IdolSelectorView : SelectorView, IIdolSelectorView
{
    private const int AnnouncementMilliSec = 1000;
    private const float SlideInStep = 0.04f;

    [Set] private SceneObject buttonRoot, reaminingWeekRoot, descriptionRoot;
    [Set] private IdolSelectorViewIdol originIdolView;
    [Set] private Text remainingGoalText, remainingWeekText;
    [Set] private Image backgroundBarrier;
    [Set] private KvButtonFast tipsButton;

    private readonly List<IdolSelectorViewIdol> idolViews = [];
    private readonly Subject<Idol> idolSubject = new();
    private IMasterQuestWorkProvider masterQuestWorkProvider;
    private IAutoIdolSelector autoIdolSelector;
    private Color[] feelingCutinColors = [];
    private Observable<Unit> clickSource, skipSource;

    public Observable<Idol> OnIdolClickedAsObservable() => idolSubject;

    /// <summary>Once for a run.</summary>
    public async ValueTask InitializeAsync(
        IWorkContext context, IMasterQuestWorkProvider masterQuestWorkProvider, AutoModeFlag autoModeFlag,
        IAutoIdolSelector autoIdolSelector, int autoInputDelayMilliSec, IFadeEffect fadeEffect, ITipsEventHandler tipsEventHandler,
        WorkMenuDialog.Parameter menuDialogParameter, IWorkViewSettings settings, Observable<Unit> clickSource, Observable<Unit> skipSource,
        CancellationToken ct)
    {
        Initialize(autoModeFlag, autoInputDelayMilliSec, fadeEffect, menuDialogParameter, settings);
        this.masterQuestWorkProvider = masterQuestWorkProvider;
        this.autoIdolSelector = autoIdolSelector;
        feelingCutinColors = [.. settings.FeelingCutinColors];
        this.clickSource = clickSource;
        this.skipSource = skipSource;
        remainingGoalText.Content = weekCalendarIcon.GoalTextString;
        tipsButton.OnClickUp(() =>
        {
            // Tips open only while a choice is open. Auto mode is switched off first, so that it
            // does not pick while the player reads.
            if (isSelected) return;
            autoModeFlag.IsEnabled = false;
            tipsEventHandler.OnShowTips();
        });
        originIdolView.Object.Active = false;
        // Views are copied in the unit's order, which lets the Zip below pair each with its idol.
        idolViews.AddRange(context.ProduceUnit.Idols.Select(_ => Copy(originIdolView, buttonRoot)));
        await idolViews.Zip(context.ProduceUnit.Idols, (view, idol) => view.InitializeAsync(idol, settings, ct)).AllAsync();
        // Clicks pass at once, but auto picks are dropped until the view has been open for the
        // input delay: with 1500, until 1.5 seconds after OpenChoice. Both end in the same
        // handler.
        idolViews.Select(view => view.OnIdolSelectedAsObservable())
            .Append(autoIdolSelector.OnIdolSelectedAsObservable().Where(_ => PassAutoInput)).Merge()
            .Subscribe(idol => KvAwait.Start(ShowIdolCutinAsync(context, idol).AsTask())).RegisterTo(Lifetime);
    }

    public async ValueTask ShowAsync(IWorkContext context, CancellationToken ct)
    {
        await SetSceneAsync(context, ct);
        autoIdolSelector.SetUp(context);
        // Nothing has been worked off yet, so the remaining weeks still equal the full length.
        bool isFirstWeek = context.Remain == context.Duration;
        if (isFirstWeek)
        {
            weekCalendarIcon.ShowRemainWeekImmediate();
            // Returns with the veil closed again, so the idols below are set up unseen.
            await AnnounceAsync(context.Remain, ct);
        }
        appealTimeWindow.ShowAppealTime(context);
        Object.Active = true;
        foreach (var (index, view) in idolViews.Index())
        {
            view.Show(context);
            // Staggers the idols: the first starts at once, the third after 0.08 seconds.
            view.SlideIn(index * SlideInStep);
        }
        await fadeEffect.FadeInAsync(ct);
        foreach (var view in idolViews)
        {
            view.Interactable = true;
            view.PlayFeelingIconEffect();
        }
        // The first week's calendar was already set without animation above.
        if (!isFirstWeek) weekCalendarIcon.PlayTurnOverAnimation();
        // Must stay last: it starts the auto delay and lets picks count, which should not happen
        // before the buttons work.
        OpenChoice();
    }

    /// <summary>Picks her, if nobody is picked yet. One with a special feeling has her say first.</summary>
    public async ValueTask ShowIdolCutinAsync(IWorkContext context, Idol idol)
    {
        if (isSelected) return;
        // Set before the first await, so a click and an auto pick close together cannot both get
        // through.
        isSelected = true;
        KvUIManager.I!.CloseAllDialogs(true);
        idolViews.ForEach(view => view.Interactable = false);
        var request = context.FindRequest(idol);
        // The wish is awaited, so listeners hear of the pick only after the cut-in. The voice for
        // a good feeling just starts and delays nothing.
        if (request is { Feeling: IdolRequest.IdolFeeling.Special, Task: var task }) await PlayWishAsync(context, idol, task);
        else if (request?.Feeling == IdolRequest.IdolFeeling.Good) idol.Say(KvAcbManager.eSYSTEM_VOICE_CUE_ID.SYSTEM08001_PRODUCE_SELECT);
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_001);
        idolSubject.OnNext(idol);
    }

    protected override void OnDestroyed() => idolSubject.OnCompleted();

    private async ValueTask PlayWishAsync(IWorkContext context, Idol idol, Task task)
    {
        try
        {
            // Colours go by the task's position in the context's list: a task at index 2 takes the
            // third colour, so the settings need one for each task.
            using var cutin = IdolFeelingCutin.Create(Object, idol.CharacterId, masterQuestWorkProvider.Provide(task).workType,
                feelingCutinColors[context.TaskList.FindIndex(task)], clickSource);
            await cutin.PlayAsync(Lifetime);
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            Log.Warning($"{idol} is picked without her cut-in: {e.Message}");
        }
    }

    private async ValueTask AnnounceAsync(int weeks, CancellationToken ct)
    {
        ShowAnnouncement(true);
        // ShowAsync activates the views again after the announcement.
        idolViews.ForEach(view => view.Hide());
        remainingWeekText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_WORK__WEEK_UNTIL, weeks);
        Object.Active = true;
        await fadeEffect.FadeInAsync(ct);
        // Ends on a skip input or after one second, whichever is first.
        await skipSource.WaitAsync(AnnouncementMilliSec, ct);
        await fadeEffect.FadeOutAsync(ct);
        ShowAnnouncement(false);
    }

    private void ShowAnnouncement(bool isOn)
    {
        reaminingWeekRoot.Active = isOn;
        descriptionRoot.Active = weekCalendarIcon.Object.Active = tipsButton.Object.Active = menuButton.Object.Active = !isOn;
        backgroundBarrier.Enabled = !isOn;
    }
}
