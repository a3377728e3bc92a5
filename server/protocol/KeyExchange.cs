using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using Troupe.Client;

namespace Troupe.Server;

/// <summary>
/// The key pair behind the exchange of session keys. Requests are locked with its public half; answers are locked with
/// the private one, so that a client that opens them knows who wrote them.
/// </summary>
internal sealed class KeyExchange
{
    private const int BlockLength = 256;

    private readonly RSA pair = RSA.Create();
    private readonly RSAParameters numbers;

    public KeyExchange(MadeAgain files) => numbers = files.Read("exchange.key", text =>
    {
        pair.ImportFromPem(text);
        return pair.ExportParameters(includePrivateParameters: true);
    }, () =>
    {
        using var made = RSA.Create(BlockLength * 8);
        return made.ExportPkcs8PrivateKeyPem();
    });

    public string Modulus => Convert.ToHexString(numbers.Modulus!);

    public string Exponent => Convert.ToHexString(numbers.Exponent!);

    public KvRequestSecret Open(string body)
    {
        try
        {
            byte[] opened = pair.Decrypt(Convert.FromBase64String(body), RSAEncryptionPadding.Pkcs1);
            var request = new KvRequestSecret();
            KvJson.Decode(Encoding.UTF8.GetString(opened), request);
            if (request.d.Length >= 3 && request.d[2].Length > 0) return request;
        }
        catch (Exception e) when (e is FormatException or CryptographicException or ArgumentException) { /* Refused below. */ }
        throw Refusal.ToTitle("通信キーを交換できませんでした。");
    }

    /// <summary>One block: 0, 1, as many 255 as fit, 0 and the text, raised to the private exponent.</summary>
    public string Lock(KvResponseSecret answer)
    {
        byte[] text = Encoding.UTF8.GetBytes(KvJson.Encode(answer));
        byte[] block = new byte[BlockLength];
        block.AsSpan(2, BlockLength - text.Length - 3).Fill(0xff);
        block[1] = 1;
        text.CopyTo(block, BlockLength - text.Length);
        var locked = BigInteger.ModPow(Number(block), Number(numbers.D!), Number(numbers.Modulus!));
        byte[] bytes = locked.ToByteArray(isUnsigned: true, isBigEndian: true);
        return Convert.ToBase64String([.. new byte[BlockLength - bytes.Length], .. bytes]);
    }

    private static BigInteger Number(byte[] bytes) => new(bytes, isUnsigned: true, isBigEndian: true);
}
