namespace Troupe.Client;

/// <summary>The show for a quest whose missions are all cleared. Its clip says where it holds still and where it ends.</summary>
public class KvScreenRhythmResultMissionCompleteEffect : Component
{
    private const float c_WAIT_TIME = 3;

    [Set] public ClipPlayer effectAnimation;

    private bool isWaitEvenOnce;
    private float time;
    private Action? onEndAnim;

    public void SetOnEndAnimCallback(Action? callback) => onEndAnim = callback;

    /// <summary>From where it was stopped.</summary>
    public void PlayEffectAnimation()
    {
        effectAnimation.Play();
        effectAnimation.States[0].Time = time;
        effectAnimation.ApplyNow();
    }

    public void StopEffectAnimation()
    {
        time = effectAnimation.States[0].Time;
        effectAnimation.Stop();
    }

    public void WaitAnimation()
    {
        if (isWaitEvenOnce) return;
        isWaitEvenOnce = true;
        StopEffectAnimation();
        KvWait.WaitSeconds(c_WAIT_TIME, () =>
        {
            if (!IsDestroyed) PlayEffectAnimation();
        });
    }

    /// <summary>Calls back, once, and goes.</summary>
    public void EndAnimation()
    {
        var callback = onEndAnim;
        onEndAnim = null;
        callback?.Invoke();
        Destroy(Object);
    }
}
