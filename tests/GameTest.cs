using Troupe.Engine;

// The engine's and the game's statics allow one game in a process.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Troupe.Tests;

/// <summary>A test that steps the loop by hand, from an empty scene and a fresh data folder.</summary>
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

    /// <summary>What was logged since the test began, plain lines left out.</summary>
    protected List<LogEntry> Logged { get; } = [];

    protected static void Step(int frames = 1, double seconds = 1 / 30.0)
    {
        for (int i = 0; i < frames; i++) Loop.Step(seconds);
    }

    public virtual void Dispose()
    {
        Log.Received -= Record;
        Scene.Clear();
        Directory.Delete(folder, true);
        GC.SuppressFinalize(this);
    }

    private void Record(LogEntry entry)
    {
        if (entry.Kind != LogKind.Plain) Logged.Add(entry);
    }
}
