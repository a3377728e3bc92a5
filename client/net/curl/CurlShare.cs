namespace Velto.CurlClient;

/// <summary>Lets the transfers of one multi handle share their TLS sessions. One worker drives them, so it needs no locks.</summary>
internal sealed class CurlShare
{
    private const int CURLSHOPT_SHARE = 1, CURL_LOCK_DATA_SSL_SESSION = 4;

    public nint SharePointer { get; } = Libcurl.curl_share_init();

    public CurlShare() => Libcurl.curl_share_setopt(SharePointer, CURLSHOPT_SHARE, CURL_LOCK_DATA_SSL_SESSION);
}
