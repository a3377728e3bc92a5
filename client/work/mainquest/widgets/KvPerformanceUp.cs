namespace Troupe.Client;

/// <summary>The badge of the performance, in percent, that a motivation brings to the live.</summary>
public class KvPerformanceUp : Component
{
    [Set] public Text textPerformance;
    [Set] public KvAnimationAudioEvent audioEvent;
    [Set] public KvClipAnimation clipAnimPerformanceUp;
    public int baseMotivation = 100;

    public void SetPerformanceValue(int sMotivation) => textPerformance.ShowPlain(baseMotivation + sMotivation);

    public void Play(bool bSoundOn, Action? callback)
    {
        audioEvent.SetSound(bSoundOn);
        clipAnimPerformanceUp.Reset();
        clipAnimPerformanceUp.Play(callback);
    }

    /// <summary>Calls back at once.</summary>
    public void Skip() => clipAnimPerformanceUp.Skip();
}
