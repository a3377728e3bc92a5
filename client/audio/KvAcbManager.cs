using Cache = System.Collections.Generic.Dictionary<string, Troupe.Client.KvAudioAcb>;

namespace Troupe.Client;

/// <summary>
/// Keeps the cue sheets of the screens loaded, and fetches them when need be. A key is a sheet's path below "Audio/" without
/// ending; those of animations have bare names. Whoever asked for a sheet unloads it.
/// </summary>
public partial class KvAcbManager : Component
{
    public enum eLOADING_AUDIO_TYPE { TYPE_BGM, TYPE_VOICE, TYPE_SE }

    public const string c_INITIAL_SCREEN_NAME = "ScreenInitialLoading", c_NULL_SCREEN_NAME = "";
    public const string c_ACB_FILE_EXTENSION = ".acb", c_AWB_FILE_EXTENSION = ".awb";

    /// <summary>The effects of the screens, which the game ships with.</summary>
    public static readonly string s_SE_ACB_NAME = "Se/outgameSE";
    public static readonly string s_ANIMATION_SE_NAME = "Se/animationSE", s_RHYTHM_SE_NAME = "Se/RhythmSE";

    private readonly Cache mbrAudioBgmAcbCache = [], mbrAudioSeAcbCache = [], mbrAudioVoiceAcbCache = [];
    private string mbrCurrentScreenName = "";

    /// <summary>The one manager; buttons stay silent without it.</summary>
    public static KvAcbManager? I { get; private set; }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;

    protected override void OnFrame() => UpdateScreenName(GetCurrentScreenName());

    // ---- loading -----------------------------------------------------------------------------------------

    /// <summary>Fetches the sheet unless it is there, and loads it. Calls back also when there is no such sheet.</summary>
    public static void RequestAudio(eLOADING_AUDIO_TYPE eType, string pAudioKey, Action? pCbSuccess, string pScreenName)
    {
        I!.UpdateScreenName(pScreenName);
        DownloadAudio(pAudioKey, paths => I!.LoadAcbData(paths, pAudioKey, eType, pCbSuccess));
    }

    /// <summary>Fetches the files of a sheet without loading it; gives their paths.</summary>
    public static void DownloadAudio(string pAudioKey, Action<string[]>? pCbSuccess)
    {
        string path = KvDef.PathAudio + pAudioKey;
        var service = KvServiceLocator.I!.pAssetDownloadService;
        string[] files = [path + c_ACB_FILE_EXTENSION, path + c_AWB_FILE_EXTENSION];
        service.ReqAssets<KvAssetMetaData>(Array.FindAll(files, service.IsAssetExists), pCbSuccess);
    }

    public void LoadAcbData(string[] pFilePaths, string pAudioKey, eLOADING_AUDIO_TYPE eLoadType, Action? pCbSucsess)
    {
        string acb = pFilePaths.LastOrDefault(path => Path.GetExtension(path) == c_ACB_FILE_EXTENSION, "");
        string awb = pFilePaths.LastOrDefault(path => Path.GetExtension(path) == c_AWB_FILE_EXTENSION, "");
        if (acb.Length > 0) Load(pAudioKey, eLoadType, () => KvAudioManager.LoadAcbData(acb, awb));
        pCbSucsess?.Invoke();
    }

    /// <summary>The effects of the screens; without them buttons are silent.</summary>
    public static void LoadSeData() => I!.LoadAcbResourceFile(s_SE_ACB_NAME, eLOADING_AUDIO_TYPE.TYPE_SE);

    /// <summary>A sheet that the game ships with and reads whole.</summary>
    public KvAudioAcb? LoadAcbResourceFile(string pPath, eLOADING_AUDIO_TYPE eAudioType) => Load(pPath, eAudioType, () =>
    {
        string bank = $"{KvDef.ResourceData}/Audio/{pPath}{c_AWB_FILE_EXTENSION}";
        byte[]? bytes = Resources.Load<byte[]>(KvDef.PathAudio + pPath);
        return bytes is null ? null : KvAudioManager.LoadAcbData(Path.GetFileName(pPath), bytes, File.Exists(bank) ? bank : "");
    });

    /// <summary>A sheet that the game ships with, its long sounds in a bank.</summary>
    public KvAudioAcb? LoadAcbStreamingAssets(string pPath, eLOADING_AUDIO_TYPE eAudioType) => Load(pPath, eAudioType, () =>
        KvAudioManager.LoadAcbData(KvDef.PathAudio + pPath + c_ACB_FILE_EXTENSION, KvDef.PathAudio + pPath + c_AWB_FILE_EXTENSION));

