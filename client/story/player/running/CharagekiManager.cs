using System.Text;

namespace Kv;

/// <summary>
/// Plays one story: compiles its script, runs the machine each frame, and turns taps and time into the machine's flags. It ends
/// with exactly one call of the end callback; after an error, only when told to.
/// </summary>
public partial class CharagekiManager : Component
{
    private static Action? cbOnCharagekiEnd, cbOnInitializeExternalData, cbOnBeforeCharagekiStart, cbAudioOnTap;
    private static Action<Environment>? cbOnInitializedEnvironment;
    private static Action<string>? cbOnError;
    private static Action<SoundArgs>? cbAudioPlay;
    private static Func<SoundArgs, long>? cbGetAudioLength;
    private static Action<CommonDef.eSOUNDTYPE, float>? cbAudioStop;

    [Set] public SceneObject rootObject;
    [Set] public Camera charagekiCamera;
    [Set] public Image fadeImage;

    private readonly Dictionary<string, ExternalData> externDataList = [];
    private readonly List<Backlog> backlogList = [];
    private readonly List<int> selectedIDList = [];
    private CharagekiArgument? argument;
    private VMState? vmState;
    private bool hasEnded;

    public static CharagekiManager? I { get; private set; }

    public ICharagekiInputHandler InputHandler => argument!.InputHandler;
    public IExternalDataProvider ExternalDataProvider => argument!.ExternalDataProvider;

    // ---- callbacks: set before the start, and forgotten with the story -----------------------------------

    public static void OnCharagekiEnd(Action cbOnEnd) => cbOnCharagekiEnd = cbOnEnd;
    public static void OnInitializedEnvironment(Action<Environment> callback) => cbOnInitializedEnvironment = callback;
    public static void OnInitializeExternalData(Action callback) => cbOnInitializeExternalData = callback;
    public static void OnBeforeCharagekiStart(Action cbPreStart) => cbOnBeforeCharagekiStart = cbPreStart;
    public static void OnCharagekiError(Action<string> cbError) => cbOnError = cbError;
    public static void AudioSetCallbackPlay(Action<SoundArgs> callback) => cbAudioPlay = callback;
    public static void AudioSetCallbackGetLength(Func<SoundArgs, long> callback) => cbGetAudioLength = callback;
    public static void AudioSetCallbackStop(Action<CommonDef.eSOUNDTYPE, float> callback) => cbAudioStop = callback;
    public static void AudioSetCallbackOnTap(Action callback) => cbAudioOnTap = callback;

    // ---- start and end -----------------------------------------------------------------------------------

    public static void StartCharagekiTemplate(CharagekiArgument argument)
    {
        if (Resources.Load<SceneObject>(CommonDef.charagekiSystemTemplate)?.Copy().Get<CharagekiManager>() is not { } manager) return;
        manager.argument = argument;
        SetAutoTapSettings(argument.AutoTapEnabled, argument.AutoTapInterval);
        csvFunc.ExternalDataProvider = argument.ExternalDataProvider;
    }

    protected override void OnCreated() => I = this;

    protected override void OnStarted()
    {
        if (argument is null) return;
        CommonDef.ObjectFind(CommonDef.GetBaseObjectName(CommonDef.eBASEID.FIRST))?.Add<TweenManager>();

        var environment = new Environment();
        foreach (var command in argument.CommandSetFactory.Create()) environment.AddCommand(command);
        environment.SetVarClassValue(Environment.c_RESERVED_VAR_NAME_RESOURCE_BASE_PATH, argument.ResourceBasePath, true);
        cbOnInitializedEnvironment?.Invoke(environment);
        cbOnInitializeExternalData?.Invoke();
        try
        {
            string script = Encoding.UTF8.GetString(argument.ScriptData ?? throw new FormatException("there is no script."));
            ScriptVM.GetInstance().Load(new StringReader(script), environment, ExternalDataProvider);
        }
        catch (FormatException e)
        {
            Fail(e.Message + "\n");
            return;
        }
        vmState = ScriptVM.GetInstance().GetState()!;
        cbOnBeforeCharagekiStart?.Invoke();
        vmState.Goto(argument.StartLabel, false);
    }

    /// <summary>The story ends in its next frame, whatever it waits for.</summary>
    public static void EndCharageki() => I?.vmState?.Exit();

    public static void EndCharagekiImmediately() => I?.End();

    private void Fail(string detail)
    {
        cbOnError?.Invoke(detail);
        vmState = null;
    }

    private void End()
    {
        if (hasEnded) return;
        hasEnded = true;
        cbOnCharagekiEnd?.Invoke();
        InternalAudioStop(CommonDef.eSOUNDTYPE.ALL, 0);
        Destroy(rootObject);
    }

    protected override void OnDestroyed()
    {
        if (!ReferenceEquals(I, this)) return;
        CharagekiFadeManager.EndAndDestroy();
        ScriptVM.GetInstance().CleanUp();
        cbOnCharagekiEnd = cbOnInitializeExternalData = cbOnBeforeCharagekiStart = cbAudioOnTap = null;
        cbOnInitializedEnvironment = null;
        cbOnError = null;
        cbAudioPlay = null;
        cbGetAudioLength = null;
        cbAudioStop = null;
        csvFunc.ExternalDataProvider = null;
        I = null;
    }

    // ---- what commands and the screen ask of it ----------------------------------------------------------

    /// <summary>Null before the start and after an error.</summary>
    public VMState? GetVMState() => vmState;

    public static string GetResourceBasePath() => I?.argument?.ResourceBasePath ?? "";

    /// <summary>Takes the place of what had that name.</summary>
    public static void RegisterExternalData(ExternalData pData) => I?.externDataList[pData.tagname] = pData;

    public static ExternalData? GetExternalData(string tagname) => I?.externDataList.GetValueOrDefault(tagname);

    public static void OverwriteFadeImage(Image fadeImage) => I?.fadeImage = fadeImage;

    public void InternalAddBacklog(Backlog pNew) => backlogList.Add(pNew);

    public static List<Backlog>? GetBacklog() => I?.backlogList;

    public void AddSelectedId(int sID) => selectedIDList.Add(sID);

    /// <summary>The numbers of the answers chosen so far, each from 1.</summary>
    public List<int> GetSelectedIdList() => selectedIDList;

    public void InternalAudioPlay(string soundPath, CommonDef.eSOUNDTYPE eType, bool isLoop, bool isSoundFromCsv, float fFadeTime) =>
        cbAudioPlay?.Invoke(new()
        {
            pSoundPath = soundPath, eSoundType = eType, bIsLoop = isLoop, bUseCsv = isSoundFromCsv, fFadeTime = fFadeTime,
        });

    /// <summary>In milliseconds; 0 for a sound that is not there.</summary>
    public long GetAudioLength(string soundPath, bool isSoundFromCsv) =>
        cbGetAudioLength?.Invoke(new() { pSoundPath = soundPath, bUseCsv = isSoundFromCsv }) ?? 0;

    public void InternalAudioStop(CommonDef.eSOUNDTYPE eType, float fFadeTime) => cbAudioStop?.Invoke(eType, fFadeTime);
}
