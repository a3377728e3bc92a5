/*
 * Gives the log views their entries, their two closing buttons and access to the story's voices.
 * The sound functions come from outside: SetParameter has to leave them before a voice can be
 * played, stopped or checked.
 */
using Kv;

namespace Troupe.Client;

/// <summary>A view of what has been said so far.</summary>
public abstract class KvDialogCharagekiLogBase : KvScreenCharagekiDialogBase
{
    /// <summary>
    /// Peeked at and not taken, since every later call needs them again.
    /// </summary>
    private static readonly KvHandover<(Action<SoundArgs>? Play, Action<CommonDef.eSOUNDTYPE, float>? Stop, Func<string, bool>? IsLoaded)>
        s_audio = new();

    [Set] public KvButtonFast btnClose, btnBarrier;

    protected static List<Backlog> Entries => CharagekiManager.GetBacklog() ?? [];

    public static void SetParameter(Action<SoundArgs> cbAudioPlay, Action<CommonDef.eSOUNDTYPE, float> cbAudioStop,
        Func<string, bool> cbIsLoaded) => s_audio.Leave((cbAudioPlay, cbAudioStop, cbIsLoaded));

    /// <param name="pSoundPath">The code of a row that names a voice.</param>
    public static void PlayAudio(string pSoundPath) =>
        s_audio.Peek().Play?.Invoke(new() { pSoundPath = pSoundPath, eSoundType = CommonDef.eSOUNDTYPE.VOICE, bUseCsv = true });

    public static void StopAudio() => s_audio.Peek().Stop?.Invoke(CommonDef.eSOUNDTYPE.VOICE, 0);

    public static bool IsLoadedAudio(string pPath) => s_audio.Peek().IsLoaded?.Invoke(pPath) ?? false;

    public override void CloseDialog()
    {
        // A voice started from the log must not outlast it.
        StopAudio();
        Destroy(Object);
    }

    /// <summary>
    /// A subclass that overrides this must call it, or neither button closes the dialog.
    /// </summary>
    protected override void OnStarted()
    {
        btnClose.OnClickUp(CloseDialog);
        btnBarrier.OnClickUp(CloseDialog);
    }
}
