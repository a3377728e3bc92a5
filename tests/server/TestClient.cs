/*
 * Speaks the game's protocol to a server from a single pretended device. FetchKey trades an
 * RSA-encrypted request for an AES key, Login trades the identity for an access token, and Call
 * then locks requests, sends them and opens the answers. Enter does all of this in the order it
 * needs. Everything goes through the Send that takes a verb and a path, which also records Refused
 * and Headers, so both always describe the latest such call. Tests use Send and Lock directly to
 * send bodies that Call would not make.
 */
using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using Troupe.Client;

namespace Troupe.Tests.ServerTests;

/// <summary>One device that speaks to the server as the game does, but with .NET's own HTTP client and ciphers.</summary>
internal sealed class TestClient : IDisposable
{
    private readonly HttpClient http;
    private readonly KvBuildSettings settings = new();
    /// <summary>
    /// Null until FetchKey has run; Lock and Open cannot work before that. Each FetchKey replaces
    /// it.
    /// </summary>
    private byte[]? key;
    private string accessToken = "";

    public TestClient(Server.Server server, string device = "device-1")
    {
        Device = device;
        // Fills in the address, certificate and key-exchange numbers, so it must come before
        // anything reads the settings. They are this client's own, which leaves the game's shared
        // ones alone.
        server.Introduce(settings);
        var handler = new SocketsHttpHandler();
        // Trusts the server's own certificate as a root for this client alone, so nothing has to
        // be installed on the machine. Revocation is not looked up.
        handler.SslOptions.CertificateChainPolicy = new()
        {
            TrustMode = X509ChainTrustMode.CustomRootTrust,
            RevocationMode = X509RevocationMode.NoCheck,
            CustomTrustStore = { X509CertificateLoader.LoadCertificateFromFile(settings.CertificateFile) },
        };
        http = new HttpClient(handler)
        {
            BaseAddress = new(settings.ServerUrl),
        };
    }

    public string Device { get; }

    /// <summary>
    /// Set by Enter, or by a test that hands one client's identity to another to bring the same
    /// player back.
    /// </summary>
    public KvResponseSignUp Identity { get; set; } = new();

    /// <summary>The answer's HTTP status and, when the server refused, what it said.</summary>
    public (int Status, KvAPIError Error) Refused { get; private set; }

    /// <summary>The headers of the last answer.</summary>
    public Dictionary<string, string> Headers { get; private set; } = [];

    /// <summary>A new player on this device, logged in.</summary>
    public TestClient Enter()
    {
        // The sign-up body is locked, so the key comes first; the login needs the identity that
        // the sign-up returns.
        FetchKey();
        Identity = Call<KvResponseSignUp>(KvAPIDef.eAPITYPE.SIGN_UP, new KvRequestSignUp { unique_id = Device });
        Login();
        return this;
    }

    public void FetchKey()
    {
        string request = KvJson.Encode(new KvRequestSecret { d = [new string('r', 32), "5", Device] });
        using var rsa = RSA.Create(new RSAParameters
        {
            Modulus = Convert.FromHexString(settings.KeyExchangeModulus),
            Exponent = Convert.FromHexString(settings.KeyExchangeExponent),
        });
        // There is no shared key yet, so this body is encrypted with the server's public key
        // instead of by Lock. PKCS#1 padding takes at least 11 bytes of the modulus, and a longer
        // request makes Encrypt throw.
        string body = Convert.ToBase64String(rsa.Encrypt(Encoding.UTF8.GetBytes(request), RSAEncryptionPadding.Pkcs1));
        var answer = new KvResponseSecret();
        KvJson.Decode(OpenKey(Send(KvAPIDef.eAPITYPE.SECRET, null, body)), answer);
        key = Convert.FromHexString(answer.s);
    }

    public void Login()
    {
        var request = new KvRequestGeneric { user_id = Identity.userId };
        // The proof made from the identifier goes out in place of any access token still held,
        // which is how a client with an outdated token can log in again.
        string proof = KvOAuth.AuthorizationGrant(Identity.identifier);
        accessToken = Call<KvResponseLogin>(KvAPIDef.eAPITYPE.LOGIN, request, authorization: proof).accessToken;
    }

    /// <summary>One call; a record with its own values when the server refuses, see <see cref="Refused"/>.</summary>
    public T Call<T>(KvAPIDef.eAPITYPE kind, object? request = null, string? token = null, string? authorization = null)
        where T : new()
    {
        string body = request is null ? "" : Lock(KvJson.Encode(request));
        string answer = Send(kind, request, body, token, authorization);
        object record = new T();
        // Send has just set Refused and Headers, on which this depends. JSON answers are read as
        // they are, others are opened with the key first. After a refusal the record keeps its
        // initial values.
        if (Refused.Status == 200) KvJson.Decode(Headers["content-type"].Contains("json") ? answer : Open(answer), record);
        return (T)record;
    }

