using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using Troupe.World;

namespace Troupe;

/// <summary>
/// The sample world being made by a process of its own, which leaves the game its memory and its processor time. The two talk in
/// lines: files that the game waits for, and files that are done. When the process dies, as it may where memory runs short, the next
/// one goes on where it stopped.
/// </summary>
internal sealed class WorldMaking : IDisposable
{
    /// <summary>So many that have made nothing at all are enough.</summary>
    private const int MostIdlers = 3;

    private readonly IProgress<WorldProgress> progress;
    private readonly ConcurrentDictionary<string, TaskCompletionSource> awaited = [];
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
            if (maker is null || File.Exists(Path.Combine(World.World.Folder, file))) return Task.CompletedTask;
            var waiting = awaited.GetOrAdd(file, _ => new(TaskCreationOptions.RunContinuationsAsynchronously));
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
        World.World.Make(World.World.Folder, new Lines(), requests: requests);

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
        idlers = 0;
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
            if (ended.ExitCode != 0 && ++idlers < MostIdlers)
            {
                Start();
                return;
            }
            maker = null;
            if (ended.ExitCode == 0) opening.TrySetResult();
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
