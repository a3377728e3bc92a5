/*
 * Holds the auto-mode flag, back-key stack and view provider that one work screen shares with its
 * manager factory. A starter creates a session, builds the factory from these parts, calls
 * HandOver and only then requests the screen; OnExit disposes the flag and the stack.
 */
namespace Kv.Work;

/// <summary>What a starter makes for one work screen, and what ends with that screen.</summary>
internal sealed class WorkSession(bool auto)
{
    public AutoModeFlag AutoModeFlag { get; } = new(auto);

    public KvCallbackStack BackKeys { get; } = new();

    public IViewProvider Views { get; } = new ResourcesViewProvider("Work");

    public static void RequestScreen(KvDef.eLOADING_TIPS_TYPE tips)
    {
        KvScreenLoadingProduce.SetInstanceTipsType(tips);
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.WORK_NEW, KvLoadingManager.eLOADTYPE.SCREEN_PRODUCE);
    }

    /// <summary>Opens the screen that closes a run.</summary>
    public static void RequestResult(IWorkContext context, bool auto, Action<IWorkContext, AutoModeFlag> onNext)
    {
        // Set before the request, because the result screen takes its parameter as soon as it is
        // created. It gets auto mode as a plain bool and makes a flag of its own, since the work
        // screen's flag is disposed on exit.
        KvScreenDramaOnStageEventWorkResult.SetInputParameter(new()
        {
            Context = context, AutoEnabled = auto, AutoInputIntervalMilliSec = WorkScreen.DefaultAutoInputIntervalMilliSec, OnNext = onNext,
        });
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.EVENT_WORK_RESULT);
    }

    /// <summary>Prepares the next work screen, without requesting it.</summary>
    public void HandOver(IWorkContextProvider provider, IWorkManagerFactory factory, Action<WorkContext, AutoModeFlag> onCompleted,
                         Predicate<WorkContext>? onContextProvided = null) =>
        WorkScreen.SetInputParameter(new()
        {
            WorkContextProvider = provider, WorkManagerFactory = factory, OnContextProvided = onContextProvided,
            OnBackKeyPressed = BackKeys.Invoke, OnCompleted = context => onCompleted(context, AutoModeFlag),
            OnExit = () => Disposable.Dispose(AutoModeFlag, BackKeys),
        });
}
