/*
 * Builds what surrounds the idols and keeps it in step with the clock. _InitStage makes the
 * controller of the big screens' camera, then the stage parts, then floor circles and effect
 * controllers, and last the image effects. What is built for stage and floor passes through
 * _MoveWithStage, which gives it the mover that _Hide uses to take it out of sight during a cut.
 * After a seek, _PlayStage sets clips and particles to the new time, and _ResetEffects clears what
 * commands have left behind.
 */
using static Troupe.Client.ZlDef;

namespace Troupe.Client;

/// <content>The stage with its screens and crowd, what lies on its floor or falls on it, and the image effects.</content>
public partial class ZethLiveManager
{
    /// <summary>Draws nothing, after all other cameras of the show, and carries the effects over their picture.</summary>
    public Camera? effectCamera;

    /// <summary>They film for the big screens: their picture, and their grid of lamps. Without both the screens stay white.</summary>
    public Camera? cameraRenderTarget, cameraFilter;
    public Texture? textureFilter;
    public Material? matFilter, matFloorCircle;
    public ZlFloorCirclingFXParticle? particleCirclingFX;
    public SpaceParticles? particleFallingFX;

    private readonly List<ZlStageControllerBase> m_pControlStages = [];
    /// <summary>
    /// Filled by kind at the first question and then kept, so a part that joined m_pControlStages
    /// later would be missed.
    /// </summary>
    private readonly List<ZlStageControllerBase>?[] m_pStagesByKind = new List<ZlStageControllerBase>?[(int)eSTAGETYPE.MAX];
    /// <summary>
    /// One for each place in charaPosList, also where no idol stands.
    /// </summary>
    private readonly List<ZlFloorControllerCircle> m_pControlFloorCirc = [];
    private readonly ZlCyalumeCollection cyalumeClips = new();
    private List<ZlParticleStartHack> m_pParticleStarts = [];
    private ZlCameraControllerRT? m_pControlCameraRT;
    private ZlFloorControllerCirclingFX? m_pControlFloorCirclingFX;
    private ZlEffectControllerFallingFX? m_pControlFallingFX;

    public static ZlCyalumeCollection? GetCyalumeClips() => I?.cyalumeClips;

    /// <summary>As the script counts them: the stage's own, then the decoration's.</summary>
    public IReadOnlyList<ZlStageControllerBase> InternalGetStageControllers(eSTAGETYPE eType) =>
        m_pStagesByKind[(int)eType] ??= PartsOf(eType);

    /// <summary>By slot.</summary>
    public IReadOnlyList<ZlFloorControllerCircle> InternalGetFloorControllerCircle() => m_pControlFloorCirc;

    public ZlFloorControllerCirclingFX? InternalGetFloorControllerCirclingFX() => m_pControlFloorCirclingFX;

    public ZlEffectControllerFallingFX? InternalGetControllerFallingFX() => m_pControlFallingFX;

    public ZlCameraControllerRT? InternalGetCameraControllerRT() => m_pControlCameraRT;

    private List<ZlStageControllerBase> PartsOf(eSTAGETYPE eType) => m_pControlStages.FindAll(part => part.GetStageType() == eType);

    private void _InitStage()
    {
        // Comes before the parts, since the back screens are given this controller, or null when a
        // camera is missing.
        if (cameraRenderTarget is not null && cameraFilter is not null)
        {
            m_pControlCameraRT = cameraRenderTarget.Object.GetOrAdd<ZlCameraControllerRT>();
            cameraFilter.GetBelow<MeshView>()?.Material = matFilter;
            m_pControlCameraRT.Init(initParam, cameraRenderTarget, cameraFilter, ZlCameraControllerRT.eMODE.STATIC, textureFilter,
                rootRENDERTARGET);
        }
        _InitStageParts();
        _InitFloor();
        foreach (var item in ZlTimelineControlItemList<ZlParticleControlCollectItem>.GetItems) item.Initialize();
        // Searched only now that the parts hang below the root; a stage part added later would not
        // have its particles set by _PlayStage.
        m_pParticleStarts = rootSTAGE.GetAllBelow<ZlParticleStartHack>(true);
        m_pParticleStarts.ForEach(start => start.Init());
        _PlayStage(m_fLiveTime);
        m_pControlStages.ForEach(part => part.MainUpdate());
        _InitImageEffects();
    }

