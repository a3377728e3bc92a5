/*
 * Stages the figure on the board: her entrance, her hops between cells and her cheering.
 * ChangeAttendantCharacterAsync has to come first, since it loads chibiChara, which moving and
 * cheering use without a check. The root Object carries her place on the board, while
 * chibiCharaParent carries the height of falls and jumps within it. A cheer runs detached on its
 * own token source, and a change or a move ends it through SetFeverGaugeVisibility.
 */
using Kv.Sugoroku;
using Kv.Sugoroku.Birthday;
using static Troupe.Client.eCHIBICHARA_ANIM;

namespace Troupe.Client;

/// <summary>The idol on the board: she drops in, hops from cell to cell and cheers at her points. She keeps no state of the game.</summary>
public partial class KvScreenBirthdaySugorokuAttendantCharacter : Component, KvScreenBirthdaySugorokuDomain.IAttendantCharacterView
{
    private const float BounceDelay = 0.03334f;
    /// <summary>
    /// Both are inclusive: 49 points are ordinary, 50 to 59 good, and 60 or more great.
    /// </summary>
    private const int GoodPoints = 50, GreatPoints = 60;

    [Set] private SceneObject chibiCharaParent;
    [Set] private Vector2 positionOffset;
    [Set] private Text idolNameText, celebrationLevelText;
    [Set] private KvClipAnimation howToChangeIdolPopUpAnimation;
    [Set] private float fallStartWait = 1, fallDuration = 1, fallEndWait = 1, fallHeight;

    /// <summary>Where in her jump's clip she leaves the one cell and reaches the other, in seconds.</summary>
    [Set] private float tweenStartTime, jumpTrimTime;
    [Set] private float jumpPower = 1, sinkDuration, sinkHeight;
    /// <summary>
    /// Her resting place inside the root. The fall, the hop and the sink all end here, so repeated
    /// hops do not let her drift.
    /// </summary>
    [Set] private Vector3 chibiCharaJumpDestination;

    [Set] private StyledText pointText, pointTextShadow, pointCoefficientText, pointCoefficientTextShadow;
    [Set] private KvClipAnimation pointUpAnimation, pointCoefficientAnimation;

    /// <summary>For ordinary, good and great points.</summary>
    [Set] private KvClipAnimation[] gradeAnimations = [];
    [Set] private float pointUpDelay, pointCoefficientDelay;

    private KvChibiChara? chibiChara;
    /// <summary>
    /// Kept here and read at the moment of the tap, so a callback set once also serves a figure
    /// loaded later.
    /// </summary>
    private Action? onClick;
    private CancellationTokenSource? cheering;

    public SceneObject ViewRect => Object;

    public void OnButtonClicked(Action callback) => onClick = callback;

    public void SetButtonEnabled(bool enabled)
    {
        if (chibiChara != null) chibiChara.SetButtonEnabled(enabled);
    }

    /// <summary>Also hides the points of the last roll.</summary>
    public void SetFeverGaugeVisibility(bool visibility)
    {
        StopCheering();
        feverGaugeRoot.Active = visibility;
    }

    public void RefreshCelebrationLevel(AttendantCharacter attendantCharacter) =>
        celebrationLevelText.Content = attendantCharacter.CelebrationLevelText;

    protected override void OnFrame() => chibiChara?.MainUpdate();

    /// <summary>The view stands on the cell before the first wait, so that a camera can set out for it at once.</summary>
    public async Task ChangeAttendantCharacterAsync(AttendantCharacter attendantCharacter, Cell position,
        CancellationToken cancellationToken)
    {
        Object.AnchoredPosition = PlaceOf(position);
        // Has to precede the Destroy below: stopping a cheer still speaks to the old figure.
        SetFeverGaugeVisibility(false);
        feverGaugeIncreaseEffect.Active = false;
        var idol = attendantCharacter.FindMasterCharacter();
        idolNameText.Content = idol.name;
        RefreshCelebrationLevel(attendantCharacter);

        bool isFirst = chibiChara is null;
        if (!isFirst) Destroy(chibiChara!.Object);
        // OnFrame and SetButtonEnabled pass over a null figure, so they do not touch the destroyed
        // one while the new one loads. A cancelled load leaves it null, and the next call then
        // counts as the first.
        chibiChara = null;
        var veil = chibiCharaParent.GetOrAdd<OpacityGroup>();
        veil.Alpha = 0;
        chibiCharaParent.LocalPosition = chibiCharaJumpDestination + Vector3.UnitY * fallHeight;
        chibiChara = await KvAwait.Next(KvChibiChara.LoadAsObservable(chibiCharaParent, idol, false, true), cancellationToken);
        chibiChara.OnClickUp(() => onClick?.Invoke());
        chibiChara.SetButtonEnabled(false);

        await Frames.Seconds(fallStartWait, cancellationToken);
        chibiChara.SwitchTo(IDLE1_CLOSE);
        var fall = Tween.Together(chibiCharaParent, Tween.FadeTo(veil, 1, fallDuration).With(Ease.OutQuart),
            Tween.MoveLocal(chibiCharaParent, chibiCharaJumpDestination, fallDuration).With(Ease.OutBounce));
        await Frames.Until(() => !fall.IsPlaying, cancellationToken);
        await Frames.Seconds(fallEndWait, cancellationToken);

        // Not awaited, and bound to Lifetime instead of the caller's token, so it may outlast this
        // call; MoveAsync hides it.
        if (isFirst) KvAwait.Start(howToChangeIdolPopUpAnimation.FlashAsync(Lifetime));
        feverGaugeRoot.Active = true;
        RefreshFeverGauge(attendantCharacter);
    }

