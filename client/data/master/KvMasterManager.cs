using System.Security.Cryptography;

namespace Troupe.Client;

/// <summary>
/// The game's read-only database. A table is read from its encrypted file when first asked for and kept until
/// <see cref="Initialize"/> or <see cref="ClearMasterData"/> drops it; its rows stand in the order of the file. Reading a
/// table whose file is missing or damaged throws an error that names the file; a damaged file is deleted.
/// </summary>
public sealed class KvMasterManager : Component
{
    /// <summary>One slot a kind; null for a table that is not read yet.</summary>
    private static readonly object?[] mbrMasterTables = new object?[(int)KvDef.eMASTERTABLE.MAX];

    private static readonly Dictionary<string, KvMasterConst> mbrMasterConstForSearch = [];

    public static KvMasterManager? I { get; private set; }

    protected override void OnCreated() => I = this;

    protected override void OnStarted() => Initialize();

    protected override void OnDestroyed()
    {
        if (I == this) I = null;
    }

    /// <summary>Drops everything, so that each table is read anew.</summary>
    public static void Initialize()
    {
        mbrMasterConstForSearch.Clear();
        InitMasterTables();
    }

    public static void InitMasterTables() => Array.Clear(mbrMasterTables);

    // ---- files -------------------------------------------------------------------------------------------

    public static string GetFilePath(KvDef.eMASTERTABLE eMasterTable) =>
        $"{KvDef.PathMasterData}/{KvDef.MasterTableName[eMasterTable]}{KvMasterCluster.cEXTENSION_FORMAT}";

    /// <summary>The table's file, decrypted.</summary>
    public static byte[] GetFileBinary(KvDef.eMASTERTABLE eMasterTable)
    {
        string path = GetFilePath(eMasterTable);
        byte[] file = File.ReadAllBytes(path);
        if (KvDef.ShouldUseBuiltInTutorialFiles()) return file;
        try { return KvCrypt.DecryptBytes(file, GetPassword()); }
        catch (CryptographicException e) { throw Discard(path, e); }
    }

    /// <summary>
    /// Deletes a file that is damaged or belongs to another password, and gives the error that names it. The way from the
    /// title fetches only what is missing, so a file left in place would fail there again and again.
    /// </summary>
    internal static InvalidDataException Discard(string path, Exception reason)
    {
        try { Files.Delete(path); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warning($"{path} stays: {e.Message}"); }
        return new InvalidDataException($"{path} is no readable master table: {reason.Message}", reason);
    }

    public static bool IsMasterDataExists(KvDef.eMASTERTABLE eMasterTable) => File.Exists(GetFilePath(eMasterTable));

    /// <summary>The password of the files is known.</summary>
    public static bool CanDecryption() => !string.IsNullOrEmpty(GetPassword());

    /// <summary>The password that came with the downloaded files, else the one of all files.</summary>
    internal static string GetPassword() => KvAssetDownloadManager.GetCurrentVersionInfo<KvMasterMetaData>().GetPassword();

    // ---- tables ------------------------------------------------------------------------------------------

    /// <summary>Drops one table; the constants found before stay.</summary>
    public static void ClearMasterData(KvDef.eMASTERTABLE eMasterTable) => mbrMasterTables[(int)eMasterTable] = null;

    /// <summary>The whole table by id; null for a class that belongs to no table.</summary>
    public static OrderedDictionary<int, T> GetMasterData<T>() where T : KvMasterData, new()
    {
        if (TableOf<T>.Kind is not { } kind) return null!;
        if (mbrMasterTables[(int)kind] is OrderedDictionary<int, T> { Count: > 0 } table) return table;
        byte[] file = GetFileBinary(kind);
        try { mbrMasterTables[(int)kind] = table = KvMasterCluster.Decode<T>(file, isLittleEndian: false); }
        catch (ArgumentException e) { throw Discard(GetFilePath(kind), e); }
        return table;
    }

    /// <summary>Whether the table can be had: before the first download there are no files.</summary>
    internal static bool HasMasterData<T>() where T : KvMasterData, new() => TableOf<T>.Kind is { } kind
        && (mbrMasterTables[(int)kind] is OrderedDictionary<int, T> { Count: > 0 } || IsMasterDataExists(kind));

    private static class TableOf<T>
    {
        public static readonly KvDef.eMASTERTABLE? Kind = KvDef.MasterTableType.TryGetValue(typeof(T), out var kind) ? kind : null;
    }

    /// <summary>One row, or null after calling back when the table has no such id.</summary>
    public static T? GetMasterDataSingle<T>(int sId, Action? pOnFailure = null) where T : KvMasterData, new()
    {
        if (GetMasterData<T>().TryGetValue(sId, out var row)) return row;
        pOnFailure?.Invoke();
        return null;
    }

    /// <summary>The constants by their trimmed keys; always the same map.</summary>
    public static Dictionary<string, KvMasterConst> GetMasterDataConst()
    {
        var rows = GetMasterData<KvMasterConst>();
        if (mbrMasterConstForSearch.Count == 0)
            foreach (var row in rows.Values) mbrMasterConstForSearch[row.key.Trim()] = row;
        return mbrMasterConstForSearch;
    }

    /// <summary>A whole-number constant; -1 when it is missing or no number.</summary>
    internal static int GetConstNumber(string key) =>
        GetMasterDataConst().TryGetValue(key, out var constant) ? constant.GetValueToInt() : -1;

    /// <summary>
    /// Hands the table over, inside the call when it is in memory, else some frames later. A missing file is reported and
    /// never calls back.
    /// </summary>
    public static void GetMasterDataAsync<T>(Action<OrderedDictionary<int, T>> pCallbackAction, int sOneTimeLoopNum)
        where T : KvMasterData, new()
    {
        if (TableOf<T>.Kind is not { } kind) return;
        if (mbrMasterTables[(int)kind] is OrderedDictionary<int, T> { Count: > 0 } known) pCallbackAction(known);
        else if (KvLoadMasterDataAsync.GetLoadingProgresses()?.Find(x => x.mstType == typeof(T)) is { } loading)
            loading.callbackActions.Add(x => pCallbackAction((OrderedDictionary<int, T>)x));
        else
        {
            KvLoadMasterDataAsync.LoadAsync<T>(GetFilePath(kind), loaded =>
            {
                mbrMasterTables[(int)kind] ??= loaded;
                pCallbackAction(loaded);
            }, sOneTimeLoopNum, bIsLittleEndian: false);
        }
    }

    public static void GetMasterDataSingleAsync<T>(int sId, Action<T>? pOnSuccess, Action? pOnFailure = null)
        where T : KvMasterData, new() =>
        GetMasterDataAsync<T>(table =>
        {
            if (table.TryGetValue(sId, out var row)) pOnSuccess?.Invoke(row);
            else pOnFailure?.Invoke();
        }, KvLoadMasterDataAsync.c_ONE_TIME_LOOP_COUNT_TO_MSTDIC);
}
