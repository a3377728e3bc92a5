namespace Troupe.Client;

/// <content>
/// Music. A screen asks for a kind and a cue when it starts; what plays already goes on, and other music fades out before
/// the new one begins. Only the latest wish counts, and only one kind stays loaded. The work is spread over frames.
/// </content>
public partial class KvUIAudioPlayer
{
    /// <summary>Each kind is one cue sheet; what a cue's number means depends on it, see <see cref="GetBgmCueName"/>.</summary>
    public enum eBGM_TYPE { NONE = -1, INITIAL, BGM, SONG, PRODUCE, EVENT, MYDESK }

    public const string c_INITIAL_BGM_DATA = "initialbgm", c_BGM_DATA = "bgm_common", c_SONG_DATA = "BGM_preview",
        c_BGM_PRODUCE_DATA = "bgm_produce", c_BGM_EVENT_DATA = "bgm_event", c_BGM_MYDESK_DATA = "bgm_mydesk";

    private const int c_NOTHING_ID = -1;
    private const float c_CHANGE_FADEOUT_TIME = 0.3f;

    private int mbrCurrentBgmCueId = c_NOTHING_ID, mbrStopsUnderWay;
    private eBGM_TYPE mbrCurrentBgmType = eBGM_TYPE.NONE, mbrRequestBgmType = eBGM_TYPE.NONE;
    private KvAudioAcb? mbrCurrentBgm;
    private float mbrFadeOutBgm;
    private CancellationTokenSource? requestBgmCts, playBgmCts, stopBgmCts;

    /// <summary>-1 while no music of this player plays. Screens read it to bring the music back later.</summary>
    public static int GetCurrentBgmCueId() => I!.mbrCurrentBgmCueId;

    public static eBGM_TYPE GetCurrentBgmType() => I!.mbrCurrentBgmType;

    public static string GetBgmKeyName(eBGM_TYPE eType) => KvDef.PathBgmData + eType switch
    {
        eBGM_TYPE.INITIAL => c_INITIAL_BGM_DATA,
        eBGM_TYPE.BGM => c_BGM_DATA,
        eBGM_TYPE.SONG => c_SONG_DATA,
        eBGM_TYPE.PRODUCE => c_BGM_PRODUCE_DATA,
        eBGM_TYPE.EVENT => c_BGM_EVENT_DATA,
        eBGM_TYPE.MYDESK => c_BGM_MYDESK_DATA,
        _ => "",
    };

    /// <summary>The sheet of a kind, if it is loaded.</summary>
    public static KvAudioAcb? GetBgmAcbData(eBGM_TYPE eType) => KvAcbManager.GetBgmAudioAcb(GetBgmKeyName(eType));

    /// <summary>Empty when there is no such cue.</summary>
    public static string GetBgmCueName(KvAudioAcb pAudioAcb, eBGM_TYPE eType, int sId) => eType switch
    {
        eBGM_TYPE.INITIAL => KvAcbManager.GetCueName(pAudioAcb, sId),
        eBGM_TYPE.SONG => KvAcbManager.GetSongCueName(pAudioAcb, sId),
        eBGM_TYPE.MYDESK => pAudioAcb.GetCueName(sId),
        eBGM_TYPE.BGM or eBGM_TYPE.PRODUCE or eBGM_TYPE.EVENT => KvAcbManager.GetBgmCueName((KvAcbManager.eBGM_CUE_ID)sId),
        _ => "",
    };

    /// <summary>Loads a kind of music. A later request takes its place; then the callback does not come.</summary>
    public static void RequestBgm(eBGM_TYPE eBgmId, Action? pCallback, string pScreenName)
    {
        if (I != null) KvAwait.Start(I.Request(eBgmId, pCallback, pScreenName, Renew(ref I.requestBgmCts)));
    }

    /// <summary>Plays a cue of the kind requested last, which is loaded by now.</summary>
    public static void PlayBgm(KvAcbManager.eBGM_CUE_ID eCueId, bool bIsLoop, long lStartMs, float fFadeIn) =>
        PlayBgm((int)eCueId, bIsLoop, lStartMs, fFadeIn);

    /// <inheritdoc cref="PlayBgm(KvAcbManager.eBGM_CUE_ID, bool, long, float)"/>
    public static void PlayBgm(KvAcbManager.eINITIAL_BGM_CUE_ID eCueId, bool bIsLoop, long lStartMs, float fFadeIn) =>
        PlayBgm((int)eCueId, bIsLoop, lStartMs, fFadeIn);

    /// <inheritdoc cref="PlayBgm(KvAcbManager.eBGM_CUE_ID, bool, long, float)"/>
    public static void PlayBgm(int sCueId, bool bIsLoop, long lStartMs, float fFadeIn) =>
        KvAwait.Start(I!.Play(I.mbrRequestBgmType, sCueId, bIsLoop, lStartMs, fFadeIn));

    /// <summary>What a screen calls when it starts: loads the kind if need be, then changes over to the cue.</summary>
    public static void PlayBgmAfterLoading(eBGM_TYPE eType, string pScreenName, KvAcbManager.eBGM_CUE_ID eCueId, bool bIsLoop,
        long lStartMs, float fFadeIn) => PlayBgmAfterLoading(eType, pScreenName, (int)eCueId, bIsLoop, lStartMs, fFadeIn);

