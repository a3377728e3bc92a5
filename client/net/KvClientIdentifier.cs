using Vorlane.Device;

namespace Troupe.Client;

/// <summary>The encrypted file in which earlier versions kept the client id. Reach it through <see cref="KvDeviceInfo"/>.</summary>
public static class KvClientIdentifier
{
    public const string IdentifierPath = "identifier";

    private static readonly PersistentFileIO files = new();

    public static string Secret { get; set; } = "";

    /// <summary>Null when there is no such file or the secret does not open it.</summary>
    public static string? GetIdentifier()
    {
        if (!HasIdentifier()) return null;
        string clientId = new NativeDeviceInfoEncryptor(Secret).Decrypt(files.Read(IdentifierPath));
        return clientId == NativeDeviceInfoEncryptor.Unreadable ? null : clientId;
    }

    public static bool SetIdentifier(string clientId)
    {
        files.Write(IdentifierPath, new NativeDeviceInfoEncryptor(Secret).Encrypt(clientId));
        return true;
    }

    public static bool HasIdentifier() => files.Exists(IdentifierPath);

    /// <summary>False when there was none.</summary>
    public static bool DeleteIdentifier()
    {
        bool existed = HasIdentifier();
        files.Delete(IdentifierPath);
        return existed;
    }
}
