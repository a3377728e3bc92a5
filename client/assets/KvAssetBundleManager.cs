using System.Text;

namespace Troupe.Client;

/// <summary>
/// The bundles of drawn lives, kept as files with a version file beside each; fetched one after another, only those that are
/// missing or old. Also begins the loading of the shaders.
/// </summary>
public class KvAssetBundleManager : Component
{
    public enum eSTATE { IDLE = 0, COMPARE_LOCAL = 2, DOWNLOADING = 3, DOWNLOAD_WAIT = 4, DOWNLOAD_END = 5, COMPARE_AUDIO = 6 }

    private const int c_HASH_LENGTH = 32, c_IDOLS = 5;

    private readonly List<string> mbrDLList = [], mbrCheckList = [];
    private eSTATE mbrState;
    private string mbrDLBaseUrl = "", mbrDLNow = "";
    private KvZethLiveBytes? mbrLiveAsset;
    private KvLiveAssetResolver? mbrLiveAssetResolver;
    private KvShaderAssetBundleLoaderBase? mbrShaderBundleLoader;

    public static KvAssetBundleManager? I { get; private set; }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;

    protected override void OnFrame() => ProcessState();

    public void LoadShaderAssetBundle()
    {
        mbrShaderBundleLoader ??= KvShaderAssetBundleLoaderBuilder.Create();
        mbrShaderBundleLoader.LoadAsync(this);
    }

    // ---- requests ----------------------------------------------------------------------------------------

    /// <summary>Fetches what a drawn live needs; ignored while an earlier request runs.</summary>
    public static void ReqAssetBundleFor2DLive(int sLiveId, int sStageId, ulong sDeckId, int sKizunaId)
    {
        if (I!.mbrState != eSTATE.IDLE) return;
        I.mbrLiveAssetResolver ??= new KvLiveAssetResolver();
        var pack = I.mbrLiveAssetResolver.Resolve2DLiveAssets(sLiveId, sStageId, sDeckId);
        I.PrepareDownload2DLiveAssets(pack);
        if (KvUserData.FindUserDeckByID(sDeckId) is { } deck)
            KvCrashReport.SetLastLiveData(sLiveId, deck, sKizunaId, pack.GeneratePathArray());
    }

    /// <summary>Whether all is there, under which names, and how many downloads are left.</summary>
    public static bool IsFinishedForLiveAssets(out KvZethLiveBytes? pOutLiveBytes, out int sDlCount)
    {
        pOutLiveBytes = I!.mbrLiveAsset;
        sDlCount = I.mbrDLList.Count;
        return IsFinished();
    }

    public static bool IsFinished() => I!.mbrState == eSTATE.IDLE;

    /// <summary>Gives up a download that the player has left behind.</summary>
    public static void Abandon()
    {
        if (I == null) return;
        I.mbrState = eSTATE.IDLE;
        I.mbrDLList.Clear();
    }

    /// <summary>Reads the tables of lives anew.</summary>
    public static void RefreshLiveAssetResolver() => I?.mbrLiveAssetResolver?.BuildEntries();

    public static void ResetLiveAssetResolver()
    {
        if (I != null) I.mbrLiveAssetResolver = null;
    }

    /// <summary>A record that names no bundle yet, with room for so many idols.</summary>
    public static KvZethLiveBytes InitLiveBytes(int sCharaPackNum) =>
        new() { packCharacterDataEx = [.. Enumerable.Range(0, sCharaPackNum).Select(_ => new KvZethLive_CharaPack())] };

    private void PrepareDownload2DLiveAssets(KvZethLive2DAssetPathPack pack)
    {
        mbrDLBaseUrl = pack.baseUrl;
        mbrLiveAsset = InitLiveBytes(c_IDOLS);
        if (Check(pack.dataAssetPath) is { } data) mbrLiveAsset.assetData = data;
        if (Check(pack.stageAssetPath) is { } stage) mbrLiveAsset.assetStage = stage;
        for (int i = 0; i < pack.characterAssetPath.Length; i++)
            if (Check(pack.characterAssetPath[i]) is { } idol && i < c_IDOLS) mbrLiveAsset.packCharacterDataEx[i].assetCharacter = idol;
        mbrState = mbrCheckList.Count == 0 ? eSTATE.IDLE : eSTATE.COMPARE_LOCAL;
    }

