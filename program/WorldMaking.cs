using System.Collections.Concurrent;
using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using Troupe.Engine;
using Troupe.World;

namespace Troupe;

/// <summary>
/// The sample world being made by a process of its own, which leaves the game its memory and its processor time. The two talk in
/// lines: files that the game waits for, and files that are done. When the process dies, as it may where memory runs short, the next
/// one goes on where it stopped.
/// </summary>
internal sealed class WorldMaking : IDisposable
{
    /// <summary>Gives up after so many processes in a row that were killed before they had made anything new.</summary>
    private const int MostIdlers = 3;

    /// <summary>Exit codes: from the first one on a signal has killed the process; with the others it has given up by itself.</summary>
    private const int Killed = 128, DiskFull = 28, Refused = 13;

    private readonly IProgress<WorldProgress> progress;
    private readonly ConcurrentDictionary<string, TaskCompletionSource> awaited = [];
    private readonly ConcurrentDictionary<string, bool> reported = [];
    private readonly TaskCompletionSource opening = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly Lock gate = new();
    private Process? maker;
    private int idlers;

    /// <param name="progress">Hears how far the files are without which no game begins.</param>
    public WorldMaking(IProgress<WorldProgress> progress)
    {
        this.progress = progress;
        Start();
    }

    /// <summary>Ends when the game can begin.</summary>
    public Task Opening => opening.Task;

    /// <summary>Ends when the file of the world is there, which is made next if it is not.</summary>
    public Task Make(string file)
    {
        lock (gate)
        {
            if (maker is null) return Task.CompletedTask;
            // Before the look at the disk: a file that is done between the two would never be reported again.
            var waiting = awaited.GetOrAdd(file, _ => new(TaskCreationOptions.RunContinuationsAsynchronously));
            if (File.Exists(Path.Combine(World.World.Folder, file))) return Task.CompletedTask;
            Ask(file);
            return waiting.Task;
        }
    }

    /// <summary>The other process: makes the world, and ends when nobody listens any more.</summary>
    public static void Serve()
    {
        using (var self = Process.GetCurrentProcess()) self.PriorityClass = ProcessPriorityClass.BelowNormal;
        var requests = new Requests();
        new Thread(Listen) { IsBackground = true }.Start();
        try { World.World.Make(World.World.Folder, new Lines(), requests: requests); }
        catch (Exception e) when (IsOf(e, Files.IsDiskFull)) { Environment.Exit(DiskFull); }
        catch (Exception e) when (IsOf(e, Files.IsRefused))
        {
            Console.Error.WriteLine(e.Message);
            Environment.Exit(Refused);
        }

        void Listen()
        {
            while (Console.ReadLine() is { } file) requests.Add(file);
            Environment.Exit(0);
        }
    }

    public void Dispose()
    {
        lock (gate)
        {
            maker?.StandardInput.Close();
            maker?.Dispose();
            maker = null;
        }
    }

    private static bool IsOf(Exception e, Func<Exception, bool> kind) => e is AggregateException several
        ? several.InnerExceptions.Any(one => IsOf(one, kind))
        : kind(e) || e.InnerException is { } cause && IsOf(cause, kind);

    private void Start()
    {
        var started = new Process
        {
            StartInfo = new(Path.Combine(AppContext.BaseDirectory, "troupe"), Options.MakesWorldWord)
            {
                RedirectStandardInput = true, RedirectStandardOutput = true,
                // Large pictures and songs come and go on all cores: tidied up more often, they need 300 MB less, and no more time.
                Environment = { ["DOTNET_GCgen0size"] = "0x4000000", ["DOTNET_GCConserveMemory"] = "5", ["MALLOC_ARENA_MAX"] = "4" },
            },
            EnableRaisingEvents = true,
        };
        started.Exited += (_, _) => End(started);
        started.OutputDataReceived += (_, line) => Hear(line.Data);
        maker = started;
        started.Start();
        started.BeginOutputReadLine();
        foreach (string file in awaited.Keys) Ask(file);
    }

    private void Ask(string file)
    {
        try { maker!.StandardInput.WriteLine(file); }
        catch (IOException) { /* It has just died, and the next one is asked. */ }
    }

    private void Hear(string? line)
    {
        if (line?.Split(' ', 2) is not [var done, var file]) return;
        if (reported.TryAdd(file, true)) idlers = 0;
        var news = new WorldProgress(double.Parse(done, CultureInfo.InvariantCulture), file);
        progress.Report(news);
        if (news.Done >= 1) opening.TrySetResult();
        if (awaited.TryRemove(file, out var waiting)) waiting.SetResult();
    }

    private void End(Process ended)
    {
        lock (gate)
        {
            if (maker != ended) return;
            if (ended.ExitCode >= Killed && ++idlers < MostIdlers)
            {
                try
                {
                    Start();
                    return;
                }
                catch (Win32Exception) { /* Not even that much memory is left. */ }
            }
            maker = null;
            if (ended.ExitCode == 0) opening.TrySetResult();
            else if (ended.ExitCode == DiskFull) opening.TrySetException(new IOException("Disk full: no room for the world.", DiskFull));
            else if (ended.ExitCode == Refused)
                opening.TrySetException(new UnauthorizedAccessException(
                    $"Something cannot be written where the sample world is made: in {World.World.Folder} or {World.World.CacheFolder}."));
            else opening.TrySetException(new InvalidOperationException("The sample world could not be made."));
            foreach (string file in awaited.Keys)
                if (awaited.TryRemove(file, out var waiting)) waiting.SetResult();
        }
    }

    private sealed class Lines : IProgress<WorldProgress>
    {
        public void Report(WorldProgress value) => Console.WriteLine(FormattableString.Invariant($"{value.Done:0.0000} {value.File}"));
    }
}
