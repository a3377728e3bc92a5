using System.Security.Cryptography;

namespace Troupe.Client;

/// <content>
/// The tokens by which the server knows a repeated request: one for each address with a pending call, kept until the
/// call is done.
/// </content>
public sealed partial class KvAPIManager
{
    private static readonly Dictionary<string, string> s_CacheRequestTokenDict = [];

    public static string CreateRequestToken(string url)
    {
        if (s_CacheRequestTokenDict.TryGetValue(url, out string? token)) return token;
        char[] letters = KvAPIDef.c_REQUEST_TOKEN_VALID.ToCharArray();
        RandomNumberGenerator.Shuffle<char>(letters);
        return s_CacheRequestTokenDict[url] = new string(letters, 0, KvAPIDef.c_REQUEST_TOKEN_NUM);
    }

    public static void RemoveCacheRequestedToken(string url) => s_CacheRequestTokenDict.Remove(url);
}
