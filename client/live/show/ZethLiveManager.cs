namespace Troupe.Client;

/// <summary>
/// Runs the 3D show of a live: keeps its clock, in whole frames, and steps script, idols and cameras by it. The rhythm game holds it,
/// seeks in it and has it play cuts. Without a show the static operations do nothing, and the live counts as ended.
/// </summary>
[FrameOrder(c_sFRAME_ORDER)]
public partial class ZethLiveManager : Component
{
    /// <summary>After the rhythm game and its presenter, before all that follows the live's clock.</summary>
    public const int c_sFRAME_ORDER = -15;

    /// <summary>How many seconds the clock may be off the music; how much a frame then catches up at most, as a part of its length.</summary>
    private const double c_fMOST_OFF = 0.025, c_fMOST_PULL = 0.25;

    public enum eROOTOBJ { CHARA, STAGE, CAMERA, RENDERTARGET }

    private enum eFLOW { MAIN, END }

    /// <summary>The 3D scene. It is taken out of the game's canvas, whose layout and camera have nothing to do with it.</summary>
    [Set] public SceneObject space;
    [Set] public Camera theMainCamera;
    [Set] public SceneObject rootCHARA, rootSTAGE, rootCAMERA, rootRENDERTARGET, rootFX, rootPERFORMANCE;
    public Material? matShadow;

    private readonly List<ZlModelController?> m_pControlModels = [];
    private readonly List<ZlCameraSliceViewItem> m_sliceViewCameraItems = [];
    private ZethLiveInitParam initParam = new();
    private ZlCameraControllerEx? m_pControlCamera;
    private Zl2DEffect? m_pEffect2D_INTRO;
    private ZlDef.eSPEC_MODE m_eHwSpecMode;
    private eFLOW m_eFlow;
    private bool isPaused, m_bIsInitialized;
    private float m_fOriginalTimeScale = 1, m_fLiveTime, m_fLiveDuration;

    /// <summary>In double, since thousands of frames are added up.</summary>
    private double m_fLiveTimeAnalog;

    /// <summary>What is heard in this frame, if anything is.</summary>
    private double? m_fMusicTime;

    public static ZethLiveManager? I { get; private set; }

    private int Fps => initParam.FixToFps30 ? 30 : 60;

    /// <summary>Seconds, in whole frames.</summary>
    public static float GetLiveTime() => I?.m_fLiveTime ?? 0;

    public static float GetLiveDuration() => I?.m_fLiveDuration ?? 0;

    public static Camera? GetLiveCamera() => I?.theMainCamera;

    /// <summary>The dance is over, and so is a cut that was playing then.</summary>
    public static bool IsEnd() => I is null || I.m_eFlow == eFLOW.END;

    public static bool IsHardwareSpec_LOW() => I is { m_eHwSpecMode: ZlDef.eSPEC_MODE.LOW_60 or ZlDef.eSPEC_MODE.LOW_30 };

    public static bool IsCharaPosFlipped() => I?.initParam.flipCharaPos ?? false;

    public static bool IsPaused() => I?.isPaused ?? false;

    /// <summary>Game time stands still meanwhile.</summary>
    public static void Pause(bool bPause)
    {
        I?.isPaused = bPause;
        // At once: the frame in which a show is built is long, and would be added to its clock.
        I?._ProcessPause();
    }

    /// <summary>
    /// Tells the second of the music that is heard in this frame. A sound device runs by a clock of its own and may stumble; the show
    /// then goes a little slower or faster until it is back in time.
    /// </summary>
    public static void FollowMusic(double fSecond) => I?.m_fMusicTime = fSecond;

    public static SceneObject? GetRootObject(eROOTOBJ eRoot) => eRoot switch
    {
        eROOTOBJ.CHARA => I?.rootCHARA,
        eROOTOBJ.STAGE => I?.rootSTAGE,
        eROOTOBJ.CAMERA => I?.rootCAMERA,
        eROOTOBJ.RENDERTARGET => I?.rootRENDERTARGET,
        _ => null,
    };

    /// <summary>Goes to a second of the show, also from its end, with all that the script has done until then.</summary>
    public static void ForceSetLiveTime(float fTime)
    {
        if (I is { m_bIsInitialized: true }) I._Seek(fTime);
    }

