/*
 * Copies the place of a rig's bone to a camera, with the turn either taken from that bone or aimed
 * at a second one. Init finds the bones, picks the animation component that moves the rig and
 * binds the camera. From then on each MainUpdate asks for one placement, which the driver carries
 * out through Place just before the camera draws, when the rig already has its pose for the frame.
 */
namespace Troupe.Client;

/// <summary>Ties a camera to the bones of an animated rig. Without them the camera stays where it is.</summary>
public class ZlCameraCommon : ZlCameraDriver
{
    /// <summary>Whether the rig runs by frame time, or by the live's clock.</summary>
    public enum eANIMTYPE { DIGITAL_STANDARD, DIGITAL_LIVE }

    private SceneObject? m_pBoneCamPos, m_pBoneCamTarget;
    private ZlAnimationDigital? m_pCamDigital;
    private eANIMTYPE m_eCamAnimType;
    private bool m_bCacheOffsetEnable;
    private Vector3 m_vCacheCharaPos;
    /// <summary>
    /// At 1 the offset changes nothing; below 1 it draws the camera towards the idol's place, above
    /// 1 it pushes it away.
    /// </summary>
    private float m_fCacheCharaHeightScale = 1;

    public ZlAnimationDigital? GetCameraAnimDigital() => m_pCamDigital;

    public eANIMTYPE GetCameraAnimDigitalType() => m_eCamAnimType;

    public void Init_TypePos(Camera pCamera, ClipPlayer pRig, string pBoneNamePos, eANIMTYPE eAnimType) =>
        Init(pCamera, pRig, pBoneNamePos, null, eAnimType);

    public void Init_TypePosTarget(Camera pCamera, ClipPlayer pRig, string pBoneNamePos, string pBoneNameTarget, eANIMTYPE eAnimType) =>
        Init(pCamera, pRig, pBoneNamePos, pBoneNameTarget, eAnimType);

    /// <summary>Scales the camera's place about an idol, so that a shot made for the common height frames her alike.</summary>
    public void SetCameraOffsetParam(bool bON, Vector3 vCharaPos, float fCharaHeightScale)
    {
        m_bCacheOffsetEnable = bON;
        m_vCacheCharaPos = vCharaPos;
        m_fCacheCharaHeightScale = fCharaHeightScale;
    }

    public void PlayAnim(float fStartTime) => m_pCamDigital?.Play(fStartTime);

    protected override void Place(SceneObject pCamera)
    {
        if (m_pBoneCamPos == null) return;
        pCamera.Position = m_pBoneCamPos.Position;
        // If a target bone was asked for but not found, the camera still follows the place bone
        // and keeps its present turn.
        if (GetUpdateType() == eUPDATETYPE.POS_ROTATION) pCamera.Rotation = m_pBoneCamPos.Rotation;
        else if (m_pBoneCamTarget != null) LookAt(pCamera, m_pBoneCamTarget.Position);
        // With the idol at height 0, the camera at 1.5 and a scale of 0.9, the camera ends at
        // 1.35. This comes after the aiming, so the turn is still the one worked out from the
        // unscaled place.
        if (m_bCacheOffsetEnable) pCamera.Position = Vector3.Lerp(m_vCacheCharaPos, pCamera.Position, m_fCacheCharaHeightScale);
    }

    private void Init(Camera pCamera, ClipPlayer pRig, string pBoneNamePos, string? pBoneNameTarget, eANIMTYPE eAnimType)
    {
        var rig = pRig.Object;
        m_eCamAnimType = eAnimType;
        m_pCamDigital = eAnimType == eANIMTYPE.DIGITAL_LIVE ? rig.GetOrAdd<ZlAnimationDigitalLive>() : rig.GetOrAdd<ZlAnimationDigital>();
        m_pBoneCamPos = Bone(pBoneNamePos);
        m_pBoneCamTarget = pBoneNameTarget is null ? null : Bone(pBoneNameTarget);
        // Drops an offset left from an earlier setup, which would otherwise go on shifting the new
        // shot.
        SetCameraOffsetParam(false, default, 1);
        Bind(pCamera, pBoneNameTarget is null ? eUPDATETYPE.POS_ROTATION : eUPDATETYPE.POS_TARGET);

        SceneObject? Bone(string name)
        {
            var bone = ZlDef.GameObjectFind(rig, name);
            if (bone is null) Log.Warning($"the camera rig {rig.Name} has no bone {name}");
            // Only the bone's transform is needed, so a mesh on it is hidden from the picture.
            bone?.Get<MeshView>()?.Enabled = false;
            return bone;
        }
    }
}
