using System.Security.Cryptography;

namespace Vorlane.Device;

/// <summary>The file cipher under a secret of this installation, as base64 text.</summary>
public sealed class NativeDeviceInfoEncryptor(string secret) : IAndroidEncryptor
{
    /// <summary>What <see cref="Decrypt"/> makes of a text that the secret does not open, and of an empty one.</summary>
    public const string Unreadable = "null";

    public string Encrypt(string plain) => Convert.ToBase64String(KvCrypt.EncryptString(plain, secret));

    public string Decrypt(string encrypted)
    {
        try { return KvCrypt.DecryptString(Convert.FromBase64String(encrypted), secret) is { Length: > 0 } plain ? plain : Unreadable; }
        catch (Exception e) when (e is CryptographicException or FormatException) { return Unreadable; }
    }
}
