/*
 * Shows a roll in two parts. PlayRollingDiceAnimationAsync whirls the die until a tap, and
 * PlayDecidingAppearanceAnimationAsync takes over with the throw and the face. Between the two the
 * idle die and its sound go on, which fills the wait for the result. The face outlasts the second
 * part, until HideAppearance or Initialize takes it away.
 */
namespace Kv.Sugoroku;

/// <summary>The die: it whirls until it is tapped, flies, and shows the face that the server rolled.</summary>
public class DiceView : Component, IDiceView
{
    private const float IdleSoundFade = 0.3f;

    [Set] private Image appearanceImage;
    [Set] private Sprite[] appearanceSprites = [];
    [Set] private SceneObject touch, diceIdle, diceMove, diceMoveAnimationRoot;
    [Set] private Particles diceMoveParticle;
    [Set] private KvClipAnimation diceMoveAnimation;
    [Set] private KvButtonFast cancelButton;

    /// <summary>Seconds for which the face is looked at.</summary>
    [Set] private float resultWait = 1;

    private KvAudioSource? diceIdleSeSource;

    /// <summary>Hides and silences it, whatever it was doing.</summary>
    public void Initialize()
    {
        cancelButton.Object.Active = touch.Active = diceIdle.Active = diceMove.Active = false;
        HideAppearance();
        StopDiceIdleSE(0);
    }

    public void OnCancelButtonClicked(Action onClicked) => cancelButton.OnClickUp(onClicked);

    /// <summary>Ends with the first tap. The die whirls on, until it is decided.</summary>
    public async Task PlayRollingDiceAnimationAsync(Observable<Unit> clickSource, CancellationToken cancellationToken)
    {
        touch.Active = cancelButton.Object.Active = diceIdle.Active = true;
        diceIdleSeSource = KvUIAudioPlayer.PlayAnimationSe(AnimationSeCueType.ANIM_GEN_011, true);
        try
        {
            await KvAwait.Next(clickSource, cancellationToken);
            touch.Active = cancelButton.Object.Active = false;
        }
        catch (OperationCanceledException) when (!IsDestroyed)
        {
            // A cancelled wait puts the die to rest before the caller hears of it. After
            // destruction the filter lets the exception pass, since the scene objects are no
            // longer to be touched, and OnDestroyed sees to the sound.
            Initialize();
            throw;
        }
    }

    public async Task PlayDecidingAppearanceAnimationAsync(int appearance, CancellationToken cancellationToken)
    {
        diceIdle.Active = false;
        diceMove.Active = diceMoveAnimationRoot.Active = true;
        diceMoveParticle.Play();
        await diceMoveAnimation.ShowAsync(cancellationToken);
        diceMoveAnimationRoot.Active = false;
        diceMoveParticle.Stop();

        // Faces count from 1 and the array from 0, so a three takes element 2; a 0 would throw.
        appearanceImage.Sprite = appearanceSprites[appearance - 1];
        appearanceImage.Object.Active = true;
        // The whirling sound has run on through the throw and fades only now that the face is
        // there.
        StopDiceIdleSE(IdleSoundFade);
        KvUIAudioPlayer.PlayAnimationSe(AnimationSeCueType.SE_ANI_SPLS_003);
        KvUIAudioPlayer.PlayAnimationSe(AnimationSeCueType.ANIM_GASHA_017);
        await Frames.Seconds(resultWait, cancellationToken);
        diceMove.Active = false;
    }

    public void HideAppearance() => appearanceImage.Object.Active = false;

    public void StopDiceIdleSE(float fadeDuration)
    {
        if (diceIdleSeSource != null) diceIdleSeSource.Stop(fadeDuration);
        // Forgotten, so that a repeated call finds nothing to stop.
        diceIdleSeSource = null;
    }

    protected override void OnDestroyed() => StopDiceIdleSE(0);
}