    private void _InitStageParts()
    {
        var from = initParam;
        // Decoration of this kind counts only if the stage's own base list has entries: with none,
        // two decorated bases are left out altogether. The other kinds take their decoration in
        // any case.
        Parts<ZlStageControllerStandard>(from.stageTemplate_BASE, from.stageTemplate_BASE.Count > 0 ? from.stageDeco_BASE : [],
            part => part.Init(part.Object));
        Parts<ZlStageControllerLight>(from.stageTemplate_LIGHT, from.stageDeco_LIGHT, part => part.Init(part.Object));
        Parts<ZlStageControllerUvAnim>(from.stageTemplate_UVANIM, from.stageDeco_UVANIM, part => part.Init(part.Object));
        Parts<ZlStageControllerBackscreen>(from.stageTemplate_SCREEN, from.stageDeco_SCREEN,
            part => part.Init(part.Object, m_pControlCameraRT));
        Parts<ZlStageControllerCyalume>(from.stageTemplate_CYALUME, from.stageDeco_CYALUME,
            part => part.Init(part.Object, from.cyalumeColorOverride, from.cyalumeColor));
        // Only after the loop above has collected the clips.
        cyalumeClips.Initialize();
        Parts<ZlStageControllerOrderLight>(from.stageTemplate_ORDERLIGHT, from.stageDeco_ORDERLIGHT, part => part.Init(part.Object));
        // By now the parts hang below the root from which the paths are looked up; a path that
        // finds nothing is passed over.
        foreach (string path in from.stageHideObjects) rootSTAGE.Find(path)?.Active = false;
        if (IsHardwareSpec_LOW()) rootSTAGE.GetAllBelow<ZlStageMirrorReflection>(true).ForEach(mirror => mirror.ReflectionDisabled());

        void Parts<T>(List<SceneObject?> stage, List<SceneObject?> decoration, Action<T> init) where T : ZlStageControllerBase
        {
            // Null entries drop out and close the gap: [A, null] with the decoration [B] gives
            // controllers for A and B at 0 and 1.
            foreach (var part in stage.Concat(decoration).OfType<SceneObject>())
            {
                part.SetParent(rootSTAGE);
                _MoveWithStage(part);
                // Such a part gets no controller: _StepClock drives it through the collection, and
                // InternalGetStageControllers does not list it.
                if (typeof(T) == typeof(ZlStageControllerCyalume) && part.Get<ZlCyalumeClip>() is { } sticks)
                {
                    cyalumeClips.Add(sticks);
                    continue;
                }
                var controller = part.GetOrAdd<T>();
                init(controller);
                m_pControlStages.Add(controller);
            }
        }
    }

    private void _InitFloor()
    {
        // Initialize has already turned the list round if the show is flipped, so circle and idol
        // of a slot share a place.
        foreach (var place in initParam.charaPosList)
        {
            var circle = ZlFloorControllerCircle.CreateGameObject(rootCHARA);
            circle.Init(circle.Object, place, s_FLOORCIRCLE_YHEIGHT);
            m_pControlFloorCirc.Add(circle);
            // It lies below the idols' root and yet leaves with the stage, so it needs a mover of
            // its own.
            _MoveWithStage(circle.Object);
        }
        if (particleCirclingFX is not null)
        {
            m_pControlFloorCirclingFX = _MoveWithStage(new SceneObject("FloorCirclingFX_Control",
                rootFX)).Add<ZlFloorControllerCirclingFX>();
            m_pControlFloorCirclingFX.Init(particleCirclingFX, initParam.charaPosList, initParam.circlingFX_Tex);
        }
        m_pControlFallingFX = _MoveWithStage(new SceneObject("FallingParticleFX_Control", rootFX)).Add<ZlEffectControllerFallingFX>();
        m_pControlFallingFX.Init(particleFallingFX, initParam.fallingFX_Tex);
    }

    /// <summary>
    /// Returns the object itself so that calls can be chained. Call it once per object, or its one
    /// mover is listed twice.
    /// </summary>
    private SceneObject _MoveWithStage(SceneObject pObject)
    {
        m_pStageMovers.Add(pObject.GetOrAdd<ZlMover>());
        return pObject;
    }

    private void _InitImageEffects()
    {
        if (effectCamera is null) return;
        var effects = ZlPostProcessManager.GetOrCreateInstance();
        effects.SetCamera(effectCamera);
        effects.ApplyFXAA(initParam.enableAntialias);
        effects.ApplyDOF([theMainCamera, .. m_sliceViewCameraItems.Select(slice => slice.RenderCamera)]);
        effects.ApplyGradationOverlay();
        effects.ApplyBloom();
    }

    /// <summary>Depth of field and bloom belong to the dance; a cut is shown without.</summary>
    private void _ProcessImageEffects()
    {
        // _ProcessPerformance calls this after it has renewed the state, so the effects change in
        // the same frame as a cut starts or ends.
        var effects = ZlPostProcessManager.GetOrCreateInstance();
        if (IsDance)
        {
            effects.ApplyEnableDOF();
            effects.BloomCtrl?.ApplyEnabled();
            return;
        }
        effects.DisableDOF();
        effects.BloomCtrl?.ApplyDisabled();
    }

    private void _PlayStage(float fTime)
    {
        foreach (var part in m_pControlStages) part.PlayAnim(fTime);
        foreach (var start in m_pParticleStarts) start.ForceSetTime(fTime);
    }

    /// <summary>Takes back what commands have switched on, before they run again.</summary>
    private void _ResetEffects()
    {
        // _Seek comes here only if RestoreExecutedCommands answers true, and steps the script
        // afterwards; in the other order this would wipe out what the commands had just set.
        foreach (var circle in m_pControlFloorCirc) circle.TweenColor(Color.Clear, default);
        m_pControlFloorCirclingFX?.FadeOut(-1, default, bOnEndDiscard: true);
        m_pControlFallingFX?.Stop();
        m_pControlCameraRT?.SwitchActiveFx(0);
        ZlPostProcessManager.GetOrCreateInstance().DisableDOF();
    }

    private void _ReleaseStage()
    {
        // OnDestroyed calls this also for a show that was never initialized. The manager is
        // reached statically, not through a field here.
        ZlPostProcessManager.Release();
        cyalumeClips.Release();
    }
}
