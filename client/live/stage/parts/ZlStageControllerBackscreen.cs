namespace Troupe.Client;

/// <summary>
/// A big screen. It shows what a <see cref="ZlBackscreenItem"/> films or, in the light show, a still picture of the effect.
/// </summary>
[FrameOrder(c_sFRAME_ORDER)]
public class ZlStageControllerBackscreen : ZlStageControllerBase
{
    private const string c_MASK_TEX = "_MaskTex";

    /// <summary>Of its item; 0 is the main one, and any other is made by the first screen that names it.</summary>
    public int renderId;

    /// <summary>Its grid of lamps shows more when the camera is near.</summary>
    public bool m_bCheckCamDist;

    private ZlBackscreenItem? backscreenItem;

    private ZlCameraControllerRT? m_pCameraRT;
    private Texture? m_pPicture;

    public override ZlDef.eSTAGETYPE GetStageType() => ZlDef.eSTAGETYPE.BACKSCREEN;

    public void Init(SceneObject pStageObject, ZlCameraControllerRT? pCameraRT)
    {
        InitBase(pStageObject, enableSharedMaterials: true);
        if (pCameraRT is null) return;
        m_pCameraRT = pCameraRT;
        if (ZethLiveManager.IsHardwareSpec_LOW())
        {
            var tiling = ZethLiveManager.I!.matFilter?.TilingOf(ZlDef.s_SHADERPARAM_MAINTEX) * ZlDef.s_BACKSCREEN_FILTER_TILING_MULTIPLIER;
            SetMask(pCameraRT.GetFilterTex(), tiling ?? Vector2.One);
            Show(pCameraRT.GetActiveLowResTex());
            return;
        }
        SetMask(pCameraRT.GetRenderTexture(ZlCameraControllerRT.eRENDERTYPE.MASKFILTER), Vector2.One);
        backscreenItem = ZlTimelineControlItemList<ZlBackscreenItem>.GetItem(renderId);
        if (backscreenItem is null && renderId != 0)
            ZlTimelineControlItemList<ZlBackscreenItem>.Add(backscreenItem = new(renderId, pCameraRT,
                Get<ZlBackscreenCameraAnimationCreator>()));
        Show(backscreenItem?.RenderTex ?? pCameraRT.GetRenderTexture(ZlCameraControllerRT.eRENDERTYPE.RENDERTARGET));
        foreach (var view in pStageObject.GetAllBelow<MeshView>(true)) view.WillRender += ShowTo;
    }

    /// <summary>Nothing in the light show.</summary>
    public void SetRenderTexture(RenderTexture? pTexture)
    {
        if (!ZethLiveManager.IsHardwareSpec_LOW()) Show(pTexture);
    }

    public override void MainUpdate()
    {
        base.MainUpdate();
        if (m_pCameraRT != null && ZethLiveManager.IsHardwareSpec_LOW()) Show(m_pCameraRT.GetActiveLowResTex());
        else if (m_bCheckCamDist && ZethLiveManager.GetLiveCamera() is { } camera)
        {
            Vector2 distances = ZlDef.s_BACKSCREEN_CAMERADIST_MINMAX, brightness = ZlDef.s_BACKSCREEN_MASKBRIGHT_MINMAX;
            float far = (Vector3.Distance(camera.Object.Position, Object.Position) - distances.X) / (distances.Y - distances.X);
            Push(ZlDef.s_SHADERPARAM_MASKBRIGHT, float.Lerp(brightness.X, brightness.Y, Math.Clamp(far, 0, 1)));
        }
    }

    protected override bool IsExpected(string pShader) => pShader.Contains(ZlDef.s_SHADERNAME_BACKSCREEN);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (m_bCheckCamDist) Push(ZlDef.s_SHADERPARAM_MASKBRIGHT, ZlDef.s_BACKSCREEN_MASKBRIGHT_MINMAX.X);
        if (backscreenItem is null) return;
        ZlTimelineControlItemList<ZlBackscreenItem>.Remove(backscreenItem);
        backscreenItem.Dispose();
        backscreenItem = null;
    }

    private void Show(Texture? pPicture)
    {
        m_pPicture = pPicture;
        Push(pPicture);
    }

    /// <summary>
    /// Whoever films for this screen sees the still picture of its effect on it: the film within itself would be cut limbs, larger than
    /// life.
    /// </summary>
    private void ShowTo(Camera pViewer) =>
        Push(m_pPicture != null && pViewer.Target == m_pPicture ? m_pCameraRT!.GetActiveLowResTex() : m_pPicture);

    private void Push(Texture? pPicture)
    {
        foreach (var material in m_pMaterialList) material.Set(ZlDef.s_SHADERPARAM_MAINTEX, pPicture);
    }

    private void SetMask(Texture? pMask, Vector2 vTiling)
    {
        foreach (var material in m_pMaterialList)
        {
            material.Set(c_MASK_TEX, pMask);
            material.SetTiling(c_MASK_TEX, vTiling);
        }
    }
}
