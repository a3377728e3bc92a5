namespace Troupe.Client;

/// <summary>One idol on the stage: an object around her model, which dances it, colours it and hides it. The manager steps it.</summary>
[FrameOrder(ZethLiveManager.c_sFRAME_ORDER + 2)]
public partial class ZlModelController : Component
{
    private readonly List<MeshView> m_pRendererList = [];

    /// <summary>What each of the renderers draws with while she is seen.</summary>
    private readonly List<Material?> m_pMaterialList = [];
    private readonly ZlTweenedValue m_ColorNow = new(Color.White);
    private ZlAnimationLive? m_pAnimation;
    private ZlFacialLayer? m_pFace;
    private ZlModelShadow? m_pShadows;
    private float m_fSkeletonScale = 1, m_fHeightScale = 1, m_fOffsetTimeDance, m_fOffsetTimeFacial;
    private Vector3 m_vWorldBasePos;

    public static ZlModelController Create(float fSkeletonScale, float fHeightScale, SceneObject pModel, ZlModelShadow? pShadow)
    {
        var idol = new SceneObject("[MC]-" + pModel.Name).Add<ZlModelController>();
        pModel.SetParent(idol.Object);
        pModel.LocalPosition = new(0, fSkeletonScale - 1, 0);
        idol.m_fSkeletonScale = fSkeletonScale;
        idol.m_fHeightScale = fHeightScale;
        idol.m_pShadows = pShadow;
        foreach (var renderer in ZlDef.ListUpRendererInsideGameObject(pModel)) idol.AddRenderer(renderer);
        idol.m_pClothManagers = ZlDef.CollectClothManagerInsideGameObject(pModel);
        if (pModel.Get<ClipPlayer>() != null) idol.m_pAnimation = pModel.GetOrAdd<ZlAnimationLive>();
        return idol;
    }

    /// <summary>None for a model without a <see cref="ClipPlayer"/>, which never dances.</summary>
    public ZlAnimationLive? GetZlAnimation() => m_pAnimation;

    public ZlModelShadow? GetShadowComponent() => m_pShadows;

    public IReadOnlyList<MeshView> GetRenderers() => m_pRendererList;

    public IReadOnlyList<Material?> GetMaterials() => m_pMaterialList;

    public float GetOffsetAnimTime_DANCE() => m_fOffsetTimeDance;

    public float GetOffsetAnimTime_FACIAL() => m_fOffsetTimeFacial;

    public float GetSkeletonScale() => m_fSkeletonScale;

    public float GetHeightScale() => m_fHeightScale;

    public Vector3 GetBasePosition() => m_vWorldBasePos;

    public void SetBasePosition(Vector3 vPos) => m_vWorldBasePos = vPos;

    public bool IsAnimEnd() => m_pAnimation?.IsActiveClipEnd() ?? true;

    /// <summary>From now on it is coloured and hidden with her, in the material that it has now.</summary>
    public void AddRenderer(MeshView pRenderer)
    {
        m_pRendererList.Add(pRenderer);
        m_pMaterialList.Add(pRenderer.Material);
    }

    public void InitAnimClip(Clip pClip_DANCE, Clip? pClip_FACIAL, string pFacialBone)
    {
        if (m_pAnimation is null) return;
        m_pAnimation.AddClip(pClip_DANCE, true);
        m_pAnimation.SetActiveClip(pClip_DANCE.Name);
        m_pFace = pClip_FACIAL is null ? null : new(m_pAnimation.GetAnimationComponent()!, pClip_FACIAL, pFacialBone);
        m_eState = ZlDef.PerformanceState.Dance;
    }

    /// <summary>Nothing while her cut plays. The offsets are the seconds by which dance and face are ahead.</summary>
    public void PlayDanceAnim(float fStartTime, float fOffsetTimeDance, float fOffsetTimeFacial)
    {
        if (m_eState != ZlDef.PerformanceState.Dance) return;
        m_fOffsetTimeDance = fOffsetTimeDance;
        m_fOffsetTimeFacial = fOffsetTimeFacial;
        m_pAnimation!.SetAnimationTimeOffset(fOffsetTimeDance);
        m_pAnimation.Play(fStartTime);
        m_pFace?.Show(fStartTime + fOffsetTimeFacial);
        _ForceUpdateClothSimulation();
    }

    public void MainUpdate()
    {
        _FixCloth();
        m_ColorNow.Step();
        _ProcessAnimationState();
        // The models of cuts share her materials, and are never tinted.
        _UpdateModelShader(ZethLiveManager.GetPerformState() == ZlDef.PerformanceState.Dance ? m_ColorNow.Color : Color.White);
        _UpdatePerformanceCut();
    }

    /// <summary>During anybody's cut it runs on unseen.</summary>
    public void TweenColor(Color pDstColor, ZlTween tween)
    {
        m_ColorNow.Tween(pDstColor, tween);
        if (m_eState == ZlDef.PerformanceState.Dance) _UpdateModelShader(m_ColorNow.Color);
    }

    /// <summary>The script's switch, for her and her shadows.</summary>
    public void SetVisibility(bool bON)
    {
        foreach (var renderer in m_pRendererList) renderer.Enabled = bON;
        m_pShadows?.SetVisibility(bON);
    }

    /// <summary>The light show draws her finely while she fills the picture, for then few others are in it.</summary>
    public void ChooseMesh(Camera pCamera)
    {
        // In metres: a picture of this height shows her down to the knees.
        const float fCLOSE_UP = 1.1f;
        float distance = Vector3.Distance(pCamera.Object.Position, m_pRendererList[0].WorldBounds.Center);
        float height = 2 * distance * MathF.Tan(pCamera.FieldOfView * MathF.PI / 360);
        bool isFar = height > fCLOSE_UP;
        if (m_pRendererList[0].UsesCoarse == isFar) return;
        foreach (var renderer in m_pRendererList) renderer.UsesCoarse = isFar;
    }

    /// <summary>The switch of the cuts, which leaves that of the script as it is.</summary>
    public void SetMaterialVisibility(bool bON)
    {
        for (int i = 0; i < m_pRendererList.Count; i++) m_pRendererList[i].Material = bON ? m_pMaterialList[i] : null;
        m_pShadows?.SetYPosMode(bON ? ZlModelShadow.eYPOS_MODE.CONST_FLOOR : ZlModelShadow.eYPOS_MODE.PERFORMANCE_HEIGHT, true);
    }

    /// <summary>After her player has moved on, or her lips would be a frame late.</summary>
    protected override void OnFrame()
    {
        if (!IsAnimEnd()) m_pFace?.Show(m_pAnimation!.GetActiveAnimTime() + m_fOffsetTimeFacial);
    }

    protected override void OnDestroyed() => _UpdateModelShader(Color.White);

    private void _UpdateModelShader(Color pColor)
    {
        foreach (var material in m_pMaterialList) material?.Set(ZlDef.s_SHADERPARAM_COLOR, pColor);
    }
}
