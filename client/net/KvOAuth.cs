/*
 * Turns a client id into the Basic credential for logging in, and holds what signed requests need:
 * an access token with its expiry, a nonce, a text to sign and its HMAC-SHA256. AuthorizationGrant
 * stands by itself and touches no shared state. The signing side keeps token, expiry and port in
 * one lazily made instance, which Reset empties.
 */
using System.Security.Cryptography;
using System.Text;

namespace Troupe.Client;

/// <summary>Proofs of identity for the server. Logging in uses <see cref="AuthorizationGrant"/> alone.</summary>
public sealed class KvOAuth
{
    public const string c_NONCE_CHARS = "0123456789abcdef";
    public const int c_NONCE_LENGTH = 32;
    public const int c_BUFFER_TIME = 10;

    private static KvOAuth? instance;

    public string accessToken = "", tokenSecret = "";
    public long expireAt;
    public int signaturePort;

    public static KvOAuth GetInstance() => instance ??= new KvOAuth();

    /// <summary>
    /// The Basic credential of a client id, which is the base64 text of "secret:name". Throws
    /// <see cref="FormatException"/> for any other text.
    /// </summary>
    public static string AuthorizationGrant(string clientId)
    {
        string[] parts = Encoding.UTF8.GetString(Convert.FromBase64String(clientId)).Split(':');
        if (parts.Length < 2) throw new FormatException("The client id has no colon.");
        // The halves change places: the id czpu decodes to s:n and gives bjpz, which is n:s. Text
        // after a second colon is dropped.
        return "Basic " + Convert.ToBase64String(Encoding.UTF8.GetBytes($"{parts[1]}:{parts[0]}"));
    }

    internal static bool CanGrant(string clientId)
    {
        try { return AuthorizationGrant(clientId).Length > 0; }
        catch (FormatException) { return false; }
    }

    public void Reset()
    {
        accessToken = "";
        tokenSecret = "";
        expireAt = 0;
        signaturePort = 0;
    }

    /// <summary>
    /// Ten seconds early: with expireAt 100, server time 90 is still valid and 91 is expired.
    /// </summary>
    public bool IsExpired() => expireAt - c_BUFFER_TIME < KvAPIManager.GetServerTime();

    public static string GenerateSignature(string data, string key) =>
        Convert.ToBase64String(HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(data)));

    public string CreateSignatureBase(long serverTime, string nonce, Uri uri, KvWeb.ePARAMMETHOD verb) =>
        $"{serverTime}\n{serverTime}:{nonce}\n{verb}\n{uri.PathAndQuery}\n{uri.Host}\n{signaturePort}\n\n";

    public static string CreateNonce() => RandomNumberGenerator.GetString(c_NONCE_CHARS, c_NONCE_LENGTH);
}
