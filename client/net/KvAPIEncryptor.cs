using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Troupe.Client;

/// <summary>
/// A session key, and the exchange that brings it. Bodies of the game API travel as base64 of a fresh vector and
/// the AES-256-CBC text under this key; it lives in memory only.
/// </summary>
public sealed class KvAPIEncryptor
{
    public enum eENCRYPTION_TYPE { RSA = 0, AES = 1 }

    private const string c_RANDOM_CHARS = KvAPIDef.c_REQUEST_TOKEN_VALID;
    private const int c_RANDOM_STRING_LENGTH = 32, VectorLength = 16;

    /// <summary>A new key is fetched when the present one ends within so many seconds.</summary>
    private const long c_SECRET_UPDATE_AT = 60;

    private readonly Aes mbrAesEncryptor = Aes.Create();

    private KvAPIEncryptor(byte[] key) => mbrAesEncryptor.Key = key;

    /// <summary>The present key; null until the first has arrived.</summary>
    public static KvAPIEncryptor? I { get; private set; }

    /// <summary>When the present key ends, Unix seconds; 0 without one.</summary>
    public static long s_SECRET_EXPIRE_AT { get; private set; }

    public static bool IsTargetOfEncryption(KvAPIDef.eAPITYPE eApiType) => eApiType != KvAPIDef.eAPITYPE.CHECK_CHANGE_SERVER;

    public static eENCRYPTION_TYPE DetermineEncryptionType(KvAPIDef.eAPITYPE eApiType) =>
        eApiType == KvAPIDef.eAPITYPE.SECRET ? eENCRYPTION_TYPE.RSA : eENCRYPTION_TYPE.AES;

    public static bool IsNecessaryUpdateSecret() => KvDef.GetCurrentClientTime() + c_SECRET_UPDATE_AT >= s_SECRET_EXPIRE_AT;

    /// <summary>The body of a call, encrypted with the present key.</summary>
    public static string EncryptAPIRequest(KvAPIDef.eAPITYPE eApiType, string json) => Convert.ToBase64String(
        DetermineEncryptionType(eApiType) == eENCRYPTION_TYPE.RSA ? EncryptWithRSA(json) : I!.EncryptWithAES(json));

    /// <summary>
    /// The JSON of an answer. A call that was overtaken by a new key was answered with the one it was sent with,
    /// which is tried first. Throws when no key opens the answer.
    /// </summary>
    public static string DecryptAPIResponse(KvAPIDef.eAPITYPE eApiType, string body, KvAPIEncryptor? sentWith)
    {
        byte[] bytes = Convert.FromBase64String(body);
        if (DetermineEncryptionType(eApiType) == eENCRYPTION_TYPE.RSA) return DecryptWithRSA(bytes);
        if (I is null) throw new CryptographicException("There is no session key yet.");
        if (sentWith is null || sentWith == I) return I.DecryptWithAES(bytes);
        try { return sentWith.DecryptWithAES(bytes); }
        catch (CryptographicException) { return I.DecryptWithAES(bytes); }
    }

    /// <summary>Queues a key exchange.</summary>
    public static void ReqSecretAPI(Action? callback = null) => KvAPIManager.ReqAPI<KvResponseSecret>(
        KvAPIDef.eAPITYPE.SECRET, reply => CbOnSecretReceived(reply, callback), GenerateRequest());

    /// <summary>A key exchange that the caller puts into the queue.</summary>
    public static KvAPICacheSingle CreateSecretAPICache(Action? callback = null) => KvAPICacheSingle.Create<KvResponseSecret>(
        KvAPIDef.eAPITYPE.SECRET, reply => CbOnSecretReceived(reply, callback), GenerateRequest());

    /// <summary>Headers that name this installation, for sign-up and login.</summary>
    public static Dictionary<string, string> CreateHeaderDictWithUniqueId() =>
        new() { [KvAPIDef.c_HEADER_KEY_UNIQUE_ID] = KvDef.GetUUID() ?? "" };

    public static void SetSecret(byte[] key) => I = new KvAPIEncryptor(key);

    public static string GenerateRandomString(int length) => RandomNumberGenerator.GetString(c_RANDOM_CHARS, length);

    internal static void Forget()
    {
        I = null;
        s_SECRET_EXPIRE_AT = 0;
    }

    private static KvRequestSecret GenerateRequest() => new()
    {
        d =
        [
            GenerateRandomString(c_RANDOM_STRING_LENGTH),
            KvDef.GetCurrentClientTime().ToString(CultureInfo.InvariantCulture),
            KvDef.GetUUID() ?? "",
        ],
    };

    private static void CbOnSecretReceived(KvResponseSecret reply, Action? callback)
    {
        try
        {
            long expireAt = long.Parse(reply.t.Split('.')[0], CultureInfo.InvariantCulture);
            SetSecret(Convert.FromHexString(reply.s));
            s_SECRET_EXPIRE_AT = expireAt;
        }
        catch (Exception e) when (e is FormatException or OverflowException or CryptographicException)
        {
            KvAPIManager.RejectAnswer();
            return;
        }
        callback?.Invoke();
    }

    private byte[] EncryptWithAES(string json)
    {
        byte[] vector = RandomNumberGenerator.GetBytes(VectorLength);
        return [.. vector, .. mbrAesEncryptor.EncryptCbc(Encoding.UTF8.GetBytes(json), vector)];
    }

    private string DecryptWithAES(byte[] bytes)
    {
        if (bytes.Length <= VectorLength) throw new CryptographicException("The answer is too short to be an encrypted one.");
        return Encoding.UTF8.GetString(mbrAesEncryptor.DecryptCbc(bytes.AsSpan(VectorLength), bytes.AsSpan(0, VectorLength)));
    }

    private static byte[] EncryptWithRSA(string json)
    {
        using var rsa = RSA.Create(GetRSAParameters());
        return rsa.Encrypt(Encoding.UTF8.GetBytes(json), RSAEncryptionPadding.Pkcs1);
    }

    /// <summary>Opens what only the holder of the private key can have closed: 00 01, FF bytes, 00, the text.</summary>
    private static string DecryptWithRSA(byte[] bytes)
    {
        var key = GetRSAParameters();
        var opened = BigInteger.ModPow(Read(bytes), Read(key.Exponent!), Read(key.Modulus!));
        byte[] block = opened.ToByteArray(isUnsigned: true, isBigEndian: true);
        int end = Array.IndexOf(block, (byte)0);
        if (block[0] != 1 || end < 0 || block.AsSpan(1, end - 1).ContainsAnyExcept((byte)0xFF))
            throw new CryptographicException("The key reply is not the server's.");
        return Encoding.UTF8.GetString(block.AsSpan(end + 1));

        static BigInteger Read(byte[] number) => new(number, isUnsigned: true, isBigEndian: true);
    }

    private static RSAParameters GetRSAParameters() => new()
    {
        Modulus = ReadHex(KvBuildSettings.I.KeyExchangeModulus),
        Exponent = ReadHex(KvBuildSettings.I.KeyExchangeExponent),
    };

    private static byte[] ReadHex(string dump)
    {
        byte[] number = [.. Convert.FromHexString(string.Concat(dump.Where(char.IsAsciiHexDigit))).SkipWhile(static b => b == 0)];
        return number.Length > 0 ? number : throw new FormatException("The settings name no key of the server.");
    }
}
