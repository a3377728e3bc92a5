using Troupe.Server;
using Troupe.World;

namespace Troupe.Tests.ServerTests;

/// <summary>A test against a server of its own, with a small world, no players, and a clock that stands still.</summary>
public abstract class ServerTest : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("troupe-server-").FullName;
    private readonly List<string> complaints = [];

    protected ServerTest()
    {
        World = new(Path.Combine(folder, "world"));
        TestWorld.Write(World);
        Host = Start();
    }

    internal TestClock Clock { get; } = new();

    protected WorldFolder World { get; }

    protected Server.Server Host { get; private set; }

    protected string DataFolder => Path.Combine(folder, "data");

    protected void Restart(Action? meanwhile = null)
    {
        Host.Dispose();
        meanwhile?.Invoke();
        Host = Start();
    }

    /// <summary>All players as they stand on the disk.</summary>
    protected string ReadPlayers() =>
        string.Concat(Directory.EnumerateFiles(Path.Combine(DataFolder, "players")).Order().Select(File.ReadAllText));

    public void Dispose()
    {
        Host.Dispose();
        Directory.Delete(folder, true);
        Assert.Equal("", string.Join("\n", complaints));
        GC.SuppressFinalize(this);
    }

    private Server.Server Start() => TestServer.Start(new ServerOptions
    {
        DataFolder = DataFolder,
        WorldFolder = World.Path,
        Clock = Clock,
        Log = complaints.Add,
        Make = Make,
    });

    /// <summary>Makes a file that the world has promised.</summary>
    protected virtual Task Make(string file) => Task.CompletedTask;
}
