namespace Troupe.Client;

/// <summary>Plays clips as far as the live's clock moves. When that jumps, the owner has to play it again.</summary>
[FrameOrder(c_sFRAME_ORDER)]
public class ZlAnimationLive : ZlAnimation
{
    public enum eCULLING_TYPE { AlwaysAnimate, BasedOnRenderers }

    private float m_fAnimTimeOffset, prevLiveTime;

    /// <summary>Only kept: poses are always written, since shadows and cloth follow them also out of sight.</summary>
    public eCULLING_TYPE CullingType { get; private set; }

    /// <summary>What is shown lies so many seconds ahead of the clip's own time.</summary>
    public void SetAnimationTimeOffset(float fOffset) => m_fAnimTimeOffset = fOffset;

    public void SetAnimationCullnigType(eCULLING_TYPE eType) => CullingType = eType;

    public override void Play(float fStartTime)
    {
        prevLiveTime = ZethLiveManager.GetLiveTime();
        base.Play(fStartTime);
    }

    protected override float _ComputeTimeForAnimationComponent(ZlAnimClip pClip, bool bIterateTime)
    {
        if (ZethLiveManager.I == null) return base._ComputeTimeForAnimationComponent(pClip, bIterateTime) + m_fAnimTimeOffset;
        float now = ZethLiveManager.GetLiveTime();
        pClip.fTimeNow += (now - prevLiveTime) * speed;
        prevLiveTime = now;
        return pClip.fTimeNow + m_fAnimTimeOffset;
    }
}
