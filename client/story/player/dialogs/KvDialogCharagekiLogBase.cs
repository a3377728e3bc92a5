using Kv;

namespace Troupe.Client;

/// <summary>A view of what has been said so far.</summary>
public abstract class KvDialogCharagekiLogBase : KvScreenCharagekiDialogBase
{
    private static Action<SoundArgs>? mbrCbAudioPlay;
    private static Action<CommonDef.eSOUNDTYPE, float>? mbrCbAudioStop;
    private static Func<string, bool>? mbrCbIsLoadedAudio;

    [Set] public KvButtonFast btnClose, btnBarrier;

    protected static List<Backlog> Entries => CharagekiManager.GetBacklog() ?? [];

    public static void SetParameter(Action<SoundArgs> cbAudioPlay, Action<CommonDef.eSOUNDTYPE, float> cbAudioStop,
        Func<string, bool> cbIsLoaded) => (mbrCbAudioPlay, mbrCbAudioStop, mbrCbIsLoadedAudio) = (cbAudioPlay, cbAudioStop, cbIsLoaded);

    /// <param name="pSoundPath">The code of a row that names a voice.</param>
    public static void PlayAudio(string pSoundPath) =>
        mbrCbAudioPlay?.Invoke(new() { pSoundPath = pSoundPath, eSoundType = CommonDef.eSOUNDTYPE.VOICE, bUseCsv = true });

    public static void StopAudio() => mbrCbAudioStop?.Invoke(CommonDef.eSOUNDTYPE.VOICE, 0);

    public static bool IsLoadedAudio(string pPath) => mbrCbIsLoadedAudio?.Invoke(pPath) ?? false;

    public override void CloseDialog()
    {
        StopAudio();
        Destroy(Object);
    }

    protected override void OnStarted()
    {
        btnClose.OnClickUp(CloseDialog);
        btnBarrier.OnClickUp(CloseDialog);
    }
}
