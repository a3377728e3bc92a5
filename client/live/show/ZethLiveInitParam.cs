namespace Troupe.Client;

/// <summary>
/// All that one 3D show is made of, as <see cref="ZethLiveAssetBundle"/> has copied it out of the bundles. What a bundle lacked is null,
/// also within the lists.
/// </summary>
public class ZethLiveInitParam
{
    public bool FixToFps30, flipCharaPos, enableAntialias;
    public float floorYHeight;
    public ZlTimelineScript? timelineScript;
    public string cameraBoneName = ZlDef.s_CAMERABONENAME;
    public ClipPlayer? cameraTemplate;
    public List<ZlViewSliceCamera> viewSliceCameras = [];
    public List<ZlSpecialDanceGroup> specialDanceGroups = [];
    public string charaFootLBoneName = "", charaFootRBoneName = "", charaFacialBoneName = "";

    /// <summary>By slot, as are the positions.</summary>
    public List<ZethLiveAssetOut_Chara?> charas = [];
    public List<Vector3> charaPosList = [];

    public ZlDef.eANIMOFFSET_TYPE motionOffsetType;
    public bool motionOffsetEnable_DANCE, motionOffsetEnable_FACIAL;

    /// <summary>By slot, in sixtieths of a second.</summary>
    public List<float> charaMotionOffset_DANCE = [], charaMotionOffset_FACIAL = [];

    public bool cyalumeColorOverride;
    public Color cyalumeColor = Color.White;
    public List<SceneObject?> stageTemplate_BASE = [], stageTemplate_LIGHT = [], stageTemplate_UVANIM = [], stageTemplate_SCREEN = [],
        stageTemplate_CYALUME = [], stageTemplate_ORDERLIGHT = [];
    public List<SceneObject?> stageDeco_BASE = [], stageDeco_LIGHT = [], stageDeco_UVANIM = [], stageDeco_SCREEN = [],
        stageDeco_CYALUME = [], stageDeco_ORDERLIGHT = [];
    public List<string> stageHideObjects = [];
    public List<SceneObject?> backScreen_FX = [];
    public List<Texture?> backScreen_LowTex = [], circlingFX_Tex = [], fallingFX_Tex = [];
    public ClipPlayer? backScreen_CameraAnim;
    public Zl2DEffect? effect_INTRO;
    public ZethLiveParam_Intro? info_INTRO;
    public ZlKizunaCut? charaPerformance_KIZUNA;

    private readonly List<SceneObject> m_pOwnObjects = [];

    public float FLOOR_YHEIGHT => floorYHeight;

    public float MODELSHADOW_YHEIGHT => floorYHeight + ZlDef.c_fMODELSHADOW_LIFT;

    public float FLOORCIRCLE_YHEIGHT => floorYHeight + ZlDef.c_fFLOORCIRCLE_LIFT;

    public float FLOORCIRCLINGFX_YHEIGHT => floorYHeight + ZlDef.c_fFLOORCIRCLINGFX_LIFT;

    /// <summary>Makes an object one of those that <see cref="DisposeGameObjects"/> destroys, wherever it is by then.</summary>
    public SceneObject Own(SceneObject pObject)
    {
        m_pOwnObjects.Add(pObject);
        return pObject;
    }

    /// <summary>Also for a record that was only half filled.</summary>
    public void DisposeGameObjects()
    {
        m_pOwnObjects.ForEach(own => EngineObject.Destroy(own));
        m_pOwnObjects.Clear();
    }
}

/// <summary>The rig of a split screen's camera.</summary>
public record ZlViewSliceCamera(string cameraBoneName, ClipPlayer? cameraTemplate);

/// <summary>One idol on the stage, with her clips and her cuts.</summary>
public class ZethLiveAssetOut_Chara
{
    public SceneObject? pCharaTemplate;
    public int sCharaId;
    public string pSkelType = "";
    public float fSkelSize = 1, fHeightScale = 1;
    public Clip? pMotion_DANCE, pMotion_FACIAL;
    public List<ZlPerformanceCut> pPerformOutro = [], pPerformSkill = [];
}

/// <summary>The pair of a bond's cut, and the picture of their words.</summary>
public class ZethLiveAssetKizunaSerif
{
    public Texture? pSerifTexture;
    public List<int> pKizunaCharaIds = [];
}
