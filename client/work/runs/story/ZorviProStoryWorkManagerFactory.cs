/*
 * Puts together what a main quest needs to run: views, tips, menu and the executer of its weeks.
 * The views are created first, because the executer takes its motivation gainer and its working
 * view from them. Assemble then joins context, views and executer into the manager.
 */
namespace Kv.Work;

/// <summary>Builds the loop of a main quest.</summary>
public sealed class ZorviProStoryWorkManagerFactory(
    KvMasterMainQuest masterMainQuest, IWorkContextRepository contextRepository, AutoModeFlag autoModeFlag, int autoInputIntervalMilliSec,
    KvCallbackStack backKeyCallbackStack, IViewProvider viewProvider, IWorkViewSettings workViewSettings)
    : WorkManagerFactory(masterMainQuest, contextRepository, autoModeFlag, autoInputIntervalMilliSec, backKeyCallbackStack, viewProvider,
        workViewSettings)
{
    private readonly KvMasterMainQuest quest = masterMainQuest;

    /// <summary>
    /// Suspending only requests My Page and sends nothing itself, while aborting goes through
    /// AskToAbort with the cancel call.
    /// </summary>
    public static WorkMenuDialog.Parameter CreateWorkMenuDialogParameter(WorkContext context) => new()
    {
        Context = context,
        SuspendButtonText = KvLocalizeManager.Format(KvLocalizeCode.c_WORK__WORK_MENU_BACK_TO_MYDESK),
        OnSuspend = _ => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE),
        OnAbort = _ => WorkCalls.AskToAbort(
            KvLocalizeManager.Format(KvLocalizeCode.c_WORK__CANCEL_PRODUCE_NORMAL), KvAPIDef.eAPITYPE.WORK_CANCEL, null),
    };

    public override async ValueTask<WorkManager> CreateAsync(WorkContext context, SceneObject viewRoot, IFadeEffect fadeEffect,
        Observable<Unit> playerInput, CancellationToken ct)
    {
        KvScreenConfirmPrepare.KeepNamesForResult(quest);
        var views = await CreateViewsAsync(context, viewRoot, fadeEffect, playerInput, new MasterQuestWorkProvider<KvMasterMainQuestWork>(),
            KvMasterManager.GetMasterData<KvMasterMainQuestMotivation>()[quest.motivationId], new ZorviProStoryTipsEventHandler(),
            CreateWorkMenuDialogParameter(context), ct);
        // The friendship and trust amounts are neighbouring ints, so swapping them would compile
        // and give each bond the other's experience.
        return Assemble(context, views,
            new ZorviProStoryWorkExecuter(views.Gainer, quest.acquireFriendshipExp, quest.acquireTrustExp, views.Working, AutoModeFlag));
    }
}
