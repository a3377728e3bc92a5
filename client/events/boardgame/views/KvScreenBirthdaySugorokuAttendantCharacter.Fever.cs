/*
 * Draws the fever points as a gauge, with a count of the full gauges that lie behind the one in
 * view. RefreshFeverGauge sets everything at once, while both Play methods go through
 * FluctuateFeverGaugeAsync, which moves the gauge to the new total and then changes its look if
 * need be. feverGaugeAnimator keeps the shown value between calls, so RefreshFeverGauge belongs
 * before the first animation.
 */
using Kv.Sugoroku;
using Kv.Sugoroku.Birthday;

namespace Troupe.Client;

/// <content>The fever gauge. It is full at the fever mark; beyond that it fills anew, and the full ones are counted.</content>
public partial class KvScreenBirthdaySugorokuAttendantCharacter
{
    [Set] private SceneObject feverGaugeRoot, feverGaugeFillDefault, feverGaugeFillInFever, feverGaugeIncreaseEffect, feverOverflowCount0;
    [Set] private KvUIGauge feverGauge, feverGaugeEffect;
    [Set] private float feverGaugeDuration = 1, feverGaugeIncreaseEffectFadeDuration = 0.1f;
    [Set] private KvClipAnimation feverGaugeAnimation, feverOverflowCountUpAnimation;
    [Set] private string feverStartAnimationName = "", feverGaugeAnimationName = "";
    [Set] private OpacityGroup feverGaugeIncreaseCanvasGroup;
    [Set] private StyledText feverOverflowCountText;
    [Set] private Image feverLabelImage;
    [Set] private Color defaultFeverLabelColor = Color.White, highlightedFeverLabelColor = new(1, 0.92f, 0.016f, 1);

    private readonly KvValueAnimator feverGaugeAnimator = new();

    public void RefreshFeverGauge(AttendantCharacter attendantCharacter)
    {
        int points = attendantCharacter.FeverPoint;
        // The next animation starts counting from this value.
        feverGaugeAnimator.SetResultFloat(points);
        FillBars(points);
        ShowFever(attendantCharacter.IsFever);
        RefreshFeverOverflowCount(OverflowOf(points));
    }

    public void RefreshFeverOverflowCount(int overflow)
    {
        feverOverflowCount0.Active = overflow == 0;
        feverOverflowCountUpAnimation.Object.Active = overflow != 0;
        if (overflow == 0) return;
        feverOverflowCountText.Content = $"{overflow}";
        feverOverflowCountUpAnimation.Restart();
    }

    public Task PlayIncreaseFeverPointAnimationAsync(int value, CancellationToken cancellationToken) =>
        FluctuateFeverGaugeAsync(value, KvDef.CheckIsScreenTouched, cancellationToken);

    public Task PlayConsumeFeverPointAnimationAsync(int value, CancellationToken cancellationToken) =>
        FluctuateFeverGaugeAsync(value, KvDef.CheckIsScreenTouched, cancellationToken);

    /// <summary>The gauge looks feverish from the mark on, until it is empty.</summary>
    public async Task FluctuateFeverGaugeAsync(int feverPoint, Func<bool> doSkip, CancellationToken cancellationToken)
    {
        // Read before the animation overwrites it, since the test for crossing the mark needs the
        // old value.
        float shown = feverGaugeAnimator.GetResultFloat();
        await AnimateFeverGauge(shown, feverPoint, feverGaugeDuration, doSkip, cancellationToken);
        if (feverPoint < 1) ShowFever(false);
        else if ((int)shown < AttendantCharacter.FeverStartAt && AttendantCharacter.FeverStartAt <= feverPoint)
        {
            // Only a rise across the mark gets here: if the mark were 100, going from 80 to 120
            // would, but 120 to 150 would not, as the look is already on.
            ShowFever(true);
            await feverGaugeAnimation.ShowAsync(cancellationToken, feverStartAnimationName);
            feverGaugeAnimation.Restart(feverGaugeAnimationName);
        }
    }

    public async Task AnimateFeverGauge(float from, float to, float duration, Func<bool> doSkip, CancellationToken cancellationToken)
    {
        feverGaugeIncreaseEffect.Active = true;
        FadeGlow(1);
        feverGaugeAnimator.Animate(from, to, duration, KvAnimPlayer.eEASETYPE.EASE_OUT, 1);
        int overflow = OverflowOf((int)from);
        while (!feverGaugeAnimator.IsEnd())
        {
            feverGaugeAnimator.MainUpdate();
            int points = (int)feverGaugeAnimator.GetResultFloat();
            // Refreshed only when the number changes, because each refresh restarts the clip and
            // doing so every frame would hold it at its beginning.
            if (OverflowOf(points) != overflow) RefreshFeverOverflowCount(overflow = OverflowOf(points));
            FillBars(points);
            await BoardViewExtensions.PauseUnless(doSkip, cancellationToken);
        }

        // Normally the glow fades on after the method has ended. When skipped it is cut off at
        // once, and one frame passes, as the whole count may have run within a single one.
        if (!doSkip()) FadeGlow(0).OnComplete(() => feverGaugeIncreaseEffect.Active = false);
        else
        {
            Tween.Kill(feverGaugeIncreaseCanvasGroup);
            feverGaugeIncreaseEffect.Active = false;
            await Frames.Next(cancellationToken);
        }
    }

    /// <summary>
    /// A full gauge is not yet overflow: with a mark of 100, 100 points give 0, 101 give 1 and 201
    /// give 2. No points give 0 too, as -1 / 100 is cut to 0.
    /// </summary>
    private static int OverflowOf(int points) => (points - 1) / AttendantCharacter.FeverStartAt;

    private Tween FadeGlow(float alpha)
    {
        // A fade-out still under way would work against the new fade.
        Tween.Kill(feverGaugeIncreaseCanvasGroup);
        return Tween.FadeTo(feverGaugeIncreaseCanvasGroup, alpha, feverGaugeIncreaseEffectFadeDuration);
    }

    private void FillBars(int points)
    {
        int mark = AttendantCharacter.FeverStartAt;
        // Taking 1 off before the remainder and adding it afterwards shows a full gauge as full,
        // not empty. With a mark of 100, 100 points give 1, 101 give 0.01, and 0 give 0, as the
        // remainder of -1 stays -1.
        float rate = ((points - 1) % mark + 1f) / mark;
        feverGauge.UpdateGauge(rate);
        feverGaugeEffect.UpdateGauge(rate);
    }

    private void ShowFever(bool isFever)
    {
        feverGaugeFillDefault.Active = !isFever;
        feverGaugeFillInFever.Active = isFever;
        feverLabelImage.Color = isFever ? highlightedFeverLabelColor : defaultFeverLabelColor;
    }
}
