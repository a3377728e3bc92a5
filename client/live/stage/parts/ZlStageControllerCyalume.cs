namespace Troupe.Client;

/// <summary>A part that glows with the audience's sticks. Where the player has chosen their colour, the script only dims it.</summary>
[FrameOrder(c_sFRAME_ORDER)]
public class ZlStageControllerCyalume : ZlStageControllerBase
{
    private Color? m_ColorToOverride;

    public override ZlDef.eSTAGETYPE GetStageType() => ZlDef.eSTAGETYPE.CYALUME;

    public void Init(SceneObject pStageObject, bool cyalumeColorOverride, Color cyalumeColor)
    {
        InitBase(pStageObject, enableSharedMaterials: true);
        m_ColorToOverride = cyalumeColorOverride ? cyalumeColor : null;
        if (cyalumeColorOverride) TweenColor(cyalumeColor, default);
    }

    public override void TweenColor(Color pDstColor, ZlTween tween)
    {
        m_ColorNow.Color = Overridden(m_ColorNow.Color);
        base.TweenColor(Overridden(pDstColor), tween);
    }

    private Color Overridden(Color color) => m_ColorToOverride is { } forced ? forced.WithAlpha(forced.A * color.A) : color;
}
