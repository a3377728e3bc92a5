using System.Text;
using Velto.CurlClient;

namespace Troupe.Client;

/// <summary>One request and its progress. It sends once.</summary>
public sealed class KvWebSingle
{
    /// <summary>Calls answer with records; only downloads may be large.</summary>
    private const long LongestAnswer = 64 << 20;

    private const string FormContentType = "application/x-www-form-urlencoded";

    public string paramURL = "";
    public bool isLoading;

    private CurlRequest? curlRequest;
    private float lastProgress;

    /// <summary>How much of the answer has arrived, 0 to 1; 0 while its size is unknown.</summary>
    public float CurrentProgress => curlRequest is null ? lastProgress
        : curlRequest.DownloadContentLength is > 0 and var length ? (float)(curlRequest.DownloadedContentLength / length) : 0;

    /// <inheritdoc cref="KvWeb.OpenURL"/>
    public void OpenURL(string url, Action<CurlResponse> onPerformed, bool form, KvWeb.ePARAMMETHOD method,
        Dictionary<string, string>? headers, string body, float timeOut)
    {
        if (isLoading) return;
        isLoading = true;
        paramURL = url;
        if (!Uri.TryCreate(url, UriKind.Absolute, out _))
        {
            Background.Post(() => onPerformed(new CurlResponse(CURLE.CURLE_URL_MALFORMAT, 0, null, null, null)));
            return;
        }
        curlRequest = CurlWrapper.Instance.CreateRequest(url);
        curlRequest.ConnectionTimeOutMilliSec = (int)(timeOut * 500);
        curlRequest.TimeOutMilliSec = (int)(timeOut * 1000);
        // The real verb travels in a header.
        curlRequest.Method = form ? "POST" : "GET";
        if (form) curlRequest.MaxBodyLength = LongestAnswer;
        var all = CreateHeader(url, form, method, headers);
        if (all.Remove(KvAPIDef.c_HEADER_KEY_CONTENT_TYPE, out string? type))
            curlRequest.SetPostFields(Encoding.UTF8.GetBytes(body), type);
        curlRequest.RequestHeader = all;
        curlRequest.Perform(response =>
        {
            lastProgress = response.Result == CURLE.CURLE_OK ? 1 : 0;
            curlRequest = null;
            onPerformed(response);
        });
    }

    /// <summary>Stops the transfer. The callback still comes.</summary>
    public void Abort() => curlRequest?.Abort();

    /// <summary>Later headers replace earlier ones of the same name.</summary>
    private static Dictionary<string, string> CreateHeader(string url, bool form, KvWeb.ePARAMMETHOD method,
        Dictionary<string, string>? extra)
    {
        var header = new Dictionary<string, string>();
        if (form) header[KvAPIDef.c_HEADER_KEY_CONTENT_TYPE] = FormContentType;
        header["X-HTTP-Method-Override"] = method.ToString();
        if (KvAPIDef.s_ACCESS_TOKEN.Length > 0) header[KvAPIDef.c_AUTHORIZATION_HEADER] = KvAPIDef.CreateAuthorization();
        header[KvAPIDef.c_PLATFORM_HEADER] = KvDeviceInfo.Platform();
        header[KvAPIDef.c_CLIENT_VERSION_HEADER] = KvDeviceInfo.AppVersionName();
        header[KvAPIDef.c_CLIENT_VERSION_SECRET_HEADER] = KvAPIDef.c_CLIENT_VERSION_SECRET;
        if (method != KvWeb.ePARAMMETHOD.GET)
            header[KvAPIDef.c_REQUEST_TOKEN_HEADER] = KvAPIManager.CreateRequestToken(url);
        foreach (var (name, value) in extra ?? []) header[name] = value;
        if (!KvAPIDef.IsGameServer(url))
        {
            // What proves the player and the build is no other server's affair.
            header.Remove(KvAPIDef.c_AUTHORIZATION_HEADER);
            header.Remove(KvAPIDef.c_CLIENT_VERSION_SECRET_HEADER);
        }
        return header;
    }
}
