/*
 * Runs one magnet through a week as a small state machine, stepped by OnFrame. SetUp puts it in
 * Waiting, where it follows the pointer once Enable has been called; MoveTo puts it in Moving,
 * where the animator drives it; at the end it reports the arrival and rests in Arriving until the
 * next SetUp. Drags, changes of the drag and arrivals go out through three subjects, and the
 * listener decides what they mean.
 */
namespace Kv.Work;

/// <summary>An idol's face on the board. Only the produce idol's can be dragged; its rim has the colour of the task she asks for.</summary>
public class TaskSelectorViewIdolMagnet : Component
{
    public enum State { Waiting, Moving, Arriving }

    private const float EaseStrength = 4;

    [Set] private Image idolThumbnailImage;
    [Set] private Box frameImage;
    [Set] private SceneObject frameEffect, dragIconImage, gaugeRoot;
    [Set] private KvFeelingIcons feelings;
    [Set] private KvGeo geo;
    [Set] private Color defaultFrameColor = Color.White;

    /// <summary>All that lifts while the magnet is dragged.</summary>
    [Set] private SceneObject magnetParts;

    [Set] private Vector3 shiftPositionOnDragging, scaleOnDragging = Vector3.One;

    private readonly Subject<Unit> movementSubject = new(), draggingSubject = new();
    private readonly Subject<bool> dragStateSubject = new();
    private readonly KvValueAnimator valueAnimator = new();
    private KvMotivationGauge motivationGauge;
    private IWorkViewSettings workViewSettings;
    private State state;
    /// <summary>
    /// isDragging is the drag state as last reported; comparing it with geo's gives one event for
    /// each change.
    /// </summary>
    private bool interactive, isDragging;
    /// <summary>
    /// The position in the last frame without a drag, to which a drag broken off by a dialog
    /// returns.
    /// </summary>
    private Vector3 draggedFrom;

    public Idol Idol { get; private set; }

    public Observable<Unit> OnMovedAsObservable() => movementSubject;

    /// <summary>Within a frame it comes before a change of the drag's state.</summary>
    public Observable<Unit> OnDraggingAsObseravble() => draggingSubject;

    public Observable<bool> OnDragStateChangedAsObservable() => dragStateSubject;

    public async ValueTask InitializeAsync(Idol idol, SceneObject border, IWorkViewSettings workViewSettings, CancellationToken ct)
    {
        Idol = idol;
        this.workViewSettings = workViewSettings;
        Object.Active = true;
        geo.Initialize();
        geo.SetDragBorder(border);
        geo.SetEnableDrag(false);
        motivationGauge = KvMotivationGauge.Load(gaugeRoot);
        motivationGauge.Initialize();
        await KvAwait.Done(done => idol.GetMaster().GetSpriteThumbnailNormal(idolThumbnailImage.Expect(cbThen: done), false), ct);
    }

    /// <summary>At the start of each week.</summary>
    public void SetUp(Idol produceIdol, IWorkContext context)
    {
        var request = context.FindRequest(Idol);
        interactive = Idol == produceIdol;
        isDragging = false;
        state = State.Waiting;
        motivationGauge.SetCurrentMotivation(context.MotivationOf(Idol).Value);
        motivationGauge.SetUp(KvMotivationGauge.eMODE.LOOP, 0);
        // The cast goes by number, so both enums must keep matching values. An idol without a
        // request shows the default feeling.
        feelings.Show((KvDef.eIDOL_FEELING)(request?.Feeling ?? default), KvHappyIcon.c_PLACED);
        frameEffect.Active = interactive && request?.Feeling == IdolRequest.IdolFeeling.Special;
        frameImage.Color = interactive && request is { Task: var task }
            ? workViewSettings.TaskMainColors[context.TaskList.FindIndex(task)] : defaultFrameColor;
        // A tap on another's magnet goes to the card below it.
        frameImage.TakesPointer = interactive;
        geo.SetEnableDrag(false);
        ShowPose();
    }

    public void Enable() => geo.SetEnableDrag(true);

    /// <param name="destination">A local position.</param>
    public void MoveTo(Vector3 destination, float duration)
    {
        // With no duration the magnet is placed at once, not a frame later. The animation below
        // then starts where it ends, and the arrival is still reported from OnFrame, as for any
        // other move.
        if (duration == 0) Object.LocalPosition = destination;
        valueAnimator.AnimateVec3(Object.LocalPosition, destination, duration, KvAnimPlayer.eEASETYPE.EASE_OUT, EaseStrength);
        // Leaving Waiting also takes the magnet from the pointer, since FollowPointer runs in that
        // state alone.
        state = State.Moving;
    }

    public void ComputeAABB(out Vector3 min, out Vector3 max) => geo.FindAABBMinMax(out min, out max);

    public void OverrideMotivationSimulation(Motivation motivation)
    {
        motivationGauge.SetFutureMotivation(motivation.Value);
        motivationGauge.Play();
    }

    public void HideMotivationSimulation() => motivationGauge.Stop();

    protected override void OnFrame()
    {
        if (state == State.Waiting) FollowPointer();
        else if (state == State.Moving)
        {
            valueAnimator.MainUpdate();
            Object.LocalPosition = valueAnimator.GetResultVec3();
            if (valueAnimator.IsEnd())
            {
                // Set before the event, so that the arrival is reported once and a listener that
                // calls MoveTo does not have its new state overwritten.
                state = State.Arriving;
                movementSubject.OnNext(Unit.Default);
            }
        }
        ShowPose();
    }

    protected override void OnDestroyed() => Disposable.Dispose(movementSubject, draggingSubject, dragStateSubject);

    private void FollowPointer()
    {
        var before = Object.Position;
        if (!isDragging) draggedFrom = before;
        // Under a dialog the release would go unnoticed, and the magnet stick to the pointer.
        if (isDragging && KvUIManager.IsDialogExistOnScreen())
        {
            Enable();
            Object.Position = draggedFrom;
        }
        geo.MainUpdate();
        // Compared with the position at the start of the frame, so the jump back under a dialog
        // counts as a movement too and the listener can refresh what it shows.
        if (Object.Position != before) draggingSubject.OnNext(Unit.Default);
        // The field is flipped before the listeners run, so they and ShowPose see the new state.
        // The value sent is true at the start of a drag and false at its end.
        if (geo.GetIsDragging() != isDragging) dragStateSubject.OnNext(isDragging = !isDragging);
    }

    private void ShowPose()
    {
        // The state is checked as well, because a choice made by other means can start a move in
        // mid-drag and leave isDragging true; the magnet must then drop its lifted pose.
        bool isLifted = isDragging && state == State.Waiting;
        (magnetParts.LocalPosition, magnetParts.Scale) = isLifted ? (shiftPositionOnDragging, scaleOnDragging) : (default, Vector3.One);
        dragIconImage.Active = interactive && state == State.Waiting && !isLifted;
    }
}
