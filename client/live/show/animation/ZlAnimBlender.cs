namespace Troupe.Client;

/// <summary>Keeps the face of a model in a cut at the time of its motion.</summary>
[FrameOrder(ZethLiveManager.c_sFRAME_ORDER + 2)]
public class ZlAnimBlender : Component
{
    private ZlAnimationDigital? theAnimation;
    private ZlFacialLayer? m_pFace;

    public void Init(ZlAnimationDigital pTheAnim, Clip pFacial, string pBoneNameLimit)
    {
        theAnimation = pTheAnim;
        m_pFace = pTheAnim.GetAnimationComponent() is { } player ? new(player, pFacial, pBoneNameLimit) : null;
    }

    public void MainUpdate()
    {
        if (theAnimation?.IsActiveClipEnd() == false) m_pFace?.Show(theAnimation.GetActiveAnimTime(true));
    }

    public void Stop() => m_pFace?.State.Time = 0;

    protected override void OnFrame() => MainUpdate();
}
