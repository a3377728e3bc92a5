/*
 * Plays the HTTPS game API for tests on top of a FakeServer and points the client's build settings
 * at it. A client first posts to /api/secret, where ExchangeKey unpacks its RSA message and stores
 * a new session key; later bodies are decrypted and encrypted with that key. Respond runs on the
 * server's threads: it records the call through Note, asks Answer for status and JSON, and passes
 * the finished bytes through Spoil. Set Answer, Spoil, Headers, Now and KeyLife before the request
 * that should see them.
 */
using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json.Linq;
using Troupe.Client;

namespace Troupe.Tests.NetTests;

/// <summary>
/// The game API's outer side: it hands out session keys and reads and writes encrypted bodies. What calls answer is
/// the test's affair.
/// </summary>
internal sealed class FakeApi : IDisposable
{
    /// <summary>
    /// Json is the decrypted body, and empty for a key exchange or a call without body; Text is the
    /// whole raw request, headers included.
    /// </summary>
    public sealed record Call(string Path, string Json, string Text)
    {
        public string? Header(string name) => FakeServer.Header(Text, name);
    }

    /// <summary>
    /// The constructor gives the client the public half; ExchangeKey needs the private half both to
    /// read the client's message and to close the answer.
    /// </summary>
    private static readonly RSA Key = RSA.Create(2048);
    /// <summary>
    /// Replaced by each key exchange, so a body encrypted under the previous key can no longer be
    /// read.
    /// </summary>
    private byte[] session = [];

    public FakeApi()
    {
        var parts = Key.ExportParameters(false);
        string file = Path.Combine(Troupe.Engine.Files.DataFolder, "ca.pem");
        File.WriteAllText(file, Server.CertificatePem);
        KvBuildSettings.I = new()
        {
            ServerUrl = Server.Url,
            CertificateFile = file,
            KeyExchangeModulus = Convert.ToHexString(parts.Modulus!),
            KeyExchangeExponent = Convert.ToHexString(parts.Exponent!),
        };
        Server.Answer = Respond;
    }

    public FakeServer Server { get; } = new();

    /// <summary>All calls in the order of their arrival.</summary>
    public ConcurrentQueue<Call> Calls { get; } = new();

    /// <summary>Status and JSON for a call.</summary>
    public Func<Call, (int Status, string Json)> Answer { get; set; } = _ => (200, "{}");

    /// <summary>Changes the bytes of an answer before they leave.</summary>
    public Func<Call, byte[], byte[]?> Spoil { get; set; } = (_, bytes) => bytes;

    /// <summary>
    /// Added to each reply, the key exchange and errors included.
    /// </summary>
    public List<string> Headers { get; } = [];

    /// <summary>
    /// Sent as X-Server-Unix-Time and also the base of the key's expiry: with the defaults a key
    /// ends at 1800003600.5.
    /// </summary>
    public long Now { get; set; } = 1_800_000_000;

    public long KeyLife { get; set; } = 3600;

    public IEnumerable<string> Paths => Calls.Select(c => c.Path);

    public void Dispose() => Server.Dispose();

    /// <summary>An answer encrypted with the session key.</summary>
    public string Encrypt(string json)
    {
        using var aes = Aes.Create();
        aes.Key = session;
        // The IV goes in front, unencrypted, because Decrypt on the other side needs it. "{}"
        // gives 16 bytes of IV and one padded block of 16, so 32 bytes before Base64.
        return Convert.ToBase64String([.. aes.IV, .. aes.EncryptCbc(Encoding.UTF8.GetBytes(json), aes.IV)]);
    }

    private byte[]? Respond(string request)
    {
        string path = request.Split(' ')[1];
        string body = request[(request.IndexOf("\r\n\r\n", StringComparison.Ordinal) + 4)..];
        // Arguments are evaluated from left to right, so the call is in Calls even if ExchangeKey
        // then throws.
        if (path == "/api/secret") return Spoil(Note(path, "", request), ExchangeKey(body));
        var call = Note(path, body.Length == 0 ? "" : Decrypt(body), request);
        var (status, json) = Answer(call);
        // Ping and errors travel as plain JSON, and the content type tells the client which form
        // it gets.
        bool plain = path == "/api/ping" || status >= 400;
        return Spoil(call, Reply(status, plain ? json : Encrypt(json), plain ? "application/json" : "application/octet-stream"));
    }

    private Call Note(string path, string json, string text)
    {
        var call = new Call(path, json, text);
        Calls.Enqueue(call);
        return call;
    }

    private byte[] Reply(int status, string body, string type) => FakeServer.Reply(status, body,
        [$"Content-Type: {type}", $"X-Server-Unix-Time: {Now}", .. Headers]);

    private byte[] ExchangeKey(string body)
    {
        string json = Encoding.UTF8.GetString(Key.Decrypt(Convert.FromBase64String(body), RSAEncryptionPadding.Pkcs1));
        if (JObject.Parse(json)["d"]!.Count() != 3) throw new FormatException(json);
        session = RandomNumberGenerator.GetBytes(32);
        byte[] reply = Encoding.UTF8.GetBytes($$"""{"s":"{{Convert.ToHexString(session)}}","t":"{{Now + KeyLife}}.5"}""");
        // A PKCS#1 type 1 block is built by hand: 00 01, then FF bytes, a 00 and the message at
        // the end. With the default times the message has 91 bytes, so it starts at index 165 and
        // its 00 stands at 164.
        byte[] block = new byte[256];
        block.AsSpan().Fill(0xFF);
        block[0] = 0;
        block[1] = 1;
        block[^(reply.Length + 1)] = 0;
        reply.CopyTo(block, 256 - reply.Length);
        var parts = Key.ExportParameters(true);
        // Raising to the private exponent lets the client open the block with the public key
        // alone. The framework's signing methods would put a hash there instead of the message.
        byte[] closed = BigInteger.ModPow(Number(block), Number(parts.D!), Number(parts.Modulus!)).ToByteArray(true, true);
        return Reply(200, Convert.ToBase64String(closed, Base64FormattingOptions.InsertLineBreaks), "application/octet-stream");

        static BigInteger Number(byte[] bytes) => new(bytes, isUnsigned: true, isBigEndian: true);
    }

    private string Decrypt(string body)
    {
        byte[] bytes = Convert.FromBase64String(body);
        using var aes = Aes.Create();
        aes.Key = session;
        return Encoding.UTF8.GetString(aes.DecryptCbc(bytes.AsSpan(16), bytes.AsSpan(0, 16)));
    }
}
