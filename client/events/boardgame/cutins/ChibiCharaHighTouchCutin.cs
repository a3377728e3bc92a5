/*
 * Stages a scene for two idols on a fixed timetable: the left one jumps in, then the right one,
 * the right one speaks, then the left, and HighFive brings them together. Tweens are started
 * without being awaited, so the waits between them have to include their durations. Play moves the
 * two parents about and puts them back at the end, and the idols loaded under them are destroyed
 * there. A tap counts only once the high five is over.
 */
using Kv.Sugoroku;
using static Troupe.Client.eCHIBICHARA_ANIM;

namespace Kv.CutinEffect;

/// <summary>Two idols jump in, say a line each, and meet in a high five.</summary>
public class ChibiCharaHighTouchCutin : TemplateCutin
{
    public const string SerifBalloonPopUpAnimationName = "serif_balloon_popup", SerifBalloonPopDownAnimationName = "serif_balloon_popdown";

    [Set] private ClipPlayer clapAnimation;

    /// <summary>When in the left one's clip their hands meet, in seconds.</summary>
    [Set] private float clapStartTime;
    [Set] private SceneObject leftParent, rightParent, touchAnimationRoot;

    /// <summary>How far each comes towards the other, from how high they jump in, and the height of that jump's arc.</summary>
    [Set] private float movement, jumpFrom, jumpPower;

    /// <summary>In seconds.</summary>
    [Set] private float moveDuration = 1, hightouchWait, jumpDuration, rightChibiCharaAppearDelay;
    [Set] private float serifStartDelay, highTouchStartDelay, leftChibiCharaHighTouchDelay;
    [Set] private float leftChibiCharaHighTouchSpeed = 1;
    [Set] private KvClipAnimation leftSerifBalloonAnimation, rightSerifBalloonAnimation;
    [Set] private Text leftSerifBalloonText, rightSerifBalloonText;

    private int leftCharacterId, rightCharacterId;
    private Observable<Unit> clickSource;

    public static ChibiCharaHighTouchCutin Create(SceneObject parent, int leftCharacterId, string leftSerif, int rightCharacterId,
        string rightSerif, Observable<Unit> clickSource)
    {
        var cutin = Instantiate<ChibiCharaHighTouchCutin>(parent, nameof(ChibiCharaHighTouchCutin));
        cutin.leftCharacterId = leftCharacterId;
        cutin.rightCharacterId = rightCharacterId;
        cutin.clickSource = clickSource;
        cutin.leftSerifBalloonText.Content = leftSerif;
        cutin.rightSerifBalloonText.Content = rightSerif;
        return cutin;
    }

    protected override async Task Play(CancellationToken ct)
    {
        // The places are read before anything moves; they are where the jumps land and what is
        // restored at the end.
        Vector3 leftPlace = leftParent.LocalPosition, rightPlace = rightParent.LocalPosition, above = Vector3.UnitY * jumpFrom;
        leftParent.LocalPosition = leftPlace + above;
        rightParent.LocalPosition = rightPlace + above;
        KvChibiChara left, right;
        // Both idols are loaded before the scene is shown, so neither is missing when her jump
        // begins.
        using (CutinSteps.ShowLoading())
        {
            left = await CutinSteps.LoadChibi(leftParent, leftCharacterId, ct);
            right = await CutinSteps.LoadChibi(rightParent, rightCharacterId, ct);
        }
        leftSerifBalloonAnimation.Object.Active = rightSerifBalloonAnimation.Object.Active = touchAnimationRoot.Active = false;
        Object.Active = true;
        // One frame passes between activation and the first change of pose.
        await Frames.Next(ct);

        left.SwitchTo(IDLE2);
        right.SwitchTo(IDLE2);
        Tween.JumpLocal(leftParent, leftPlace, jumpPower, jumpDuration);
        // With a jump of 0.5 seconds and a delay of 0.2 the right one starts at 0.7, after the
        // left has landed. She lands at 1.2, and a serif delay of 0.3 brings her balloon at 1.5.
        await Frames.Seconds(jumpDuration + rightChibiCharaAppearDelay, ct);
        Tween.JumpLocal(rightParent, rightPlace, jumpPower, jumpDuration);
        await Frames.Seconds(jumpDuration + serifStartDelay, ct);
        rightSerifBalloonAnimation.Restart(SerifBalloonPopUpAnimationName);
        await Frames.Seconds(highTouchStartDelay, ct);
        leftSerifBalloonAnimation.Restart(SerifBalloonPopUpAnimationName);

        await HighFive(left, right, ct);
        leftSerifBalloonAnimation.Restart(SerifBalloonPopDownAnimationName);
        rightSerifBalloonAnimation.Restart(SerifBalloonPopDownAnimationName);
        left.SwitchTo(BANZAI_JUMP);
        right.SwitchTo(BANZAI_JUMP);
        touchAnimationRoot.Active = true;
        await KvAwait.Next(clickSource, ct);

        // Play loads new idols each time, so these must go. The parents go back as well, because
        // the high five has shifted them sideways from where they landed.
        Destroy(left.Object);
        Destroy(right.Object);
        leftSerifBalloonAnimation.Object.Active = rightSerifBalloonAnimation.Object.Active = Object.Active = false;
        leftParent.LocalPosition = leftPlace;
        rightParent.LocalPosition = rightPlace;
    }

    private async Task HighFive(KvChibiChara left, KvChibiChara right, CancellationToken ct)
    {
        // The same step is subtracted on the right and added on the left, so with a movement of 50
        // the gap shrinks by 100.
        var step = Vector3.UnitX * movement;
        Tween.MoveLocal(rightParent, rightParent.LocalPosition - step, moveDuration).With(Ease.OutQuad);
        right.SwitchTo(HIGHTOUCH_LEFT_IN, ClipWrap.Once);
        await Frames.Seconds(leftChibiCharaHighTouchDelay, ct);
        // The move is divided by the clip's speed to keep pace with it: at speed 2 a move of 1
        // second takes 0.5. The speed must therefore not be zero.
        Tween.MoveLocal(leftParent, leftParent.LocalPosition + step, moveDuration / leftChibiCharaHighTouchSpeed).With(Ease.OutQuad);
        left.StopImmediate();
        // Kept and not awaited yet, as the clap has to fall in the middle of this clip.
        var ended = left.PlayOnceAsync(HIGHTOUCH_RIGHT_IN, leftChibiCharaHighTouchSpeed);

        // Follows the position in the clip and not the time elapsed, so the clap stays with the
        // hands when the speed is changed.
        await Frames.Until(() => left.GetCurrentAnimTime() >= clapStartTime, ct);
        clapAnimation.Object.Active = true;
        clapAnimation.Play();
        KvUIAudioPlayer.PlayAnimationSe(AnimationSeCueType.SE_ANI_FGASHA_01);
        // Lets the rest of the left one's clip play out, then holds the pose for hightouchWait
        // before the balloons close.
        await KvAwait.Next(ended, ct);
        await Frames.Seconds(hightouchWait, ct);
    }
}
