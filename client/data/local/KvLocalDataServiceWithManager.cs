/*
 * Forwards the calls of the service to the static KvLocalDataManager, so it keeps no state and
 * every instance works on the same store. Values under keys change in memory and reach the disk
 * only with Save or SaveAll, while user classes are written at once.
 */
namespace Troupe.Client;

/// <inheritdoc cref="KvLocalDataService"/>
public sealed class KvLocalDataServiceWithManager : KvLocalDataService
{
    public void SaveUserClass(object pInClass, string pNamespace) => KvLocalDataManager.SaveUserClass(pInClass, pNamespace);
    /// <summary>
    /// The name must not be empty: the manager returns null for that, and the ! only quiets the
    /// compiler.
    /// </summary>
    public T LoadUserClass<T>(string pNamespace) where T : class, new() => KvLocalDataManager.LoadUserClass<T>(pNamespace)!;
    public void DeleteUserClass(string pNamespace) => KvLocalDataManager.DeleteUserClass(pNamespace);
    public bool ExistsUserClassData(string pNamespace) => KvLocalDataManager.ExistsUserClassData(pNamespace);
    public void Delete(string pKey, string? pNamespace = null) => KvLocalDataManager.Delete(pKey, pNamespace);
    public void DeleteAll(string? pNamespace = null) => KvLocalDataManager.DeleteAll(pNamespace);
    public T Get<T>(string pKey, T defaultValue, string? pNamespace = null) =>
        KvLocalDataManager.Get(pKey, defaultValue, pNamespace);
    public bool HasKey(string pKey, string? pNamespace = null) => KvLocalDataManager.HasKey(pKey, pNamespace);
    public void Load(bool bBruteForce = false, string? pNamespace = null) => KvLocalDataManager.Load(bBruteForce, pNamespace);
    /// <summary>
    /// Writes nothing when the namespace isn't loaded.
    /// </summary>
    public void Save(string? pNamespace = null) => KvLocalDataManager.Save(pNamespace);
    public void SaveAll() => KvLocalDataManager.SaveAll();
    public void Set<T>(string pKey, T pValue, string? pNamespace = null) => KvLocalDataManager.Set(pKey, pValue, pNamespace);
    public void Unload(string? pNamespace = null) => KvLocalDataManager.Unload(pNamespace);
    /// <summary>
    /// Unsaved changes are lost; the next access by key reads the file again.
    /// </summary>
    public void UnloadAll() => KvLocalDataManager.UnloadAll();
    public void ClearLocalData() => KvLocalDataManager.ClearLocalData();
}
