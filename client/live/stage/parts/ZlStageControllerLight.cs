namespace Troupe.Client;

/// <summary>Beams or lamps, with a colour of their own.</summary>
[FrameOrder(c_sFRAME_ORDER)]
public class ZlStageControllerLight : ZlStageControllerBase
{
    public override ZlDef.eSTAGETYPE GetStageType() => ZlDef.eSTAGETYPE.LIGHT;

    public void Init(SceneObject pStageObject) => InitBase(pStageObject, enableSharedMaterials: false);
}
