using Kv;
using Kv.TapEffect;

namespace Troupe.Client;

/// <summary>
/// The screen on which every drama plays. It fetches what the drama needs, hosts the story with its menu, tells the server of its
/// end and goes on to the screen that the caller named.
/// </summary>
public partial class KvScreenCharageki : Component
{
    public enum eCHARAGEKITYPE { SPECIFIC_CHARA, DRAMA_ID }

    private const string paramCharagekiResourcePath = "PersistentCharageki/";
    private const float paramAutoTapTime = 5, paramDoubleTapTill = 0.3f, c_BGM_FADE = 0.3f;

    private static readonly KvHandover<KvCharagekiInputParam?> s_input = new();
    private static bool isCharagekiSkipped;

    [Set] public KvScreen screen;

    /// <summary>Hides that nothing is there before and after the story.</summary>
    [Set] public SceneObject curtain;

    /// <summary>The screen goes straight to its end.</summary>
    public bool skipCharageki;

    private readonly KvCharagekiOutputParam outputParam = new();
    private readonly KvCharagekiInputHandler inputHandler = new();
    private readonly List<KvScreenCharagekiDialogBase> openedDialogs = [];
    private KvCharagekiInputParam input;
    private int errorHandlerId;
    private bool ignoreInputOnThisFrame, hasEnded;

    private static VMState? Machine => CharagekiManager.I?.GetVMState();

    /// <summary>To be called before the screen is requested.</summary>
    public static void SetInputParam(KvCharagekiInputParam pInputParam) => s_input.Leave(pInputParam);

    /// <summary>
    /// Asks about the voices first, if that is wanted and not yet settled. The callback never comes if the player backs out.
    /// </summary>
    public static void PrepareCharageki(KvCharagekiInputParam pInputParam, bool bIsConfirmDialog, Action? pCloseDialog)
    {
        if (!bIsConfirmDialog || !KvDialogConfirmVoiceDownload.TryOpenDialog(pInputParam, pCloseDialog)) pCloseDialog?.Invoke();
    }

