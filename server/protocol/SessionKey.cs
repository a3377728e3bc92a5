using System.Security.Cryptography;
using System.Text;

namespace Troupe.Server;

/// <summary>The key under which one device's calls and answers travel: base64 of a fresh vector and the cipher text.</summary>
internal sealed record SessionKey(byte[] Bytes, long ExpiresAt)
{
    private const int VectorLength = 16;

    public static SessionKey Make(long expiresAt) => new(RandomNumberGenerator.GetBytes(32), expiresAt);

    public string Lock(string text)
    {
        using var aes = Aes.Create();
        aes.Key = Bytes;
        return Convert.ToBase64String([.. aes.IV, .. aes.EncryptCbc(Encoding.UTF8.GetBytes(text), aes.IV)]);
    }

    /// <summary>Null when the text was locked with another key.</summary>
    public string? Open(byte[] locked)
    {
        using var aes = Aes.Create();
        aes.Key = Bytes;
        try
        {
            string text = Strict.GetString(aes.DecryptCbc(locked.AsSpan(VectorLength), locked.AsSpan(0, VectorLength)));
            // The padding of a foreign text can look right by chance.
            return text.StartsWith('{') ? text : null;
        }
        catch (Exception e) when (e is CryptographicException or ArgumentException) { return null; }
    }

    private static readonly UTF8Encoding Strict = new(false, throwOnInvalidBytes: true);
}
