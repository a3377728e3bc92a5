/*
 * Plays the costume change in two halves, each made from a template. PlayChangeEffect starts the
 * first half, whose completion hides it and starts the second; the second half's completion only
 * sets a flag. The skip button then either cuts the first half short or, once that flag is set,
 * destroys both halves and calls the owner back. Until it is tapped, the finished show stays.
 */
namespace Troupe.Client;

/// <summary>
/// The costume change: she says her line, then her card turns. A tap cuts the line short, and closes the show when it is over.
/// </summary>
public class KvScreenSpecialLessonChangeEffect : Component
{
    private const float c_DEFAULT_AFTER_EFFECT_START_TIME = 0, c_SKIPPED_AFTER_EFFECT_START_TIME = 0.12f;

    [Set] public SceneObject beforeTemplate, afterTemplate, stages;
    [Set] public KvButtonFast skipButton;

    private KvScreenSpecialLessonChangeBeforeEffect before = null!;
    private KvScreenSpecialLessonChangeAfterEffect after = null!;
    private bool skipEffect, endChangeAfterEffect;
    private KvAudioSource? audienceSe;
    private Action? effectCompleted;

    public void PlayChangeEffect(KvUserCard pCard, KvSpLessonCardChangeSet pSet, Action cbEffectCompleted)
    {
        effectCompleted = cbEffectCompleted;
        skipEffect = endChangeAfterEffect = false;
        skipButton.Object.Active = true;
        before = KvDef.Create<KvScreenSpecialLessonChangeBeforeEffect>(beforeTemplate, stages)!;
        after = KvDef.Create<KvScreenSpecialLessonChangeAfterEffect>(afterTemplate, stages, bActive: false)!;
        before.PlayEffect(pSet, () =>
        {
            before.Object.Active = false;
            after.Object.Active = true;
            // Both audienceSe and skipEffect are read when the first half ends, not when the
            // callback is made, so a sound or a skip in between is seen.
            after.PlayEffect(pCard, pSet, audienceSe, () => endChangeAfterEffect = true,
                skipEffect ? c_SKIPPED_AFTER_EFFECT_START_TIME : c_DEFAULT_AFTER_EFFECT_START_TIME);
            // The second half has the sound now; clearing the field keeps OnDestroyed from
            // stopping it.
            audienceSe = null;
        }, sound => audienceSe = sound);
    }

    protected override void OnStarted() => skipButton.OnClickUp(Skip);

    protected override void OnDestroyed()
    {
        if (audienceSe != null) audienceSe.Stop(0);
    }

    private void Skip()
    {
        if (endChangeAfterEffect)
        {
            skipButton.Object.Active = false;
            Destroy(before.Object);
            Destroy(after.Object);
            effectCompleted?.Invoke();
        }
        else if (!KvTutorialManager.IsInTutorial() && before.Object.Active && before.IsSkippable())
        {
            // Set before the half ends, so that the second one starts at 0.12 instead of 0.
            skipEffect = true;
            before.SkipEffect();
        }
    }
}