    /// <summary>By slot; null where nobody stands.</summary>
    public IReadOnlyList<ZlModelController?> InternalGetModelControllers() => m_pControlModels;

    /// <summary>None in a live without a camera rig.</summary>
    public ZlCameraControllerEx? InternalGetCameraControllerEx() => m_pControlCamera;

    public ZlSpecialDanceGroup? GetSpecialDanceGroup(int sId)
    {
        foreach (var group in initParam.specialDanceGroups)
            if (group.Id == sId) return group;
        return null;
    }

    protected override void OnCreated() => I = this;

    protected override void OnFrame()
    {
        if (!m_bIsInitialized) return;
        // The loading display sets its own rate when it has faded.
        Time.TargetRate = Fps;
        _ProcessPause();
        if (m_eFlow == eFLOW.MAIN)
        {
            if (IsDance && m_fLiveTime >= m_fLiveDuration) m_eFlow = eFLOW.END;
            _StepClock(Time.Delta + _TakePull());
        }
        if (m_pEffect2D_INTRO is { pTheEffect: var card } intro && card != null) card.Active = intro.IsPlaying && IsDance;
        foreach (var idol in m_pControlModels) idol?.MainUpdate();
        _ProcessPerformance();
        if (IsHardwareSpec_LOW() && GetLiveCamera() is { } camera)
            foreach (var idol in m_pControlModels) idol?.ChooseMesh(camera);
    }

    protected override void OnDestroyed()
    {
        DestroyNow(space);
        ZlTimelineControlItemList<ZlCameraSliceViewItem>.Clear();
        _ReleaseStage();
        ShaderTimeController.LiveTime = 0;
        if (m_bIsInitialized)
        {
            Time.TargetRate = KvDef.OutgameFrameRate;
            Time.Scale = 1;
            KvDebug.errorCastType = ErrorCastType.All;
        }
        ZlClothJobScheduler.I?.Pause = false;
        if (ReferenceEquals(I, this)) I = null;
    }

    private void _ProcessPause()
    {
        if (!m_bIsInitialized) return;
        Time.Scale = isPaused ? 0 : m_fOriginalTimeScale;
        ZlClothJobScheduler.I?.Pause = isPaused;
    }

    private void _SetClock(double fTime)
    {
        m_fLiveTimeAnalog = fTime;
        m_fLiveTime = ZlDef.DigitalizeTimeByFps((float)fTime, Fps);
    }

    private double _TakePull()
    {
        double off = m_fMusicTime - m_fLiveTimeAnalog - Time.Delta ?? 0, most = Time.Delta * c_fMOST_PULL;
        m_fMusicTime = null;
        return Math.Abs(off) > c_fMOST_OFF ? Math.Clamp(off, -most, most) : 0;
    }

    private void _StepClock(double fDelta)
    {
        if (m_fLiveTime < m_fLiveDuration) _SetClock(m_fLiveTimeAnalog + fDelta);
        else m_fLiveTime = m_fLiveDuration;
        ShaderTimeController.LiveTime = (float)m_fLiveTimeAnalog;
        ZlCommandManager.I?.MainUpdate();
        cyalumeClips.UpdateMaterial((float)m_fLiveTimeAnalog);
    }

    private void _Seek(float fTime)
    {
        m_eFlow = eFLOW.MAIN;
        _SetClock(fTime);
        // Not from fTime, but from the whole frame that the clock shows, or the dances would stay beside it for good.
        _PlayCameras(m_fLiveTime);
        foreach (var idol in m_pControlModels)
        {
            idol?.PlayDanceAnim(m_fLiveTime, idol.GetOffsetAnimTime_DANCE(), idol.GetOffsetAnimTime_FACIAL());
            idol?.SetVisibility(true);
        }
        _PlayStage(m_fLiveTime);
        if (ZlCommandManager.RestoreExecutedCommands()) _ResetEffects();
        _StepClock(Time.Delta);
    }

    private void _PlayCameras(float fTime)
    {
        m_pControlCamera?.PlayDanceAnim(fTime);
        foreach (var slice in m_sliceViewCameraItems) slice.PlayDanceAnimation(fTime);
        m_pControlCameraRT?.GetCameraAnimDigital()?.Play(fTime);
    }
}
