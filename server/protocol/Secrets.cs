using System.Security.Cryptography;
using System.Text;

namespace Troupe.Server;

/// <summary>Random texts, and what is kept of secrets instead of them.</summary>
internal static class Secrets
{
    public static string Random(int bytes = 24) => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(bytes));

    /// <summary>For long random texts, which nobody can guess.</summary>
    public static string Hash(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    /// <summary>For words that people choose: slow, and different each time.</summary>
    public static string HashPassword(string password, string? salt = null)
    {
        salt ??= Random(16);
        byte[] hash = Rfc2898DeriveBytes.Pbkdf2(password, Encoding.UTF8.GetBytes(salt), 100_000, HashAlgorithmName.SHA256, 32);
        return $"{salt}:{Convert.ToHexStringLower(hash)}";
    }

    public static bool IsPassword(string password, string hash) => AreEqual(HashPassword(password, hash.Split(':')[0]), hash);

    public static bool AreEqual(string a, string b) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(a), Encoding.UTF8.GetBytes(b));
}
