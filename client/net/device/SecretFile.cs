using System.Security.Cryptography;
using Troupe.Client;
using Troupe.Engine;

namespace Vorlane.Device;

/// <summary>
/// A small text of this installation in a file of its own, encrypted with a secret. That is asked for only when there is
/// something to open or to close.
/// </summary>
public sealed class SecretFile(string name, Func<string> secret)
{
    private readonly string path = $"{KvDefinedPathSetter.PersistentDataPath}/{name}";

    public bool Exists => File.Exists(path);

    /// <summary>Null when there is no such file or the secret does not open it.</summary>
    public string? Read()
    {
        if (!Exists) return null;
        try { return KvCrypt.DecryptString(Convert.FromBase64String(File.ReadAllText(path)), secret()); }
        catch (Exception e) when (e is CryptographicException or FormatException) { return null; }
    }

    public void Write(string text) => Files.Write(path, Convert.ToBase64String(KvCrypt.EncryptString(text, secret())));

    /// <summary>False when there was none.</summary>
    public bool Delete()
    {
        bool existed = Exists;
        File.Delete(path);
        return existed;
    }
}
