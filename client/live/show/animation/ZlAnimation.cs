/*
 * Adds frame time, scaled by speed, to the active clip's own time, which the base class then
 * writes to the player and tests for the clip's end.
 */
namespace Troupe.Client;

/// <summary>Plays clips by frame time, at a speed.</summary>
[FrameOrder(c_sFRAME_ORDER)]
public class ZlAnimation : ZlAnimationBase
{
    protected float speed = 1;

    public void SetSpeed(float fSpeed) => speed = fSpeed;

    protected override float _ComputeTimeForAnimationComponent(ZlAnimClip pClip, bool bIterateTime) =>
        pClip.fTimeNow = Math.Min(pClip.fTimeNow + (bIterateTime ? Time.Delta * speed : 0), pClip.pTheClip.Length);

    protected override void OnFrame()
    {
        Step();
        // Clips left running move at plain frame time, past their length if need be; the Min above
        // cuts the excess once they are active again.
        foreach (var clip in animationClipList)
            if (clip != ActiveClip && clip.bUpdateTime && clip.bIsPlayed) clip.fTimeNow += Time.Delta;
    }
}
