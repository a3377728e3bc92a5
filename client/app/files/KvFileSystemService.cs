namespace Troupe.Client;

/// <summary>Whole files and folders by full path; failures reach the caller as exceptions.</summary>
public interface KvFileSystemService
{
    bool ExistFile(string pFullPath);

    void WriteAllBytes(string pFullPath, byte[] pData);

    byte[] ReadAllBytes(string pFullPath);

    void DeleteFile(string pFullPath);

    bool ExistDirectory(string pFullPath);

    void CreateDirectory(string pFullPath);

    void DeleteDirectory(string pFullPath);

    /// <summary>Free space of the data folder in MiB.</summary>
    int GetStorageAvailableMB();
}
