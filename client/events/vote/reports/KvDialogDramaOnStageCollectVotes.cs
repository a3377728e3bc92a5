/*
 * Wires two buttons that lead to other screens: one goes straight to the choice of production, the
 * other first stores the limited missions as the opening tab and this event as the way back.
 */
namespace Troupe.Client;

/// <summary>The ways to vote items: producing, and the missions of limited time.</summary>
public sealed class KvDialogDramaOnStageCollectVotes : KvDialogDramaOnStageBase
{
    [Set] private KvButtonFast produce, mission;

    protected override void OnStarted()
    {
        produce.OnClickUp(() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.PRODUCE_SELECT));
        mission.OnClickUp(() =>
        {
            KvScreenMission.SetInitialType(KvScreenMission.eMISSION_TYPE.LIMITED);
            KvScreenMission.SetReturnScreen(KvScreenDef.eSCREENPATHTYPE.DRAMA_ON_STAGE);
            KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MISSION);
        });
    }
}
