/*
 * Forwards each call to System.IO or to the helpers Files and DeviceStorage; it keeps no state and
 * catches nothing, so exceptions pass straight through.
 */
namespace Troupe.Client;

/// <summary>Files and folders of the machine.</summary>
public class KvFileSystemServiceSystemIO : KvFileSystemService
{
    public bool ExistFile(string pFullPath) => File.Exists(pFullPath);

    public void WriteAllBytes(string pFullPath, byte[] pData) => Files.Write(pFullPath, pData);

    public byte[] ReadAllBytes(string pFullPath) => File.ReadAllBytes(pFullPath);

    public void DeleteFile(string pFullPath) => Files.Delete(pFullPath);

    public bool ExistDirectory(string pFullPath) => Directory.Exists(pFullPath);

    public void CreateDirectory(string pFullPath) => Directory.CreateDirectory(pFullPath);

    /// <summary>
    /// The true makes the deletion recursive; without it a folder that still has contents would
    /// throw.
    /// </summary>
    public void DeleteDirectory(string pFullPath) => Directory.Delete(pFullPath, true);

    public int GetStorageAvailableMB() => DeviceStorage.StorageAvailableMb();
}
