using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Troupe.Client;

/// <summary>
/// The cipher of all files that the client keeps or receives: AES-256-CBC under a key derived from a password; the
/// salt stands in the first 8 bytes. A wrong password or a damaged file throws <see cref="CryptographicException"/>.
/// </summary>
public static class KvCrypt
{
    private const string mbrPasswordNamespace = "CLIENT_DATA";
    private const int SaltLength = 8, Rounds = 1000, KeptKeys = 16;

    /// <summary>To derive a key is slow on purpose, and hundreds of files share a few passwords.</summary>
    private static readonly ConcurrentDictionary<(string Password, ulong Salt), byte[]> derivedKeys = [];

    public static byte[] EncryptBytes(byte[] plain, string password)
    {
        byte[] salt = Convert.FromHexString(KvBuildSettings.I.FileSalt);
        using var aes = CreateCipher(password, salt, out byte[] vector);
        return [.. salt, .. aes.EncryptCbc(plain, vector)];
    }

    public static byte[] EncryptString(string text, string password) => EncryptBytes(Encoding.UTF8.GetBytes(text), password);

    public static byte[] DecryptBytes(byte[] encrypted, string password)
    {
        if (encrypted.Length <= SaltLength) throw new CryptographicException("The file is too short to be an encrypted one.");
        using var aes = CreateCipher(password, encrypted.AsSpan(0, SaltLength), out byte[] vector);
        return aes.DecryptCbc(encrypted.AsSpan(SaltLength), vector);
    }

    public static string DecryptString(byte[] encrypted, string password) =>
        Encoding.UTF8.GetString(DecryptBytes(encrypted, password));

    /// <summary>The stored password of downloaded files, else the built-in one.</summary>
    public static string GetPassword() =>
        KvLocalDataManager.ExistsUserClassData(mbrPasswordNamespace)
            ? KvLocalDataManager.LoadUserClass<KvCryptP>(mbrPasswordNamespace)!.password
            : KvBuildSettings.I.FilePassword;

    public static void SetPassword(string password) =>
        KvLocalDataManager.SaveUserClass(new KvCryptP { password = password }, mbrPasswordNamespace);

    public static void ClearPassword() => KvLocalDataManager.DeleteUserClass(mbrPasswordNamespace);

    private static Aes CreateCipher(string password, ReadOnlySpan<byte> salt, out byte[] vector)
    {
        var name = (password, BinaryPrimitives.ReadUInt64LittleEndian(salt));
        if (!derivedKeys.TryGetValue(name, out byte[]? derived))
        {
            if (derivedKeys.Count >= KeptKeys) derivedKeys.Clear();
            derivedKeys[name] = derived = Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA1, 48);
        }
        vector = derived[32..];
        var aes = Aes.Create();
        aes.Key = derived[..32];
        return aes;
    }
}
