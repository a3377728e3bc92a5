/*
 * Gives the local server a TLS certificate signed by an authority of its own, whose certificate
 * and key lie in two files. The constructor sets both paths, then has IsUsable try the stored pair
 * by issuing and checking a certificate, and calls MakeAuthority when that fails.
 * MakeServerCertificate reads the files at each call, so it relies on the pair that the
 * constructor left there.
 */
using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Troupe.Engine;

namespace Troupe.Server;

/// <summary>
/// The server's own certificate authority, made at the first start and kept in its folder. Clients trust
/// <see cref="AuthorityFile"/>; the certificate that the server shows is made anew at each start. Both hold whatever the clock says:
/// it may be set right, or wrong, while the game is open.
/// </summary>
internal sealed class Certificates
{
    /// <summary>
    /// From 1970 to 2970, for both certificates, so the server's span never reaches beyond its
    /// authority's.
    /// </summary>
    private static readonly DateTimeOffset From = DateTimeOffset.UnixEpoch, Until = From.AddYears(1000);

    private readonly string keyFile;

    public Certificates(MadeAgain files)
    {
        AuthorityFile = files.PathOf("authority.pem");
        keyFile = files.PathOf("authority.key");
        if (IsUsable()) return;
        // At a first start neither file exists and nothing is told; a lone or unusable one means
        // that an authority is being replaced.
        if (File.Exists(AuthorityFile) || File.Exists(keyFile)) files.Tell("authority.pem");
        MakeAuthority();
    }

    /// <summary>The authority's certificate as PEM.</summary>
    public string AuthorityFile { get; }

    public X509Certificate2 MakeServerCertificate()
    {
        using var authority = X509Certificate2.CreateFromPemFile(AuthorityFile, keyFile);
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256);
        var names = new SubjectAlternativeNameBuilder();
        names.AddDnsName("localhost");
        names.AddIpAddress(IPAddress.Loopback);
        names.AddIpAddress(IPAddress.IPv6Loopback);
        request.CertificateExtensions.Add(names.Build());
        request.CertificateExtensions.Add(new X509BasicConstraintsExtension(false, false, 0, true));
        request.CertificateExtensions.Add(new X509KeyUsageExtension(X509KeyUsageFlags.DigitalSignature, true));
        request.CertificateExtensions.Add(new X509EnhancedKeyUsageExtension([new Oid("1.3.6.1.5.5.7.3.1")], false));
        // Copies the authority's subject key identifier, which MakeAuthority has to put in.
        request.CertificateExtensions.Add(X509AuthorityKeyIdentifierExtension.CreateFromCertificate(authority, true, false));
        // The random serial number keeps certificates of the same issuer apart, as each start
        // makes another.
        using var shown = request.Create(authority, From, Until, RandomNumberGenerator.GetBytes(16));
        // Create returns a certificate without its private key, which the server needs for the
        // handshake. The caller owns the copy.
        return shown.CopyWithPrivateKey(key);
    }

    private bool IsUsable()
    {
        if (!File.Exists(AuthorityFile) || !File.Exists(keyFile)) return false;
        try
        {
            using var authority = X509Certificate2.CreateFromPemFile(AuthorityFile, keyFile);
            using var chain = new X509Chain { ChainPolicy = { TrustMode = X509ChainTrustMode.CustomRootTrust } };
            // The chain may end only in this authority, not in the system's roots; there is no
            // revocation list to ask.
            chain.ChainPolicy.CustomTrustStore.Add(authority);
            chain.ChainPolicy.RevocationMode = X509RevocationMode.NoCheck;
            using var shown = MakeServerCertificate();
            // An authority with a shorter span is replaced even if it is valid today. NotBefore
            // and NotAfter come in local time, hence the conversion.
            return authority.NotBefore.ToUniversalTime() <= From && authority.NotAfter.ToUniversalTime() >= Until && chain.Build(shown);
        }
        catch (Exception e) when (e is CryptographicException or ArgumentException) { return false; }
    }

    private void MakeAuthority()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=Troupe local server", key, HashAlgorithmName.SHA256);
        // A path length of 0 lets it sign server certificates but no further authorities.
        request.CertificateExtensions.Add(new X509BasicConstraintsExtension(true, true, 0, true));
        request.CertificateExtensions.Add(new X509KeyUsageExtension(X509KeyUsageFlags.KeyCertSign, true));
        request.CertificateExtensions.Add(new X509SubjectKeyIdentifierExtension(request.PublicKey, false));
        using var authority = request.CreateSelfSigned(From, Until);
        // If the start breaks off between the two writes, the key lacks a matching certificate;
        // IsUsable then fails and the next start makes both anew.
        Files.Write(keyFile, key.ExportPkcs8PrivateKeyPem());
        Files.Write(AuthorityFile, authority.ExportCertificatePem());
    }
}
