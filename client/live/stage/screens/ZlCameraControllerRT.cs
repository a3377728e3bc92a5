namespace Troupe.Client;

/// <summary>
/// The main camera for the big screens, and the keeper of their effects, which stand one above the other far from the stage. In the light
/// show nothing is filmed: the active effect only chooses a still picture.
/// </summary>
[FrameOrder(ZlStageControllerBase.c_sFRAME_ORDER)]
public class ZlCameraControllerRT : ZlCameraControllerRTBase
{
    public enum eRENDERTYPE { RENDERTARGET, MASKFILTER }

    /// <summary>On one effect; on the rig; on the rig, with tweens of the angle of view and the offset about an idol.</summary>
    public enum eMODE { STATIC, ANIMATED, PERS_ANIMATED, MAX }

    private const float c_fFX_SPACING = 300;

    private readonly List<SceneObject?> m_pFxTemplates = [];
    private List<Texture?> m_pLowTex = [];
    private Camera m_pCameraFilter = null!;
    private Texture? m_pFilterTex;
    private ZlBackscreenItem? backscreenItem;
    private int m_sActiveFxId = -1;

    private static bool IsLow => ZethLiveManager.IsHardwareSpec_LOW();

    public int GetActiveFxId() => m_sActiveFxId;

    public IReadOnlyList<SceneObject?> GetFxTemplates() => m_pFxTemplates;

    public Texture? GetFilterTex() => m_pFilterTex;

    public Texture? GetActiveLowResTex() => m_pLowTex.Count == 0 ? null : m_pLowTex[Math.Clamp(m_sActiveFxId, 0, m_pLowTex.Count - 1)];

    public RenderTexture? GetRenderTexture(eRENDERTYPE eType) =>
        eType switch { eRENDERTYPE.RENDERTARGET => m_pRenderCamera.Target, eRENDERTYPE.MASKFILTER => m_pCameraFilter.Target, _ => null };

    public void Init(ZethLiveInitParam initParam, Camera pCamRT, Camera pCamFilter, eMODE eMode, Texture? pFilterTex,
        SceneObject? pFxParent)
    {
        m_pCameraFilter = pCamFilter;
        m_pFilterTex = pFilterTex;
        m_pLowTex = initParam.backScreen_LowTex;
        pFilterTex?.Repeats = true;
        staticModePosition = ZlDef.s_CAMERA_RT_POS;
        initParam.backScreen_CameraAnim?.Object.SetParent(ZethLiveManager.GetRootObject(ZethLiveManager.eROOTOBJ.RENDERTARGET));
        Bind(pCamRT, initParam.backScreen_CameraAnim, ZlDef.s_CAMERABONENAME);
        foreach (var effect in initParam.backScreen_FX)
        {
            if (pFxParent is not null) effect?.SetParent(pFxParent);
            effect?.LocalPosition = new Vector3(ZlDef.s_CAMERA_RT_POS.X, c_fFX_SPACING * m_pFxTemplates.Count, 0);
            effect?.Active = false;
            ZlDef.GameObjectSetLayer(effect, ZlDef.s_RENDERTARGET_LAYERNAME, true);
            m_pFxTemplates.Add(effect);
        }
        SwitchActiveFx(0);
        SetMode(eMode);
        if (IsLow)
        {
            pCamRT.Enabled = false;
            pCamFilter.Enabled = false;
        }
        backscreenItem = ZlTimelineControlItemList<ZlBackscreenItem>.GetItem(0) ?? new ZlBackscreenItem(this);
        ZlTimelineControlItemList<ZlBackscreenItem>.Add(backscreenItem);
    }

    /// <summary>Films this effect and hides all others. An index that is not there changes nothing.</summary>
    public void SwitchActiveFx(int sIndex)
    {
        if (!Holds(sIndex)) return;
        foreach (var effect in m_pFxTemplates) effect?.Active = false;
        SetActiveFx(sIndex, isMainCamera: true);
    }

    /// <summary>
    /// Shows an effect beside those that show, and tells where a camera stands to film it; zero for one that is not there.
    /// </summary>
    public Vector3 SetActiveFx(int index, bool isMainCamera)
    {
        if (!Holds(index)) return default;
        m_pFxTemplates[index]?.Active = !IsLow;
        var place = (m_pFxTemplates[index]?.Position ?? ZlDef.s_CAMERA_RT_POS) with { Z = ZlDef.s_CAMERA_RT_POS.Z };
        if (isMainCamera)
        {
            m_sActiveFxId = index;
            staticModePosition = place;
            m_pRenderCamera.Object.Position = place;
        }
        return place;
    }

    /// <summary>The one that the main camera films stays.</summary>
    public void SetInactiveFx(int index)
    {
        if (Holds(index) && index != m_sActiveFxId) m_pFxTemplates[index]?.Active = false;
    }

    // The stage's big screen removes the item, too; without one it would stay for the next live.
    protected override void OnDestroyed()
    {
        if (backscreenItem is not null) ZlTimelineControlItemList<ZlBackscreenItem>.Remove(backscreenItem);
    }

    private bool Holds(int index) => index >= 0 && index < m_pFxTemplates.Count;
}
