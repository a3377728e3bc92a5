namespace Velto.CurlClient;

/// <summary>
/// One HTTP request. Set it up, then <see cref="Perform"/> it once. Whatever happens, it calls back exactly once, on
/// the loop's thread at the start of a later frame.
/// </summary>
public sealed class CurlRequest : IDisposable
{
    public const string DefaultMethod = "GET";
    public const string DefaultContentType = "application/text";
    public const int DefaultConnectionTimeOutMilliSec = 1000;
    public const int DefaultTimeOutMilliSec = 30000;

    private readonly CurlMulti multi;
    private readonly CurlEasy easy;
    private Action<CurlResponse>? onPerformed;
    private CurlResponse? response;

    internal CurlRequest(CurlMulti multi, Uri uri)
    {
        this.multi = multi;
        easy = new CurlEasy(uri)
        {
            Method = DefaultMethod,
            ContentType = DefaultContentType,
            ConnectionTimeOut = DefaultConnectionTimeOutMilliSec,
            TimeOut = DefaultTimeOutMilliSec,
            OnPerformed = OnPerformed,
        };
    }

    public bool IsRunning => easy.IsRunning;

    /// <summary>The address; after a redirecting answer, which is not followed, the one it names.</summary>
    public Uri Uri => easy.Uri;

    public byte[]? PostFields => easy.PostFields;

    public Dictionary<string, string>? RequestHeader { get => easy.RequestHeader; set => easy.RequestHeader = value; }

    public string Method { get => easy.Method; set => easy.Method = value; }

    public int ConnectionTimeOutMilliSec { get => easy.ConnectionTimeOut; set => easy.ConnectionTimeOut = value; }

    public int TimeOutMilliSec { get => easy.TimeOut; set => easy.TimeOut = value; }

    /// <summary>A longer body fails the transfer.</summary>
    public long MaxBodyLength { get => easy.MaxBodyLength; set => easy.MaxBodyLength = value; }

    /// <summary>The announced length of the body, -1 while unknown, 0 when not running.</summary>
    public double DownloadContentLength => easy.GetContentLength();

    public double DownloadedContentLength => easy.GetDownloadedLength();

    public void SetPostFields(byte[] data, string contentType)
    {
        easy.PostFields = data;
        easy.ContentType = contentType;
    }

    public CurlTransfer Perform(Action<CurlResponse> onPerformed)
    {
        if (easy.IsRunning || response is not null) throw new InvalidOperationException("easy still running");
        this.onPerformed = onPerformed;
        easy.MultiPerform(multi);
        return new CurlTransfer(this);
    }

    /// <summary>The same to await; a cancelled request ends with a failed response, not with an exception.</summary>
    public async Task<CurlResponse> PerformAsync(CancellationToken cancel = default)
    {
        var done = new TaskCompletionSource<CurlResponse>();
        using var transfer = Perform(done.SetResult);
        using (cancel.Register(transfer.Abort)) return await done.Task;
    }

    public void Abort() => easy.Abort();

    public void Dispose() => Abort();

    private void OnPerformed(CURLE result, CurlEasy easy)
    {
        response = new CurlResponse(result, easy.StatusCode, easy.Message, easy.ResponseHeader, easy.ResponseBody);
        onPerformed!(response);
    }
}
