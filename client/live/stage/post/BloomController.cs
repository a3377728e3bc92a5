/*
 * Passes the script's values to one bloom effect and fades four of them over time. The numbers and
 * the colour are kept in the effect alone, so reading them during a fade gives the value of that
 * moment. Only the wish to see the bloom is kept here, apart from whether the effect runs. Each
 * faded value has a fade of its own, so all four can run side by side.
 */
namespace Troupe.Client;

/// <summary>The script's hold on the bloom. It shows during the dance only, and its tweens run on the live's clock.</summary>
public sealed class BloomController(Bloom bloom) : IDisposable
{
    private readonly ZlLiveFade m_pIntensity = new(), m_pThreshold = new(), m_pSoftThreshold = new(), m_pColor = new();

    /// <summary>Whether it is wanted.</summary>
    public bool Enabled
    {
        get;
        set
        {
            field = value;
            // Outside the dance the wish is only stored, and ApplyEnabled has to bring it to the
            // effect later. The manager is checked first because this can be set when there is
            // none.
            if (ZethLiveManager.I != null && ZethLiveManager.GetPerformState() == ZlDef.PerformanceState.Dance) ApplyEnabled();
        }
    }

    public float Intensity { get => bloom.Intensity; set => bloom.Intensity = value; }
    public int SamplingCount { get => bloom.SamplingCount; set => bloom.SamplingCount = value; }
    public float Threshold { get => bloom.Threshold; set => bloom.Threshold = value; }
    public float SoftThreshold { get => bloom.SoftThreshold; set => bloom.SoftThreshold = value; }
    public Color Color { get => bloom.Color; set => bloom.Color = value; }
    public bool FirstReduction { get => bloom.FirstReduction; set => bloom.FirstReduction = value; }

    public void ApplyEnabled() => bloom.Enabled = Enabled;

    /// <summary>
    /// Leaves the wish as it is, so a later ApplyEnabled brings the bloom back if it was wanted.
    /// </summary>
    public void ApplyDisabled() => bloom.Enabled = false;

    /// <summary>
    /// The start is read once, at the call; a fade begun in the middle of another goes on from the
    /// value reached.
    /// </summary>
    public void TweenIntensity(float targetIntensity, float duration) => TweenIntensity(Intensity, targetIntensity, duration);

    /// <summary>
    /// The callback writes straight to the effect: from 0.5 to 2, a t of 0.5 gives 1.25.
    /// </summary>
    public void TweenIntensity(float startIntensity, float targetIntensity, float duration) =>
        m_pIntensity.Start(duration, t => Intensity = float.Lerp(startIntensity, targetIntensity, t));

    public void TweenThreshold(float targetThreshold, float duration) => TweenThreshold(Threshold, targetThreshold, duration);

    public void TweenThreshold(float startThreshold, float targetThreshold, float duration) =>
        m_pThreshold.Start(duration, t => Threshold = float.Lerp(startThreshold, targetThreshold, t));

    public void TweenSoftThreshold(float targetSoftThreshold, float duration) =>
        TweenSoftThreshold(SoftThreshold, targetSoftThreshold, duration);

    public void TweenSoftThreshold(float startSoftThreshold, float targetSoftThreshold, float duration) =>
        m_pSoftThreshold.Start(duration, t => SoftThreshold = float.Lerp(startSoftThreshold, targetSoftThreshold, t));

    public void TweenColor(Color targetColor, float duration) => TweenColor(Color, targetColor, duration);

    public void TweenColor(Color startColor, Color targetColor, float duration) =>
        m_pColor.Start(duration, t => Color = Color.Lerp(startColor, targetColor, t));

    /// <summary>The value stays where it is, as with the other three.</summary>
    public void CompleteTweenIntensity() => m_pIntensity.End();

    public void CompleteTweenThreshold() => m_pThreshold.End();

    public void CompleteTweenSoftThreshold() => m_pSoftThreshold.End();

    public void CompleteTweenColor() => m_pColor.End();

    /// <summary>
    /// Ends the fades, whose callbacks hold on to the effect; the effect itself is neither switched
    /// off nor reset.
    /// </summary>
    public void Dispose()
    {
        CompleteTweenIntensity();
        CompleteTweenThreshold();
        CompleteTweenSoftThreshold();
        CompleteTweenColor();
    }
}
