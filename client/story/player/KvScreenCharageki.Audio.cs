using Kv;
using static Kv.CommonDef;

namespace Troupe.Client;

/// <content>The sounds that the story asks for.</content>
public partial class KvScreenCharageki
{
    /// <summary>Music to start, or without any the wish that it fade out.</summary>
    private sealed record KvScreenCharagekiBGMRequest(SoundArgs? soundArgs, float fadeOutTime = 0);

    private readonly Queue<KvScreenCharagekiBGMRequest> bgmRequetQueue = [];
    private readonly KvCharagekiAudio audioData = new();

    private void CbCharagekiOnPlayAudio(SoundArgs args)
    {
        if (args.eSoundType == eSOUNDTYPE.BGM) bgmRequetQueue.Enqueue(new(args));
        else PlayCharagekiAudio(args);
    }

    private long CbGetAudioLength(SoundArgs args) => Resolve(args) is var (sheet, cue) ? sheet.theAcb?.Find(cue)?.LengthMs ?? 0 : 0;

    private void CbCharagekiOnStopAudio(eSOUNDTYPE eSoundType, float fFadeTime)
    {
        bool isAll = eSoundType == eSOUNDTYPE.ALL;
        if (isAll || eSoundType == eSOUNDTYPE.SE) KvAudioManager.StopByCharagekiSoundType(eSOUNDTYPE.SE, fFadeTime);
        if (isAll || eSoundType == eSOUNDTYPE.VOICE) KvAudioManager.StopByCharagekiSoundType(eSOUNDTYPE.VOICE, fFadeTime);
        if (isAll ? input.stopBgmOnCharagekiEnd : eSoundType == eSOUNDTYPE.BGM) bgmRequetQueue.Enqueue(new(null, fFadeTime));
    }

    /// <summary>New music waits for the old to end; a stop waits for music that is about to begin, and for no other.</summary>
    private void UpdateBgmRequests()
    {
        if (!bgmRequetQueue.TryPeek(out var request)) return;
        var status = KvAudioManager.I?.sourceBGM?.GetPlayback().Status;
        if (status == SoundStatus.Preparing || status == SoundStatus.Playing && request.soundArgs is not null) return;
        bgmRequetQueue.Dequeue();
        if (request.soundArgs is { } music) PlayCharagekiAudio(music);
        else KvAudioManager.StopByCharagekiSoundType(eSOUNDTYPE.BGM, request.fadeOutTime);
    }

    private void PlayCharagekiAudio(SoundArgs args)
    {
        if (Resolve(args) is not var (sheet, cue)) return;
        KvAudioManager.PlayByCharagekiSoundType(args.eSoundType, sheet, cue, args.bIsLoop, args.fFadeTime);
        bool isLine = args is { eSoundType: eSOUNDTYPE.VOICE, bUseCsv: true };
        if (isLine && int.TryParse(csvFunc.GetCellBeside(args.pSoundPath, "conversantId")?.value, out int speaker))
            KvAudioManager.I?.sourceVOICE?.speakerId = speaker;
    }

    /// <summary>Null for a path that names no sound, and for a sheet that is not loaded.</summary>
    private (KvAudioAcb Sheet, string Cue)? Resolve(SoundArgs args)
    {
        string path = args.pSoundPath;
        string Cell(string field) => csvFunc.GetCellBeside(path, field)?.value ?? "";
        string[] parts = args.bUseCsv ? [Cell("acbFileName"), Cell("voiceId")]
            : path.Contains(".acb") ? path.Split(KvDef.CharagekiAudioCodeSeparator, StringSplitOptions.RemoveEmptyEntries) : [];
        return parts is [var name, { Length: > 0 } cue, ..] && audioData.GetAcbData(name) is { } sheet ? (sheet, cue) : null;
    }
}
