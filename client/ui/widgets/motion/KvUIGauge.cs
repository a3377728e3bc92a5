namespace Troupe.Client;

/// <summary>A bar that shows a part of a whole. Its fill stands at full size in the template.</summary>
public class KvUIGauge : Component
{
    public enum eTYPE { BAR_HORIZONTAL, BAR_VERTICAL }

    public eTYPE gaugeType;
    [Set] public SceneObject gaugeFill;

    private Vector2 mbrWidthHeight;
    private bool mbrInited;

    /// <summary>Shows a rate from 0 to 1; less is empty, more is full.</summary>
    public void UpdateGauge(float fRate)
    {
        if (!mbrInited) InitBar();
        ProcessUpdate(fRate);
    }

    private void InitBar()
    {
        mbrWidthHeight = gaugeFill.Size;
        mbrInited = true;
    }

    private void ProcessUpdate(float fRateNow)
    {
        // What divides by a maximum of zero is empty, too.
        float rate = float.IsNaN(fRateNow) ? 0 : Math.Clamp(fRateNow, 0, 1);
        gaugeFill.Size = mbrWidthHeight * (gaugeType == eTYPE.BAR_HORIZONTAL ? new Vector2(rate, 1) : new Vector2(1, rate));
    }
}