    /// <summary>Lists a bundle and returns the name of its file; null for a path that means none.</summary>
    private string? Check(string path)
    {
        if (path.Length == 0 || path.Equals("null", StringComparison.OrdinalIgnoreCase)) return null;
        mbrCheckList.Add(path);
        return Path.GetFileNameWithoutExtension(SeparateServerFileName(path).Path);
    }

    private void ProcessState()
    {
        switch (mbrState)
        {
            case eSTATE.IDLE:
                mbrCheckList.Clear();
                break;
            case eSTATE.COMPARE_LOCAL:
                mbrDLList.Clear();
                mbrDLList.AddRange(mbrCheckList.Where(path => !CheckIfLocalAssetIsLatest(path)));
                mbrState = mbrDLList.Count > 0 ? eSTATE.DOWNLOADING : eSTATE.COMPARE_AUDIO;
                break;
            case eSTATE.DOWNLOADING:
                mbrState = eSTATE.DOWNLOAD_WAIT;
                Download(mbrDLNow = mbrDLList[0]);
                break;
            case eSTATE.DOWNLOAD_END:
                mbrDLList.RemoveAt(0);
                mbrState = mbrDLList.Count > 0 ? eSTATE.DOWNLOADING : eSTATE.COMPARE_AUDIO;
                break;
            case eSTATE.COMPARE_AUDIO:
                mbrState = eSTATE.IDLE;
                break;
        }
    }

    private void Download(string path) => KvAPIManager.Download(mbrDLBaseUrl + path, bytes =>
    {
        KvDownloadedFile.Store(() => DownloadAndSaveAssetBundle(bytes, path), IsAwaited, () =>
        {
            if (IsAwaited()) mbrState = eSTATE.DOWNLOAD_END;
        });

        bool IsAwaited() => mbrState == eSTATE.DOWNLOAD_WAIT && mbrDLNow == path;
    });

    // ---- files -------------------------------------------------------------------------------------------

    /// <summary>The bundle is here in the version that its name on the server tells.</summary>
    public static bool CheckIfLocalAssetIsLatest(string pFilePathFromServer)
    {
        var (path, hash) = SeparateServerFileName(pFilePathFromServer);
        string file = Files.Inside(KvDef.PathAssetBundle, path), version = VersionFile(file);
        return File.Exists(version) && File.ReadAllText(version) == hash && KvDownloadedFile.IsWhole(file, hash);
    }

    /// <summary>Notes the hash at the end of a full path beside the bundle of that path.</summary>
    public static void SaveAssetBundleVersionFile(string pFilePathFromServer)
    {
        var (file, hash) = SeparateServerFileName(pFilePathFromServer);
        if (hash.Length == 0) return;
        KvServiceLocator.GetOrCreateInstance().pFileSystemService.WriteAllBytes(VersionFile(file), Encoding.UTF8.GetBytes(hash));
    }

    /// <summary>A bundle's name on the server is its path, a point and its hash.</summary>
    internal static (string Path, string Hash) SeparateServerFileName(string name) =>
        name.Length > c_HASH_LENGTH ? (name[..^(c_HASH_LENGTH + 1)], name[^c_HASH_LENGTH..]) : (name, "");

    private static void DownloadAndSaveAssetBundle(byte[] bytes, string pFilePathFromServer)
    {
        var (path, hash) = SeparateServerFileName(pFilePathFromServer);
        string file = Files.Inside(KvDef.PathAssetBundle, path);
        KvDownloadedFile.Write(file, hash, bytes);
        SaveAssetBundleVersionFile($"{file}.{hash}");
    }

    private static string VersionFile(string file) => Path.ChangeExtension(file, ".ver");
}
