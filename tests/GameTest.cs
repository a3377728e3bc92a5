using System.Runtime.CompilerServices;
using Troupe.Engine;

// The engine's and the game's statics allow one game in a process.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Troupe.Tests;

/// <summary>A test that steps the loop by hand, from an empty scene, a fresh data folder and a game that knows nothing.</summary>
public abstract class GameTest : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("troupe-test-").FullName;

    protected GameTest()
    {
        Files.DataFolder = folder;
        Log.Output = null;
        Log.Received += Record;
        Loop.Begin(byHand: true);
    }

    /// <summary>Touches whatever game the test has begun, or starts the whole one: see <see cref="Driver.Start"/>.</summary>
    private protected Driver Driver { get; } = new() { SignsUpOnce = true };

    /// <summary>What was logged since the test began, plain lines left out.</summary>
    protected List<LogEntry> Logged { get; } = [];

    /// <summary>Before any test has changed a static.</summary>
    [ModuleInitializer]
    internal static void Prepare()
    {
        Driver.RememberStatics();
        // Screens change several times a second here.
        Memory.Pause = TimeSpan.FromSeconds(5);
    }

    protected static void Step(int frames = 1, double seconds = 1 / 30.0)
    {
        for (int i = 0; i < frames; i++) Loop.Step(seconds);
    }

    /// <summary>
    /// The work allocates nothing once it runs. The runtime itself takes a few bytes on this thread now and then, so the
    /// least of three rounds counts: what the work allocates shows in each.
    /// </summary>
    protected static void AssertNoGarbage(Action work)
    {
        long least = long.MaxValue;
        for (int round = 0; round < 3 && least > 0; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.Equal(0, least);
    }

    /// <summary>As when the program ends: nothing is left but the files.</summary>
    protected static void EndGame() => Driver.EndGame();

    public virtual void Dispose()
    {
        Log.Received -= Record;
        Driver.Dispose();
        EndGame();
        Directory.Delete(folder, true);
        GC.SuppressFinalize(this);
    }

    private void Record(LogEntry entry)
    {
        if (entry.Kind != LogKind.Plain) Logged.Add(entry);
    }
}
