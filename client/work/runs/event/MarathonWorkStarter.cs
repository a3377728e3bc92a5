/*
 * Leads an event's run from its start to its stage. Both public starters choose words and screens
 * and call StartWork, which registers the restart parameter, hands the run to a work screen and
 * requests that screen. When the weeks are done the result screen opens, and leaving it runs
 * EndAsync, which reports the end, fetches the stage's result and requests the stage screen. A new
 * story interrupts this once: StartWork is then called again from the story's end with the same
 * context.
 */
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Kv.Work;

/// <summary>
/// Plays an event's run: a story that is new, the weeks, their result, and then the event's stage. The two kinds of event differ only in
/// words and screens.
/// </summary>
public static class MarathonWorkStarter
{
    /// <param name="charagekiInputParam">Played before the first week if it is marked as new.</param>
    /// <param name="latestAppealTime">Replaces the one that a saved run holds.</param>
    public static void StartMarathonWork(
        KvMasterMarathonQuest masterQuest, IWorkContextProvider workContextProvider, IWorkContextRepository contextRepository, bool auto,
        int autoInputIntervalInMilliSec, KvCharagekiInputParam? charagekiInputParam, KvResponseEventAppealTime? latestAppealTime)
    {
        var stageSettings = StageViewSettings.CreateMarathon();
        StartWork(masterQuest, workContextProvider, contextRepository, auto, autoInputIntervalInMilliSec, charagekiInputParam,
            WorkViewSettings.CreateDefault(), stageSettings, MARATHON_TOP, latestAppealTime,
            (context, flag) => KvAwait.Start(EndAsync(masterQuest, stageSettings, MARATHON_EVENT_STAGE, context, flag).AsTask()));
    }

    /// <inheritdoc cref="StartMarathonWork"/>
    public static void StartDramaOnStageWork(
        KvMasterMarathonQuest masterQuest, IWorkContextProvider workContextProvider, IWorkContextRepository contextRepository, bool auto,
        int autoInputIntervalInMilliSec, KvCharagekiInputParam? charagekiInputParam, KvResponseEventAppealTime? latestAppealTime)
    {
        var workSettings = WorkViewSettings.CreateDefault();
        var stageSettings = StageViewSettings.CreateDramaOnStage();
        workSettings.GoalName = KvLocalizeManager.Format(KvLocalizeCode.c_DRAMA_ON_STAGE__EVENT__PERFORMANCE);
        StartWork(masterQuest, workContextProvider, contextRepository, auto, autoInputIntervalInMilliSec, charagekiInputParam,
            workSettings, stageSettings, DRAMA_ON_STAGE_EVENT_TOP, latestAppealTime,
            (context, flag) => KvAwait.Start(EndAsync(masterQuest, stageSettings, DRAMA_ON_STAGE_EVENT_STAGE, context, flag).AsTask()));
    }

