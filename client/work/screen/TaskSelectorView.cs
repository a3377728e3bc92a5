/*
 * Turns a week into one chosen task. InitializeAsync makes a magnet for each idol and wires three
 * inputs, a tap on a card, a drop of the magnet and the auto selector, which all end in
 * MoveAssignedMagnetsTo. ShowAsync comes after it: it resets cards and magnets, lays out the other
 * idols, fades in and then opens input. During a drag, Hover keeps the preview in step with the
 * card under the magnet. The choice sets chosenTask and sends the magnets off; when the produce
 * idol's arrives, ArriveAsync waits, closes the dialogs and emits the task.
 */
namespace Kv.Work;

/// <summary>
/// The board of a week's tasks. The others' magnets are stuck already; the produce idol's is dragged onto a task, or sent there by a
/// tap, and while it is over one every heart shows what the week would bring.
/// </summary>
public class TaskSelectorView : SelectorView, ITaskSelectorView
{
    [Set] private SceneObject idolMagnetsRoot, border;
    [Set] private List<TaskSelectorViewTask> taskViews = [];
    [Set] private TaskSelectorViewIdolMagnet originIdolMagnetView;
    [Set] private Text produceIdolNameText, requestedTaskText;
    [Set] private Box requestedTaskPlate;
    [Set] private Vector3 idolMagnetDefaultPosition;
    [Set] private float magnetMoveDuration = 0.3f;
    [Set] private int waitOnShowAsyncMilliSec = 1000;

    /// <summary>For how long the preview of the chosen task stays to be read.</summary>
    [Set] private int waitOnArrivedMilliSec;

    private readonly List<TaskSelectorViewIdolMagnet> idolMagnetViews = [];
    private readonly Subject<Task> taskSubject = new();
    private string trustExpGainText = "", friendshipExpGainText = "";
    private IWorkContext context;
    private IIdolMotivationGainer motivationGainer;
    private IMasterQuestWorkProvider masterQuestWorkProvider;
    private IAutoTaskSelector autoTaskSelector;
    private IWorkViewSettings settings;
    private Idol produceIdol;
    /// <summary>
    /// The first is the card whose preview is up, null for none; the second is set when the choice
    /// is made and read once the magnet has arrived.
    /// </summary>
    private TaskSelectorViewTask? prevTemporaryTask, chosenTask;
    /// <summary>
    /// The week without the produce idol. She is appended to a fresh sequence where she is needed,
    /// so going from card to card does not count her twice.
    /// </summary>
    private AssignmentsBuilder assignmentsWithoutProduceIdol;

    /// <summary>
    /// The board may own more cards than there are tasks. The surplus is not initialised, so loops
    /// go through here and not through taskViews.
    /// </summary>
    private IEnumerable<TaskSelectorViewTask> Cards => taskViews.Take(context.TaskList.Count);

    /// <summary>At most one task in a week.</summary>
    public Observable<Task> OnTaskClickedAsObservable() => taskSubject;

