namespace Troupe.Client;

/// <summary>
/// Music, effects and voices of everything but lives, whose song and effects go to <see cref="KvAudioManager"/> directly.
/// </summary>
public partial class KvUIAudioPlayer : Component
{
    private const KvAcbManager.eLOADING_AUDIO_TYPE BGM = KvAcbManager.eLOADING_AUDIO_TYPE.TYPE_BGM,
        VOICE = KvAcbManager.eLOADING_AUDIO_TYPE.TYPE_VOICE, SE = KvAcbManager.eLOADING_AUDIO_TYPE.TYPE_SE;

    public static KvUIAudioPlayer? I { get; private set; }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed()
    {
        I = null;
        requestBgmCts?.Cancel();
        playBgmCts?.Cancel();
        stopBgmCts?.Cancel();
    }

    // ---- effects -----------------------------------------------------------------------------------------

    /// <summary>Null for NONE, while effects are silenced, and before the title has loaded them.</summary>
    public static KvAudioSource? PlaySe(SeCueType eCueId, bool isLoop = false, bool isNative = false, float fFadeTime = 0) =>
        PlaySe(KvAcbManager.GetSeAudioAcb(KvAcbManager.s_SE_ACB_NAME), KvAcbCueSheet.GetSeCueName(eCueId), isLoop, isNative, fFadeTime);

    /// <summary>Loads the effect's sheet if need be; it stays until <see cref="UnloadAnimationSe"/>.</summary>
    public static KvAudioSource? PlayAnimationSe(AnimationSeCueType eCueId, bool bIsLoop = false, bool bIsNative = false,
        float fFadeTime = 0)
    {
        if (KvAcbManager.I is null) return null;
        var cue = KvAcbCueSheet.GetAnimSeAcbCueNameData(eCueId);
        KvAcbManager.LoadAnimationSeFromPersistentDataPath(cue.acbName);
        return PlaySe(KvAcbManager.GetSeAudioAcb(cue.acbName), cue.cueName, bIsLoop, bIsNative, fFadeTime);
    }

    private static KvAudioSource? PlaySe(KvAudioAcb? pAcb, string pCueName, bool isLoop, bool isNative, float fFadeTime) =>
        pAcb is null || pCueName.Length == 0 ? null : KvAudioManager.PlaySe(pAcb, pCueName, isLoop, isNative, fFadeTime);

    public static void StopSe(float fFadeTime) => KvAudioManager.StopSe(fFadeTime);

    public static void UnloadAnimationSe()
    {
        foreach (string name in KvAcbCueSheet.ANIMATION_SE_ACB_NAMES) KvAcbManager.UnloadAcbData(name, SE);
    }

    // ---- the first download ------------------------------------------------------------------------------

    /// <summary>The audio files that the first download fetches.</summary>
    public static List<string> GetInitialDownloadAudioPaths() =>
    [
        .. KvAcbCueSheet.ANIMATION_SE_ACB_NAMES.Select(name => $"{KvDef.PathAudio}Se/{name}{KvAcbManager.c_ACB_FILE_EXTENSION}")
            .Where(KvServiceLocator.I!.pAssetDownloadService.IsAssetExists),
        KvDef.PathAudio + KvAcbManager.s_RHYTHM_SE_NAME + KvAcbManager.c_ACB_FILE_EXTENSION,
        .. new[] { eBGM_TYPE.BGM, eBGM_TYPE.PRODUCE, eBGM_TYPE.EVENT }.Select(type => KvDef.PathAudio + GetBgmKeyName(type))
            .SelectMany(path => new[] { path + KvAcbManager.c_ACB_FILE_EXTENSION, path + KvAcbManager.c_AWB_FILE_EXTENSION }),
    ];
}
