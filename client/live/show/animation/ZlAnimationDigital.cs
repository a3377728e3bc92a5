namespace Troupe.Client;

/// <summary>Plays clips by frame time, and shows only their own whole frames.</summary>
[FrameOrder(c_sFRAME_ORDER)]
public class ZlAnimationDigital : ZlAnimationBase
{
    /// <summary>The owner calls <see cref="MainUpdate"/>.</summary>
    public bool useMainUpdateInsteadOfUpdate;

    public void MainUpdate() => Step();

    /// <param name="bInDigit">Rounded to a frame of the clip.</param>
    public float GetActiveAnimTime(bool bInDigit) =>
        bInDigit && ActiveClip is { } clip ? ZlDef.DigitalizeTimeByFps(clip.fTimeNow, clip.pTheClip.Rate) : GetActiveAnimTime();

    protected override float _ComputeTimeForAnimationComponent(ZlAnimClip pClip, bool bIterateTime)
    {
        pClip.fTimeNow = Math.Min(pClip.fTimeNow + (bIterateTime ? Time.Delta : 0), pClip.pTheClip.Length);
        return GetActiveAnimTime(true);
    }

    protected override void OnFrame()
    {
        if (!useMainUpdateInsteadOfUpdate) MainUpdate();
    }
}
