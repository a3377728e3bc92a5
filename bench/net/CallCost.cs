using System.Diagnostics;
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;

namespace Troupe.Bench.Net;

/// <summary>
/// What encrypted calls to the local server cost the client itself: the processor time of the loop's thread and of
/// the worker that drives the transfers. Below 1 ms a call; memory and handles must not grow.
/// </summary>
internal static class CallCost
{
    private const int Calls = 1000;

    [Measure("net calls")]
    public static void Run()
    {
        string folder = Directory.CreateTempSubdirectory("troupe-bench-").FullName;
        Files.DataFolder = Path.Combine(folder, "game");
        using var server = Server.Server.Start(new ServerOptions { DataFolder = Path.Combine(folder, "server"), SkipsTutorial = true });
        server.Introduce(KvBuildSettings.I);
        Loop.Begin(byHand: true);
        new SceneObject("net").Add<KvTime>();
        Scene.Find("net")!.Add<KvAPIManager>();
        Loop.Step();
        Make(3 * Calls);
        Look(); // It opens files of its own the first time.
        var before = Look();
        double start = OwnTime();
        Make(Calls);
        double cost = (OwnTime() - start) / Calls;
        var after = Look();
        Console.WriteLine($"{cost:0.000} ms a call; over {Calls} calls {after.Managed - before.Managed:+0;-0;0} KB of objects, "
            + $"{after.Resident - before.Resident:+0;-0;0} KB of process, {after.Handles - before.Handles:+0;-0;0} handles");
        EngineObject.DestroyNow(Scene.Find("net"));
        Directory.Delete(folder, true);
    }

    private static void Make(int count)
    {
        int done = 0;
        for (int i = 0; i < count; i++)
        {
            KvAPIManager.ReqAPI<KvResponseCards>(KvAPIDef.eAPITYPE.GET_CARDS, _ => done++, new KvRequestGeneric { user_id = 1 });
            while (done <= i) Loop.Step();
        }
    }

    /// <summary>Milliseconds of processor time that this thread and the transfers' worker have used.</summary>
    private static double OwnTime()
    {
        double sum = 0;
        foreach (string task in Directory.GetDirectories("/proc/self/task"))
        {
            bool isOwn = Path.GetFileName(task) == $"{Environment.ProcessId}"
                || File.ReadAllText($"{task}/comm").Trim() == "transfers";
            if (isOwn) sum += double.Parse(File.ReadAllText($"{task}/schedstat").Split(' ')[0]) / 1e6;
        }
        return sum;
    }

    private static (long Managed, long Resident, int Handles) Look()
    {
        long managed = GC.GetTotalMemory(true) / 1024;
        using var process = Process.GetCurrentProcess();
        return (managed, process.WorkingSet64 / 1024, Directory.GetFiles("/proc/self/fd").Length);
    }
}
