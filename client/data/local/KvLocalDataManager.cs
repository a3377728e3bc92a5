using System.Globalization;

namespace Troupe.Client;

/// <summary>
/// The encrypted store on this machine. Values under keys live in namespaces that are loaded whole, changed in
/// memory and written only by <see cref="Save"/>; user classes are whole records, read and written at once.
/// An unreadable file is deleted and reported by an exception. The namespace "Auth" holds the account: it is never
/// deleted, and has a copy to fall back on (<see cref="KeptFile"/>).
/// </summary>
public sealed partial class KvLocalDataManager
{
    public const string c_NIL_NAMESPACE = "DEFAULT_LOCAL_NAMESPACE";
    public const string c_FILE_EXTENSION = ".json";

    /// <summary>The storable types; a value's type is stored as its place in this list, so new ones come last.</summary>
    private static readonly Type[] c_TYPES = [typeof(string), typeof(int), typeof(float), typeof(bool), typeof(long), typeof(uint)];

    private readonly Dictionary<string, KvLocalDataSource> dataSourceDic = [];

    private KvLocalDataManager(string folder) => this.folder = folder;

    /// <summary>The password of every file of the store.</summary>
    public static string c_P => KvBuildSettings.I.LocalDataPassword;

    /// <summary>The store of the present data folder.</summary>
    private static KvLocalDataManager I
    {
        get
        {
            string folder = KvDefinedPathSetter.PersistentDataPath;
            return field?.folder == folder ? field : field = new KvLocalDataManager(folder);
        }
    }

    /// <summary>The stored value, or the default when there is none of this type. Never null for texts.</summary>
    public static T Get<T>(string pKey, T defaultValue, string? pNamespace = null)
    {
        defaultValue ??= (T)(object)"";
        if (!I.Source(pNamespace).dataDic.TryGetValue(pKey, out var value)) return defaultValue;
        if (value.type != Array.IndexOf(c_TYPES, typeof(T)) || value.type < 0) return defaultValue;
        try { return (T)Convert.ChangeType(value.str, typeof(T), CultureInfo.InvariantCulture); }
        catch (Exception e) when (e is FormatException or OverflowException) { return defaultValue; }
    }

    /// <summary>Sets a text, int, float, bool, long or uint; other types and null are ignored.</summary>
    public static void Set<T>(string pKey, T pValue, string? pNamespace = null)
    {
        int type = Array.IndexOf(c_TYPES, typeof(T));
        if (type < 0 || pValue is null) return;
        string text = pValue is float f ? f.ToString("G7", CultureInfo.InvariantCulture)
            : Convert.ToString(pValue, CultureInfo.InvariantCulture)!;
        I.Source(pNamespace).dataDic[pKey] = new KvLocalDataValue { type = type, str = text };
    }

    public static bool HasKey(string pKey, string? pNamespace = null) => I.Source(pNamespace).dataDic.ContainsKey(pKey);

    public static void Delete(string pKey, string? pNamespace = null) => I.Source(pNamespace).dataDic.Remove(pKey);

    public static void DeleteAll(string? pNamespace = null) => I.Source(pNamespace).dataDic.Clear();

    /// <summary>Loads the namespace unless it is loaded; by force also then, and unsaved changes are lost.</summary>
    public static void Load(bool bBruteForce = false, string? pNamespace = null)
    {
        if (bBruteForce) Unload(pNamespace);
        I.Source(pNamespace);
    }

    public static void Save(string? pNamespace = null)
    {
        string name = NilGuardNamespace(pNamespace);
        if (I.dataSourceDic.TryGetValue(name, out var source)) I.Write(KvJson.Encode(source), false, name);
    }

    public static void SaveAll()
    {
        foreach (string name in I.dataSourceDic.Keys) Save(name);
    }

    public static void Unload(string? pNamespace = null) => I.dataSourceDic.Remove(NilGuardNamespace(pNamespace));

    public static void UnloadAll() => I.dataSourceDic.Clear();

    private static string NilGuardNamespace(string? name) => string.IsNullOrEmpty(name) ? c_NIL_NAMESPACE : name;

    private KvLocalDataSource Source(string? pNamespace)
    {
        string name = NilGuardNamespace(pNamespace);
        if (dataSourceDic.TryGetValue(name, out var source)) return source;
        source = new KvLocalDataSource();
        Read(source, false, name);
        return dataSourceDic[name] = source;
    }
}
