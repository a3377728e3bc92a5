namespace Troupe.Client;

/// <summary>Something built: a floor, steps, a wall.</summary>
[FrameOrder(c_sFRAME_ORDER)]
public class ZlStageControllerStandard : ZlStageControllerBase
{
    public override ZlDef.eSTAGETYPE GetStageType() => ZlDef.eSTAGETYPE.STANDARD;

    public void Init(SceneObject pStageObject) => InitBase(pStageObject, enableSharedMaterials: true);
}