    /// <param name="onCompleted">Runs when the player leaves the run's result.</param>
    public static void StartWork(
        KvMasterMarathonQuest masterQuest, IWorkContextProvider workContextProvider, IWorkContextRepository contextRepository, bool auto,
        int autoInputIntervalInMilliSec, KvCharagekiInputParam? charagekiInputParam, IWorkViewSettings workViewSettings,
        IStageViewSettings stageViewSettings, KvScreenDef.eSCREENPATHTYPE screenOnSuspended, KvResponseEventAppealTime? latestAppealTime,
        Action<IWorkContext, AutoModeFlag> onCompleted)
    {
        // The completion callback clears the restart parameter first, so from the result screen on
        // WorkRestartSetUp does nothing, even though the save still exists.
        var run = new MarathonWorkRestarter.Parameter(masterQuest, workViewSettings, stageViewSettings, autoInputIntervalInMilliSec,
            screenOnSuspended, (context, flag) =>
            {
                MarathonWorkRestarter.ClearRestartParameter();
                WorkSession.RequestResult(context, flag.IsEnabled, onCompleted);
            });
        // The restart parameter and the handover must both be in place before the screen is
        // requested.
        MarathonWorkRestarter.SetRestartParameter(run);
        MarathonWorkRestarter.HandOver(run, workContextProvider, contextRepository, auto, OnContextProvided);
        WorkSession.RequestScreen(KvDef.eLOADING_TIPS_TYPE.MARATHON_EVENT);

        // Returns true for a run that goes on at once, and false when the story's screen has been
        // requested in its place.
        bool OnContextProvided(WorkContext context)
        {
            if (charagekiInputParam is not { isNewCharageki: true } story)
            {
                MarathonWorkRestarter.FoldInTrust(context);
                // Replaces the saved value even with null, so an appeal time that is no longer
                // reported does not survive in the save.
                context.SubContextRegistry.Find<AppealTimeContext>()?.AppealTime = latestAppealTime;
                return true;
            }
            // The run already exists on the server if it has just been started, so it is saved
            // before the story; closing the app during the story then doesn't lose it.
            contextRepository.Store(context);
            story.checkIsNew = false;
            // Passes the context itself, so no second start is sent, and a null story, so the next
            // pass takes the branch above. Auto mode is read afresh when the story ends.
            story.AdditionalEndAction = (_, _) => StartWork(masterQuest, new FromValueWorkContextProvider(context), contextRepository,
                KvWorkAutoMode.IsAuto, autoInputIntervalInMilliSec, null, workViewSettings, stageViewSettings, screenOnSuspended,
                latestAppealTime, onCompleted);
            KvScreenCharageki.SetInputParam(story);
            KvCommonBgManager.I!.SetCommonBgActive(false);
            KvUIManager.ReqScreen(CHARAGEKI, KvLoadingManager.eLOADTYPE.SCREEN_PRODUCE);
            return false;
        }
    }

    /// <summary>The save stays until the stage has been played: killed before that, the run comes back to its result.</summary>
    private static async ValueTask EndAsync(KvMasterMarathonQuest quest, IStageViewSettings settings,
                                            KvScreenDef.eSCREENPATHTYPE stageScreen, IWorkContext context, AutoModeFlag autoModeFlag)
    {
        // The current screen here is the run's result; its lifetime cancels the calls below if it
        // goes away.
        var ct = KvUIManager.GetCurrentScreen()!.Lifetime;
        ulong unitId = context.ProduceUnit.UnitId;
        // Looked up before anything is sent: with an unknown deck the method throws while the run
        // is still open on the server and the save is untouched.
        var deck = Array.Find(KvUserData.GetUserDecks().GetClonedDecks(KvUserDecks.Category.Marathon), x => x.id == unitId)
            ?? throw new WorkPartException($"存在しないイベントデッキIDです : {unitId}");
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        // The end of the work is reported before the stage is asked for. If either call throws,
        // the deletion below is not reached.
        await WorkCalls.SendAsync<KvResponseWorkEnd>(KvAPIDef.eAPITYPE.MARATHON_WORK_END,
            new KvRequestWorkEnd { eventId = quest.marathonId, assignments = context.ListAssignments() }, autoModeFlag, ct);
        var result = await WorkCalls.SendAsync<KvResponseMarathonEventStageResult>(KvAPIDef.eAPITYPE.MARATHON_EVENT_STAGE,
            new KvRequestMarathonGeneric { user_id = KvDef.GetUserID(), marathonId = quest.marathonId }, autoModeFlag, ct);
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        new PersistentWorkContextRepository().Delete();

        KvMotivation[] motivations = [.. context.ProduceUnit.Idols.Select(idol => new KvMotivation(context.MotivationOf(idol).Value))];
        var elected = result.user.marathon.appealTime;
        // Read after both calls, so a switch made while they were running still counts.
        bool auto = autoModeFlag.IsEnabled;
        // The parameter is set before the request at the end, on the class that belongs to the
        // requested screen.
        if (stageScreen == MARATHON_EVENT_STAGE)
            KvScreenMarathonEventStage.SetParameter(new(settings, quest, result, deck, motivations, elected, auto));
        else KvScreenDramaOnStageEventStage.SetParameter(new(settings, quest, result, deck, motivations, elected, auto));
        KvEventContainer.I.CurrentEventId = quest.marathonId;
        KvUIManager.ReqScreen(stageScreen);
    }
}