    /// <summary>Once for a run.</summary>
    public async ValueTask InitializeAsync(
        IWorkContext context, IIdolMotivationGainer motivationGainer, IMasterQuestWorkProvider masterQuestWorkProvider, int trustExp,
        int friendshipExp, AutoModeFlag autoModeFlag, IAutoTaskSelector autoTaskSelector, int autoInputDelayMilliSec,
        IFadeEffect fadeEffect, WorkMenuDialog.Parameter menuDialogParameter, IWorkViewSettings settings, CancellationToken ct)
    {
        Initialize(autoModeFlag, autoInputDelayMilliSec, fadeEffect, menuDialogParameter, settings);
        this.context = context;
        this.motivationGainer = motivationGainer;
        this.masterQuestWorkProvider = masterQuestWorkProvider;
        this.autoTaskSelector = autoTaskSelector;
        this.settings = settings;
        trustExpGainText = $"{KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__TRUST)}+{trustExp}";
        friendshipExpGainText = $"{KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__KIZUNA)}+{friendshipExp}";
        idolMagnetViews.AddRange(context.ProduceUnit.Idols.Select(_ => Copy(originIdolMagnetView, idolMagnetsRoot)));
        // Card i takes task i and colour i, and magnet i takes idol i; CardOf and MagnetOf look up
        // by index and depend on this pairing.
        await context.TaskList
            .Select((task, i) => taskViews[i].InitializeAsync(task, masterQuestWorkProvider, settings.TaskMainColors[i], ct))
            .Concat(idolMagnetViews.Zip(context.ProduceUnit.Idols, (magnet, idol) => magnet.InitializeAsync(idol, border, settings, ct)))
            .AllAsync();

        foreach (var card in Cards) card.OnSelectedAsObservable().Subscribe(_ => MoveAssignedMagnetsTo(card));
        foreach (var magnet in idolMagnetViews)
        {
            // The others' magnets report arrivals too, even after their immediate placing in
            // ShowAsync. Without the filter those would start ArriveAsync before this week's
            // choice is made.
            magnet.OnMovedAsObservable().Where(_ => magnet.Idol == produceIdol).Subscribe(_ => KvAwait.Start(ArriveAsync().AsTask()));
            magnet.OnDraggingAsObseravble().Subscribe(_ => Hover(FindCardUnder(magnet, isDropped: false)));
            magnet.OnDragStateChangedAsObservable().Subscribe(isDragging => OnDragStateChanged(magnet, isDragging));
        }
        autoTaskSelector.OnTaskSelectedAsObservable().Where(_ => PassAutoInput)
            .Subscribe(task => MoveAssignedMagnetsTo(CardOf(task))).RegisterTo(Lifetime);
    }

    public async ValueTask ShowAsync(IWorkContext context, Idol produceIdol, AssignmentsBuilder assignmentsWithoutProduceIdol,
                                     CancellationToken ct)
    {
        await SetSceneAsync(context, ct);
        this.produceIdol = produceIdol;
        this.assignmentsWithoutProduceIdol = assignmentsWithoutProduceIdol;
        // Last week's choice left its card here. Kept, it would make Hover skip the preview if the
        // same card came first this week.
        prevTemporaryTask = null;
        autoTaskSelector.SetUp(context, produceIdol, assignmentsWithoutProduceIdol);
        Object.Active = true;
        appealTimeWindow.ShowAppealTime(context);
        weekCalendarIcon.ShowRemainWeekImmediate();
        ShowRequest();
        // Cards must know their count before GetMagnetPositions is asked below, and magnets must
        // be back in Waiting before MoveTo sets some of them moving.
        foreach (var card in Cards) card.SetUp(assignmentsWithoutProduceIdol[card.Task].Count);
        foreach (var magnet in idolMagnetViews) magnet.SetUp(produceIdol, context);
        foreach (var (task, idols) in assignmentsWithoutProduceIdol.FindMannedAssignments())
        {
            // The slots are handed out from the back: of idols A and B, A takes the second and B
            // the first. PlaceFirst then puts B before A among the siblings, so that order follows
            // the slots.
            foreach (var (idol, slot) in idols.Zip(Enumerable.Reverse(CardOf(task).GetMagnetPositions(false))))
            {
                MagnetOf(idol).MoveTo(new(slot, 0), 0);
                MagnetOf(idol).Object.PlaceFirst();
            }
        }
        var own = MagnetOf(produceIdol);
        own.Object.LocalPosition = idolMagnetDefaultPosition;
        own.Object.PlaceLast();
        await fadeEffect.FadeInAsync(ct);
        await Frames.Seconds(waitOnShowAsyncMilliSec / 1000.0, ct);
        // Both SetUp calls switched input off, and it returns after the fade and the wait. Of the
        // magnets, the produce idol's alone can then be dragged.
        foreach (var card in Cards) card.Enable();
        own.Enable();
        OpenChoice();
    }

    protected override void OnDestroyed() => taskSubject.OnCompleted();

    private TaskSelectorViewTask CardOf(Task task) => taskViews[context.TaskList.FindIndex(task)];

    private TaskSelectorViewIdolMagnet MagnetOf(Idol idol) => idolMagnetViews[context.ProduceUnit.FindIndex(idol)];

