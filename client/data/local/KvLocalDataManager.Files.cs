using System.Security.Cryptography;

namespace Troupe.Client;

/// <content>The files of the store, and whole records in them.</content>
public sealed partial class KvLocalDataManager
{
    private const string Protected = KvDef.NamespaceAuth;

    private readonly string folder;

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

    public static void DeleteUserClass(string pNamespace)
    {
        if (ExistsUserClassData(pNamespace)) File.Delete(I.GetFullPath(true, pNamespace));
    }

    public static bool ExistsUserClassData(string pNamespace) => File.Exists(I.GetFullPath(true, pNamespace));

    private string GetBasePath(bool bUserClass) => $"{folder}/LocalData/{(bUserClass ? "UserClass" : "DefaultClass")}";

    private string GetFullPath(bool bUserClass, string name) => Engine.Files.Inside(GetBasePath(bUserClass), name + c_FILE_EXTENSION);

    private void Write(string json, bool bUserClass, string name) =>
        Engine.Files.Write(GetFullPath(bUserClass, name), KvCrypt.EncryptString(json, c_P));

    /// <summary>Fills the record from its file, if there is one.</summary>
    private void Read(object record, bool bUserClass, string name)
    {
        string path = GetFullPath(bUserClass, name);
        if (!File.Exists(path)) return;
        byte[] bytes = File.ReadAllBytes(path);
        try { KvJson.Decode(KvCrypt.DecryptString(bytes, c_P), record); }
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

        void DeleteUnreadable()
        {
            if (name != Protected) File.Delete(path);
        }
    }
}