    /// <summary>Stores the record and requests the screen.</summary>
    public static void Request(KvCharagekiInputParam pInputParam)
    {
        SetInputParam(pInputParam);
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.CHARAGEKI);
    }

    public static void SetCharagekiSkipFlag(bool bIsSkipped) => isCharagekiSkipped = bIsSkipped;

    protected override void OnCreated()
    {
        input = s_input.Peek() ?? new();
        KvLoadingManager.SetLoadingProcessOnAwake(OnLoading, false);
        KvLoadingManager.ShowProgress(input.showProgress);
    }

    protected override void OnStarted()
    {
        screen.OnBackKeyPressed(CbOnBackKey);
        if (loadState != eLOADSTATE.END) return;
        if (!input.stopBgmOnCharagekiEnd) KvUIAudioPlayer.StopBgm(c_BGM_FADE);
        if (skipCharageki) EndCharageki();
        else StartCharageki();
    }

    protected override void OnFrame()
    {
        if (isGuiReady && !isUiHidden && rootUI != null) rootUI.Active = true;
        UpdateBgmRequests();
        inputHandler.MouseDown = Input.PointerPressed();
        inputHandler.MouseUp = openedDialogs.Count == 0 && !ignoreInputOnThisFrame && Input.PointerReleased();
        ignoreInputOnThisFrame = false;
    }

    protected override void OnDestroyed()
    {
        // An error or the turn of the day may take the player away in the middle of a story.
        Destroy(CharagekiManager.I?.rootObject);
        if (!hasEnded) ReleaseAssets();
        isCharagekiSkipped = false;
        if (ReferenceEquals(s_input.Peek(), input) && KvUIManager.I?.nextScreenName != Object.Name) s_input.Take();
    }

    private void StartCharageki()
    {
        CharagekiManager.OnInitializedEnvironment(environment =>
            environment.SetVarClassValue(Kv.Environment.c_RESERVED_VAR_NAME_SELECTION, -1, true));
        CharagekiManager.OnInitializeExternalData(() => externalData.ForEach(CharagekiManager.RegisterExternalData));
        CharagekiManager.OnBeforeCharagekiStart(InitializeGui);
        CharagekiManager.AudioSetCallbackPlay(CbCharagekiOnPlayAudio);
        CharagekiManager.AudioSetCallbackGetLength(CbGetAudioLength);
        CharagekiManager.AudioSetCallbackStop(CbCharagekiOnStopAudio);
        CharagekiManager.OnCharagekiEnd(EndCharageki);
        CharagekiManager.OnCharagekiError(ErrorCharageki);

        var provider = new ExternalDataProvider();
        CharagekiManager.StartCharagekiTemplate(new()
        {
            ScriptData = mainScript, ResourceBasePath = paramCharagekiResourcePath, InputHandler = inputHandler,
            CommandSetFactory = new DefaultCommandSetFactory(provider), ExternalDataProvider = provider,
            AutoTapInterval = paramAutoTapTime, DoubleTapDuration = paramDoubleTapTill, IsDebugMode = KvDebug.isDebug,
        });
        if (CharagekiManager.I is not { } story)
        {
            ShowLoadingError();
            return;
        }
        curtain.Active = false;
        errorHandlerId = KvErrorHandler.RegisterErrorHandler(HandleLog);
        if (KvTapManager.Instance is not { } taps) return;
        taps.TargetCamera = story.charagekiCamera;
        taps.OnTapEffectInstantiated += InitTapEffectForCharageki;
    }

    /// <summary>What goes wrong while a story plays is the story's error, and opens no second window.</summary>
    private static LogKind HandleLog(string message, LogKind kind)
    {
        if (kind is LogKind.Plain or LogKind.Warning || Machine is not { } machine) return kind;
        machine.SetError(message);
        return LogKind.Warning;
    }

    private void ErrorCharageki(string error)
    {
        Log.Warning($"drama {input.dramaId} stopped near {Machine?.Source.File}({Machine?.Source.Line}): {error.TrimEnd()}");
        ReqDialog("Dialog/DialogCharagekiError");
    }

    /// <summary>Opens one of the story's own dialogs, on its front canvas; the story stands until that is gone.</summary>
    private void ReqDialog(string dialogPath)
    {
        var made = KvResourceManager.LoadResource<SceneObject>(dialogPath)?.Copy(KvDef.CharagekiGetCanvasObject(CommonDef.eBASEID.SECOND));
        if (made?.Get<KvScreenCharagekiDialogBase>() is not { } dialog) return;
        KvDef.SetButtonEnabled(made, true, true);
        bool pauses = Machine is { Pause: false };
        if (pauses) Machine!.Pause = true;
        dialog.OnDialogDestroyed += () =>
        {
            if (pauses) Machine?.Pause = false;
            openedDialogs.Remove(dialog);
        };
        openedDialogs.Add(dialog);
    }

    private void EndCharageki()
    {
        if (hasEnded) return;
        hasEnded = curtain.Active = true;
        outputParam.selectedIDList = [.. CharagekiManager.I?.GetSelectedIdList() ?? []];
        ReleaseAssets();
        ExitScreenCharageki();
    }

    private void ReleaseAssets()
    {
        if (KvTapManager.Instance is { } taps)
        {
            taps.TargetCamera = Camera.Main;
            taps.OnTapEffectInstantiated -= InitTapEffectForCharageki;
        }
        KvErrorHandler.DeleteErrorHandler(errorHandlerId);
        foreach (var dependency in mainHandle?.Dependencies.ToArray() ?? []) dependency.Unload(true);
        mainHandle?.Unload(true);
        mainHandle = null;
        if (hasEnded && !input.stopBgmOnCharagekiEnd) outputParam.loadedAudioData = audioData;
        else audioData.Destroy();
        externalData.Clear();
    }

    private void ExitScreenCharageki()
    {
        if (input.AlternativeEndAction is { } instead)
        {
            input.AlternativeEndAction = null;
            instead();
            return;
        }
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseEndDrama>(KvAPIDef.eAPITYPE.DRAMA_ENDING, answer =>
        {
            input.AdditionalEndAction?.Invoke(answer, outputParam);
            KvUIManager.ReqScreen(input.nextScreen, input.endLoadingType);
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        }, new KvRequestEndDrama { drama_id = input.dramaId, is_skipped = isCharagekiSkipped });
        isCharagekiSkipped = false;
    }
}
