/*
 * Create gathers the actors and their effects into the players that ZlCut starts together, and may
 * pick one actor whose position feeds the camera offset. MainUpdate hands that position over
 * before the base steps the camera, which thus uses the current one.
 */
namespace Troupe.Client;

/// <summary>One idol's performance, or her closing scene.</summary>
public class ZlPerformanceCut : ZlCut
{
    private SceneObject? m_pCamOffsetTarget;
    private float m_fCamOffsetHeightScale = 1;

    public static ZlPerformanceCut Create(ZlPerformanceCutParam pParam, string pName)
    {
        var cut = new SceneObject(pName).Add<ZlPerformanceCut>();
        cut.Init(pParam, "AudioPlayer");
        cut.bHideOtherCharas = pParam.bHideOtherChara;
        // The actors come first: Take gives each model a ZlAnimationBase, by which the search for
        // effects passes it over.
        foreach (var actor in pParam.pActors) cut.TakeActor(actor, pParam.pFacialBoneName);
        // Effects within the models have clips of their own.
        foreach (var effect in cut.GetAllBelow<ClipPlayer>())
            if (effect.Default is not null && effect.Get<ZlAnimationBase>() is null)
                cut.m_pPlayers.Add(effect.Object.Add<ZlAnimationDigital>());
        // An index outside the list leaves the target null, and no offset is set.
        if (pParam.bCamOffsetEnable) cut.m_pCamOffsetTarget = pParam.pActors.ElementAtOrDefault(pParam.sCamOffsetObjId)?.charaAnim?.Object;
        cut.m_fCamOffsetHeightScale = pParam.fCamOffsetHeightScale;
        cut._ProcessCameraOffset();
        return cut;
    }

    public override void MainUpdate()
    {
        _ProcessCameraOffset();
        base.MainUpdate();
    }

    private void _ProcessCameraOffset()
    {
        if (m_pCamOffsetTarget != null) m_pCamAnim.SetCameraOffsetParam(true, m_pCamOffsetTarget.Position, m_fCamOffsetHeightScale);
    }
}
