namespace Velto.CurlClient;

/// <summary>What is asked of a transfer, with libcurl's values.</summary>
internal enum CURLINFO
{
    CURLINFO_REDIRECT_URL = 0x100000 + 31,
    CURLINFO_CONTENT_LENGTH_DOWNLOAD_T = 0x600000 + 15,
}
