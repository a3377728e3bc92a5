namespace Troupe.Client;

/// <summary>
/// One of those who may move a camera. <see cref="MainUpdate"/> only asks for it: the camera takes its place and angle of view just before
/// it draws, as the frame's clips have left things.
/// </summary>
public abstract class ZlCameraDriver
{
    /// <summary>Whether the camera looks at a target, or is turned.</summary>
    public enum eUPDATETYPE { POS_TARGET, POS_ROTATION }

    private Camera? m_pTheCamera;
    private eUPDATETYPE m_eUpdateType;
    private bool m_bEnable = true, m_bCallActualMainUpdate;
    private float m_fCacheCamFOV = 60;

    public Camera? GetCamera() => m_pTheCamera;

    public eUPDATETYPE GetUpdateType() => m_eUpdateType;

    /// <summary>Switched off, it leaves the camera to others.</summary>
    public void EnableCamUpdate(bool bON) => m_bEnable = bON;

    public void SetCameraFieldOfView(float fPers) => m_fCacheCamFOV = fPers;

    public void MainUpdate() => m_bCallActualMainUpdate = true;

    public void ActualMainUpdate()
    {
        if (!m_bCallActualMainUpdate || m_pTheCamera == null) return;
        m_bCallActualMainUpdate = false;
        if (!m_bEnable) return;
        Place(m_pTheCamera.Object);
        m_pTheCamera.FieldOfView = m_fCacheCamFOV;
    }

    protected abstract void Place(SceneObject pCamera);

    protected void Bind(Camera pCamera, eUPDATETYPE eType)
    {
        m_pTheCamera = pCamera;
        m_eUpdateType = eType;
        m_bEnable = true;
        m_fCacheCamFOV = pCamera.FieldOfView;
        ZlCameraPreCull.RegisterCamPreCullFunc(pCamera, _ => ActualMainUpdate());
    }

    /// <summary>Straight up or down, or at itself, it keeps its turn.</summary>
    protected static void LookAt(SceneObject pCamera, Vector3 vTarget)
    {
        var way = vTarget - pCamera.Position;
        if (Vector3.Cross(Vector3.UnitY, way) != Vector3.Zero)
            pCamera.Rotation = Quaternion.CreateFromRotationMatrix(Matrix4x4.CreateWorld(default, -way, Vector3.UnitY));
    }
}
