/*
 * Counts up the experience after a clear, then prepares the way out in NextProcess. The follow-up
 * is chosen first, and an elected appeal time is then put in front of it, so both the encore and
 * the return to work can pass through it.
 */
using static Troupe.Client.KvDef;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The last page after a clear. It leads to the encore or back to work, by way of the appeal time where one was won.</summary>
public class KvScreenChallengeStageCompletionExp : KvScreenChallengeStagePage<EventStageCompletionExp>
{
    protected override float AutoSeconds => 2;

    protected override void Initialize(EventStageCompletionExp pPanel)
    {
        var frame = Group.frame;
        pPanel.Init(DataSet, frame.PerformanceIdolSprite, frame.PerformanceCharacter, frame.PerformanceCardIndex, KvStageReward.AutoClose);
    }

    protected override void NextProcess()
    {
        var next = DataSet.HasEncoreStage ? eSCREENPATHTYPE.EVENT_STAGE_OPENING : eSCREENPATHTYPE.WORK;
        if (DataSet.HasEncoreStage)
        {
            DataSet.SetStageOpeningParameter();
            KvScreenWorkGroup.SetRecentStageType(eEVENT_STAGE_TYPE.ENCORE_STAGE);
        }
        else KvScreenWorkGroup.FinishChallengeStage(new() { motivaions = [.. DataSet.motivationList] });

        bool isElected = KvStage.IsElected(DataSet.Result.GetAppealTime());
        // The chosen screen goes in as the follow-up and the returned one is requested instead:
        // EVENT_STAGE_OPENING is handed over for an encore, WORK otherwise.
        if (isElected) next = DataSet.SetAppealTimeParameter(next);
        DataSet.Result.UpdateUserDetail(isElected);
        KvUIManager.ReqScreen(next, isElected ? KvLoadingManager.eLOADTYPE.NONE : KvLoadingManager.eLOADTYPE.SCREEN_SHORT);
    }
}
