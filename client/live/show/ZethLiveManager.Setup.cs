/*
 * Builds a running show out of a filled record. Initialize settles frame rate and clock, then
 * hangs the record's objects below the manager's roots: cameras, stage, idols, cuts, intro. The
 * order matters, since the depth of field set up with the stage takes in the slice cameras, and
 * the cuts are handed to idols that must exist by then. One pass of script, idols and performance,
 * in the order of OnFrame, makes the first picture right.
 */
namespace Troupe.Client;

/// <content>How the show is put together.</content>
public partial class ZethLiveManager
{
    /// <summary>The offsets of the idols' clips are counted in such frames.</summary>
    private const float c_fOFFSET_FPS = 60;

    /// <summary>Takes the record's objects below its roots and starts the clock; once.</summary>
    public void Initialize(ZethLiveInitParam pParam, ZlDef.eSPEC_MODE eSpecMode, float fStartTime, ZlOptionalParam? pOptional)
    {
        initParam = pParam;
        m_eHwSpecMode = eSpecMode;
        // A mode outside the enum leaves the record's own rate. Fps reads the flag, so it is
        // settled before the target rate and the clock's rounding.
        if (Enum.IsDefined(eSpecMode)) pParam.FixToFps30 = eSpecMode is ZlDef.eSPEC_MODE.FULL_30 or ZlDef.eSPEC_MODE.LOW_30;
        m_fOriginalTimeScale = Time.Scale > 0 ? Time.Scale : 1;
        Time.TargetRate = Fps;
        ZlDef.s_FLOOR_YHEIGHT = pParam.floorYHeight;
        space.SetParent(null);
        rootRENDERTARGET.Active = true;
        // Turns the record's own list round, before circles and idols read it. With three places,
        // slot 0 gets the third and slot 1 keeps the second.
        if (pParam.flipCharaPos) pParam.charaPosList.Reverse();
        // First, since all that plays by the clock notes where it stands.
        _SetClock(fStartTime);

        _InitCameras();
        _InitStage();
        _InitIdols();
        _InitCuts();
        _InitIntro();
        // Not before _InitStage, which makes the camera of the big screens that is played here
        // too.
        _PlayCameras(m_fLiveTime);
        if (pParam.timelineScript is { } script) ZlCommandManager.InitAndParseTimelineScript(script);
        foreach (var (idol, accessory) in m_pControlModels.Zip(pOptional?.pCharaAttachments ?? []))
            ZlOptional.Process_CharaAttachment(idol, accessory);
        KvDebug.errorCastType = ErrorCastType.ErrorAndWarning;

        ZlCommandManager.I?.MainUpdate();
        foreach (var idol in m_pControlModels) idol?.MainUpdate();
        _ProcessPerformance();
        ShaderTimeController.LiveTime = 0;
        // Last, since until then OnFrame, seeks and cuts return at once; a pause asked for earlier
        // waits in isPaused for the first frame.
        m_bIsInitialized = true;
    }

    private void _InitCameras()
    {
        if (initParam.cameraTemplate is { } main)
        {
            m_pControlCamera = Follow(theMainCamera, main, initParam.cameraBoneName);
            m_pControlCamera.CameraEnabled = true;
            // Only a first value: _InitIdols raises it to the longest dance, so a rig of 90 s and
            // a dance of 92 s give 92.
            m_fLiveDuration = m_pControlCamera.GetCameraAnimDigital().GetActiveAnimDuration();
        }
        foreach (var (id, slice) in initParam.viewSliceCameras.Index())
        {
            // The id counts on all the same: rigs at 0 and 2 keep these ids, though they lie at 0
            // and 1 in the list.
            if (slice.cameraTemplate is not { } rig) continue;
            var camera = new SceneObject($"SliceView Camera (id={id})", theMainCamera.Object.Parent).Add<Camera>();
            camera.CopyFrom(theMainCamera);
            m_sliceViewCameraItems.Add(new(Follow(camera, rig, slice.cameraBoneName), id));
            // This list is static and outlives the show, so OnDestroyed clears it.
            ZlTimelineControlItemList<ZlCameraSliceViewItem>.Add(m_sliceViewCameraItems[^1]);
        }

        ZlCameraControllerEx Follow(Camera camera, ClipPlayer rig, string bone)
        {
            rig.Object.SetParent(rootCAMERA);
            return ZlCameraControllerEx.CreateCameraController_ByCamPosOnly(camera, rig, bone.Length > 0 ? bone : ZlDef.s_CAMERABONENAME);
        }
    }

