/*
 * Runs a small HTTPS server on a free loopback port, for tests that need control over each byte of
 * an answer. The constructor starts listening and leaves Accept running, which hands each
 * connection to its own Serve. Serve does the TLS handshake, reads one request through Read and
 * IsWhole, writes what Answer returns and closes. Answer therefore runs on other threads and
 * perhaps several times at once. Dispose stops the listener, which ends the accept loop.
 */
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace Troupe.Tests.NetTests;

/// <summary>
/// A listener that answers as a test wants, also wrongly. It writes the bytes of <see cref="Answer"/> as they are
/// and closes the connection; without an answer it just closes.
/// </summary>
internal sealed class FakeServer : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    /// <summary>
    /// Shared by all servers that are not strangers, so a certificate file written for one of them
    /// fits the others too.
    /// </summary>
    private static readonly X509Certificate2 Known = MakeCertificate();
    private readonly X509Certificate2 certificate;

    public FakeServer(bool isStranger = false)
    {
        certificate = isStranger ? MakeCertificate() : Known;
        listener.Start();
        // The port is known only after Start, since 0 lets the system choose. The host must be
        // localhost, the name in the certificate.
        Url = $"https://localhost:{((IPEndPoint)listener.LocalEndpoint).Port}/";
        _ = Accept();
    }

    public string Url { get; }

    /// <summary>The certificate as a client that trusts this server needs it.</summary>
    public string CertificatePem => certificate.ExportCertificatePem();

    /// <summary>Called on other threads with each request as text.</summary>
    public Func<string, byte[]?> Answer { get; set; } = _ => Reply(200, "");

    /// <summary>A whole answer, body and length included.</summary>
    public static byte[] Reply(int status, string body, params string[] headers) => Encoding.UTF8.GetBytes(
        $"HTTP/1.1 {status} Some reason\r\nContent-Length: {Encoding.UTF8.GetByteCount(body)}\r\nConnection: close\r\n"
        + string.Concat(headers.Select(h => h + "\r\n")) + "\r\n" + body);

    public void Dispose() => listener.Stop();

    private async Task Accept()
    {
        try
        {
            while (true) _ = Serve(await listener.AcceptTcpClientAsync().ConfigureAwait(false));
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException) { /* The test is over. */ }
    }

    private async Task Serve(TcpClient client)
    {
        // Gives control back to Accept at once, so an Answer that blocks holds up only its own
        // connection.
        await Task.Yield();
        try
        {
            using (client)
            await using (var stream = new SslStream(client.GetStream()))
            {
                await stream.AuthenticateAsServerAsync(certificate).ConfigureAwait(false);
                // A null answer leaves through the using blocks, which close the connection
                // without a response.
                if (Answer(await Read(stream).ConfigureAwait(false)) is not { } answer) return;
                await stream.WriteAsync(answer).ConfigureAwait(false);
                // Sends the TLS close notice, so the client can tell a finished stream from a
                // broken one.
                await stream.ShutdownAsync().ConfigureAwait(false);
            }
        }
        catch (Exception e) when (e is IOException or System.Security.Authentication.AuthenticationException)
        {
            // The client has hung up, as some tests want it to.
        }
    }

    private static async Task<string> Read(SslStream stream)
    {
        var text = new StringBuilder();
        byte[] buffer = new byte[65536];
        while (!IsWhole(text.ToString()))
        {
            int read = await stream.ReadAsync(buffer).ConfigureAwait(false);
            if (read == 0) throw new IOException("cut off");
            // Latin1 makes one character of each byte, so the length of the text can be compared
            // with Content-Length, which counts bytes.
            text.Append(Encoding.Latin1.GetString(buffer, 0, read));
        }
        return text.ToString();
    }

    private static bool IsWhole(string request)
    {
        int end = request.IndexOf("\r\n\r\n", StringComparison.Ordinal);
        // The 4 is the blank line's own length. With Content-Length 4 the request is whole once
        // four characters follow it; without the header the end of the headers is enough.
        return end >= 0 && request.Length - end - 4 >= int.Parse(Header(request, "Content-Length") ?? "0");
    }

    /// <summary>
    /// Looks only before the first blank line, so body text can't pass for a header. Case is
    /// ignored, the first match wins, and a missing header gives null.
    /// </summary>
    public static string? Header(string request, string name) => request.Split("\r\n\r\n")[0].Split("\r\n")
        .FirstOrDefault(l => l.StartsWith(name + ":", StringComparison.OrdinalIgnoreCase))?[(name.Length + 1)..].Trim();

    private static X509Certificate2 MakeCertificate()
    {
        using var key = RSA.Create(2048);
        var request = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        var names = new SubjectAlternativeNameBuilder();
        names.AddDnsName("localhost");
        request.CertificateExtensions.Add(names.Build());
        // Marked as a certificate authority, so that a client can take this self-signed
        // certificate as its own root of trust.
        request.CertificateExtensions.Add(new X509BasicConstraintsExtension(true, false, 0, true));
        return request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
    }
}
