namespace Velto.CurlClient;

/// <summary>The one worker that drives all transfers, beside the loop. It starts with the first request.</summary>
[Lasting]
public sealed class CurlManager
{
    private const int UpdateIntervalBusy = 1, UpdateIntervalIdle = 60;

    private static CurlManager? instance;

    private readonly Thread worker;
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
        ending.worker.Join();
    }

    /// <summary>Has the worker drive the handle from its next pass on, if it does not yet.</summary>
    internal void AddMulti(CurlMulti multi)
    {
        if (!multiInstances.Contains(multi)) multiInstances = [.. multiInstances, multi];
    }

    private void RunCore()
    {
        while (!isCancelled)
        {
            foreach (var multi in multiInstances) Perform(multi);
            Thread.Sleep(multiInstances.Length == 0 ? UpdateIntervalIdle : UpdateIntervalBusy);
        }
        foreach (var multi in multiInstances) multi.FailAll();
    }

    /// <summary>An error ends the transfers of this handle, never the worker.</summary>
    private static void Perform(CurlMulti multi)
    {
        try { multi.Perform(); }
        catch (Exception e)
        {
            Log.Exception(e);
            multi.FailAll();
        }
    }
}