    /// <summary>Effects of animations: the fetched sheet, else the one that the game ships with.</summary>
    public static void LoadAnimationSeFromPersistentDataPath(string pAcbName)
    {
        string file = $"/Se/{pAcbName}{c_ACB_FILE_EXTENSION}", fetched = KvDef.PathAssetAudio + file;
        string path = KvAssetDownloadManager.IsAssetWhole("Audio" + file) ? fetched : "Audio" + file;
        I!.LoadAcbData([path], pAcbName, eLOADING_AUDIO_TYPE.TYPE_SE, null);
    }

    /// <summary>The cached sheet, else the one that the function loads. What cannot be read is a warning and stays away.</summary>
    private KvAudioAcb? Load(string pKey, eLOADING_AUDIO_TYPE eType, Func<KvAudioAcb?> pLoad)
    {
        var cache = GetAudioAcbDic(eType);
        if (Find(cache, pKey) is { } known) return known;
        try
        {
            if (pLoad() is { } loaded) return cache[pKey] = loaded;
        }
        catch (IOException e) { Log.Warning(e.Message); }
        return null;
    }

    // ---- what is loaded ----------------------------------------------------------------------------------

    public static KvAudioAcb? GetBgmAudioAcb(string pKeyName) => Find(I?.mbrAudioBgmAcbCache, pKeyName);

    public static KvAudioAcb? GetSeAudioAcb(string pKeyName) => Find(I?.mbrAudioSeAcbCache, pKeyName);

    public static KvAudioAcb? GetVoiceAudioAcb(string pKeyName) => Find(I?.mbrAudioVoiceAcbCache, pKeyName);

    public static bool IsCheckLoadData(string pKeyName, eLOADING_AUDIO_TYPE eAudioType) =>
        Find(I?.GetAudioAcbDic(eAudioType), pKeyName) is not null;

    public Cache GetAudioAcbDic(eLOADING_AUDIO_TYPE eAudioType) => eAudioType switch
    {
        eLOADING_AUDIO_TYPE.TYPE_BGM => mbrAudioBgmAcbCache,
        eLOADING_AUDIO_TYPE.TYPE_VOICE => mbrAudioVoiceAcbCache,
        _ => mbrAudioSeAcbCache,
    };

    /// <summary>In milliseconds; 0 for what is not loaded.</summary>
    public static long GetCueLength(string pKey, string pCueName, eLOADING_AUDIO_TYPE eAudioType) =>
        Find(I?.GetAudioAcbDic(eAudioType), pKey)?.theAcb?.Find(pCueName)?.LengthMs ?? 0;

    // A sheet that was unloaded behind the cache's back has left an empty record.
    private static KvAudioAcb? Find(Cache? pCache, string pKey) =>
        pCache?.GetValueOrDefault(pKey) is { } sheet && !sheet.IsEmpty() ? sheet : null;

    // ---- unloading ---------------------------------------------------------------------------------------

    public static void UnloadAcbData(string pKeyName, eLOADING_AUDIO_TYPE eAudioType)
    {
        if (I is not null && I.GetAudioAcbDic(eAudioType).Remove(pKeyName, out var sheet)) KvAudioManager.UnloadAudioData(sheet);
    }

    public static void UnloadAllAcbData(eLOADING_AUDIO_TYPE eAudioType)
    {
        var cache = I?.GetAudioAcbDic(eAudioType);
        if (cache is null) return;
        foreach (var sheet in cache.Values) KvAudioManager.UnloadAudioData(sheet);
        cache.Clear();
    }

    public string GetCurrentScreenName() =>
        KvUIManager.GetCurrentScreen() is var screen && screen != null ? screen.ScreenName : c_NULL_SCREEN_NAME;

    /// <summary>Tidies the voices when the screen has changed; the first loading does not count as one.</summary>
    public void UpdateScreenName(string pScreenName)
    {
        if (pScreenName is c_NULL_SCREEN_NAME or c_INITIAL_SCREEN_NAME || pScreenName == mbrCurrentScreenName) return;
        if (mbrCurrentScreenName.Length > 0) CheckMemoryLeak(mbrAudioVoiceAcbCache);
        mbrCurrentScreenName = pScreenName;
    }

    /// <summary>Drops the records whose sheets are gone.</summary>
    public void CheckMemoryLeak(Cache pCache)
    {
        foreach (var (key, sheet) in pCache)
            if (sheet.IsEmpty()) pCache.Remove(key);
    }
}