    private TaskSelectorViewTask? FindCardUnder(TaskSelectorViewIdolMagnet magnet, bool isDropped)
    {
        magnet.ComputeAABB(out var min, out var max);
        // A hover is tested against the show area and a drop against the move area, so the two can
        // give different answers at one place. Where cards overlap, the earlier task wins.
        return Cards.FirstOrDefault(card => isDropped ? card.ContainsWithMoveArea(min, max) : card.ContainsWithShowArea(min, max));
    }

    private void ShowRequest()
    {
        produceIdolNameText.Content = produceIdol.GetMaster().name;
        var request = context.FindRequest(produceIdol);
        requestedTaskPlate.Object.Active = request is not null;
        if (request is not { Task: var task }) return;
        int index = context.TaskList.FindIndex(task);
        requestedTaskPlate.Color = settings.TaskMainColors[index];
        requestedTaskText.OutlineColor = settings.TaskOutlineColors[index];
        requestedTaskText.Content = masterQuestWorkProvider.Provide(task).name;
    }

    private void OnDragStateChanged(TaskSelectorViewIdolMagnet magnet, bool isDragging)
    {
        if (isDragging) KvUIAudioPlayer.PlaySe(SeCueType.UI_PRODU_004_A);
        else if (FindCardUnder(magnet, isDropped: true) is { } target) MoveAssignedMagnetsTo(target);
        else KvUIAudioPlayer.PlaySe(SeCueType.UI_PRODU_004);
    }

    private void Hover(TaskSelectorViewTask? card)
    {
        // Comes with each frame in which the magnet moves, so an unchanged card must not restart
        // the gauges. Null means no card, and then highlights, texts and simulations all go.
        if (card == prevTemporaryTask) return;
        prevTemporaryTask = card;
        foreach (var other in Cards)
        {
            other.HideAvailableParameterText();
            other.Highlight(other == card);
        }
        idolMagnetViews.ForEach(magnet => magnet.HideMotivationSimulation());
        if (card != null) SimulateIdolMotivationGain(card);
    }

    /// <summary>The one place that makes the week's choice.</summary>
    private void MoveAssignedMagnetsTo(TaskSelectorViewTask card)
    {
        // Taps, drops and the auto selector can all get here; the first wins, and the rest are
        // ignored while the magnets travel.
        if (isSelected) return;
        isSelected = true;
        chosenTask = card;
        // A tap or an automatic choice comes without a hover, so the preview is brought up here.
        // After a drop on the card already hovered it does nothing.
        Hover(card);
        // Continues the layout of ShowAsync: with A and B on the card, B gets slot 1, A slot 2 and
        // the produce idol slot 3. The others move as well, since three magnets use another list
        // of places than two.
        var idols = Enumerable.Reverse(assignmentsWithoutProduceIdol[card.Task]).Append(produceIdol);
        foreach (var (idol, slot) in idols.Zip(card.GetMagnetPositions(true))) MagnetOf(idol).MoveTo(new(slot, 0), magnetMoveDuration);
    }

    private async ValueTask ArriveAsync()
    {
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PRODU_004);
        await Frames.Seconds(waitOnArrivedMilliSec / 1000.0, Lifetime);
        KvUIManager.I!.CloseAllDialogs(true);
        taskSubject.OnNext(chosenTask!.Task);
    }

    private void SimulateIdolMotivationGain(TaskSelectorViewTask card)
    {
        int partners = assignmentsWithoutProduceIdol[card.Task].Count;
        // The count leaves the produce idol out: 0 partners show trust, 1 shows friendship, 2 or
        // more show neither.
        if (partners < 2) card.ShowAvailableParameterText(partners == 0 ? trustExpGainText : friendshipExpGainText);
        // Goes through the other assignments too, not just the hovered one, so idols elsewhere
        // also show their gain. One without a request is skipped and shows no simulation.
        foreach (var (task, others) in assignmentsWithoutProduceIdol)
        {
            var assignment = new Assignment(task, task == card.Task ? others.Append(produceIdol) : others);
            foreach (var idol in assignment.Idols)
            {
                if (context.FindRequest(idol) is not { } request) continue;
                bool isMatchable = IdolMotivationGainer.IsMatchable(idol == produceIdol, request.Feeling);
                var gain = motivationGainer.Simulate(isMatchable, request, assignment);
                MagnetOf(idol).OverrideMotivationSimulation(context.MotivationOf(idol).Gain(gain));
            }
        }
    }
}
