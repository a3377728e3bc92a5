/*
 * Runs a loop between a timed wait and an animator: the wait starts a fade, frames show its value,
 * and its end callback starts the next wait. Without playOnAwake the loop stands still until Play
 * is called.
 */
namespace Troupe.Client;

/// <summary>Shows two groups in turn, for ever.</summary>
public class KvFadeToggle : Component
{
    private const float c_EASE = 4;

    [Set] public OpacityGroup fadeGroup1, fadeGroup2;

    /// <summary>Of a cross-fade and of the rest before it, in seconds.</summary>
    public float duration = 0.5f, interval = 3;
    public bool playOnAwake = true;

    private readonly KvValueAnimator mbrFadeAnimatior = new();
    private float mbrFadeFrom = 1, mbrFadeTo;
    private KvWaitToken? mbrWait;

    protected override void OnCreated()
    {
        Show(mbrFadeFrom);
        if (playOnAwake) Play();
    }

    /// <summary>
    /// Cancels a rest under way, so that it starts no fade after destruction.
    /// </summary>
    protected override void OnDestroyed() => KvWait.Stop(mbrWait);

    protected override void OnFrame()
    {
        if (mbrFadeAnimatior.IsEnd()) return;
        mbrFadeAnimatior.MainUpdate();
        Show(mbrFadeAnimatior.GetResultFloat());
    }

    public void Play()
    {
        mbrFadeAnimatior.SetOnEndTween(FadeBack);
        mbrWait = KvWait.WaitSeconds(interval, Fade);
    }

    private void Fade() =>
        mbrFadeAnimatior.Animate(mbrFadeFrom, mbrFadeTo, duration, KvAnimPlayer.eEASETYPE.EASE_OUT, c_EASE);

    /// <summary>
    /// The ends are swapped after the rest: first 1 to 0, then 0 to 1. By default each turn takes
    /// about 3 + 0.5 seconds.
    /// </summary>
    private void FadeBack() => mbrWait = KvWait.WaitSeconds(interval, () =>
    {
        (mbrFadeFrom, mbrFadeTo) = (mbrFadeTo, mbrFadeFrom);
        Fade();
    });

    private void Show(float first)
    {
        fadeGroup1.Alpha = first;
        fadeGroup2.Alpha = 1 - first;
    }
}
