using System.Security.Cryptography;

namespace Troupe.Client;

/// <content>The files of the store, and whole records in them.</content>
public sealed partial class KvLocalDataManager
{
    private const string Protected = KvDef.NamespaceAuth;

    private readonly string folder;
    private bool isAccountLost;

    /// <summary>True once, after the account and its copy were found unreadable and were set aside.</summary>
    public static bool TakeNewsOfLostAccount() => Interlocked.Exchange(ref I.isAccountLost, false);

    /// <summary>Deletes everything but the account.</summary>
    public static void ClearLocalData()
    {
        UnloadAll();
        string namespaces = I.GetBasePath(false), records = I.GetBasePath(true);
        if (Directory.Exists(namespaces))
            foreach (string file in Directory.GetFiles(namespaces))
                if (!Path.GetFileName(file).Contains(Protected, StringComparison.Ordinal)) File.Delete(file);
        if (Directory.Exists(records)) Directory.Delete(records, true);
    }

    /// <summary>Writes a record at once; nothing for an empty name.</summary>
    public static void SaveUserClass(object pInClass, string pNamespace)
    {
        if (!string.IsNullOrEmpty(pNamespace)) I.Write(KvJson.Encode(pInClass), true, pNamespace);
    }

    /// <summary>Reads a record; a missing one is written with its defaults first. Null for an empty name.</summary>
    public static T? LoadUserClass<T>(string pNamespace) where T : class, new()
    {
        if (string.IsNullOrEmpty(pNamespace)) return null;
        var record = new T();
        if (!ExistsUserClassData(pNamespace)) SaveUserClass(record, pNamespace);
        I.Read(record, true, pNamespace);
        return record;
    }

    /// <summary>For a record that is not worth an error, such as what has been seen: an unreadable one begins afresh.</summary>
    public static T LoadUserClassOrNew<T>(string pNamespace) where T : class, new()
    {
        try { return LoadUserClass<T>(pNamespace) ?? new(); }
        catch (Exception e) when (e is CryptographicException or ArgumentException) { return new(); }
    }

    public static void DeleteUserClass(string pNamespace)
    {
        if (ExistsUserClassData(pNamespace)) File.Delete(I.GetFullPath(true, pNamespace));
    }

    public static bool ExistsUserClassData(string pNamespace) => File.Exists(I.GetFullPath(true, pNamespace));

    private string GetBasePath(bool bUserClass) => $"{folder}/LocalData/{(bUserClass ? "UserClass" : "DefaultClass")}";

    private string GetFullPath(bool bUserClass, string name) => Engine.Files.Inside(GetBasePath(bUserClass), name + c_FILE_EXTENSION);

    private void Write(string json, bool bUserClass, string name)
    {
        byte[] bytes = KvCrypt.EncryptString(json, c_P);
        if (name == Protected) new KeptFile(GetFullPath(bUserClass, name)).Write(bytes);
        else Engine.Files.Write(GetFullPath(bUserClass, name), bytes);
    }

    /// <summary>Fills the record from its file, if there is one.</summary>
    private void Read(object record, bool bUserClass, string name)
    {
        string path = GetFullPath(bUserClass, name);
        if ((name == Protected ? ReadAccount(path) : File.Exists(path) ? File.ReadAllBytes(path) : null) is not { } bytes) return;
        try { Decode(bytes, record); }
        catch (CryptographicException e)
        {
            DeleteUnreadable();
            throw new CryptographicException($"{e.Message} -- Failed to decrypt local file. : {name}", e);
        }
        catch (ArgumentException e)
        {
            DeleteUnreadable();
            throw new ArgumentException($"{e.Message} -- Failed to parse local file. : {name}", e);
        }

        // An account that is whole, but locked with another password, is still somebody's.
        void DeleteUnreadable()
        {
            if (name != Protected) File.Delete(path);
        }
    }

    private byte[]? ReadAccount(string path)
    {
        byte[]? bytes = new KeptFile(path).Read(IsReadable, Log.Plain, out bool isLost);
        isAccountLost |= isLost;
        return bytes;

        static bool IsReadable(byte[] file)
        {
            try { Decode(file, new KvLocalDataSource()); }
            catch (Exception e) when (e is CryptographicException or ArgumentException) { return false; }
            return true;
        }
    }

    private static void Decode(byte[] file, object record) => KvJson.Decode(KvCrypt.DecryptString(file, c_P), record);
}
