namespace Troupe.Client;

/// <summary>The soft spots on the floor under an idol's feet; it stands on her model.</summary>
public class ZlModelShadow : Component
{
    public enum eYPOS_MODE { CONST_FLOOR, PERFORMANCE_HEIGHT }

    /// <summary>Between the two, so that they do not flicker where they overlap.</summary>
    private const float c_fGAP = 0.01f;

    private readonly List<(SceneObject Foot, SceneObject Quad)> m_pShadows = [];
    private eYPOS_MODE posMode;
    private float floorY;

    /// <summary>One for each of the bones that she has; none outside of a live.</summary>
    public void Init(SceneObject pModel, string pFootBoneNameLeft, string pFootBoneNameRight, float fFloorY, float fQuadScale)
    {
        if (ZethLiveManager.I is not { } live) return;
        floorY = fFloorY;
        posMode = eYPOS_MODE.CONST_FLOOR;
        foreach (string name in (string[])[pFootBoneNameLeft, pFootBoneNameRight])
        {
            if (ZlDef.GameObjectFind(pModel, name) is not { } foot) continue;
            var view = new SceneObject("ShadowX", live.rootCHARA) { Angles = new(90, 0, 0), Scale = new(fQuadScale) }.Add<MeshView>();
            view.Mesh = Mesh.Quad;
            view.Material = live.matShadow;
            view.Object.Layer = Layer.Unmirrored;
            m_pShadows.Add((foot, view.Object));
        }
        _UpdateShadowQuads();
    }

    public void SetVisibility(bool bON)
    {
        foreach (var (_, quad) in m_pShadows) quad.Active = bON;
    }

    public void SetYPosMode(eYPOS_MODE eMode, bool bUpdateImmediately)
    {
        posMode = eMode;
        if (bUpdateImmediately) _UpdateShadowQuads();
    }

    protected override void OnLateFrame() => _UpdateShadowQuads();

    protected override void OnDestroyed() => m_pShadows.ForEach(shadow => Destroy(shadow.Quad));

    private void _UpdateShadowQuads()
    {
        for (int i = 0; i < m_pShadows.Count; i++)
        {
            float height = posMode == eYPOS_MODE.CONST_FLOOR ? floorY + c_fGAP * i : ZlDef.s_PERFORMANCE_HEIGHT;
            m_pShadows[i].Quad.Position = m_pShadows[i].Foot.Position with { Y = height };
        }
    }
}
