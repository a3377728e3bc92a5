namespace Troupe.Client;

/// <summary>
/// How a song's 3D show is put together on one size of stage, as its data bundle holds it. Texts name assets of the bundles.
/// </summary>
public class ZlSettings
{
    /// <summary>That of its file, which ends with the size of the stage.</summary>
    public string name = "";
    public bool fixToFps30, flipCharaPos;
    public float floorYHeight;
    public string timelineScriptPath = "", cameraBoneName = ZlDef.s_CAMERABONENAME, cameraTemplatePath = "";
    public List<ZlSettingsViewSliceCamera> viewSliceCameras = [];
    public string charaFootLBoneName = "", charaFootRBoneName = "", charaFacialBoneName = "";

    /// <summary>By slot.</summary>
    public List<ZlSettingsChara> charaPackList = [];

    public string stagePackDirectory = "", stageDecoPackDir = "";
    public List<string> stageTemplate_BASE = [], stageTemplate_LIGHT = [], stageTemplate_UVANIM = [], stageTemplate_SCREEN = [],
        stageTemplate_CYALUME = [], stageTemplate_ORDERLIGHT = [];
    public List<string> stageDeco_BASE = [], stageDeco_LIGHT = [], stageDeco_UVANIM = [], stageDeco_SCREEN = [], stageDeco_CYALUME = [],
        stageDeco_ORDERLIGHT = [];

    /// <summary>Paths below the stage's root.</summary>
    public List<string> stageHideObjects = [];
    public List<string> BackScreen_FXPath = [], BackScreen_TexPath = [], circlingFX_Tex = [], fallingFX_Tex = [];
    public string BackScreen_CamAnimPath = "";
    public ZlSettingsIntro effect_INTRO = new();
    public ZlSettingsAnimOffset animOffset = new();
}

/// <summary>An idol's place, and by how many sixtieths of a second her dance and her face are delayed.</summary>
public class ZlSettingsChara
{
    public Vector3 vPos;
    public string pMotionFbxPath_DANCE = "", pMotionFbxPath_FACIAL = "";
    public float fMotionFrameOffset_DANCE, fMotionFrameOffset_FACIAL;
}

/// <summary>The title card and its seconds.</summary>
public class ZlSettingsIntro
{
    public string pTemplate2D_Path = "";
    public float fStartTime, fDuration;
}

/// <summary>Which of the idols' delays count, and who gets which.</summary>
public class ZlSettingsAnimOffset
{
    public bool enable_DANCE, enable_FACIAL;
    public ZlDef.eANIMOFFSET_TYPE offsetType;
}

/// <summary>A camera of a split screen.</summary>
public class ZlSettingsViewSliceCamera
{
    public string cameraBoneName = "", cameraTemplateObjPath = "";
}
