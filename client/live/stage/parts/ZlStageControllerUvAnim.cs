/*
 * Moves a picture over its part by adding to an offset at each step and pushing that offset to the
 * shader. Init has to come first; from then on MainUpdate counts time, steps, wraps and pushes in
 * every frame. On destruction the offset goes back to zero.
 */
namespace Troupe.Client;

/// <summary>A part whose picture runs over it, by steps.</summary>
[FrameOrder(c_sFRAME_ORDER)]
public class ZlStageControllerUvAnim : ZlStageControllerBase
{
    /// <summary>For each step, not for each second.</summary>
    public Vector2 UV_Speed;

    /// <summary>Seconds between steps; without any, each frame makes one.</summary>
    public float intervalTime;

    private Vector2 m_vUVOffsetNow;
    private float m_fIntervalCount;

    public override ZlDef.eSTAGETYPE GetStageType() => ZlDef.eSTAGETYPE.UV_ANIM;

    public void Init(SceneObject pStageObject) => InitBase(pStageObject, enableSharedMaterials: true);

    public override void MainUpdate()
    {
        base.MainUpdate();
        if ((m_fIntervalCount += Time.Delta) >= intervalTime)
        {
            // The count begins again at 0, not at the remainder: with an interval of 0.1 and
            // frames of 0.04, a step comes after 0.12.
            m_fIntervalCount = 0;
            m_vUVOffsetNow += UV_Speed * Time.Scale;
        }
        // Above 1 a whole turn is taken off, so 1.15 becomes 0.15; exactly 1 stays.
        if (m_vUVOffsetNow.X > 1) m_vUVOffsetNow.X--;
        if (m_vUVOffsetNow.Y > 1) m_vUVOffsetNow.Y--;
        PushOffset();
    }

    protected override bool IsExpected(string pShader) =>
        pShader.Contains(ZlDef.s_SHADERTYPE_STAGE_UVANIM) || pShader.Contains(ZlDef.s_SHADERTYPE_STAGE_BASE);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Zero is pushed once more, so that the last offset does not stay behind.
        m_vUVOffsetNow = default;
        PushOffset();
    }

    private void PushOffset()
    {
        Push(ZlDef.s_SHADERPARAM_UVOFFSET_X, m_vUVOffsetNow.X);
        Push(ZlDef.s_SHADERPARAM_UVOFFSET_Y, m_vUVOffsetNow.Y);
    }
}
