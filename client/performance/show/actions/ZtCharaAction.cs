namespace Troupe.Client;

/// <summary>Plays one action on an idol's object, which must stand at rest when the action is made.</summary>
public class ZtCharaAction
{
    private readonly SceneObject m_pCharaObj;
    private readonly Vector3 m_vInitScale;
    private readonly List<ZtCharaAction_Base> m_pMotions = [];

    public ZtCharaAction(SceneObject pCharaObj, ZtCharaActionParam pParam)
    {
        m_pCharaObj = pCharaObj;
        m_vInitScale = pCharaObj.Scale;
        // The motions measure her in the size that she has in this action.
        pCharaObj.Scale *= pParam.scaleMultiply;
        if (pParam.jump_ON) m_pMotions.Add(new ZtCharaAction_Jump(pCharaObj, pParam.jumpHeight, pParam.jumpDuration, pParam.jumpInterTime));
        if (pParam.bounce_ON)
            m_pMotions.Add(new ZtCharaAction_Bounce(pCharaObj, [pParam.bounce_1, pParam.bounce_2, pParam.bounce_3],
                pParam.bounceInterTime));
        if (pParam.spin_ON) m_pMotions.Add(new ZtCharaAction_Spin(pCharaObj, pParam.spinDelay, pParam.spinDuration, pParam.spinInterTime));
        pCharaObj.Scale = m_vInitScale;
    }

    public void Play() => m_pMotions.ForEach(static motion => motion.Play());

    public void MainUpdate() => m_pMotions.ForEach(static motion => motion.MainUpdate());

    /// <summary>She is back at rest at once.</summary>
    public void Stop()
    {
        m_pMotions.ForEach(static motion => motion.Stop());
        m_pCharaObj.Scale = m_vInitScale;
    }
}
