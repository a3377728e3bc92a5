/*
 * Takes the time of the active clip from the live's clock instead of adding up frames, so a jump
 * of the clock shows in the next step; without a live manager it falls back to frame time.
 */
namespace Troupe.Client;

/// <summary>Shows its clip at the live's own time.</summary>
[FrameOrder(c_sFRAME_ORDER)]
public class ZlAnimationDigitalLive : ZlAnimationDigital
{
    private int m_sRound;

    public override void Play(float fStartTime)
    {
        base.Play(fStartTime);
        if (ActiveClip is not { } clip || !IsLooping(clip)) return;
        // The base has reset the events to the whole start time, which past the first round would
        // skip them all, so they are set again within the round.
        m_sRound = (int)(fStartTime / clip.pTheClip.Length);
        clip.pAnimEvent.Reset(fStartTime % clip.pTheClip.Length);
    }

    protected override float _ComputeTimeForAnimationComponent(ZlAnimClip pClip, bool bIterateTime)
    {
        if (ZethLiveManager.I == null) return base._ComputeTimeForAnimationComponent(pClip, bIterateTime);
        float now = ZethLiveManager.GetLiveTime();
        if (!IsLooping(pClip)) return pClip.fTimeNow = now;

        // A loop's events come once in each round.
        int round = (int)(now / pClip.pTheClip.Length);
        if (round > m_sRound) pClip.pAnimEvent.MainUpdate(pClip.pTheClip.Length);
        if (round != m_sRound) pClip.pAnimEvent.Reset(0);
        m_sRound = round;
        // With a length of 4, a live time of 9 is round 2 at second 1. This stays below the
        // length, so the base never sees an end; the player gets the full 9.
        pClip.fTimeNow = now % pClip.pTheClip.Length;
        return now;
    }

    private static bool IsLooping(ZlAnimClip pClip) => pClip.State.Wrap != ClipWrap.Once && pClip.pTheClip.Length > 0;
}
