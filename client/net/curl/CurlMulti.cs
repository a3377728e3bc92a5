namespace Velto.CurlClient;

/// <summary>
/// The transfers that run together, sharing connections. Any thread may add and remove; all else is the worker's.
/// After a time-out, new transfers get connections of their own: the old ones may have stalled for good.
/// </summary>
[Lasting]
internal sealed unsafe class CurlMulti
{
    private const int CURLMOPT_PIPELINING = 3, CURLPIPE_MULTIPLEX = 2;

    private static CurlMulti? defaultInstance;

    private readonly Lock lockObject = new();
    private readonly Dictionary<nint, CurlEasy> easies = [];
    private readonly List<CurlEasy> easiesToAdd = [], easiesToRemove = [];
    private readonly List<CurlEasy> adding = [], removing = [];
    private readonly CurlShare share = new();

    /// <summary>libcurl's handles, which own the connections. New transfers join the last; the others only finish theirs.</summary>
    private readonly List<nint> handles = [NewHandle()];
    private readonly Dictionary<CurlEasy, nint> handleOf = [];

    public static CurlMulti Default => defaultInstance ??= new CurlMulti();

    public void AddEasy(CurlEasy easy)
    {
        lock (lockObject) easiesToAdd.Add(easy);
        CurlManager.Instance.AddMulti(this);
    }

    /// <summary>Stops a transfer; one that has ended already is left alone.</summary>
    public void RemoveEasy(CurlEasy easy)
    {
        lock (lockObject) easiesToRemove.Add(easy);
    }

    /// <summary>One pass of the worker; false once nothing is left to do.</summary>
    public bool Perform()
    {
        TakeOver();
        foreach (var easy in adding) Attach(easy);
        foreach (var easy in removing)
            if (easy.EasyPointer != 0) Detach(easy, CURLE.CURLE_ABORTED_BY_CALLBACK);
        if (easies.Count == 0) return false;
        for (int i = handles.Count - 1; i >= 0; i--) Perform(handles[i]);
        return easies.Count > 0;
    }

    private void Perform(nint handle)
    {
        bool hasTimedOut = false;
        Libcurl.curl_multi_perform(handle, out _);
        while (Libcurl.curl_multi_info_read(handle, out _) is var message && message != null)
        {
            if (message->Message != CurlMsg.CURLMSG_DONE || !easies.TryGetValue(message->easyPointer, out var easy)) continue;
            hasTimedOut |= message->result == CURLE.CURLE_OPERATION_TIMEDOUT;
            Detach(easy, message->result);
        }
        if (hasTimedOut && handle == handles[^1]) handles.Add(NewHandle());
        if (handle == handles[^1] || handleOf.ContainsValue(handle)) return;
        handles.Remove(handle);
        Libcurl.curl_multi_cleanup(handle);
    }

    private static nint NewHandle()
    {
        nint handle = Libcurl.curl_multi_init();
        Libcurl.curl_multi_setopt(handle, CURLMOPT_PIPELINING, CURLPIPE_MULTIPLEX);
        return handle;
    }

    /// <summary>Ends everything that runs or waits.</summary>
    public void FailAll()
    {
        TakeOver();
        foreach (var easy in adding) easy.Finish(CURLE.CURLE_ABORTED_BY_CALLBACK);
        foreach (var easy in easies.Values.ToArray()) Detach(easy, CURLE.CURLE_ABORTED_BY_CALLBACK);
    }

    private void TakeOver()
    {
        adding.Clear();
        removing.Clear();
        lock (lockObject)
        {
            adding.AddRange(easiesToAdd);
            removing.AddRange(easiesToRemove);
            easiesToAdd.Clear();
            easiesToRemove.Clear();
        }
    }

    private void Attach(CurlEasy easy)
    {
        try
        {
            easy.Prepare(share);
            easies.Add(easy.EasyPointer, easy);
            if (Libcurl.curl_multi_add_handle(handleOf[easy] = handles[^1], easy.EasyPointer) != 0) Detach(easy, CURLE.CURLE_FAILED_INIT);
        }
        catch (Exception e)
        {
            Troupe.Engine.Log.Exception(e);
            easies.Remove(easy.EasyPointer);
            easy.Finish(CURLE.CURLE_FAILED_INIT);
        }
    }

    private void Detach(CurlEasy easy, CURLE result)
    {
        handleOf.Remove(easy, out nint handle);
        Libcurl.curl_multi_remove_handle(handle, easy.EasyPointer);
        easies.Remove(easy.EasyPointer);
        easy.Finish(result);
    }
}
