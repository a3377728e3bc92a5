namespace Troupe.Client;

/// <summary>What any cut is made of; what is null is left out. The cut takes over the objects and the cue sheet.</summary>
public abstract class ZlCutParam
{
    public float fDuration, fCamPers = ZlDef.s_CAMERAPERS;
    public bool bHideStage;
    public ClipPlayer? pCamAnim, pFx2D;
    public string pCamBoneName = ZlDef.s_CAMERABONENAME, pFacialBoneName = "";
    public List<ZlCutActor> pActors = [];
    public Texture? pTexForBG2D;
    public KvAudioAcb? pAudioAcb;
    public List<ZlAudioKey> pAudioKeyList = [];
}

/// <summary>A model in a cut, whose default clip is its motion.</summary>
/// <param name="vPos">Null for where the model stands by itself.</param>
public record ZlCutActor(ClipPlayer? charaAnim, Clip? charaFacial, float fSkeletonSize = 1, Vector3? vPos = null);

public class ZlPerformanceCutParam : ZlCutParam
{
    public bool bHideOtherChara, bCamOffsetEnable;

    /// <summary>The actor about whom the camera is scaled.</summary>
    public int sCamOffsetObjId;
    public float fCamOffsetHeightScale = 1;
}

public class ZlKizunaCutParam : ZlCutParam
{
    public List<ClipPlayer?> pPropTemplates = [];
    public ZlKizunaParamSerifAnim pSerifAnim = new();

    public ZlKizunaCutParam()
    {
        fCamPers = ZlDef.s_fKIZUNA_CAMERAPERS;
        pFacialBoneName = "j_head";
    }
}

/// <summary>The picture of a pair's words, the animation that brings it in, its object in there, and the seconds before it.</summary>
public class ZlKizunaParamSerifAnim
{
    public Texture? pTextTex;
    public ClipPlayer? pAnimTemplate;
    public string pTextObjName = "";
    public float fDelay;
}
