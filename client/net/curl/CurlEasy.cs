/*
 * Carries one HTTP request through libcurl and back. MultiPerform, on the loop's thread, hands the
 * object to a CurlMulti; on the worker, Prepare builds the native handle, OnHead and OnBody
 * collect the answer, and Finish releases the native resources and posts the result.
 * OnMultiPerform parses that result and calls OnPerformed last. The request properties must be set
 * before MultiPerform, and as the streams are disposed on completion, an instance serves one
 * transfer.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Velto.CurlClient;

/// <summary>
/// One transfer: what to send, how it runs in libcurl, what came back. The loop's thread fills it in and reads the
/// result; between start and completion it belongs to the worker.
/// </summary>
internal sealed unsafe class CurlEasy(Uri uri)
{
    private const int CURL_HTTP_VERSION_2_0 = 3, CURL_SSLVERSION_TLSv1_2 = 6, HttpAndHttps = 3;
    private const int MaxHeadLength = 1 << 20;

    private readonly MemoryStream responseHeaderStream = new(), responseBodyStream = new();
    private CurlMulti? multi;
    /// <summary>
    /// The first lets the static callbacks find this object from a native pointer, the second pins
    /// the posted bytes. Finish must free both, or the objects stay in memory.
    /// </summary>
    private GCHandle self, body;
    private nint headerList;
    private long contentLength;

    public Uri Uri { get; private set; } = uri;
    public string Method { get; set; } = "GET";
    public string ContentType { get; set; } = "";
    public Dictionary<string, string>? RequestHeader { get; set; }
    public byte[]? PostFields { get; set; }
    public int ConnectionTimeOut { get; set; }
    public int TimeOut { get; set; }
    public long MaxBodyLength { get; set; } = 1 << 30;
    public Action<CURLE, CurlEasy>? OnPerformed { get; set; }

    public int StatusCode { get; private set; }
    public string? Message { get; private set; }
    public Dictionary<string, string>? ResponseHeader { get; private set; }
    public byte[]? ResponseBody { get; private set; }

    public bool IsRunning { get; private set; }

    /// <summary>libcurl's handle while attached, else 0. The worker's.</summary>
    public nint EasyPointer { get; private set; }

    /// <summary>
    /// Gives -1 while the length is unknown. The worker writes the field during the transfer, hence
    /// the volatile access.
    /// </summary>
    public double GetContentLength() => IsRunning ? Volatile.Read(ref contentLength) : 0;

    public double GetDownloadedLength() => IsRunning ? responseBodyStream.Length : 0;

    // ---- the loop's thread -------------------------------------------------------------------------------

    public void MultiPerform(CurlMulti on)
    {
        if (IsRunning) return;
        IsRunning = true;
        contentLength = -1;
        multi = on;
        // Balanced by Background.End in Finish, so a started transfer has to reach Finish.
        Background.Begin();
        on.AddEasy(this);
    }

    public void Abort()
    {
        // Only asks for the removal; IsRunning stays true until OnMultiPerform has run.
        if (IsRunning) multi!.RemoveEasy(this);
    }

    private void OnMultiPerform(CURLE result, string? redirect)
    {
        IsRunning = false;
        // After a failure the status stays 0 and head and body stay null, even if part of the
        // answer had arrived.
        if (result == CURLE.CURLE_OK)
        {
            var head = HttpHeaderParser.Parse(responseHeaderStream);
            StatusCode = head.StatusCode;
            Message = head.Message;
            ResponseHeader = head.Header;
            ResponseBody = responseBodyStream.ToArray();
            // Redirects are not followed, as libcurl does so only on request. After a 302 the
            // target merely replaces Uri, for OnPerformed to read.
            if (StatusCode is >= 300 and < 400 && Uri.TryCreate(redirect, UriKind.Absolute, out var target)) Uri = target;
        }
        responseHeaderStream.Dispose();
        responseBodyStream.Dispose();
        OnPerformed?.Invoke(result, this);
    }

    // ---- the worker --------------------------------------------------------------------------------------

    /// <summary>Makes the handle and sets its options.</summary>
    public void Prepare(CurlShare share)
    {
        EasyPointer = Libcurl.curl_easy_init();
        if (EasyPointer == 0) throw new OutOfMemoryException("libcurl gave no handle");
        self = GCHandle.Alloc(this);
        Set(CURLOPT.CURLOPT_URL, Uri.AbsoluteUri);
        Set(CURLOPT.CURLOPT_CUSTOMREQUEST, Method);
        Set(CURLOPT.CURLOPT_PROTOCOLS, HttpAndHttps);
        Set(CURLOPT.CURLOPT_HTTP_VERSION, CURL_HTTP_VERSION_2_0);
        // Waits for a connection being set up to the same host, to share it over HTTP/2 instead of
        // opening another.
        Set(CURLOPT.CURLOPT_PIPEWAIT, 1);
        Set(CURLOPT.CURLOPT_SSLVERSION, CURL_SSLVERSION_TLSv1_2);
        Set(CURLOPT.CURLOPT_SSL_VERIFYPEER, 1);
        // With 2 the certificate must also name the host that is being called.
        Set(CURLOPT.CURLOPT_SSL_VERIFYHOST, 2);
        if (KvBuildSettings.I.CertificateFile is { Length: > 0 } file) Set(CURLOPT.CURLOPT_CAINFO, file);
        // A proxy of the machine's settings does not know this machine's own server.
        if (Uri.IsLoopback) Set(CURLOPT.CURLOPT_PROXY, "");
        // Keeps libcurl from using signals for its timeouts, which does not go together with
        // several threads.
        Set(CURLOPT.CURLOPT_NOSIGNAL, 1);
        Set(CURLOPT.CURLOPT_CONNECTTIMEOUT_MS, ConnectionTimeOut);
        Set(CURLOPT.CURLOPT_TIMEOUT_MS, TimeOut);
        Set(CURLOPT.CURLOPT_SHARE, share.SharePointer);
        SetHeaders();
        if (PostFields is { Length: > 0 } bytes)
        {
            // libcurl keeps only the pointer to these bytes and does not copy them, so the array
            // must not move until Finish has cleaned up the handle.
            body = GCHandle.Alloc(bytes, GCHandleType.Pinned);
            Set(CURLOPT.CURLOPT_POSTFIELDS, body.AddrOfPinnedObject());
            Set(CURLOPT.CURLOPT_POSTFIELDSIZE, bytes.Length);
        }
        Set(CURLOPT.CURLOPT_HEADERFUNCTION, (nint)(delegate* unmanaged[Cdecl]<byte*, nuint, nuint, nint, nuint>)&OnHead);
        Set(CURLOPT.CURLOPT_HEADERDATA, GCHandle.ToIntPtr(self));
        Set(CURLOPT.CURLOPT_WRITEFUNCTION, (nint)(delegate* unmanaged[Cdecl]<byte*, nuint, nuint, nint, nuint>)&OnBody);
        Set(CURLOPT.CURLOPT_WRITEDATA, GCHandle.ToIntPtr(self));
    }

    /// <summary>Gives the handle back, which must be detached, and has the result delivered.</summary>
    public void Finish(CURLE result)
    {
        string? redirect = null;
        if (EasyPointer != 0)
        {
            // The text belongs to the handle, so it is copied before the cleanup. Without a
            // redirect the pointer is 0 and the copy null.
            if (Libcurl.GetInfo(EasyPointer, CURLINFO.CURLINFO_REDIRECT_URL, out nint text) == 0)
                redirect = Marshal.PtrToStringUTF8(text);
            Libcurl.curl_easy_cleanup(EasyPointer);
            EasyPointer = 0;
        }
        // Freed after the handle, which refers to the list until its cleanup. The checks here and
        // below let Finish also follow a Prepare that stopped halfway.
        if (headerList != 0) Libcurl.curl_slist_free_all(headerList);
        headerList = 0;
        if (body.IsAllocated) body.Free();
        if (self.IsAllocated) self.Free();
        Background.End(() => OnMultiPerform(result, redirect));
    }

    private void Set(CURLOPT option, nint value) => Libcurl.SetOption(EasyPointer, option, value);

    private void Set(CURLOPT option, string value) => Libcurl.SetOption(EasyPointer, option, value);

    private void SetHeaders()
    {
        // Appending to 0 starts a new list. With an empty ContentType the line has no value, which
        // tells libcurl to leave out the Content-Type that it would add to a post itself.
        headerList = Libcurl.curl_slist_append(0, $"Content-Type:{ContentType}");
        foreach (var (name, value) in RequestHeader ?? []) headerList = Libcurl.curl_slist_append(headerList, $"{name}:{value}");
        Set(CURLOPT.CURLOPT_HTTPHEADER, headerList);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static nuint OnHead(byte* data, nuint size, nuint count, nint self)
    {
        var line = new ReadOnlySpan<byte>(data, (int)(size * count));
        var head = ((CurlEasy)GCHandle.FromIntPtr(self).Target!).responseHeaderStream;
        // An interim answer has a head of its own; only the last one counts.
        if (line.StartsWith("HTTP/"u8)) head.SetLength(0);
        // A return value other than the size received makes libcurl end the transfer with a write
        // error. The head may grow to 1,048,576 bytes.
        if (head.Length + line.Length > MaxHeadLength) return 0;
        head.Write(line);
        return size * count;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static nuint OnBody(byte* data, nuint size, nuint count, nint self)
    {
        var easy = (CurlEasy)GCHandle.FromIntPtr(self).Target!;
        return easy.Append(new ReadOnlySpan<byte>(data, (int)(size * count))) ? size * count : 0;
    }

    /// <summary>False ends the transfer. Nothing may be thrown through libcurl.</summary>
    private bool Append(ReadOnlySpan<byte> chunk)
    {
        try
        {
            // The length is asked for once, at the first piece of the body, when the head is
            // complete. An answer without a body leaves it at -1.
            if (responseBodyStream.Length == 0
                && Libcurl.GetInfo(EasyPointer, CURLINFO.CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, out nint length) == 0)
                Volatile.Write(ref contentLength, length);
            // Checked before writing, so the limit itself still fits: with a limit of 100 and 90
            // bytes held, a chunk of 10 is taken and one of 11 ends the transfer.
            if (responseBodyStream.Length + chunk.Length > MaxBodyLength) return false;
            responseBodyStream.Write(chunk);
            return true;
        }
        catch (OutOfMemoryException) { return false; }
    }
}
