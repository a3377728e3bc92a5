namespace Velto.CurlClient;

/// <summary>The one worker that drives all transfers, beside the loop. It starts with the first request.</summary>
[Lasting]
public sealed class CurlManager
{
    private const int UpdateIntervalBusy = 1, UpdateIntervalIdle = 60;

    private static CurlManager? instance;

    private readonly Thread worker;

    /// <summary>Wakes the worker at once for a new request. Between requests it hardly runs: a game at rest costs next to nothing.</summary>
    private readonly AutoResetEvent news = new(false);
    private volatile CurlMulti[] multiInstances = [];
    private volatile bool isCancelled;

    private CurlManager()
    {
        worker = new Thread(RunCore) { IsBackground = true, Name = "transfers" };
        worker.Start();
    }

    internal static CurlManager Instance => instance ??= new CurlManager();

    /// <summary>Ends the worker; what runs or waits fails. The next request starts a new one.</summary>
    public static void Dispose()
    {
        if (instance is not { } ending) return;
        instance = null;
        ending.isCancelled = true;
        ending.news.Set();
        ending.worker.Join();
    }

    /// <summary>Wakes the worker for what the handle has been given, and has it drive the handle if it does not yet.</summary>
    internal void AddMulti(CurlMulti multi)
    {
        if (!multiInstances.Contains(multi)) multiInstances = [.. multiInstances, multi];
        news.Set();
    }

    private void RunCore()
    {
        while (!isCancelled)
        {
            bool isBusy = false;
            foreach (var multi in multiInstances) isBusy |= Perform(multi);
            if (isBusy) Thread.Sleep(UpdateIntervalBusy);
            else news.WaitOne(UpdateIntervalIdle);
        }
        foreach (var multi in multiInstances) multi.FailAll();
    }

    /// <summary>An error ends the transfers of this handle, never the worker.</summary>
    private static bool Perform(CurlMulti multi)
    {
        try { return multi.Perform(); }
        catch (Exception e)
        {
            Log.Exception(e);
            multi.FailAll();
            return false;
        }
    }
}