    /// <summary>However it ends, she stands exactly on the cell.</summary>
    public async Task MoveAsync(Cell destination, CancellationToken cancellationToken)
    {
        var chibi = chibiChara!;
        SetFeverGaugeVisibility(false);
        howToChangeIdolPopUpAnimation.Object.Active = false;
        chibi.SwitchTo(JUMP, ClipWrap.Once);
        Tween? move = null;
        var from = Object.AnchoredPosition;
        var to = PlaceOf(destination);
        try
        {
            // Waits on the clip's own time, so the slide starts when she leaves the ground. If the
            // two times were 0.2 and 0.7, slide and arc would each last 0.5 seconds.
            await Frames.Until(() => chibi.GetCurrentAnimTime() > tweenStartTime, cancellationToken);
            float seconds = jumpTrimTime - tweenStartTime;
            move = Tween.Together(Object,
                Tween.Value(Object, 0, 1, seconds, way => Object.AnchoredPosition = Vector2.Lerp(from, to, way)).With(Ease.InOutSine),
                Tween.JumpLocal(chibiCharaParent, chibiCharaJumpDestination, jumpPower, seconds));
            await Frames.Until(() => chibi.GetCurrentAnimTime() > jumpTrimTime, cancellationToken);
        }
        finally
        {
            // A cancel in the first wait finds no tween, and the line below alone places her;
            // later, completing the tween also ends the arc. The exception then goes on, so the
            // idle clip and the sink are left out.
            move?.Kill(complete: true);
            Object.AnchoredPosition = to;
        }
        chibi.SwitchTo(IDLE1_CLOSE);
        // Not awaited: the hop counts as done while this small after-movement still plays, and the
        // sound comes at its end.
        Tween.JumpLocal(chibiCharaParent, chibiCharaJumpDestination, sinkHeight, sinkDuration).After(BounceDelay)
            .OnComplete(() => KvUIAudioPlayer.PlayAnimationSe(AnimationSeCueType.SE_ANI_MASSMOVE));
    }

    /// <summary>Returns at once; she cheers by herself, until she is done or is needed for something else.</summary>
    public Task PlayIncreaseMapPointAnimationAsync(int value, int coefficient, bool isFeverMode, CancellationToken cancellationToken)
    {
        StopCheering();
        KvUIAudioPlayer.PlaySe(SeCueType.UI_COUNT_001);
        cheering = new();
        KvAwait.Start(CheerAsync(value, coefficient, cheering.Token));
        return Task.CompletedTask;
    }

    protected override void OnDestroyed() => cheering?.Cancel();

    private async Task CheerAsync(int value, int coefficient, CancellationToken cancel)
    {
        int grade = value >= GreatPoints ? 2 : value >= GoodPoints ? 1 : 0;
        // Started before the gestures and awaited after them, so both run side by side. A value of
        // 55 takes gradeAnimations[1] and two BANZAI; 0 shows no points yet gets the same two
        // gestures.
        var points = value == 0 ? Task.CompletedTask : ShowPointsAsync(value, coefficient, gradeAnimations[grade], cancel);
        eCHIBICHARA_ANIM[] gestures = grade == 2 ? [BANZAI_JUMP] : grade == 1 || value == 0 ? [BANZAI, BANZAI] : [WAVEHAND];
        foreach (var gesture in gestures)
        {
            chibiChara!.StopImmediate();
            await KvAwait.Next(chibiChara.PlayOnceAsync(gesture), cancel);
        }
        chibiChara!.SwitchTo(IDLE1_CLOSE);
        await points;
        // Reached only when gestures and points are both over. The call also runs StopCheering,
        // which disposes this cheer's own source, so nothing may wait on the token after it. A
        // cancel skips this line.
        SetFeverGaugeVisibility(true);
    }

    private async Task ShowPointsAsync(int value, int coefficient, KvClipAnimation grade, CancellationToken cancel)
    {
        var graded = grade.FlashAsync(cancel);
        pointText.Content = pointTextShadow.Content = $"+{value}Pt";
        pointCoefficientText.Content = pointCoefficientTextShadow.Content = $"{coefficient}";
        await Frames.Seconds(pointUpDelay, cancel);
        var counted = pointUpAnimation.ShowAsync(cancel);
        // A coefficient of 1 changes nothing, so its animation plays only from 2 upwards, after
        // both delays.
        if (coefficient > 1)
        {
            await Frames.Seconds(pointCoefficientDelay, cancel);
            pointCoefficientAnimation.Restart();
        }
        await counted;
        await graded;
        HidePoints();
    }

    private void StopCheering()
    {
        HidePoints();
        if (cheering is null) return;
        cheering.Cancel();
        cheering.Dispose();
        cheering = null;
        if (chibiChara!.GetCurrentAnimType() != IDLE1_CLOSE) chibiChara.SwitchTo(IDLE1_CLOSE);
    }

    private void HidePoints()
    {
        pointUpAnimation.Object.Active = pointCoefficientAnimation.Object.Active = false;
        foreach (var grade in gradeAnimations) grade.Object.Active = false;
    }

    /// <summary>
    /// Needs an initialized MapView above it; a cell without a square throws. A square at (100, 40)
    /// with an offset of (0, 10) puts her at (100, 50).
    /// </summary>
    private Vector2 PlaceOf(Cell cell) => GetAbove<MapView>(true)!.FindSquareAnchoredPosition(cell) + positionOffset;
}