    /// <inheritdoc cref="PlayBgmAfterLoading(eBGM_TYPE, string, KvAcbManager.eBGM_CUE_ID, bool, long, float)"/>
    public static void PlayBgmAfterLoading(eBGM_TYPE eType, string pScreenName, KvAcbManager.eINITIAL_BGM_CUE_ID eCueId, bool bIsLoop,
        long lStartMs, float fFadeIn) => PlayBgmAfterLoading(eType, pScreenName, (int)eCueId, bIsLoop, lStartMs, fFadeIn);

    /// <inheritdoc cref="PlayBgmAfterLoading(eBGM_TYPE, string, KvAcbManager.eBGM_CUE_ID, bool, long, float)"/>
    public static void PlayBgmAfterLoading(eBGM_TYPE eType, string pScreenName, int sCueId, bool bIsLoop, long lStartMs, float fFadeIn)
    {
        if (I != null) RequestBgm(eType, () => KvAwait.Start(I.Play(eType, sCueId, bIsLoop, lStartMs, fFadeIn)), pScreenName);
    }

    /// <summary>Fades this player's music out. What others play on the channel, such as a live's song, goes on.</summary>
    public static void StopBgm(float fFadeOut)
    {
        if (I == null || KvAudioManager.I == null) return;
        I.mbrFadeOutBgm = fFadeOut;
        KvAwait.Start(I.Stop(Renew(ref I.stopBgmCts)));
    }

    public static void UnloadBgm(string pKeyName) => KvAcbManager.UnloadAcbData(pKeyName, BGM);

    public static void UnloadBgm(eBGM_TYPE eType) => UnloadBgm(GetBgmKeyName(eType));

    // ---- the work ----------------------------------------------------------------------------------------

    private async Task Request(eBGM_TYPE eType, Action? pCallback, string pScreenName, CancellationToken cancel)
    {
        if (KvAcbManager.I == null) return;
        mbrRequestBgmType = eType;
        if (eType == eBGM_TYPE.NONE) return;
        if (eType == eBGM_TYPE.INITIAL) KvAcbManager.I.LoadAcbStreamingAssets(GetBgmKeyName(eType), BGM);
        else
        {
            var loaded = new TaskCompletionSource();
            KvAcbManager.RequestAudio(BGM, GetBgmKeyName(eType), () => loaded.TrySetResult(), pScreenName);
            await loaded.Task;
        }
        if (IsSuperseded(eType)) UnloadBgm(eType);
        if (!cancel.IsCancellationRequested) pCallback?.Invoke();
    }

    private async Task Play(eBGM_TYPE eType, int sCueId, bool isLoop, long lStartMs, float fFadeIn)
    {
        var cancel = Renew(ref playBgmCts);
        if (GetBgmAcbData(eType) is null || eType == mbrCurrentBgmType && sCueId == mbrCurrentBgmCueId && IsSounding()) return;
        if (mbrCurrentBgmCueId != c_NOTHING_ID)
        {
            mbrFadeOutBgm = c_CHANGE_FADEOUT_TIME;
            Renew(ref stopBgmCts);
            try { await Stop(cancel); }
            catch (OperationCanceledException) { /* The sheet may be let go all the same. */ }
        }
        if (IsSuperseded(eType)) UnloadBgm(eType);
        if (cancel.IsCancellationRequested || GetBgmAcbData(eType) is not { } sheet) return;
        if (eType != mbrCurrentBgmType) UnloadBgm(mbrCurrentBgmType);
        mbrCurrentBgm = sheet;
        mbrCurrentBgmType = eType;
        mbrCurrentBgmCueId = sCueId;
        string cueName = GetBgmCueName(sheet, eType, sCueId);
        if (cueName.Length > 0) KvAudioManager.PlayBgm(sheet, cueName, isLoop, lStartMs, fFadeIn);
    }

    private async Task Stop(CancellationToken cancel)
    {
        if (mbrCurrentBgmCueId == c_NOTHING_ID || !IsOwnOnChannel()) return;
        mbrStopsUnderWay++;
        try
        {
            await Frames.Next(cancel);
            // A live may take the channel meanwhile.
            if (IsOwnOnChannel()) KvAudioManager.StopBgm(mbrFadeOutBgm);
            await Frames.Until(() => !IsOwnOnChannel() || KvAudioManager.I!.sourceBGM!.IsStopBGM, cancel);
            mbrCurrentBgmCueId = c_NOTHING_ID;
        }
        finally { mbrStopsUnderWay--; }
    }

    /// <summary>Another kind was asked for since, and this one does not play.</summary>
    private bool IsSuperseded(eBGM_TYPE eType) => eType != mbrRequestBgmType && eType != mbrCurrentBgmType;

    /// <summary>The channel's last music was this player's.</summary>
    private bool IsOwnOnChannel() => mbrCurrentBgm is { } sheet && KvAudioManager.I?.sourceBGM is { } source
        && source.cueSheet == sheet.cueSheetName && source.cueName == GetBgmCueName(sheet, mbrCurrentBgmType, mbrCurrentBgmCueId);

    /// <summary>This player's music is heard and will go on.</summary>
    private bool IsSounding() => mbrStopsUnderWay == 0 && IsOwnOnChannel()
        && KvAudioManager.I!.sourceBGM!.GetPlayback().Status is SoundStatus.Preparing or SoundStatus.Playing;

    /// <summary>Ends earlier work of the same sort and gives the new one its token.</summary>
    private static CancellationToken Renew(ref CancellationTokenSource? cts)
    {
        cts?.Cancel();
        cts?.Dispose();
        cts = new CancellationTokenSource();
        return cts.Token;
    }
}