    private void _InitIdols()
    {
        var dances = Offsets(initParam.charaMotionOffset_DANCE, initParam.motionOffsetEnable_DANCE);
        var faces = Offsets(initParam.charaMotionOffset_FACIAL, initParam.motionOffsetEnable_FACIAL);
        foreach (var (slot, chara) in initParam.charas.Index())
        {
            // Holds the slot even if it stays empty, so that the index agrees with charas, offsets
            // and positions.
            m_pControlModels.Add(null);
            if (chara?.pCharaTemplate is not { } model) continue;
            var shadow = model.GetOrAdd<ZlModelShadow>();
            shadow.Init(model, initParam.charaFootLBoneName, initParam.charaFootRBoneName, ZlDef.s_MODELSHADOW_YHEIGHT,
                ZlDef.s_MODELSHADOW_QUADSCALE);
            var idol = m_pControlModels[slot] = ZlModelController.Create(chara.fSkelSize, chara.fHeightScale, model, shadow);
            idol.Object.SetParent(rootCHARA);
            idol.SetBasePosition(idol.Object.Position = initParam.charaPosList.ElementAtOrDefault(slot));
            foreach (var renderer in idol.GetRenderers()) renderer.UsesCoarse = IsHardwareSpec_LOW();
            if (chara.pMotion_DANCE is not { } dance) continue;
            idol.InitAnimClip(dance, chara.pMotion_FACIAL, initParam.charaFacialBoneName);
            idol.PlayDanceAnim(m_fLiveTime, dances.ElementAtOrDefault(slot), faces.ElementAtOrDefault(slot));
            m_fLiveDuration = Math.Max(m_fLiveDuration, dance.Length);
        }
    }

    /// <summary>In seconds, by slot; none when they do not count.</summary>
    private List<float> Offsets(List<float> pFrames, bool bEnabled)
    {
        // Read through ElementAtOrDefault, an empty list means an offset of 0 for every slot.
        if (!bEnabled || pFrames.Count == 0) return [];
        var seconds = pFrames.ConvertAll(frames => ZlDef.FrameToTime(frames, c_fOFFSET_FPS));
        if (initParam.motionOffsetType == ZlDef.eANIMOFFSET_TYPE.FIXED) return seconds;
        if (initParam.motionOffsetType == ZlDef.eANIMOFFSET_TYPE.SHUFFLE) return ZlDef.ShuffleList(seconds);
        // For any other type the centre keeps its own offset and the rest are shuffled round it:
        // were slot 1 the centre of [0, 0.5, 1], only 0 and 1 could change places.
        int centre = ZlDef.GetCenterCharaId(seconds.Count);
        var shuffled = ZlDef.ShuffleList(seconds.Where((_, slot) => slot != centre));
        shuffled.Insert(centre, seconds[centre]);
        return shuffled;
    }

    private void _InitCuts()
    {
        var board = ZlFrustumBoard.Create();
        board.Object.SetParent(rootCAMERA);
        board.Init(theMainCamera);
        if (initParam.charaPerformance_KIZUNA is { } bond) Park(bond);
        foreach (var (idol, chara) in m_pControlModels.Zip(initParam.charas))
        {
            // Past this line chara cannot be null, as _InitIdols makes an idol only where there is
            // one.
            if (idol is null) continue;
            foreach (var cut in chara!.pPerformOutro.Concat(chara.pPerformSkill)) Park(cut);
            idol.SetPerformances(chara.pPerformOutro, chara.pPerformSkill);
            idol.SetPerformanceKIZUNA(initParam.charaPerformance_KIZUNA);
        }

        void Park(ZlCut cut)
        {
            cut.Object.SetParent(rootPERFORMANCE);
            cut.SetFrustumBoardPointer(board);
        }
    }

    private void _InitIntro()
    {
        // Without an effect or a 2D manager m_pEffect2D_INTRO stays null, and OnFrame passes the
        // card over.
        if (initParam.effect_INTRO is not { } intro || Zl2DManager.I is not { } flat) return;
        m_pEffect2D_INTRO = flat.InternalSetEffect2D(ZlDef.eEFFECT2D_TYPE.INTRO, intro, false);
        if (initParam.info_INTRO is { } words) intro.pTheEffect?.Get<ZlObjectIntro>()?.Write(words);
    }
}
