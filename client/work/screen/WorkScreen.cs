/*
 * Plays one run from loading to hand-over. The starter leaves a Parameter with SetInputParameter
 * before requesting the screen; OnCreated takes it and registers LoadAsync as the loading process,
 * which gets the context and has the factory build the manager. OnStarted then begins RunAsync,
 * which plays that manager and passes its context to OnCompleted. The two tasks share manager and
 * hasNoRun, so loading must be done by the time RunAsync reads them.
 */
namespace Kv.Work;

/// <summary>
/// Hosts a run of any kind. Its starter hands over where the run comes from and how its loop is built; the screen plays the loop and
/// hands the finished run back.
/// </summary>
public class WorkScreen : Component
{
    public const int DefaultAutoInputIntervalMilliSec = 300;

    public class Parameter
    {
        public required IWorkContextProvider WorkContextProvider { get; set; }
        public required IWorkManagerFactory WorkManagerFactory { get; set; }
        public required Action<WorkContext> OnCompleted { get; set; }
        public Action? OnBackKeyPressed { get; set; }

        /// <summary>May request another screen, and then answers false: no loop is built.</summary>
        public Predicate<WorkContext>? OnContextProvided { get; set; }

        /// <summary>Runs when the screen goes, for whatever reason.</summary>
        public Action? OnExit { get; set; }
    }

    private static readonly KvHandover<Parameter?> s_input = new();

    [Set] private KvScreen screen;
    [Set] private SceneObject viewRoot;
    [Set] private FadeEffectBehaviour fadeEffect;

    private Parameter? inputParameter;
    private WorkManager? manager;
    /// <summary>
    /// Tells apart the two ways to end up without a manager: a missing context, which sends the
    /// player home, and a hook that answered false, after which RunAsync does nothing more.
    /// </summary>
    private bool hasNoRun;

    /// <summary>Null until the screen has loaded.</summary>
    public WorkContext? Context => manager?.Context;

    /// <summary>Serves one screen.</summary>
    public static void SetInputParameter(Parameter parameter) => s_input.Leave(parameter);

    protected override void OnCreated()
    {
        var input = s_input.Take()
            ?? throw new WorkPartException("WorkScreenへの遷移前にWorkScreen.SetInputParameter()を実行してください");
        inputParameter = input;
        KvLoadingManager.SetLoadingProcessOnAwake(() => KvAwait.Start(LoadAsync(input, Lifetime).AsTask()));
    }

    protected override void OnStarted()
    {
        screen.NeedsEveryCall = true;
        screen.OnBackKeyPressed(inputParameter?.OnBackKeyPressed);
        KvAwait.Start(RunAsync(Lifetime).AsTask());
    }

    protected override void OnDestroyed()
    {
        KvCommonBgManager.I?.HideImageBackground();
        if (KvUIAudioPlayer.I != null) KvUIAudioPlayer.UnloadAllVoice();
        // Still null if OnCreated threw for want of a parameter, hence the check.
        inputParameter?.OnExit?.Invoke();
    }

    private async ValueTask LoadAsync(Parameter input, CancellationToken ct)
    {
        WorkContext? context = null;
        // A failed provider is logged and leaves the context null, so loading goes on and RunAsync
        // can tell the player. Cancellation is let through.
        try { context = await input.WorkContextProvider.ProvideAsync(ct); }
        catch (Exception e) when (e is not OperationCanceledException) { Log.Plain($"no run to play: {e}"); }

        // A screen that the hook requests any earlier would be dropped.
        await UntilIdle(ct);
        if (context is not null && input.OnContextProvided?.Invoke(context) == false) return;
        hasNoRun = context is null;
        try
        {
            var playerInput = Observable.EveryUpdate().Where(_ => Input.PointerPressed());
            if (context is not null) manager = await input.WorkManagerFactory.CreateAsync(context, viewRoot, fadeEffect, playerInput, ct);
        }
        finally
        {
            // Reached even when the factory throws, so a failed build does not leave the loading
            // open. Once the token is cancelled, the loading is left alone.
            if (!ct.IsCancellationRequested) KvLoadingManager.EndLoading();
        }
    }

    private async ValueTask RunAsync(CancellationToken ct)
    {
        KvCommonBgManager.I!.SetCommonBgActive(false);
        if (manager is not null) await manager.RunAsync(ct);
        // OnCompleted may ask for another screen, so the UI has to be idle here as well.
        await UntilIdle(ct);
        if (manager is not null) inputParameter!.OnCompleted(manager.Context);
        else if (hasNoRun) SendHome();
    }

    private static void SendHome()
    {
        KvWorkPartDaemonContainer.Farewell = null;
        KvDialogErrorMessageWindow.SetTexts(KvLocalizeManager.Format(KvLocalizeCode.c_WORK__SAVE_LOST));
        // With an empty callback for the back key, the button added below is the way out.
        KvDialogCommonWindowBase.SetOnPressBackKey(KvCallbackStack.EmptyCallback);
        KvDialogCommonWindowBase.AddButton(false, KvLocalizeCode.c_COMMON__TO_MYDESK,
            () => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE));
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW);
    }

    /// <summary>
    /// A missing UI manager counts as idle: the call then gives null, and null != false is true.
    /// </summary>
    private static Frames.FrameWait UntilIdle(CancellationToken ct) => Frames.Until(() => KvUIManager.I?.InternalIsIdle() != false, ct);
}
