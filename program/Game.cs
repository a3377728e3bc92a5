using System.Runtime.InteropServices;
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using Troupe.World;

namespace Troupe;

/// <summary>
/// The whole game in one process: makes the sample world, starts the local server and plays from the start scene on.
/// The data folder holds two rooms: the game's, which it may wipe, and the server's.
/// </summary>
/// <param name="then">Plays for the player once the start scene stands.</param>
internal sealed class Game(Options options, Action<Driver>? then = null)
{
    // The real player must not be left with dates of another time, nor be past a tutorial that they have not seen.
    private readonly string folder = options.Data ?? Path.Combine(Files.DataFolder, options.At is null && options.Song == 0 ? "" : "apart");
    private readonly CancellationTokenSource closing = new();
    private readonly ShiftedClock? clock = options.At is { } at ? new(Calendar.Moment(at) - DateTimeOffset.UtcNow) : null;
    private FileStream? occupied;
    private WorldMaking? making;
    private Server.Server? server;

    /// <summary>Plays until the window closes. Throws what kept the game from starting.</summary>
    public void Run()
    {
        using var log = new KvLogFile(folder);
        try { Play(); }
        catch (Exception e)
        {
            log.Write(e);
            throw;
        }
    }

    private void Play()
    {
        Files.DataFolder = Path.Combine(folder, "game");
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Close);
        // A folder that cannot be written has to be told in the window, too.
        var ready = Task.Run(async () =>
        {
            Files.CreatePrivateFolder(Files.DataFolder);
            if (options.Settings is { } settings) KvBuildSettings.I.Load(settings);
            else await StartServer();
        });
        var begun = Task.CompletedTask;
        try
        {
            Loop.Begin(byHand: false);
            // Templates have no part in the scene, so both can be done at once; each takes a third of a second.
            var reading = Task.Run(KvStartScene.Prepare);
            Window.Open("Troupe", keptIn: Path.Combine(folder, "window"));
            reading.GetAwaiter().GetResult();
            if (clock is not null) Time.Utc = clock.GetUtcNow().UtcDateTime;
            begun = BeginWhen(ready);
            while (then is not null && !begun.IsCompleted && Loop.Turn()) { }
            if (begun.IsCompletedSuccessfully) then?.Invoke(new Driver());
            Loop.Run();
            KvAPIManager.Finish();
        }
        catch (OperationCanceledException) { /* Closed while the driver played. */ }
        finally
        {
            closing.Cancel();
            Window.Close();
            Task.WhenAny(ready).Wait();
            server?.Dispose();
            making?.Dispose();
            occupied?.Dispose();
        }
        try { ready.GetAwaiter().GetResult(); }
        catch (OperationCanceledException) { /* Closed before there was anything to play. */ }
        if (begun.IsFaulted) begun.GetAwaiter().GetResult();
    }

    /// <summary>Asked to end, the game closes as it does with its window.</summary>
    private static void Close(PosixSignalContext signal)
    {
        signal.Cancel = true;
        Loop.Quit();
    }

    /// <summary>Runs the server alone until the process is asked to end.</summary>
    public void Serve()
    {
        using var occupied = Server.Server.Occupy(ServerOptions.DataFolder);
        World.World.Make(World.World.Folder, new ConsoleProgress());
        Server.Server.Run(ServerOptions, occupied);
    }

    private ServerOptions ServerOptions => new()
    {
        DataFolder = Path.Combine(folder, "server"), WorldFolder = World.World.Folder, Clock = clock ?? TimeProvider.System,
        Show = SuitableShow, SkipsTutorial = options.Song != 0,
    };

    /// <summary>The full show for a graphics card; the light one for a software renderer, and for a client that runs elsewhere.</summary>
    private static KvScreenZethLive.eLIVE_OPERATION_TYPE SuitableShow() => Window.IsOpen && !Renderer.IsSoftware
        ? KvScreenZethLive.eLIVE_OPERATION_TYPE.NORMAL_3D
        : KvScreenZethLive.eLIVE_OPERATION_TYPE.LIGHTWEIGHT_3D;

    private async Task StartServer()
    {
        var options = ServerOptions with { Log = static line => Log.Warning($"the server says: {line}") };
        // Before the world is made, so that a second game in this folder hears of the first at once.
        occupied = Server.Server.Occupy(options.DataFolder);
        Files.DeleteUnfinished(Files.DataFolder);
        if (!World.World.IsFinished(new(World.World.Folder)))
        {
            making = new WorldMaking(Preparation.Progress);
            await making.Opening.WaitAsync(closing.Token);
            options = options with { Make = making.Make };
        }
        server = Server.Server.Start(options, occupied);
        server.Introduce(KvBuildSettings.I);
    }

    private async Task BeginWhen(Task ready)
    {
        try
        {
            await Preparation.ShowWhile(ready);
            if (ready.IsCompletedSuccessfully) KvStartScene.Begin();
            else if (then is null && ready.Exception is { } failure) Preparation.Tell(failure.GetBaseException());
            else Loop.Quit();
        }
        catch
        {
            Loop.Quit();
            throw;
        }
    }

    private sealed class ShiftedClock(TimeSpan shift) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + shift;
    }
}
