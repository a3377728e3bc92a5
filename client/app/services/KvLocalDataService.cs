namespace Troupe.Client;

/// <summary>
/// The encrypted store on this machine: values by key in namespaces, and whole records. The empty namespace is the
/// default file.
/// </summary>
public interface KvLocalDataService
{
    void SaveUserClass(object pInClass, string pNamespace);

    /// <summary>Null when nothing is stored.</summary>
    T? LoadUserClass<T>(string pNamespace) where T : class, new();

    void DeleteUserClass(string pNamespace);

    bool ExistsUserClassData(string pNamespace);

    void Delete(string pKey, string? pNamespace = null);

    void DeleteAll(string? pNamespace = null);

    T Get<T>(string pKey, T defaultValue, string? pNamespace = null);

    bool HasKey(string pKey, string? pNamespace = null);

    void Load(bool bBruteForce = false, string? pNamespace = null);

    void Save(string? pNamespace = null);

    void SaveAll();

    void Set<T>(string pKey, T pValue, string? pNamespace = null);

    void Unload(string? pNamespace = null);

    void UnloadAll();

    void ClearLocalData();
}
