using Troupe.Client;
using Troupe.Server;

namespace Troupe;

/// <summary>The weeks of a main quest.</summary>
internal static class WorkScenarios
{
    /// <summary>Starts a quest with the first deck and works all its weeks by the rules, without a screen: the live top can follow.</summary>
    internal static Driver SaveWorkedRun(this Driver game, int questId = 1)
    {
        var param = FirstDeckOn(questId);
        var plan = game.Ask(server => server.Get<Work>().Start(server.Visit, param.CreateStartRequest()));
        var run = KvWorkPartDataStore.Create(param, plan, new (Engine.Color, Engine.Color)[KvScreenWorkGroup.c_WORK_NUM]);
        var (logic, idols) = (run.GetLogic(), run.GetIdolModels());
        for (; !run.GetQuestModel().IsFinished(); run.GetQuestModel().ToNextWeek())
        {
            logic.Reset();
            logic.DecideIdolsFeeling();
            var chosen = idols[logic.CalcSelectIdolIndex(idols)];
            chosen.SetIsSelected(true);
            logic.AssignIdolsToWorksWithoutSelected();
            chosen.SetAssignedWork(chosen.GetDesiredWorkModel());
            logic.UpdateAssignInfo();
            logic.CalcAndSetNextParameters(bSimulate: false);
            run.GetLog().UpdateLog(idols);
            foreach (var idol in idols) idol.AcquireMotivation();
            chosen.AcquireTrustExp();
            foreach (var bond in run.GetKizunaModels().GetKizunas()) bond.AcquireKizunaExp();
        }
        run.SetScreen(KvScreenWorkGroup.eSCREEN.RESULT);
        run.Save();
        KvScreenWorkGroup.ReloadDataStore();
        return game;
    }

    private static KvWorkPartInputParam FirstDeckOn(int questId) =>
        KvWorkPartInputParam.Create(KvWorkPartQuestInfo.CreateNormalQuestInfo(questId), KvDef.eQUEST_TYPE.NORMAL.GetUserDecks()[0].id);
}
