namespace Troupe.Client;

/// <summary>
/// A short scene that takes the place of the dance, with models of its own and a rig that drives the live's camera. It is made once,
/// waits hidden, and plays from its beginning at each <see cref="SetActive"/>.
/// </summary>
public abstract class ZlCut : Component
{
    /// <summary>What the manager takes out of sight while it plays.</summary>
    public bool bHideStagesEtc, bHideOtherCharas;

    protected readonly ZlCameraCommon m_pCamAnim = new();

    /// <summary>All that plays from 0 when the cut does.</summary>
    protected readonly List<ZlAnimationBase> m_pPlayers = [];
    private readonly List<ZlAnimBlender> m_pAnimBlends = [];
    private readonly List<ZlClothManager> m_pClothManagers = [];
    private ZlAnimation? m_pAnim2D;
    private Texture? m_pTexForBG2D;
    private ZlFrustumBoard? m_pFrustBoardPointer;
    private ZlAudioPlayer? m_pAudioPlayer;
    private KvAudioAcb? m_pAcb;
    private float m_fDuration, m_fCounter;

    public bool IsPlaying { get; private set; }

    /// <summary>It has played for its length, and stays so until it is stopped.</summary>
    public virtual bool IsEnd() => m_fCounter >= m_fDuration;

    public Texture? GetTexForBG2D() => m_pTexForBG2D;

    public void SetFrustumBoardPointer(ZlFrustumBoard pBoard) => m_pFrustBoardPointer = pBoard;

    public virtual void SetActive(bool bActive)
    {
        bool changes = bActive || IsPlaying;
        IsPlaying = bActive;
        m_fCounter = 0;
        Object.Active = bActive;
        m_pAnim2D?.Object.Active = bActive;
        m_pCamAnim.EnableCamUpdate(bActive);
        if (bActive) Begin();
        else End();
        if (!changes || m_pTexForBG2D == null || m_pFrustBoardPointer is not { } board) return;
        board.billboardDist = ZlDef.s_FRUSTUMBOARD_DIST;
        board.SetTexture(m_pTexForBG2D);
        board.SetQuadVisibility(bActive);
    }

    public virtual void MainUpdate()
    {
        if (!IsPlaying) return;
        m_pCamAnim.MainUpdate();
        if (IsEnd()) m_pAudioPlayer?.Stop(ZlAudioPlayer.eAUDIOTYPE.SE);
        m_pAudioPlayer?.MainUpdate();
        m_fCounter = Math.Min(m_fCounter + Time.Delta, m_fDuration);
    }

    protected override void OnDestroyed()
    {
        Destroy(m_pAnim2D?.Object);
        if (m_pAcb is not null) KvAudioManager.UnloadAudioData(m_pAcb);
    }

    protected void Init(ZlCutParam pParam, string pAudioName)
    {
        m_fDuration = pParam.fDuration;
        bHideStagesEtc = pParam.bHideStage;
        m_pTexForBG2D = pParam.pTexForBG2D;
        m_pAcb = pParam.pAudioAcb;
        if (pParam.pCamAnim is { } rig && (ZethLiveManager.GetLiveCamera() ?? Camera.Main) is { } camera)
        {
            m_pCamAnim.Init_TypePos(camera, rig, pParam.pCamBoneName, ZlCameraCommon.eANIMTYPE.DIGITAL_STANDARD);
            m_pCamAnim.SetCameraFieldOfView(pParam.fCamPers);
            rig.Object.SetParent(Object);
            m_pPlayers.Add(m_pCamAnim.GetCameraAnimDigital()!);
        }
        if (pParam.pFx2D is { } overlay && Zl2DManager.I is { } flat)
        {
            m_pPlayers.Add(m_pAnim2D = overlay.Object.GetOrAdd<ZlAnimation>());
            overlay.Object.SetParent(flat.rootPERFORMANCE);
        }
        if (m_pAcb is null) return;
        m_pAudioPlayer = new SceneObject(pAudioName, Object).Add<ZlAudioPlayer>();
        m_pAudioPlayer.useMainUpdateInstead = true;
        m_pAudioPlayer.autoPauseByTimeScale = true;
        m_pAudioPlayer.audioKeyList = pParam.pAudioKeyList;
        m_pAudioPlayer.Init(m_pAcb);
    }

    /// <summary>Takes a model into the cut; it is never culled, wherever its motion takes it.</summary>
    protected T Take<T>(ClipPlayer pModel) where T : ZlAnimationBase
    {
        var player = pModel.Object.GetOrAdd<T>();
        pModel.Object.SetParent(Object);
        ZlDef.HackMeshBounds(ZlDef.ListUpRendererInsideGameObject(pModel.Object), ZlDef.s_vHACKMESHBOUND_SCALE);
        m_pPlayers.Add(player);
        return player;
    }

    /// <summary>As <see cref="Take{T}"/>, with her place, her face and her cloth.</summary>
    protected void TakeActor(ZlCutActor pActor, string pFacialBoneName)
    {
        if (pActor.charaAnim is not { Object: var model } clips) return;
        var player = Take<ZlAnimationDigital>(clips);
        model.LocalPosition = (pActor.vPos ?? model.LocalPosition) + new Vector3(0, pActor.fSkeletonSize - 1, 0);
        m_pClothManagers.AddRange(ZlDef.CollectClothManagerInsideGameObject(model));
        if (pActor.charaFacial is null) return;
        m_pAnimBlends.Add(model.GetOrAdd<ZlAnimBlender>());
        m_pAnimBlends[^1].Init(player, pActor.charaFacial, pFacialBoneName);
    }

    private void Begin()
    {
        foreach (var player in m_pPlayers) player.Play(0);
        foreach (var face in m_pAnimBlends) face.MainUpdate();
        foreach (var player in m_pPlayers) player.ForceUpdateAnim();
        foreach (var cloth in m_pClothManagers) cloth.ForceFixClothBonePos();
        m_pCamAnim.MainUpdate();
        m_pAudioPlayer?.Play();
    }

    private void End()
    {
        foreach (var player in m_pPlayers) player.Stop();
        foreach (var face in m_pAnimBlends) face.Stop();
        m_pAudioPlayer?.Stop(ZlAudioPlayer.eAUDIOTYPE.SE);
    }
}