    /// <summary>Sends a body as it is and returns the answer's.</summary>
    public string Send(KvAPIDef.eAPITYPE kind, object? request, string body, string? token = null, string? authorization = null)
    {
        // The request serves only to fill in the brackets of the path; what is sent is the body.
        string path = KvAPIDef.ConvertBracketsInRequestURL(KvAPIDef.s_REQUEST_METHOD_AND_URL[kind].pRequestUrl, request);
        return Send(KvAPIDef.GetParamMethod(kind).ToString(), path, body, token, authorization);
    }

    public string Send(string verb, string path, string body, string? token = null, string? authorization = null)
    {
        // The message is a POST whatever the verb; the real one travels in the override header.
        using var message = new HttpRequestMessage(HttpMethod.Post, settings.ServerUrl + path);
        message.Content = new StringContent(body);
        message.Content.Headers.ContentType = new(KvAPIDef.c_CONTENT_TYPE_OCTET_STREAM);
        message.Headers.Add("X-HTTP-Method-Override", verb);
        message.Headers.Add(KvAPIDef.c_CLIENT_VERSION_SECRET_HEADER, settings.ClientVersionSecret);
        message.Headers.Add(KvAPIDef.c_HEADER_KEY_UNIQUE_ID, Device);
        // An authorization from the caller wins, then the access token; before the first login the
        // header is left out.
        authorization ??= accessToken.Length > 0 ? $"MACid=\"{accessToken}\"" : null;
        if (authorization is not null) message.Headers.TryAddWithoutValidation("Authorization", authorization);
        // A GET carries no token, even if one was passed. Otherwise a call without a given token
        // gets 16 random hex digits, so that it is not taken for a repeat.
        if (verb != "GET") message.Headers.Add(KvAPIDef.c_REQUEST_TOKEN_HEADER, token ?? Guid.NewGuid().ToString("N")[..16]);
        using var answer = Ask(message);
        string text = new StreamReader(answer.Content.ReadAsStream()).ReadToEnd();
        // .NET keeps content headers such as Content-Type apart from the rest, so both sets are
        // joined. Names are put in lower case, and lookups must use that.
        Headers = answer.Headers.Concat(answer.Content.Headers)
            .ToDictionary(header => header.Key.ToLowerInvariant(), header => string.Join(",", header.Value));
        var error = new KvAPIError();
        if (!answer.IsSuccessStatusCode) KvJson.Decode(text, error);
        Refused = ((int)answer.StatusCode, error);
        return text;
    }

    /// <summary>A plain download by its address or its path; null when there is no such file.</summary>
    public byte[]? Download(string address)
    {
        using var answer = Ask(new(HttpMethod.Get, address));
        using var bytes = new MemoryStream();
        answer.Content.ReadAsStream().CopyTo(bytes);
        return answer.IsSuccessStatusCode ? bytes.ToArray() : null;
    }

    public string Lock(string json)
    {
        using var aes = Aes.Create();
        aes.Key = key!;
        // The random IV goes in front of the ciphertext, so the same JSON gives a different body
        // each time. A text of 12 bytes is padded to 16, makes 32 bytes with the IV, and 44
        // characters in Base64.
        return Convert.ToBase64String([.. aes.IV, .. aes.EncryptCbc(Encoding.UTF8.GetBytes(json), aes.IV)]);
    }

    public void Dispose() => http.Dispose();

    private string Open(string body)
    {
        byte[] bytes = Convert.FromBase64String(body);
        using var aes = Aes.Create();
        aes.Key = key!;
        // The reverse of Lock: the first 16 bytes are the IV and the rest is the ciphertext.
        return Encoding.UTF8.GetString(aes.DecryptCbc(bytes.AsSpan(16), bytes.AsSpan(0, 16)));
    }

    private HttpResponseMessage Ask(HttpRequestMessage message)
    {
        message.Version = HttpVersion.Version20;
        // Without this the client could fall back to an older HTTP version; now the call fails if
        // the server does not speak HTTP/2.
        message.VersionPolicy = HttpVersionPolicy.RequestVersionExact;
        return http.SendAsync(message).GetAwaiter().GetResult();
    }

    /// <summary>The block that only the server can write, opened with its public key.</summary>
    private string OpenKey(string body)
    {
        // BigInteger expects little-endian signed bytes by default; read that way, the numbers
        // would be wrong or even negative.
        static BigInteger Number(byte[] bytes) => new(bytes, isUnsigned: true, isBigEndian: true);
        var exponent = Number(Convert.FromHexString(settings.KeyExchangeExponent));
        var modulus = Number(Convert.FromHexString(settings.KeyExchangeModulus));
        // Done by hand because RSA.Decrypt wants the private key, while this block is opened with
        // the public exponent.
        var opened = BigInteger.ModPow(Number(Convert.FromBase64String(body)), exponent, modulus);
        string digits = opened.ToString("X").TrimStart('0');
        // The leading zeros are gone, so the digits begin with the padding, such as 1FF…FF, and
        // the first 00 ends it. The text starts two digits further on.
        return Encoding.UTF8.GetString(Convert.FromHexString(digits[(digits.IndexOf("00", StringComparison.Ordinal) + 2)..]));
    }
}
