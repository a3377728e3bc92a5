/*
 * Keeps a run between steps: Store turns it into JSON by the save format, encrypts that and writes
 * the file, and Load goes the same way back. A file that cannot be decrypted or is not a whole run
 * is deleted, and Load returns null. Callers ask HasStoredContext first, because Load throws when
 * there is no file.
 */
using System.Security.Cryptography;
using System.Text;

namespace Kv.Work;

/// <summary>A run in one encrypted file, which is replaced whole or not at all.</summary>
/// <param name="fileName">Below the data folder.</param>
public sealed class PersistentWorkContextRepository(string fileName = PersistentWorkContextRepository.FileName,
                                                    WorkSaveFormat? format = null) : IWorkContextRepository
{
    /// <summary>The file that all runs share.</summary>
    public const string FileName = "LocalData/produce.dat";

    private readonly string filePath = Files.Inside(KvDefinedPathSetter.PersistentDataPath, fileName);

    private WorkSaveFormat Format => format ?? WorkSaveFormat.Default;

    public bool HasStoredContext() => File.Exists(filePath);

    public void Store(WorkContext context) => Files.Write(filePath, KvCrypt.EncryptString(Format.Write(context), KvLocalDataManager.c_P));

    public WorkContext? Load()
    {
        WorkContext? context = null;
        // Only a failed decryption is caught here; Format.Read itself returns null for bad JSON,
        // and file errors reach the caller.
        try { context = Format.Read(Encoding.UTF8.GetString(KvCrypt.DecryptBytes(File.ReadAllBytes(filePath), KvLocalDataManager.c_P))); }
        catch (CryptographicException e) { Log.Plain($"{fileName} cannot be decrypted: {e.Message}"); }
        if (context is not null) return context;
        // Without this, HasStoredContext would stay true and each later Load would fail on the
        // same file.
        Delete();
        KvWorkPartDaemonContainer.Farewell = KvLocalizeCode.c_WORK__SAVE_LOST;
        return null;
    }

    public void Delete()
    {
        if (HasStoredContext()) File.Delete(filePath);
    }
}
