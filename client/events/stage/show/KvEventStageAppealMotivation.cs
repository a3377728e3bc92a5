/*
 * Holds the motivation given by Init until OnStarted loads the gauge with it, then drives the
 * gauge from OnFrame after a short wait.
 */
namespace Troupe.Client;

/// <summary>A heart that fills to a member's motivation, a moment after it is shown.</summary>
public class KvEventStageAppealMotivation : Component
{
    private const float c_DURATION = 0.35f, c_WAIT_TIME = 0.3f;

    private KvMotivationGauge motivationGauge;
    private KvMotivation? motivation;
    private float waitTime;

    /// <summary>
    /// Must come before OnStarted, which reads the value once; null counts as zero there.
    /// </summary>
    public void Init(KvMotivation? pMotivation) => motivation = pMotivation;

    protected override void OnStarted()
    {
        motivationGauge = KvMotivationGauge.Load(Object);
        motivationGauge.Initialize();
        motivationGauge.SetSound(false);
        motivationGauge.SetCurrentMotivation(motivation ?? KvMotivation.c_ZERO);
        motivationGauge.SetUp(KvMotivationGauge.eMODE.ENDING, c_DURATION);
        motivationGauge.Play();
    }

    protected override void OnFrame()
    {
        // With frames of 0.2 seconds, two fill the wait and the third moves the gauge.
        if (waitTime < c_WAIT_TIME) waitTime += Time.Delta;
        else motivationGauge.MainUpdate();
    }
}
